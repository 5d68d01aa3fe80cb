import { Component, computed, inject } from '@angular/core';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { ComposeLockNotice } from '../../composer/messages/compose-lock-notice';
import { ScheduledRow } from '../../composer/messages/scheduled-row';
import type { StoredMessage } from '../../composer/messages/unseen-changes';
import { contentOf, UnseenChanges } from '../../composer/messages/unseen-changes';
import { ContactService } from '../../contacts';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmStatus } from '../../kit/displays/vlm-status';
import { pagedList } from '../../kit/lists/paged-list';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { attempt } from '../../kit/requests/attempt';
import { findInPages, readLatest } from '../../kit/requests/latest';
import { MessagingService } from '../../messaging';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { DashboardDatePipe } from '../../session/time/dashboard-date-pipe';
import { DashboardLocalDatePipe } from '../../session/time/dashboard-local-date-pipe';
import { DashboardLocalTimePipe } from '../../session/time/dashboard-local-time-pipe';
import { QueueApiService } from '../api/queue-api-service';
import type { ScheduledMessage } from '../api/queue-records';
import { QueueHeaderComponent } from '../header/queue-header';

/** For the search for one message. */
const largestPage = 100;

/** The messages to single contacts that wait for their time. */
@Component({
  selector: 'vlm-scheduled-messages',
  imports: [
    ComposeLockNotice,
    DashboardLocalDatePipe,
    DashboardLocalTimePipe,
    QueueHeaderComponent,
    ScheduledRow,
    VlmListFrame,
    VlmStatus,
  ],
  templateUrl: './scheduled-messages-page.html',
  styleUrl: './scheduled-messages-page.scss',
})
export class ScheduledMessagesPageComponent {
  private readonly contactService = inject(ContactService);
  private readonly dashboardDatePipe = inject(DashboardDatePipe);
  private readonly messagingApiService = inject(MessagingApiService);
  private readonly messagingService = inject(MessagingService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly queueApiService = inject(QueueApiService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly telPipe = inject(TelPipe);
  private readonly unseenChanges = inject(UnseenChanges);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly subscriptions = unsubscribeAll();
  protected readonly cancelling = attempt();

  protected readonly location = computed(() => this.permissionsService.currentLocation);
  protected readonly canSend = computed(() => this.location()?.isHostingCompleted === true);
  protected readonly messages = pagedList({
    owner: () => (this.canSend() ? this.location()?.id : undefined),
    load: (locationId, { page, pageSize }) =>
      this.queueApiService.getScheduledMessage(locationId, pageSize * page, pageSize),
    start: { field: '', sort: 'asc', pageSize: 25 },
    failure: 'There was error loading scheduled messages.',
    keepsPage: true,
  });

  constructor() {
    this.subscriptions['arrived'] = inject(ServerEventsService).subscribeNewMessageArrived((event) => {
      if (event.locationId !== this.location()?.id || event.messageDirection !== 'S') return;
      // The same event tells of a message that somebody has only scheduled.
      if (event.isScheduled) {
        this.messages.reload();
        return;
      }
      this.messages.change((rows) =>
        rows.map((row) =>
          row.messageUniqueIdentifier === event.messageUniqueIdentifier ? { ...row, isSent: true } : row,
        ),
      );
    });
    this.subscriptions['scheduled'] = inject(MessagingEventsService).subscribeMessageSent((event) => {
      if (event.locationId === this.location()?.id && event.scheduledTime) this.messages.reload();
    });
    this.subscriptions['hub'] = inject(SignalRService).listening$.subscribe(() => this.messages.reload());
    this.subscriptions['contact'] = this.contactService.subscribeContactChanged((contact) => this.showContact(contact));
  }

  protected nameOf({ displayName, phoneNumber }: ScheduledMessage): string {
    return displayName || this.telPipe.transform(phoneNumber);
  }

  async editMessageRecepient({ customerId }: ScheduledMessage): Promise<void> {
    await this.contactService.editContactByCustomerId(this.location()?.id, customerId);
  }

  async editSchedule(row: ScheduledMessage): Promise<void> {
    const { phoneNumber, customerId, message, messageUniqueIdentifier, mmsAttachments, signatureId, recurrence } = row;
    const locationId = this.location()?.id ?? 0;
    let seen = row;
    await this.messagingService.composeMessage({
      phoneNumber,
      customerId,
      editScheduledMessageMode: true,
      message,
      uniqueIdentifier: messageUniqueIdentifier,
      mmsAttachments,
      signatureId,
      scheduledDateTime: row.messageTimestamp ?? undefined,
      isRecurring: !!recurrence,
      recurrence: recurrence ?? undefined,
      checkScheduled: async (written) => {
        const before = seen;
        seen = await readLatest(this.find(locationId, before), 'It has been sent or cancelled meanwhile.');
        this.unseenChanges.refuse(this.toStored(locationId, before), this.toStored(locationId, seen), written);
        return seen.messageUniqueIdentifier;
      },
    });
    this.messages.reload();
  }

  async cancelSchedule(row: ScheduledMessage): Promise<void> {
    const { messageUniqueIdentifier: id, messageTimestamp } = row;
    const locationId = this.location()?.id;
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Cancel Scheduled Message?',
      preText: 'This  will stop the message from being sent and delete it.',
      boldText: `Contact: ${escapeMarkup(this.nameOf(row))}`,
      postText: `Scheduled for: ${this.dashboardDatePipe.transform(messageTimestamp, 'MMM dd, y hh:mm a')}`,
      cancelText: 'Keep scheduled',
      destructiveText: 'Cancel Message',
    });
    if (!isConfirmed) return;
    const isCancelled = await this.cancelling.run(
      'The message could not be cancelled.',
      () => this.messagingApiService.cancelScheduledMessage(id),
      id,
    );
    if (!isCancelled) return;
    if (locationId === this.location()?.id) {
      this.messages.change((rows) => rows.filter((each) => each.messageUniqueIdentifier !== id), -1);
    }
    this.vlmNotificationService.showSuccess('The message has been cancelled and will not be sent.');
  }

  /** Only the list tells of a message. One that repeats is found under another identifier once it has gone out. */
  private async find(locationId: LocationId, seen: ScheduledMessage): Promise<ScheduledMessage | undefined> {
    const search = (isWanted: (row: ScheduledMessage) => boolean) =>
      findInPages(
        (page) => this.queueApiService.getScheduledMessage(locationId, largestPage * (page - 1), largestPage),
        isWanted,
      );
    const found = await search((row) => row.messageUniqueIdentifier === seen.messageUniqueIdentifier);
    if (found || !seen.recurrence) return found;
    const content = contentOf(this.toStored(locationId, seen));
    return search((row) => contentOf(this.toStored(locationId, row)) === content);
  }

  private toStored(locationId: LocationId, row: ScheduledMessage): StoredMessage {
    return {
      locationId,
      text: row.message,
      signatureId: row.signatureId,
      media: row.mmsAttachments,
      recipients: [{ key: row.phoneNumber, name: this.nameOf(row) }],
      time: row.messageTimestamp,
      recurrence: row.recurrence,
    };
  }

  /** Texts to somebody who has been archived do not go out. The total follows at the next load. */
  private showContact({ locationId, phoneNumber, displayName, isActive }: ContactDetail): void {
    if (locationId !== this.location()?.id) return;
    this.messages.change(
      (rows) =>
        rows.flatMap((row) => {
          if (row.phoneNumber !== phoneNumber) return row;
          return isActive ? { ...row, displayName } : [];
        }),
      0,
    );
  }
}
