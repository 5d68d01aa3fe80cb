import { inject, Service, signal } from '@angular/core';
import { startOfToday } from 'date-fns';
import { distinctUntilChanged, map, skip, timer } from 'rxjs';
import { ContactService } from '../../contacts';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import { readOut } from '../../core/dom/read-out';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import type { IMessageSentEvent } from '../../business/messages/message-send-result';
import { NavigationService } from '../../core/navigation/navigation-service';
import { DomainUtilsService } from '../../core/text/domain-utils-service';
import { DateTimeService } from '../../core/time/date-time-service';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import type {
  BroadcastMessageEvent,
  ContactResolvedEvent,
  ConversationLockEvent,
} from '../../session/events/server-event-records';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { QueueMapService } from '../api/queue-map-service';
import type { QueueMessage } from '../queue-message';
import { LiveQueue } from './live-queue';

const minute = 60_000;
/** Between two summaries of the texts that have come, for those who hear the page. */
const summaryPause = 15_000;

/** Applies to the conversations what the hub and the other screens tell, and alerts the user to new texts. */
@Service({ autoProvided: false })
export class QueueEvents {
  readonly subscriptions = unsubscribeAll();
  private readonly dateTimeService = inject(DateTimeService);
  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly liveQueue = inject(LiveQueue);
  private readonly navigationService = inject(NavigationService);
  private readonly queueMapService = inject(QueueMapService);

  /** A text came that the user has shown no notice of yet. */
  readonly hasUnseenMessages = signal(false);
  /** A conversation has come to the top of a list that is scrolled away from it. */
  readonly isNewMessage = signal(false);
  /** The conversation beside the list, which has its texts read out itself. */
  readonly selectedContactId = signal<ContactId | undefined>(undefined);
  readonly news = readOut<QueueMessage>(summaryPause, (rows) =>
    rows.length > 1 ? `${rows.length} new messages` : `New message from ${this.nameOf(rows[0])}`,
  );

  private isScrolled = false;
  /** Who writes to whom, also to contacts whose conversation is not held. */
  private readonly locks = new Map<CustomerId, ConversationLockEvent>();

  constructor() {
    const hub = inject(ServerEventsService);
    this.subscriptions['arrived'] = hub.subscribeNewMessageArrived((event) => this.newMessageArrived(event));
    this.subscriptions['sent'] = inject(MessagingEventsService).subscribeMessageSent((event) =>
      this.newMessageSent(event),
    );
    this.subscriptions['status'] = hub.messageStatusUpdated$.subscribe((event) => {
      const row = this.queueMapService.mapBroadcastQueueMessage(event);
      this.liveQueue.change((rows) => rows.update(row), { customerId: event.customerId });
    });
    this.subscriptions['resolved'] = hub.onContactResolvedRaised$.subscribe((event) => this.contactResolved(event));
    this.subscriptions['tags'] = hub.onNotifyTagsChanged$.subscribe(({ id, customerId, tags }) =>
      this.liveQueue.changeRow(customerId, (row) => {
        if (row.messageId === id) row.messageTags = tags;
      }),
    );
    this.subscriptions['locked'] = hub.conversationLocked$.subscribe((event) => {
      this.locks.set(event.customerId, event);
      this.liveQueue.changeRow(event.customerId, (row) => (row.lockConversationInfo = event));
    });
    this.subscriptions['unlocked'] = hub.conversationUnlocked$.subscribe(({ customerId }) => {
      this.locks.delete(customerId);
      this.liveQueue.changeRow(customerId, (row) => delete row.lockConversationInfo);
    });
    this.subscriptions['missed'] = this.liveQueue.missed$.subscribe((row) => this.announce(row));
    const contactService = inject(ContactService);
    this.subscriptions['contact'] = contactService.subscribeContactChanged((contact) => this.contactChanged(contact));
    this.subscriptions['deleted'] = contactService.subscribeContactDeleted((id) => this.hideContact(id));
    const { connectionStatedChanged, listening$ } = inject(SignalRService);
    this.subscriptions['connection'] = connectionStatedChanged.subscribe((isConnected) => {
      if (!isConnected) this.forgetLocks();
    });
    this.subscriptions['hub'] = listening$.subscribe(() => void this.liveQueue.renew());
    // A machine that sleeps through midnight would miss it.
    this.subscriptions['day'] = timer(0, minute)
      .pipe(
        map(() => startOfToday().getTime()),
        distinctUntilChanged(),
        skip(1),
      )
      .subscribe(() => this.dayChanged());
  }

