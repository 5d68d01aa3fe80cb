/*
 * Types a number, leaves the box and asks at once for the choice, while the contact lookup is
 * still held open. Only then is the lookup answered, and the recipient must be that contact once
 * the wait ends.
 */
import { TestBed } from '@angular/core/testing';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { ContactLookup } from '../../business/contacts/contact-lookup';
import { Recipient } from './recipient';
import { RecipientField } from './recipient-field';

it('lets a press on the send button wait for the contact of the number that was typed just before', async () => {
  const dana: ContactLookup = { contactId: 11, friendlyName: 'Dana', phoneNumber: '2025550131' };
  // Replaced by the resolver of the latest lookup, so the test decides when the answer comes.
  let answer = (_: ContactLookup[]) => {};
  const getContactsLookup = () => new Promise<ContactLookup[]>((resolve) => (answer = resolve));
  TestBed.configureTestingModule({
    providers: [Recipient, { provide: LookupApiService, useValue: { getContactsLookup } }],
  });
  const recipient = TestBed.inject(Recipient);
  const fixture = TestBed.createComponent(RecipientField);
  fixture.componentRef.setInput('locationId', 1);
  // The field only emits a choice; storing it in Recipient is the part of the surrounding dialog,
  // played here by the test.
  fixture.componentInstance.selectPhone.subscribe((choice) => recipient.choose(choice));
  await fixture.whenStable();

  const box = (fixture.nativeElement as HTMLElement).querySelector('input')!;
  box.value = '202-555-0131';
  box.dispatchEvent(new Event('input'));
  box.dispatchEvent(new Event('blur'));
  // Has to come before the answer: when nothing is loading, whenChosen returns at once and the
  // wait would go untested.
  const isChosen = fixture.componentInstance.whenChosen();
  answer([dana]);
  await isChosen;
  expect(recipient.selectedContact()).toBe(dana);
});
