import { computed, DestroyRef, inject, Service, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { startOfHour } from 'date-fns';
import { fromEvent, map, Subject, timer } from 'rxjs';
import { ThreadContact } from '../../business/contacts/thread-contact';
import { readOut } from '../../core/dom/read-out';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { MessageTag } from '../../business/messages/message-tag';
import type { IMessageSentEvent } from '../../business/messages/message-send-result';
import { firstPageSize, ThreadRequestService } from '../../business/messages/thread-request-service';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { MessagingService } from '../../messaging';
import type { MessageRedactedEvent } from '../../session/events/messaging-events-service';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import type { BroadcastMessageEvent, ContactResolvedEvent } from '../../session/events/server-event-records';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { ThreadRow } from '../messages/conversation';
import { Conversation } from '../messages/conversation';
import { ThreadApiService } from '../messages/thread-api-service';
import type { ThreadData } from '../messages/thread-data';
import { ThreadMapService } from '../messages/thread-map-service';
import type { ThreadMessage } from '../messages/thread-message';

/** How long the spinner stays after an answer, while the list takes its shape. */
const spinnerRest = 1000;
const minute = 60_000;
/** Between two tries to learn what was missed. */
const retryDelay = 10_000;
/** So many messages may come between two requests for what was missed. */
const reserve = 10;
/** A message has been read out by then, mostly. */
const readingPause = 5000;
/** Of more messages at once only their number is read out. */
const mostReadOut = 3;

/** One contact's conversation while it is open: loads it and keeps it current. Each contact gets one of its own. */
@Service({ autoProvided: false })
export class ConversationService {
  private readonly lookupApiService = inject(LookupApiService);
  private readonly messagingService = inject(MessagingService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly threadApiService = inject(ThreadApiService);
  private readonly threadMapService = inject(ThreadMapService);
  private readonly threadRequestService = inject(ThreadRequestService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly vlmSpinnerService = inject(VlmSpinnerService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly subscriptions = unsubscribeAll();

  readonly conversation = new Conversation();
  readonly state = signal<'loading' | 'open' | 'failed'>('loading');
  /** Before the conversation has loaded what the queue knows, if the user comes from there. */
  readonly customerDetails = signal<ThreadContact | undefined>(undefined);
  /** Who else is writing by the server's last answer, which counts also when it is the same as the one before. */
  readonly writer = signal<ThreadContact['lockedBy']>(undefined, { equal: () => false });
  readonly contactName = computed(() => {
    const { displayName, displayPhoneNumber } = this.customerDetails() ?? {};
    return displayName || displayPhoneNumber;
  });
  readonly tagsForCurrentLocation = signal<MessageTag[]>([]);
  /** Changes with each hour: a conversation can stay open for days, and what it calls today must not. */
  readonly hour = toSignal(timer(0, minute).pipe(map(() => startOfHour(new Date()).getTime())));
  /** The user has chosen another dashboard. */
  readonly dashboardLeft$ = new Subject<void>();
  readonly news = readOut<ThreadMessage>(readingPause, (messages) =>
    messages.length > mostReadOut
      ? `${messages.length} new messages`
      : messages.map((message) => `${this.authorOf(message)}: ${message.message || 'Attachment'}`).join('\n'),
  );

  /** The conversation's own dashboard, whichever is current. */
  readonly locationId = signal<LocationId | undefined>(undefined);
  private currentLocationId?: LocationId;
  /** Set while the conversation waits for its own dashboard to become current. */
  private requestedLocationId?: LocationId;
  private contactId = '';
  /** What happens while the first page is on its way, which may not know of it. */
  private early: (() => void)[] = [];

  constructor() {
    const serverEvents = inject(ServerEventsService);
    const ownEvents = inject(MessagingEventsService);
    this.subscriptions['arrived'] = serverEvents.subscribeNewMessageArrived((event) =>
      this.whenOpen(() => this.newMessageArrival(event)),
    );
    this.subscriptions['status'] = serverEvents.messageStatusUpdated$.subscribe((event) =>
      this.whenOpen(() => this.statusUpdated(event)),
    );
    this.subscriptions['resolved'] = serverEvents.onContactResolvedRaised$.subscribe((event) =>
      this.whenOpen(() => this.contactResolved(event)),
    );
    this.subscriptions['sent'] = ownEvents.subscribeMessageSent((event) =>
      this.whenOpen(() => this.newMessageSent(event)),
    );
    this.subscriptions['redacted'] = ownEvents.subscribeMessageRedacted((event) => this.messageRedacted(event));
    this.subscriptions['hub'] = inject(SignalRService).listening$.subscribe(() =>
      this.whenOpen(() => void this.catchUp()),
    );
    // No event tells that a colleague has called off a scheduled message.
    this.subscriptions['focus'] = fromEvent(window, 'focus').subscribe(() => void this.catchUp());
    this.subscriptions['news'] = this.conversation.added$.subscribe((message) => {
      const { firstName, lastName } = this.permissionsService.permissions ?? {};
      const { isScheduled, sender } = message;
      // Users are told already that their own messages have been sent.
      const isOwn = sender?.firstName === firstName && sender?.lastName === lastName;
      if (!isScheduled && !isOwn) this.news.tell(message);
    });
  }

  get customerId(): CustomerId | undefined {
    return this.customerDetails()?.customerDetailsId;
  }

  /** Who has written a message: the contact, a user, or the business by itself. */
  authorOf({ messageDirection, sender }: ThreadMessage): string | undefined {
    if (messageDirection === 'R') return this.contactName();
    if (sender) return `${sender.firstName} ${sender.lastName}`;
    return this.permissionsService.getLocationById(this.locationId())?.descriptionOrPhone;
  }

  /** Loads the conversation once a dashboard is current. */
  open(contactId: string): void {
    this.contactId = contactId;
    this.customerDetails.set(this.threadRequestService.takeReached(contactId));
    this.subscriptions['location'] = this.permissionsService.subscribeLocationChanged(({ id }) => {
      if (id === this.currentLocationId) return;
      const isExpected = this.currentLocationId === undefined || id === this.requestedLocationId;
      this.currentLocationId = id;
      this.requestedLocationId = undefined;
      if (isExpected) void this.load();
      else this.dashboardLeft$.next();
    });
  }

  async load(): Promise<void> {
    const { currentLocationId } = this;
    this.early = [];
    this.state.set('loading');
    try {
      const page = this.threadApiService.takeReached(this.contactId) ?? (await this.loadFirstPage());
      if (this.destroyRef.destroyed || currentLocationId !== this.currentLocationId) return;
      if (page.locationId && page.locationId !== currentLocationId) {
        await this.changeLocation(page.locationId);
        return;
      }
      this.locationId.set(page.locationId || currentLocationId);
      this.conversation.start(page);
      this.showContact(page);
      this.state.set('open');
      for (const apply of this.early) apply();
      void this.loadTags();
    } catch (error) {
      this.state.set('failed');
      this.onLoadMessagesForThreadFailed(error);
    }
  }

  /** Fetches the next older messages; none when there are no more, or when they could not be loaded. */
  async togglePreviousMessageButton(): Promise<readonly ThreadRow[]> {
    try {
      // A second try is for changes on the server since the last page.
      for (let tries = 0; this.conversation.hasOlder && tries < 3; tries++) {
        const { number, size } = this.conversation.nextPage;
        const rows = this.conversation.addOlder(await this.threadApiService.getThread(this.contactId, number, size));
        if (rows.length) return rows;
      }
    } catch (error) {
      this.onLoadMessagesForThreadFailed(error);
    }
    return [];
  }

  /** Changes details of the contact. */
  changeContact(changes: Partial<ThreadContact>): void {
    this.customerDetails.update((contact) => contact && new ThreadContact({ ...contact, ...changes }));
  }

  /** Takes in what the server has and the conversation lacks, as soon as the server can be reached. */
  async catchUp(): Promise<void> {
    if (this.state() !== 'open') return;
    this.subscriptions['again']?.unsubscribe();
    const known = this.conversation.rows();
    try {
      let page = await this.threadApiService.getThread(this.contactId, 0, firstPageSize);
      const missing = this.conversation.catchUp(page, known);
      if (missing) {
        page = await this.threadApiService.getThread(this.contactId, 0, firstPageSize + missing + reserve);
        // The server does not give that many at once.
        if (this.conversation.catchUp(page, known)) this.conversation.start(page);
      }
      this.showContact(page);
    } catch (error) {
      console.warn('The conversation may lack messages.', error);
      if (!this.destroyRef.destroyed) this.subscriptions['again'] = timer(retryDelay).subscribe(() => this.catchUp());
    }
  }

  private async loadFirstPage(): Promise<ThreadData> {
    this.vlmSpinnerService.showContentSpinner(true, 'thread');
    try {
      return await this.threadApiService.getThread(this.contactId, 0, firstPageSize);
    } finally {
      setTimeout(() => this.vlmSpinnerService.showContentSpinner(false, 'thread'), spinnerRest);
    }
  }

  private showContact({ contact }: ThreadData): void {
    this.customerDetails.set(contact);
    this.writer.set(contact.lockedBy);
  }

  private whenOpen(apply: () => void): void {
    if (this.state() === 'open') apply();
    else if (this.state() === 'loading') this.early.push(apply);
  }

  private newMessageArrival(event: BroadcastMessageEvent): void {
    if (event.customerId !== this.customerId) return;
    const { isSuppressed, optedOutUTC, isResolved } = event;
    this.changeContact({ isSuppressed, optedOutUTC });
    if (event.messageDirection === 'S') {
      const { lastResolvedByUserId, lastResolvedByUserName, lastResolvedUtc } = event;
      const resolver = lastResolvedByUserId ? { lastResolvedByUserId, lastResolvedByUserName, lastResolvedUtc } : {};
      this.changeContact({ isResolved, ...resolver });
    }
    this.conversation.take(this.threadMapService.mapBroadcastQueueMessage(event));
  }

  private statusUpdated(event: BroadcastMessageEvent): void {
    // The texts of one sending to many can share their unique identifier.
    if (event.customerId !== this.customerId) return;
    this.conversation.update(this.threadMapService.mapBroadcastQueueMessage(event));
  }

  private newMessageSent(event: IMessageSentEvent): void {
    if (event.customerId === this.customerId) this.conversation.take(this.threadMapService.mapSentMessage(event));
  }

  private contactResolved({ customerId, isResolved, ...event }: ContactResolvedEvent): void {
    if (customerId !== this.customerId) return;
    const resolver = {
      lastResolvedByUserId: event.resolveUserId,
      lastResolvedByUserName: event.resolveUserName,
      lastResolvedUtc: event.resolveTimeUTC,
    };
    this.changeContact({ isResolved, ...(isResolved ? resolver : {}) });
  }

  private messageRedacted({ messageId }: MessageRedactedEvent): void {
    const { userId = 0, firstName, lastName } = this.permissionsService.permissions ?? {};
    const redactedByUserName = `${firstName} ${lastName}`;
    const redactedDateUtc = new Date();
    this.conversation.patch(messageId, {
      redaction: { redactedByUserId: userId, redactedByUserName, redactedDateUtc },
      message: this.messagingService.createRedactionMessage(redactedByUserName, redactedDateUtc),
      mmsAttachments: [],
      latitude: null,
      longitude: null,
    });
  }

  private async loadTags(): Promise<void> {
    const locationId = this.locationId();
    if (locationId === undefined) return;
    try {
      this.tagsForCurrentLocation.set(await this.lookupApiService.getMessageTags(locationId));
    } catch (error) {
      console.warn('The message tags cannot be offered.', error);
    }
  }

  private async changeLocation(id: LocationId): Promise<void> {
    this.requestedLocationId = id;
    // The conversation loads again when the change is announced.
    if (await this.permissionsService.setCurrentLocationId(id)) return;
    this.requestedLocationId = undefined;
    this.state.set('failed');
  }

  private onLoadMessagesForThreadFailed(error: unknown): void {
    if (this.destroyRef.destroyed) return;
    this.vlmNotificationService.showError2('There was an error loading this conversation', error);
  }
}
