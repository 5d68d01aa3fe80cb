/*
 * Checks how a message gets from a dialog's composer to its delivery. setUp returns the sending
 * with a partial composer, a deliver mock and a dialog that counts as open; the bus and the events
 * service are real, so validators and listeners take part. A send passes the guard against double
 * clicks, the check on the bus and the look at the dialog before deliver is called, and the tests
 * stop it at each of these or let the delivery fail.
 */
import { TestBed } from '@angular/core/testing';
import { MessageRecurrence } from '../../business/lookups/message-recurrence';
import { MessageSendResult } from '../../business/messages/message-send-result';
import { Modal } from '../../kit/dialogs/modal';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { ThreadComposeComponent } from '../box/thread-compose';
import { MessageSending } from './message-sending';

function setUp(held: Partial<ThreadComposeComponent> = {}) {
  const toasts = { showError2: vi.fn(), showSuccess: vi.fn() };
  // A test can swap isOpen on this object later, because a send asks the dialog after its check
  // and not when it starts.
  const modal = { isOpen: () => true };
  TestBed.configureTestingModule({
    providers: [
      ComposeMessageService,
      MessageSending,
      { provide: Modal, useValue: modal },
      { provide: VlmNotificationService, useValue: toasts },
    ],
  });
  const onSentCallback = vi.fn();
  const composer = {
    MessageToSend: 'Hello',
    mmsMedias: [],
    isMessageAndAttachmentEmpty: false,
    isRequestLocation: false,
    validate: () => true,
    onSentCallback,
    ...held,
  } as Partial<ThreadComposeComponent> as ThreadComposeComponent;
  const sent = vi.fn();
  TestBed.inject(MessagingEventsService).subscribeMessageSent(sent);
  const deliver = vi.fn(async () => Object.assign(new MessageSendResult(), { messageId: 7 }));
  const sending = TestBed.inject(MessageSending);
  const bus = TestBed.inject(ComposeMessageService);
  return { sending, composer, deliver, sent, toasts, onSentCallback, bus, modal };
}

describe('MessageSending', () => {
  it('sends once for a double click, and tells everybody', async () => {
    const { sending, composer, deliver, sent, onSentCallback } = setUp();
    // The first call sets sendingMessage before it waits for anything, so the second, made right
    // after it, is turned away with false.
    const clicks = [sending.send(composer, deliver), sending.send(composer, deliver)];
    expect(await Promise.all(clicks)).toEqual([true, false]);
    expect(deliver).toHaveBeenCalledOnce();
    expect(sent).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ id: 7 }));
    expect(onSentCallback).toHaveBeenCalledExactlyOnceWith(true);
  });

  it('sends nothing when its user has cancelled during the check', async () => {
    const { sending, composer, deliver, modal } = setUp();
    const click = sending.send(composer, deliver);
    // The send is waiting for the check here and looks at the dialog once that is done, so closing
    // it now still comes in time.
    modal.isOpen = () => false;
    expect(await click).toBe(false);
    expect(deliver).not.toHaveBeenCalled();
  });

  it('can be tried again after a check has refused or broken', async () => {
    const { sending, composer, deliver, bus } = setUp();
    const req = { source: 'submit' } as const;
    const validate = vi.fn().mockResolvedValueOnce({ isValid: false, req, text: 'Update Fields' });
    validate.mockRejectedValueOnce(new Error('broken')).mockResolvedValue({ isValid: true, req });
    bus.registerValidator({ validate });
    expect(await sending.send(composer, deliver)).toBe(false);
    expect(sending.refusal()).toBe('Update Fields');
    // The exception reaches the caller, yet the finally block resets sendingMessage; otherwise the
    // next try would return false at once.
    await expect(sending.send(composer, deliver)).rejects.toThrow('broken');
    expect(deliver).not.toHaveBeenCalled();
    expect(await sending.send(composer, deliver)).toBe(true);
    expect(sending.refusal()).toBeUndefined();
  });

  it('leaves the message in the composer when it could not be sent', async () => {
    const { sending, composer, deliver, sent, toasts, onSentCallback } = setUp();
    const failure = { status: 500 };
    deliver.mockRejectedValueOnce(failure);
    expect(await sending.send(composer, deliver)).toBe(false);
    // False tells the composer that the message was not sent. No exception leaves send here, since
    // the failed delivery has become a toast and an undefined result.
    expect(onSentCallback).toHaveBeenCalledExactlyOnceWith(false);
    expect(sent).not.toHaveBeenCalled();
    expect(toasts.showError2).toHaveBeenCalledWith('Error Sending Message', failure, expect.any(String));
    expect(sending.sendingMessage()).toBe(false);
  });

  it('sends a recurrence only with a repeating schedule that has a date', async () => {
    const recurrence = new MessageRecurrence();
    const scheduledDateTime = new Date();
    // A recurrence needs both the date and the repeat: the third case repeats but has no date, so
    // its recurrence is dropped.
    const cases = [
      { schedule: { scheduledDateTime, isRecurring: true, recurrence }, expected: [scheduledDateTime, recurrence] },
      { schedule: { scheduledDateTime, isRecurring: false, recurrence }, expected: [scheduledDateTime, undefined] },
      { schedule: { isRecurring: true, recurrence }, expected: [undefined, undefined] },
    ];
    const { sending, composer, deliver } = setUp();
    for (const { schedule, expected } of cases) {
      // Awaited one by one, for a send during another is turned away, and lastCall would still
      // show the one before.
      await sending.send(Object.assign(composer, { schedule }), deliver);
      const [, , , sendAt, , , repeated] = deliver.mock.lastCall as unknown[];
      expect([sendAt, repeated]).toEqual(expected);
    }
  });
});
