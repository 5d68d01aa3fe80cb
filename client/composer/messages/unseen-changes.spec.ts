/*
 * Runs UnseenChanges through a table of changes to one base message and checks which of them are
 * refused. Each row is merged over that base, so it names only what differs. A page with a dialog
 * host is put into the document, since a refusal must also open the dialog that shows the latest
 * message.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MessageRecurrence } from '../../business/messages/message-recurrence';
import { VlmDialogHost } from '../../kit/dialogs/vlm-dialog-host';
import { TestSession } from '../../testing/test-session';
import type { StoredMessage } from './unseen-changes';
import { UnseenChanges } from './unseen-changes';

@Component({ selector: 'vlm-page', imports: [VlmDialogHost], template: `<div vlmDialogHost></div>` })
class Page {}

/**
 * The signature lies in the query, which the comparison cuts off, so two signatures of one name
 * count as the same file.
 */
const file = (name: string, signature: string) => ({ url: `https://files.example/${name}?sig=${signature}` });
const recipient = (key: number | string, name: string) => ({ key, name });
const seen: StoredMessage = {
  locationId: 1,
  text: 'See you',
  signatureId: null,
  media: [file('map.png', 'a')],
  recipients: [recipient(5, 'Patients'), recipient('2025550131', 'Dana')],
  excludedPhoneNumbers: ['2025550132'],
  time: new Date(2027, 2, 1, 9),
};

/**
 * What the user is trying to save. The last case makes the stored message equal to it, as after a
 * save whose answer was lost.
 */
const written = { ...seen, text: 'See you soon' };

it('refuses to replace only what somebody else has changed, and shows that', async () => {
  TestBed.configureTestingModule({ providers: [new TestSession().providers] });
  const page = TestBed.createComponent(Page);
  document.body.append(page.nativeElement as HTMLElement);
  const changes = TestBed.inject(UnseenChanges);
  const recurrence = new MessageRecurrence();
  // The accepted cases differ only in what contentOf evens out: null and 0 as signature, the order
  // and names of recipients, and the day of a repeating message. With a recurrence, 9:00 on March
  // 1 and on March 2 both become 09:00, while 17:00 is refused. Without one the whole date counts,
  // so the next day is refused too.
  const cases: [isRefused: boolean, change: Partial<StoredMessage>, before?: Partial<StoredMessage>][] = [
    [false, { signatureId: 0, media: [file('map.png', 'b')] }],
    [false, { recipients: [recipient('2025550131', 'Dana Okafor'), recipient(5, 'All patients')] }],
    [false, { recurrence, time: new Date(2027, 2, 2, 9) }, { recurrence }],
    [true, { text: 'See you there', recipients: [recipient(6, 'Parents')] }],
    [true, { recurrence, time: new Date(2027, 2, 2, 17) }, { recurrence }],
    [true, { time: new Date(2027, 2, 2, 9) }],
    [true, { media: [file('menu.png', 'a')] }],
    [true, { excludedPhoneNumbers: [] }],
    [false, written],
  ];
  for (const [isRefused, change, before] of cases) {
    // The third entry changes what the user had seen. Recurring cases need it there as well, or
    // the added recurrence alone would be a difference.
    const refuse = () => changes.refuse({ ...seen, ...before }, { ...seen, ...change }, written);
    if (isRefused) expect(refuse, JSON.stringify(change)).toThrow();
    else expect(refuse, JSON.stringify(change)).not.toThrow();
  }
  // The dialog is loaded on demand, so its text appears some time after the throw. The s flag lets
  // the pattern run across line breaks between the text and the recipients.
  await vi.waitFor(() => expect(document.body.textContent).toMatch(/See you there.*To: Parents/s));
});
