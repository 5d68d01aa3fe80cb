/*
 * Registers one listener per hub event and passes its record, converted where a mapper is given,
 * to a channel that screens subscribe to. On top of these channels it keeps three pieces of state:
 * the groups of running jobs, the number of holders of each locked conversation, and the dashboard
 * whose unseen count changed last. Groups and locks are announced again whenever the hub connects,
 * and logging out clears all three. New messages take an extra path through the counter, which
 * updates the dashboard's count in the permissions before it tells subscribers.
 */
import { inject, Service } from '@angular/core';
import { BehaviorSubject, filter, Subject } from 'rxjs';
import type { Answered } from '../../core/api/answered';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';
import { NavigationService } from '../../core/navigation/navigation-service';
import { AppBusService } from '../bus/app-bus-service';
import type { ServerEventName } from '../hub/server-event-name';
import { SignalRService } from '../hub/signal-r-service';
import type { Location } from '../permissions/permissions';
import { PermissionsService } from '../permissions/permissions-service';
import type {
  BroadcastMessageEvent,
  ContactsBatchUploadCompleted,
  ContactsExportStateChanged,
  FavoriteDashboards,
  OnboardingStatusChanged,
  ReviewRead,
  TaggedMessage,
  TendlcCompanyStatusChanged,
  ZipWhipFileImported,
} from './server-event-records';
import { ServerEventsMapService } from './server-events-map-service';

