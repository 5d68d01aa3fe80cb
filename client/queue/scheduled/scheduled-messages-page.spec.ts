import { TestBed } from '@angular/core/testing';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { ContactService } from '../../contacts';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import type { ComposeMessageRequest } from '../../messaging';
import { MessagingService } from '../../messaging';
import type { BroadcastMessageEvent } from '../../session/events/server-event-records';
import { ServerEventsService } from '../../session/events/server-events-service';
import { TestSession } from '../../testing/test-session';
import { QueueApiService } from '../api/queue-api-service';
import { ScheduledMessagesPageComponent } from './scheduled-messages-page';

const names = ['<b>Dana</b>', 'Luis', 'Luis'];

async function open() {
  const getScheduledMessage = vi.fn(async () => ({
    data: names.map((displayName, i) => ({
      messageUniqueIdentifier: `m${i}`,
      displayName,
      phoneNumber: `202555010${Math.min(i, 1)}`,
      message: `Text ${i}`,
      mmsAttachments: [],
    })),
    totalCount: 3,
  }));
  const cancelScheduledMessage = vi.fn();
  const showDestructiveDialog = vi.fn(async () => true);
  const composeMessage = vi.fn(async (_request: ComposeMessageRequest) => undefined);
  const toasts = { showFailure: vi.fn(), showSuccess: vi.fn() };
  let arrive!: (event: BroadcastMessageEvent) => void;
  const session = new TestSession({ phoneNumbers: [{ id: 1, isHostingCompleted: true }, { id: 2 }] });
  TestBed.configureTestingModule({
    providers: [
      session.providers,
      { provide: DialogService, useValue: { ask: vi.fn() } },
      { provide: MessagingApiService, useValue: { cancelScheduledMessage } },
      { provide: MessagingService, useValue: { composeMessage } },
      { provide: QueueApiService, useValue: { getScheduledMessage } },
      {
        provide: ServerEventsService,
        useValue: { subscribeNewMessageArrived: (each: typeof arrive) => void (arrive = each) },
      },
      { provide: StandardDialogService, useValue: { showDestructiveDialog } },
      { provide: VlmNotificationService, useValue: toasts },
    ],
  });
  const fixture = TestBed.createComponent(ScheduledMessagesPageComponent);
  const page = fixture.nativeElement as HTMLElement;
  const rows = () => [...page.querySelectorAll('vlm-scheduled-row')];
  await vi.waitFor(() => expect(rows()).toHaveLength(3));
  return {
    session,
    toasts,
    getScheduledMessage,
    cancelScheduledMessage,
    showDestructiveDialog,
    composeMessage,
    arrive: (event: object) => arrive({ locationId: 1, messageDirection: 'S', ...event } as BroadcastMessageEvent),
    texts: () => rows().map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim()),
    press: (row: number, name: string) =>
      [...rows()[row].querySelectorAll('button')]
        .find(({ ariaLabel, textContent }) => (ariaLabel ?? textContent.trim()).startsWith(name))!
        .click(),
  };
}

it('marks what has been sent, and loads what somebody else has scheduled', async () => {
  const { arrive, getScheduledMessage, texts } = await open();
  arrive({ messageUniqueIdentifier: 'm1', locationId: 2 });
  arrive({ messageUniqueIdentifier: 'm2' });
  await vi.waitFor(() => expect(texts().map((text) => text.includes('Sent'))).toEqual([false, false, true]));
  expect(getScheduledMessage).toHaveBeenCalledTimes(1);
  arrive({ messageUniqueIdentifier: 'm3', isScheduled: true });
  await vi.waitFor(() => expect(getScheduledMessage).toHaveBeenCalledTimes(2));
});

it('names a contact as it was saved last, and drops the messages of one that was archived', async () => {
  const { texts } = await open();
  const contactService = TestBed.inject(ContactService);
  const save = (changes: Partial<ContactDetail>) =>
    contactService.contactChanged({ locationId: 1, phoneNumber: '2025550101', ...changes } as ContactDetail);
  save({ locationId: 2, isActive: false });
  save({ displayName: 'Lu', isActive: true });
  await vi.waitFor(() => expect(texts().filter((text) => text.includes('send to Lu on'))).toHaveLength(2));
  save({ isActive: false });
  await vi.waitFor(() => expect(texts()).toHaveLength(1));
});

it('says when a message could not be cancelled, since it still goes out', async () => {
  const { cancelScheduledMessage, showDestructiveDialog, toasts, press, texts } = await open();
  cancelScheduledMessage.mockRejectedValueOnce('Busy');
  press(0, 'Cancel');
  await vi.waitFor(() => expect(toasts.showFailure).toHaveBeenCalledOnce());
  const boldText = 'Contact: &lt;b&gt;Dana&lt;/b&gt;';
  expect(showDestructiveDialog).toHaveBeenCalledWith(expect.objectContaining({ boldText }));
  expect([texts().length, toasts.showSuccess.mock.calls.length]).toEqual([3, 0]);
});

it('loads the list anew after a message was opened, and empties it for a dashboard that cannot send', async () => {
  const { session, getScheduledMessage, composeMessage, press, texts } = await open();
  press(1, 'Edit');
  await vi.waitFor(() => expect(getScheduledMessage).toHaveBeenCalledTimes(2));
  const request = { editScheduledMessageMode: true, uniqueIdentifier: 'm1', message: 'Text 1', isRecurring: false };
  expect(composeMessage).toHaveBeenCalledExactlyOnceWith(expect.objectContaining(request));
  session.show({ id: 2, isHostingCompleted: false });
  await vi.waitFor(() => expect(texts()).toEqual([]));
  expect(getScheduledMessage).toHaveBeenCalledTimes(2);
});

it('lets only a message be replaced that still waits as its user has seen it, wherever in the list it is', async () => {
  const { getScheduledMessage, composeMessage, press } = await open();
  const { data } = await getScheduledMessage();
  const answer = (...rows: object[]) => {
    const page = (items: object[]) => ({ data: items as typeof data, totalCount: rows.length });
    for (const row of rows) getScheduledMessage.mockResolvedValueOnce(page([row]));
  };
  press(1, 'Edit');
  await vi.waitFor(() => expect(composeMessage).toHaveBeenCalledOnce());
  const check = () => composeMessage.mock.calls[0][0].checkScheduled!({ locationId: 1, text: 'Mine' });
  const [other, message] = data;
  answer(other, message);
  expect(await check()).toBe('m1');
  answer(other);
  await expect(check()).rejects.toMatchObject({ status: 404 });

  const changed = { ...message, message: 'Changed', recurrence: { repeatInDays: 1 } };
  answer(changed);
  await expect(check()).rejects.toMatchObject({ status: 409 });
  // Its user has seen it now, and may replace it. As it repeats, it has gone out and waits under another identifier.
  answer(other);
  answer({ ...changed, messageUniqueIdentifier: 'm9' });
  expect(await check()).toBe('m9');
});
