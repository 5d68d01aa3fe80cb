/*
 * Checks when a message counts as sent, with mocks in place of the server, the hub and the toasts.
 * setUp lays one reply in the drafts and returns the sender beside what steers it: deliver is the
 * send itself, findMessage the search for a message whose answer is missing, and the two subjects
 * bring news from the hub. The tests turn these towards success, refusal, silence or a late
 * answer, then read the returned promise, the event for sent messages, the toasts and the draft.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { MessageSendResult } from '../../business/messages/message-send-result';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { ApiResponse } from '../../core/api/api-messages';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { AppBusService } from '../../session/bus/app-bus-service';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import type { ComposeSendRequest } from '../bus/compose-records';
import { DraftStore } from '../drafts/draft-store';
import { MessageSender } from './message-sender';

/**
 * A real instance, since announcing a message calls mapToIMessageSentEvent on the result; a plain
 * object would throw there.
 */
const result = new MessageSendResult({ messageId: 7 } as MessageSendResult);
const failure = (status: number) => new ApiResponse(status);
/**
 * The contact is given, so the search asks findMessage straight away and the empty
 * LookupApiService of setUp is enough.
 */
const part = {
  uniqueIdentifier: 'a1',
  addressee: { locationId: 101, phoneNumber: '2025550131', contactId: 11 },
  text: 'Hello',
  files: [],
  content: '',
  isScheduled: false,
};
const request = { MessageToSend: 'Hello', part, mmsMedias: [] } as Partial<ComposeSendRequest> as ComposeSendRequest;

/** A reply to the customer 51, which lies in the drafts as long as it is not sent. */
function setUp() {
  const findMessage = vi.fn(async (): Promise<MessageSendResult | undefined> => undefined);
  const arrived$ = new Subject<{ messageUniqueIdentifier: string }>();
  const listening$ = new Subject<void>();
  const toasts = { showSuccess: vi.fn(), showError2: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: LookupApiService, useValue: {} },
      { provide: MessagingApiService, useValue: { findMessage } },
      { provide: ServerEventsService, useValue: { newMessageArrived$: arrived$ } },
      { provide: SignalRService, useValue: { listening$ } },
      { provide: VlmNotificationService, useValue: toasts },
    ],
  });
  const drafts = TestBed.inject(DraftStore);
  TestBed.inject(AppBusService).onPermissions({ userId: 1, userName: '', accountId: 1 });
  drafts.set(51, { message: 'Hello', parts: [part] });
  const told = vi.fn();
  TestBed.inject(MessagingEventsService).subscribeMessageSent(told);
  const deliver = vi.fn(async (..._: unknown[]): Promise<MessageSendResult> => result);
  const sender = TestBed.inject(MessageSender);
  return { sender, deliver, findMessage, told, toasts, arrived$, listening$, draft: () => drafts.get(51)?.message };
}