  cancelAnnoyingBeeping(): void {
    this.hasUnseenMessages.set(false);
  }

  onScrollButtonVisible(isVisible: boolean): void {
    this.isScrolled = isVisible;
    if (!isVisible) this.isNewMessage.set(false);
  }

  private newMessageArrived(event: BroadcastMessageEvent): void {
    // Nobody has got a scheduled text yet, and what the contact has asked stays open.
    if (event.locationId !== this.liveQueue.locationId || event.isScheduled) return;
    const row = this.queueMapService.mapBroadcastQueueMessage(event);
    row.lockConversationInfo = this.locks.get(row.customerId);
    if (this.liveQueue.change((rows) => rows.add(row), row)) this.announce(row);
  }

  private newMessageSent(event: IMessageSentEvent): void {
    if (event.locationId !== this.liveQueue.locationId || event.scheduledTime) return;
    const row = this.queueMapService.mapSentQueueMessage(event);
    if (this.liveQueue.change((rows) => rows.addSent(row), row)) this.announce(row);
  }

  /** Tells of a conversation that has come to the top. */
  private announce(row: QueueMessage): void {
    if (this.isScrolled) this.isNewMessage.set(true);
    if (row.messageDirection === 'S') return;
    if (row.contactId !== this.selectedContactId()) this.news.tell(row);
    if (!this.hasUnseenMessages()) this.hasUnseenMessages.set(this.navigationService.isUserInTheQueue());
  }

  private nameOf({ displayName, phoneNumber }: QueueMessage): string {
    return displayName || this.domainUtilsService.prettyFormatPhoneNumber(phoneNumber);
  }

  /** Without the hub nobody can tell who has finished. The conversations that come afterwards tell who writes then. */
  private forgetLocks(): void {
    this.locks.clear();
    this.liveQueue.change((rows) => {
      for (const { customerId, lockConversationInfo } of rows.list()) {
        if (lockConversationInfo) rows.change(customerId, (row) => delete row.lockConversationInfo);
      }
    });
  }

  private contactResolved(event: ContactResolvedEvent): void {
    if (!event.isResolved) this.liveQueue.findReopened(event.customerId);
    this.liveQueue.changeRow(event.customerId, (row) => {
      row.isResolved = event.isResolved;
      if (!event.isResolved) return;
      row.lastResolvedByUserId = event.resolveUserId;
      row.lastResolvedByUserName = event.resolveUserName;
      row.lastResolvedUtc = event.resolveTimeUTC;
    });
  }

  /** What came today came yesterday now. */
  private dayChanged(): void {
    this.liveQueue.change((rows) => {
      for (const { customerId } of rows.list()) {
        rows.change(customerId, (row) => {
          row.timestampText = this.dateTimeService.getDaysStringFromToday(row.messageTimestampUTC);
        });
      }
    });
  }

  /** Archived contacts have no place in the queue, nor have deleted ones. */
  private hideContact(id: ContactId): void {
    this.liveQueue.change((rows) => {
      const row = rows.list().find(({ contactId }) => contactId === id);
      if (row) rows.remove(row.customerId);
    });
  }

  private contactChanged(contact: ContactDetail): void {
    if (!contact.isActive) {
      this.hideContact(contact.id);
      return;
    }
    this.liveQueue.change((rows) => {
      const customerId = rows.list().find(({ contactId }) => contactId === contact.id)?.customerId;
      if (customerId === undefined) return;
      const { displayName, phoneNumber, isSuppressed, optedOutUTC, tags: contactTags } = contact;
      rows.change(customerId, (row) => {
        Object.assign(row, { displayName, phoneNumber, isSuppressed, optedOutUTC, contactTags });
        row.recalcTags();
      });
    });
  }
}
