/*
 * Renders the editor for accounts with and without HIPAA and checks that the attachment button and
 * the note about images appear only without it.
 */
import { TestBed } from '@angular/core/testing';
import { SessionService } from '../../../session/auth/session-service';
import { TestSession } from '../../../testing/test-session';
import { AutoresponderEditComponent } from './autoresponder-edit';

it.each([true, false])('offers attachments unless the account is under HIPAA, which is %s', async (isHIPAA) => {
  TestBed.configureTestingModule({
    providers: [new TestSession({ isHIPAA }).providers, { provide: SessionService, useValue: {} }],
  });
  const fixture = TestBed.createComponent(AutoresponderEditComponent);
  const autoresponder = { locationId: 1, name: '', message: '', isEnabled: true, schedule: [] };
  const item = { autoresponder, attachments: [], addedAttachments: [], removedAttachments: [] };
  // Required inputs have to be set before the first rendering, since reading an unset one throws.
  for (const [name, value] of Object.entries({ editItem: item, officeHours: [], autoresponders: [] })) {
    fixture.componentRef.setInput(name, value);
  }
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const offers = () => [
    !!page.querySelector('[aria-label="Attachments"]'),
    page.textContent.includes('Sending images can be tough'),
  ];
  // Waits until the composer's buttons are there. Otherwise the attachment button could be missing
  // merely because nothing is drawn yet, and the HIPAA case would pass for the wrong reason.
  await vi.waitFor(() => expect(page.querySelector('[aria-label="Emoji"]')).toBeTruthy());
  expect(offers()).toEqual([!isHIPAA, !isHIPAA]);
});