/** Turns what the hub pushes into channels that screens follow, and counts the messages that arrive unseen. */
@Service()
export class ServerEventsService {
  private readonly signalRService = inject(SignalRService);
  /**
   * Must stay above the channels, as does signalRService: field initializers run in order, and the
   * channels use both at once.
   */
  private readonly map = inject(ServerEventsMapService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly navigationService = inject(NavigationService);

  /** The groups of running jobs: the hub forgets them with each connection. */
  private readonly jobGroups = new Set<string>();
  /** How many composers hold each conversation: a dialog can write to the contact whose conversation is open below. */
  private readonly locks = new Map<CustomerId, number>();
  /**
   * Keeps the latest dashboard for late subscribers; undefined stands for "none yet" and is
   * filtered out before it reaches them.
   */
  private readonly arrivedMessagesCountChanged$ = new BehaviorSubject<Location | undefined>(undefined);

  /**
   * The mapper's method is passed without its object; channel supplies the map service as "this"
   * when it calls it.
   */
  readonly newMessageArrived$ = this.channel('newMessage', this.map.mapBroadcastMessageEvent);
  readonly messageStatusUpdated$ = this.channel('messageStatusUpdated', this.map.mapBroadcastMessageEvent);
  readonly onMessageResolvedRaised$ = this.channel('messageResolved', this.map.mapBroadcastMessageEvent);
  readonly onContactResolvedRaised$ = this.channel('contactResolved', this.map.mapContactResolvedEvent);
  readonly onNotifyTagsChanged$ = this.channel('tagsChanged', this.map.mapBroadcastMessageEvent);
  readonly conversationLocked$ = this.channel('conversationLocked', this.map.mapConversationLock);
  readonly conversationUnlocked$ = this.channel('conversationUnlocked', this.map.mapConversationLock);
  /**
   * Without a mapper the record goes through unchanged, so the type argument is a promise about
   * the server's field names that nothing checks at run time.
   */
  readonly onSmsHostingStatusChanged$ = this.channel<OnboardingStatusChanged>('smsHostingStatusChanged');

  /**
   * Wraps the channel above instead of opening another, so both ways of following new messages
   * share one hub listener.
   */
  readonly subscribeNewMessageArrived = subscriberOf(this.newMessageArrived$);
  readonly subscribeOnGroupMessageSent = subscriberOf(this.channel('groupMessageSent', this.map.mapGroupMessage));
  readonly subscribeOnScheduledGroupMessageSent = subscriberOf(
    this.channel('scheduledGroupMessageSent', this.map.mapScheduledGroupMessage),
  );
  readonly subscribeOnContactsBatchUploadCompleted = subscriberOf(
    this.channel<ContactsBatchUploadCompleted>('contactsBatchUploadCompleted'),
  );
  readonly subscribeOnContactsExportStateChanged = subscriberOf(
    this.channel<ContactsExportStateChanged>('contactsExportStateChanged'),
  );
  readonly subscribeOnonboardingStatusChanged = subscriberOf(
    this.channel<OnboardingStatusChanged>('onboardingStatusChanged'),
  );
  /** The message is the name of the integration whose sign-in has finished, and "-oauth-complete". */
  readonly subscribeOnIntegrationCompleted = subscriberOf(this.channel<{ message: string }>('integrationCompleted'));
  readonly subscribeOnZipwhipImportCompleted = subscriberOf(
    this.channel<{ isSuccess: boolean; message: string }>('zipwhipImportCompleted'),
  );
  readonly subscribeOnZipwhipMigratedEvent = subscriberOf(
    this.channel('zipwhipMigrated', this.map.mapZipwhipMigratedEvent),
  );
  readonly subscribeOnZipWhipFileImportedEvent = subscriberOf(this.channel<ZipWhipFileImported>('zipwhipFileImported'));
  readonly subscribeOnZipWhipFileImportCompletedEvent = subscriberOf(
    this.channel<{ isSuccess: boolean }>('zipwhipFileImportCompleted'),
  );
  /** The reason's id; none when the account was unlocked. */
  readonly subscribeOnAccountLocked = subscriberOf(
    this.channel('accountLocked', (reasonId: number | null | undefined) => reasonId ?? undefined),
  );
  readonly subscribeOnAccountEmailVerifiedChanged = subscriberOf(this.channel<boolean>('accountEmailVerifiedChanged'));
  readonly subscribeOnReviewPlatformConnected = subscriberOf(this.channel<unknown>('reviewPlatformConnected'));
  readonly subscribeOnReviewReadEvent = subscriberOf(this.channel<ReviewRead>('reviewRead'));
  readonly subscribeOnNewReviewEvent = subscriberOf(this.channel('newReview', this.map.mapNewReviewEvent));
  readonly subscribeReviewRequestUpdated = subscriberOf(
    this.channel('reviewRequestUpdated', this.map.mapReviewRequestUpdated),
  );
  readonly subscribeOnTendlcCompanyStatusChangedEvent = subscriberOf(
    this.channel<TendlcCompanyStatusChanged>('tendlcCompanyStatusChanged'),
  );
  readonly subscribeOnUserFavoriteDashboardsChanged = subscriberOf(
    this.channel<FavoriteDashboards>('userFavoriteDashboardsChanged'),
  );
  /** The dashboard whose count of unseen messages grew last, then each next one. */
  readonly subscribeArrivedMessageCount = subscriberOf(
    this.arrivedMessagesCountChanged$.pipe(filter((location) => location !== undefined)),
  );

  constructor() {
    // Subscribed here before outside code can be, so a dashboard's count is already up to date
    // when screens hear of the message.
    this.newMessageArrived$.subscribe((event) => this.arrivedMessageCount(event));
    this.signalRService.connectionStatedChanged.subscribe((isConnected) => {
      // The loss of a connection needs no action; the groups and locks are kept for the next one.
      if (!isConnected) return;
      for (const name of this.jobGroups) this.signalRService.joinGroup(name);
      // Goes over the keys, so a conversation with two composers is still announced once, just as
      // at its first lock.
      for (const customerId of this.locks.keys()) this.signalRService.invoke('lockConversation', [customerId]);
    });
    // Without this the next user's connection would join the previous user's groups and lock their
    // conversations. The undefined replaces the last dashboard, which a later subscriber would
    // otherwise receive.
    inject(AppBusService).onLogout$.subscribe(() => {
      this.jobGroups.clear();
      this.locks.clear();
      this.arrivedMessagesCountChanged$.next(undefined);
    });
  }

  /** Follows a job; also after the connection was lost. */
  joinGroup(name: string): void {
    // Remembered before the hub is asked, so the group is joined at the next connection in any
    // case. A repeated name is stored once, and names leave the set only at logout.
    this.jobGroups.add(name);
    this.signalRService.joinGroup(name);
  }

  /** Tells other users that the signed-in user writes to a contact, until each that called this has unlocked again. */
  lockConversation(customerId: CustomerId): void {
    const holders = this.locks.get(customerId) ?? 0;
    this.locks.set(customerId, holders + 1);
    // Only the step from 0 to 1 holders is told; a second composer just raises the count to 2.
    if (!holders) this.signalRService.invoke('lockConversation', [customerId]);
  }

  unlockConversation(customerId: CustomerId): void {
    // Two holders go down to 1 in silence; the last one removes the entry and tells the hub. For a
    // conversation that is not held, as after a logout, delete returns false and nothing is sent,
    // so a surplus unlock does no harm.
    const holders = this.locks.get(customerId) ?? 0;
    if (holders > 1) {
      this.locks.set(customerId, holders - 1);
    } else if (this.locks.delete(customerId)) {
      this.signalRService.invoke('unlockConversation', [customerId]);
    }
  }

  notifyTagsChanged(message: TaggedMessage, group: string): void {
    // The message is turned back into the server's form first, since the receivers get it as a hub
    // record and map it again.
    this.signalRService.invoke('notifyTagsChanged', [this.map.mapTaggedMessageToMessageServerEvent(message), group]);
  }

  /** Counts a message for its dashboard, unless the user sees it arrive. */
  arrivedMessageCount(event: BroadcastMessageEvent | undefined): void {
    // Messages that the business sent are not news to count.
    if (!event || event.messageDirection === 'S') return;
    // Seen means that its dashboard is the current one and the screen is either the queue or this
    // contact's thread. The same contact's message to another dashboard is therefore counted even
    // while the thread is open.
    const isSeen =
      event.locationId === this.permissionsService.currentLocationId &&
      (this.navigationService.isUserInTheQueue() || this.navigationService.isUserInTheThread(event.contactId));
    const location = this.permissionsService.getLocationById(event.locationId);
    // No location is found for a dashboard the user does not have; there is then no count to
    // raise.
    if (isSeen || !location) return;
    const arrivedMessagesCount = location.arrivedMessagesCount + 1;
    this.permissionsService.changeLocation(location.id, { arrivedMessagesCount });
    // Sends a copy with the raised count laid over it, so subscribers get the new number and need
    // not read the permissions again.
    this.arrivedMessagesCountChanged$.next({ ...location, arrivedMessagesCount });
  }

  /** The hub's event as a channel, its record converted by the map service where that knows how. */
  private channel<T>(event: ServerEventName): Subject<Answered<T>>;
  private channel<R, T>(event: ServerEventName, convert: (record: R) => T): Subject<T>;
  private channel<R, T>(event: ServerEventName, convert?: (record: R) => T): Subject<T> {
    const channel$ = new Subject<T>();
    // The converter is called with the map service as "this", because its methods arrive detached
    // and would otherwise fail on their injected services. An arrow function, as for
    // accountLocked, simply ignores it.
    this.signalRService.setEventListener(event, (record: R) =>
      channel$.next(convert ? convert.call(this.map, record) : (record as unknown as T)),
    );
    return channel$;
  }
}
