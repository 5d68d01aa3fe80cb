/*
 * Checks the quick reply dialog with a fake composer and a recorded API call. One helper builds
 * the dialog and returns the page, a way to press buttons by their text, and the fakes. The tests
 * then look at two rules: a reply belongs to the dashboard that was current at the opening, and a
 * suppressed contact gets neither the quoted message nor a composer.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { MessageSendResult } from '../../business/messages/message-send-result';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { PlatformService } from '../../core/platform/platform-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { ThreadComposeComponent } from '../../composer/box/thread-compose';
import { DraftMessageService } from '../../composer/drafts/draft-message-service';
import { FakeComposer } from '../../testing/fake-composer';
import { fakeSending } from '../../testing/fake-sender';
import { TestSession } from '../../testing/test-session';
import type { ReplyMessageData } from '../message-requests';
import { ReplyMessageDialogComponent } from './reply-message-dialog';

/**
 * Takes just the fields in which the contact differs from an active one, such as isSuppressed.
 */
async function setUp(contact: Partial<ReplyMessageData> = {}) {
  const data = { customerId: 21, contactId: 11, phoneNumber: '2025550131', message: 'Yes please!', attachments: [] };
  const session = new TestSession();
  // Accepts any arguments so that the test can look at their positions afterwards.
  const sendReplyMessage = vi.fn(async (..._: unknown[]) => new MessageSendResult({} as MessageSendResult));
  const dialogs = {
    // The overrides are spread last and so win over the defaults.
    getData: () => ({ data: { ...data, ...contact } }),
    getModalSafe: () => undefined,
    subscribeDialogEvent: () => NEVER.subscribe(),
    closeDialog: vi.fn(),
  };
  // Has to happen before the component is created. The draft service is replaced at the component
  // itself, since a component's own providers win over those of the testing module.
  TestBed.overrideComponent(ReplyMessageDialogComponent, {
    remove: { imports: [ThreadComposeComponent] },
    add: {
      imports: [FakeComposer],
      providers: [{ provide: DraftMessageService, useValue: { setCustomerId: vi.fn() } }],
    },
  });
  TestBed.configureTestingModule({
    providers: [
      session.providers,
      { provide: DialogService, useValue: dialogs },
      { provide: MessagingApiService, useValue: { sendReplyMessage } },
      { provide: PlatformService, useValue: { subscribeBackButton: vi.fn(), unsubscribeBackButton: vi.fn() } },
      fakeSending(),
      { provide: VlmMediaService, useValue: { sortAttachements: (items: unknown) => items } },
    ],
  });
  const fixture = TestBed.createComponent(ReplyMessageDialogComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const press = async (name: string) => {
    // Compares the trimmed text exactly, so a button whose text merely contains the name is not
    // pressed.
    [...page.querySelectorAll('button')].find((button) => button.textContent.trim() === name)?.click();
    await fixture.whenStable();
  };
  return { page, press, session, sendReplyMessage, dialogs };
}

it('answers from the dashboard of the conversation, whatever has become current since', async () => {
  const { page, press, session, sendReplyMessage, dialogs } = await setUp();
  // The number 2025550131 from the data appears grouped in the title.
  expect(page.querySelector('h2')?.textContent).toBe('Quick Reply to 202-555-0131');
  // Dashboard 2 becomes current after the dialog was created under dashboard 1, so a location read
  // at sending would show up as 2 below.
  session.show({ id: 2 });
  await press('Send');
  // The first three arguments are the dashboard, the text and the customer; the send options after
  // them are not compared.
  expect(sendReplyMessage.mock.calls[0].slice(0, 3)).toEqual([1, 'Hello', 21]);
  expect(dialogs.closeDialog).toHaveBeenCalledOnce();
});

it('has no composer for a contact who must not be written to', async () => {
  // One of the two signs of an inactive contact is enough; no opt-out date is given here.
  const { page } = await setUp({ isSuppressed: true });
  expect(page.textContent).toContain('This contact has been suppressed.');
  expect(page.textContent).not.toContain('Yes please!');
  expect(page.querySelector('vlm-thread-compose3')).toBeNull();
});