describe('MessageSender', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => {
    vi.useRealTimers();
    localStorage.clear();
  });

  it('sends once, however often it is told to, and only then drops the draft', async () => {
    const { sender, deliver, told, draft } = setUp();
    // Neither call is awaited before the other, so the second finds the first under way and gets
    // the same promise: true twice from one delivery.
    const sends = [sender.send(request, deliver), sender.send(request, deliver)];
    expect(draft()).toBe('Hello');
    expect(await Promise.all(sends)).toEqual([true, true]);
    expect([deliver.mock.calls.length, told.mock.calls.length, draft()]).toEqual([1, 1, undefined]);
  });

  it.each([true, false])('sends the next message only when the one before it is out: %s', async (isOut) => {
    const { sender, deliver } = setUp();
    // The 400 makes the first send end in false, and the second, which waits for it, then returns
    // false without delivering: one call instead of two.
    if (!isOut) deliver.mockRejectedValueOnce(failure(400));
    const next = { ...request, part: { ...part, uniqueIdentifier: 'a2', previous: 'a1' } };
    const sends = [sender.send(request, deliver), sender.send(next, deliver)];
    expect(deliver).toHaveBeenCalledOnce();
    expect([await Promise.all(sends), deliver.mock.calls.length]).toEqual([[isOut, isOut], isOut ? 2 : 1]);
  });

  // The last two columns are the outcome and the number of searches. A refusal is final and needs
  // none; the other errors leave it open whether the server has the message, so one search
  // decides.
  it.each([
    ['the server refuses it', failure(400), false, 0],
    ['its answer is lost', failure(0), true, 1],
    ['its answer says nothing of it', new TypeError(), true, 1],
    ['a gateway gives up', failure(504), true, 1],
  ])('knows whether the message has gone out when %s', async (_, error, isSent, searches) => {
    const { sender, deliver, findMessage, toasts, draft } = setUp();
    // Set for the refusal too: were that message searched for, it would be found and counted as
    // sent.
    findMessage.mockResolvedValue(result);
    deliver.mockRejectedValueOnce(error);
    expect(await sender.send(request, deliver)).toBe(isSent);
    expect(findMessage).toHaveBeenCalledTimes(searches);
    expect(toasts.showError2).toHaveBeenCalledTimes(isSent ? 0 : 1);
    expect(draft()).toBe(isSent ? undefined : 'Hello');
  });

  it.each([
    ['waits where you wrote it', 'a1'],
    ['has not been sent', 'other'],
  ])('says at the end of the session that the message %s', async (words, uniqueIdentifier) => {
    const { sender, deliver, toasts } = setUp();
    // A 401 is a refusal, and its toast depends on whether the draft holds the part: 'a1' lies
    // there, 'other' does not.
    deliver.mockRejectedValueOnce(failure(401));
    await sender.send({ ...request, part: { ...part, uniqueIdentifier } }, deliver);
    const reason = expect.stringContaining(words);
    expect(toasts.showError2).toHaveBeenCalledWith(expect.any(String), reason, expect.any(String));
  });

  it('tries again under the same identifier, and not at all when the first try has come through since', async () => {
    const { sender, deliver, findMessage } = setUp();
    deliver.mockRejectedValue(failure(0));
    // With nothing found, both rounds deliver: the first at once, the second after a search of its
    // own, because the failed try left the part among the unanswered.
    for (let tries = 0; tries < 2; tries++) expect(await sender.send(request, deliver)).toBe(false);
    expect(deliver.mock.calls.map((args) => args.at(-1))).toEqual(['a1', 'a1']);
    findMessage.mockResolvedValue(result);
    expect(await sender.send(request, deliver)).toBe(true);
    expect(deliver).toHaveBeenCalledTimes(2);
  });

  it('gives up after a minute without an answer, and takes the answer that comes later', async () => {
    const { sender, deliver, told, toasts, draft } = setUp();
    let answer = (_: MessageSendResult) => {};
    deliver.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    const send = sender.send(request, deliver);
    await vi.advanceTimersByTimeAsync(60_000);
    expect([await send, draft()]).toEqual([false, 'Hello']);
    expect(toasts.showError2).toHaveBeenCalledWith(expect.any(String), undefined, expect.stringContaining('try again'));
    // The timeout ended the wait, not the promise: its then still announces the result, as the
    // part is still unanswered.
    answer(result);
    await vi.advanceTimersByTimeAsync(0);
    expect([told.mock.calls.length, draft()]).toEqual([1, undefined]);
  });

  it('finds a message that was sent before the page was loaded anew, also when it comes only then', async () => {
    const { sender, findMessage, told, draft, arrived$ } = setUp();
    // Nothing is found yet, but find leaves the part among the unanswered, and there the arrival
    // below picks it up by its identifier.
    await sender.find(part);
    expect(draft()).toBe('Hello');
    findMessage.mockResolvedValue(result);
    arrived$.next({ messageUniqueIdentifier: 'a1' });
    await vi.advanceTimersByTimeAsync(0);
    expect([told.mock.calls.length, draft()]).toEqual([1, undefined]);
  });

  it.each(['the hub tells of it', 'the hub is back'])('finds out what became of a message when %s', async (way) => {
    const { sender, deliver, findMessage, told, arrived$, listening$ } = setUp();
    deliver.mockRejectedValueOnce(failure(0));
    // The search after the failed delivery fails as well, which leaves the message in doubt;
    // searches from then on find it.
    findMessage.mockRejectedValueOnce(failure(0)).mockResolvedValue(result);
    expect(await sender.send(request, deliver)).toBe(false);
    // The hub's return names no message, so the sender searches for each unanswered one that is
    // not being sent; an arrival names its own.
    if (way === 'the hub is back') listening$.next();
    else arrived$.next({ messageUniqueIdentifier: 'a1' });
    await vi.advanceTimersByTimeAsync(0);
    expect(told).toHaveBeenCalledOnce();
  });
});
