/*
 * Feeds hub events and own texts into `QueueEvents`, and checks the rows that the real `LiveQueue`
 * shows for them and what is announced to the user. Subjects take the place of the hub, the
 * connection and the contact changes, so a test makes something happen by calling `next`. `dana`
 * builds a row from the server and `text` an event of the hub; by default both are about customer
 * 1, with the ids 100 and 200. `open` has to come first, as it creates the services and loads the
 * rows, and `shown` lets throttled updates through before it reads them.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ContactService } from '../../contacts';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import type { IMessageSentEvent } from '../../business/messages/message-send-result';
import { NavigationService } from '../../core/navigation/navigation-service';
import { MonitoringService } from '../../core/telemetry/monitoring-service';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import type {
  BroadcastMessageEvent,
  ContactResolvedEvent,
  ConversationLockEvent,
} from '../../session/events/server-event-records';
import { ServerEventsService } from '../../session/events/server-events-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { QueueApiService } from '../api/queue-api-service';
import { QueueMessage } from '../queue-message';
import { LiveQueue } from './live-queue';
import { QueueEvents } from './queue-events';

const vip = { id: 5, tagName: 'VIP', tagColor: '#a10227', contrastColor: '#fff' };
const media = [{ url: '/media/card.png' }];

describe('QueueEvents', () => {
  const newMessage$ = new Subject<BroadcastMessageEvent>();
  const hub = {
    subscribeNewMessageArrived: (callback: (event: BroadcastMessageEvent) => void) => newMessage$.subscribe(callback),
    messageStatusUpdated$: new Subject<BroadcastMessageEvent>(),
    onContactResolvedRaised$: new Subject<ContactResolvedEvent>(),
    onNotifyTagsChanged$: new Subject<BroadcastMessageEvent>(),
    conversationLocked$: new Subject<ConversationLockEvent>(),
    conversationUnlocked$: new Subject<ConversationLockEvent>(),
  };
  const contactChanged$ = new Subject<ContactDetail>();
  const connectionStatedChanged = new Subject<boolean>();
  const listening$ = new Subject<void>();
  // Read anew at each question, so a test can let the user leave the queue and come back.
  let isInTheQueue: boolean;
  const getQueue = vi.fn();

  // Resolved by default, unlike the events of `text`, so a test can see whether an event has
  // changed that.
  const dana = (members: Partial<QueueMessage> = {}) =>
    new QueueMessage({
      customerId: 1,
      contactId: 11,
      messageId: 100,
      messageDirection: 'R',
      message: 'Hello',
      deliveryStatus: 'delivered',
      contactTags: [vip],
      isResolved: true,
      lastResolvedByUserId: 7,
      lastResolvedByUserName: 'Max Ferrer',
      ...members,
    } as QueueMessage);

  // `messageTimestamp` is taken from the fake clock at the time of the call.
  const text = (members: Partial<BroadcastMessageEvent> = {}) =>
    ({
      id: 200,
      locationId: 1,
      customerId: 1,
      contactId: 11,
      isGeolocationRequest: false,
      messageDirection: 'R',
      body: 'Are you open?',
      status: 'delivered',
      messageTimestamp: new Date(),
      contactTags: [vip],
      media: [],
      tags: [],
      isResolved: false,
      isSuppressed: false,
      optedOutUTC: null,
      lastResolvedUtc: null,
      lastResolvedByUserName: '',
      ...members,
    }) as BroadcastMessageEvent;

  async function open(rows = [dana()], { tagIds = [] as number[], showOnlyUnresolved = false } = {}) {
    getQueue.mockResolvedValue({ data: rows, totalCount: rows.length, pageSize: 25 });
    TestBed.configureTestingModule({
      providers: [
        LiveQueue,
        QueueEvents,
        provideHttpClient(),
        { provide: QueueApiService, useValue: { getQueue } },
        { provide: ServerEventsService, useValue: hub },
        { provide: MonitoringService, useValue: {} },
        { provide: PermissionsService, useValue: {} },
        { provide: SignalRService, useValue: { connectionStatedChanged, listening$ } },
        { provide: NavigationService, useValue: { isUserInTheQueue: () => isInTheQueue } },
        {
          provide: ContactService,
          useValue: {
            subscribeContactChanged: contactChanged$.subscribe.bind(contactChanged$),
            subscribeContactDeleted: () => undefined,
          },
        },
      ],
    });
    const queue = TestBed.inject(LiveQueue);
    const events = TestBed.inject(QueueEvents);
    const filter = { search: null, showOnlyUnresolved, messageFilterId: 2, tagIds } as const;
    await queue.show({ locationId: 1, filter, isInfinite: true });
    const shown = () => {
      // `LiveQueue` shows the first change of a burst at once and the rest after 100 ms.
      vi.advanceTimersByTime(200);
      return queue.messages()!;
    };
    return { events, shown };
  }

  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    isInTheQueue = true;
  });
  afterEach(() => vi.useRealTimers());

  it('changes the row of a message that is listed, and never back to sent', async () => {
    const sent = dana({ messageDirection: 'S', deliveryStatus: 'sent', mmsAttachments: media });
    const { shown } = await open([sent]);
    const about = { id: 100, messageDirection: 'S', body: 'Hello' } as const;
    hub.messageStatusUpdated$.next(text({ ...about, status: 'undelivered', deliveryErrorCode: '30005' }));
    // The hub may tell of the sending after the failure. The late `sent` must not overwrite
    // `undelivered` or its error code, and the empty `media` of both events must not remove the
    // attachments while the body is still the same.
    newMessage$.next(text({ ...about, status: 'sent' }));
    expect(shown()).toMatchObject([
      { deliveryStatus: 'undelivered', deliveryError: '30005', mmsAttachments: media, isResolved: false },
    ]);
    // With another body the attachments go as well. The event after it has id 99, not the 100 that
    // the row shows, and must change nothing.
    hub.messageStatusUpdated$.next(text({ ...about, body: 'This message was redacted.' }));
    hub.messageStatusUpdated$.next(text({ ...about, id: 99, body: 'An older message' }));
    expect(shown()).toMatchObject([
      { message: 'This message was redacted.', mmsAttachments: [], firstAttachments: [] },
    ]);
  });

  it('keeps what an own text does not know of its contact, also when the hub tells of it first', async () => {
    const { shown } = await open();
    hub.conversationLocked$.next({ customerId: 1, firstName: 'Cleo', lastName: 'Park' });
    // An own text has neither tags nor a resolved state here, so these have to come from the row
    // that it updates.
    const own = { id: 200, locationId: 1, customerId: 1, contactId: 11, message: 'We are.', medias: [] };
    const send = () => TestBed.inject(MessagingEventsService).messageSent(own as unknown as IMessageSentEvent);
    send();
    const kept = { contactTags: [vip], isResolved: true, lastResolvedByUserId: 7 };
    expect(shown()).toMatchObject([{ message: 'We are.', ...kept, lockConversationInfo: { firstName: 'Cleo' } }]);
    // This time the hub is first. The own text with the same id 201 follows, and must not blank
    // out what the hub has told.
    newMessage$.next(text({ id: 201, messageDirection: 'S', body: 'Until six.', isResolved: true }));
    own.id = 201;
    own.message = 'Until six.';
    send();
    expect(shown()).toMatchObject([{ messageId: 201, contactTags: [vip], isResolved: true }]);
  });

  it('leaves a question open while its answer is only scheduled', async () => {
    const { shown } = await open();
    const own = { id: 200, locationId: 1, customerId: 1, message: 'At nine.', medias: [], scheduledTime: new Date() };
    TestBed.inject(MessagingEventsService).messageSent(own as unknown as IMessageSentEvent);
    // Both ways by which a sent text arrives have to leave the row alone, which would otherwise
    // seem answered.
    newMessage$.next(text({ id: 200, messageDirection: 'S', isScheduled: true }));
    expect(shown()).toMatchObject([{ messageId: 100, messageDirection: 'R' }]);
  });

  it('adds no resolved conversation to unresolved ones when somebody answers there', async () => {
    const { shown } = await open([dana({ isResolved: false })], { showOnlyUnresolved: true });
    const own = { id: 200, locationId: 1, customerId: 2, message: 'You are welcome.', medias: [] };
    TestBed.inject(MessagingEventsService).messageSent(own as unknown as IMessageSentEvent);
    // The own text does not say that conversation 2 is resolved, but the hub does. Customer 3 is
    // just as new to the list but unresolved, and so comes on top. `toMatchObject` also compares
    // the length of arrays, so a row of customer 2 would be noticed.
    newMessage$.next(text({ id: 200, customerId: 2, messageDirection: 'S', isResolved: true }));
    newMessage$.next(text({ id: 201, customerId: 3, messageDirection: 'S' }));
    expect(shown()).toMatchObject([{ customerId: 3 }, { customerId: 1 }]);
  });

  it('lists and announces only texts that the user asked for', async () => {
    const { events, shown } = await open([dana(), dana({ customerId: 2 })], { tagIds: [vip.id] });
    newMessage$.next(text({ locationId: 2 }));
    newMessage$.next(text({ isScheduled: true }));
    // The two texts before are passed over, but this one tells that customer 1 no longer has the
    // tag asked for, so the row goes.
    newMessage$.next(text({ contactTags: [] }));
    expect(shown()).toMatchObject([{ customerId: 2, messageId: 100 }]);
    isInTheQueue = false;
    // This text fits the list; it is the user's absence that keeps it from being announced.
    newMessage$.next(text());
    expect(events.hasUnseenMessages()).toBe(false);
    isInTheQueue = true;
    newMessage$.next(text({ id: 201 }));
    expect(events.hasUnseenMessages()).toBe(true);
    expect(shown()).toMatchObject([{ customerId: 1, messageId: 201 }, { customerId: 2 }]);
  });

  it('does not alert its user again to a text that was seen while a page was on its way', async () => {
    const { events, shown } = await open();
    // Starts a renewal, whose answer still has text 100 and arrives when the promises go on below.
    listening$.next();
    newMessage$.next(text());
    expect(events.hasUnseenMessages()).toBe(true);
    events.cancelAnnoyingBeeping();
    // Now the answer arrives. `LiveQueue` repeats the text on the new rows before it looks for
    // missed ones, so text 200 is kept and not announced a second time.
    await vi.advanceTimersByTimeAsync(0);
    expect(shown()).toMatchObject([{ messageId: 200 }]);
    expect(events.hasUnseenMessages()).toBe(false);
  });

  it('tells who is writing to a contact whose conversation was not held', async () => {
    const { shown } = await open([]);
    // No row is there yet to carry the lock, so it has to be remembered until the text brings one.
    hub.conversationLocked$.next({ customerId: 1, firstName: 'Cleo', lastName: 'Park' });
    newMessage$.next(text());
    expect(shown()).toMatchObject([{ lockConversationInfo: { firstName: 'Cleo' } }]);
    hub.conversationUnlocked$.next({ customerId: 1, firstName: 'Cleo', lastName: 'Park' });
    expect(shown()[0].lockConversationInfo).toBeUndefined();

    hub.conversationLocked$.next({ customerId: 1, firstName: 'Cleo', lastName: 'Park' });
    // An unlock could go unheard without a connection, so the loss of it has to take the lock
    // away.
    connectionStatedChanged.next(false);
    expect(shown()[0].lockConversationInfo).toBeUndefined();
  });

  it('knows the next morning that a text came yesterday', async () => {
    vi.setSystemTime(new Date(2027, 0, 4, 23, 50));
    const { shown } = await open([]);
    newMessage$.next(text());
    expect(shown()).toMatchObject([{ timestampText: 'Today' }]);
    // From 23:50 to 00:05 it is just 15 minutes, but another calendar day. No event comes in
    // between, so the passing of time alone has to bring the row up to date.
    await vi.advanceTimersByTimeAsync(15 * 60_000);
    expect(shown()).toMatchObject([{ timestampText: '1 day ago' }]);
  });

  it('alerts its user to the texts of an outage when the hub is back, and to nothing else', async () => {
    const at = (minute: number) => ({ messageTimestampUTC: new Date(2027, 0, 4, 9, minute) });
    const { events, shown } = await open([dana(at(10)), dana({ customerId: 2, ...at(5) })]);
    const renew = async (...data: QueueMessage[]) => {
      getQueue.mockResolvedValue({ data, totalCount: data.length, pageSize: 25 });
      listening$.next();
      await vi.advanceTimersByTimeAsync(200);
    };
    // Newer than the row of customer 2, but sent and not received, and so no news to the user.
    const answer = dana({ customerId: 2, messageId: 140, messageDirection: 'S', ...at(20) });
    // The third one has come into reach because others have left the list.
    await renew(dana(at(10)), answer, dana({ customerId: 3, messageId: 90, ...at(1) }));
    // Customer 3 has a text of 9:01, older than both rows held before, so it must not pass for one
    // that came during the outage.
    expect([events.hasUnseenMessages(), events.news.text()]).toEqual([false, '']);
    // Customer 1 goes from the text of 9:10 to one of 9:15. That is news, though the answer of
    // 9:20 is already listed.
    await renew(dana({ messageId: 150, displayName: 'Dana Okafor', ...at(15) }), answer);
    expect(shown()).toMatchObject([{ customerId: 1, messageId: 150 }, { customerId: 2 }]);
    expect([events.hasUnseenMessages(), events.news.text()]).toEqual([true, 'New message from Dana Okafor']);
  });
});
