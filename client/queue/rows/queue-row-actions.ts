import { computed, inject, Service, signal } from '@angular/core';
import { ThreadContact } from '../../business/contacts/thread-contact';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { MessageTag } from '../../business/messages/message-tag';
import { ThreadRequestService } from '../../business/messages/thread-request-service';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { ContactService } from '../../contacts';
import { whenIdle } from '../../core/lifecycle/when-idle';
import { NavigationService } from '../../core/navigation/navigation-service';
import { DomainUtilsService } from '../../core/text/domain-utils-service';
import { attempt } from '../../kit/requests/attempt';
import { MessagingService } from '../../messaging';
import type { Location } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { LiveQueue } from '../live/live-queue';
import type { QueueMessage } from '../queue-message';

/** What a user can do with a conversation of the queue, in any of its views. */
@Service({ autoProvided: false })
export class QueueRowActions {
  private readonly contactService = inject(ContactService);
  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly liveQueue = inject(LiveQueue);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly messagingApiService = inject(MessagingApiService);
  private readonly messagingService = inject(MessagingService);
  private readonly navigationService = inject(NavigationService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly threadRequestService = inject(ThreadRequestService);
  private readonly resolving = attempt();

  readonly currentLocation = signal<Location | undefined>(undefined);
  /** All message tags of the dashboard. */
  readonly tagsForCurrentLocation = signal<MessageTag[]>([]);
  /** The account has payments by text. */
  readonly isFeatureAuthviaEnabled = computed(() => !!this.permissionsService.permissions?.featureAuthvia);

  async showDashboard(location: Location): Promise<void> {
    this.currentLocation.set(location);
    this.tagsForCurrentLocation.set([]);
    try {
      await whenIdle();
      const tags = await this.lookupApiService.getMessageTags(location.id);
      if (this.currentLocation() === location) this.tagsForCurrentLocation.set(tags);
    } catch (error) {
      console.warn('The message tags cannot be loaded.', error);
    }
  }

  /** Whether a click or key was meant for a control on a row rather than for the row. */
  isForControl({ target }: Event): boolean {
    return (target as Element).closest('a, button, footer, vlm-row-buttons') !== null;
  }

  /** Has the conversation on its way by the time the click is complete. A finger may only want to scroll. */
  reachForThread(event: PointerEvent, row: QueueMessage): void {
    if (event.pointerType !== 'mouse' || event.button !== 0 || this.isForControl(event)) return;
    this.threadRequestService.reachFor(
      new ThreadContact({
        id: row.contactId,
        customerDetailsId: row.customerId,
        displayName: row.displayName,
        phoneNumber: row.phoneNumber,
        displayPhoneNumber: this.domainUtilsService.prettyFormatPhoneNumber(row.phoneNumber),
        isResolved: row.isResolved,
        lastResolvedByUserId: row.lastResolvedByUserId,
        lastResolvedByUserName: row.lastResolvedByUserName,
        lastResolvedUtc: row.lastResolvedUtc,
        isSuppressed: row.isSuppressed,
        optedOutUTC: row.optedOutUTC,
        lockedBy: row.lockConversationInfo,
        tags: row.contactTags,
      }),
    );
  }

  /** Opens the conversation. */
  goToThread(event: Event, { contactId, displayName, phoneNumber }: QueueMessage): void {
    if (!this.isForControl(event)) this.navigationService.navigateToThread(contactId, displayName || phoneNumber);
  }

  async editMessageRecepient({ contactId }: QueueMessage): Promise<void> {
    await this.contactService.editContact({ locationId: this.currentLocation()?.id, contactId });
  }

  async sendQuickReply(row: QueueMessage): Promise<void> {
    const { customerId, contactId, phoneNumber, displayName, message, isSuppressed, optedOutUTC } = row;
    await this.messagingService.replyMessage({
      customerId,
      contactId,
      phoneNumber,
      displayName,
      message,
      attachments: row.mmsAttachments,
      isSuppressed,
      optedOutUTC,
    });
  }

  async forwardMessage({ messageId }: QueueMessage): Promise<void> {
    await this.messagingService.forwardMessage({ messageId });
  }

  /** Resolves or reopens the conversation; that shows at once, and is taken back when the server refuses. */
  async updateMessageResolution({ customerId, contactId, isResolved }: QueueMessage): Promise<void> {
    const location = this.currentLocation();
    if (!location) return;
    const show = (value: boolean) => this.liveQueue.changeRow(customerId, (row) => (row.isResolved = value));
    show(!isResolved);
    const isStored = await this.resolving.run(
      `The conversation could not be ${isResolved ? 'reopened' : 'resolved'}.`,
      () => this.messagingApiService.toggleContactResolved(location.id, contactId, !isResolved),
      contactId,
    );
    if (!isStored) show(isResolved);
  }
}
