/*
 * Lists what the current dashboard has scheduled and lets the user edit or cancel it. The rows are
 * kept current from three sides: a message saved in the wizard, a server event when one goes out,
 * and a poll for the rest. Editing fetches the details and opens one of two wizards; cancelling
 * asks, sends the request and then removes the row. Both go through the same request state, and
 * both check the current dashboard after waiting, because the user can switch it meanwhile.
 */
import { Component, computed, DestroyRef, inject } from '@angular/core';
import { GroupMessagesService } from '../../../composer/group-messages/group-messages-service';
import { ComposeLockNotice } from '../../../composer/messages/compose-lock-notice';
import { ScheduledRow } from '../../../composer/messages/scheduled-row';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { StandardDialogService } from '../../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { pagedList } from '../../../kit/lists/paged-list';
import { removeRow } from '../../../kit/lists/row-changes';
import { VlmListFrame } from '../../../kit/lists/vlm-list-frame';
import { attempt } from '../../../kit/requests/attempt';
import { poll } from '../../../kit/requests/poll';
import type { ScheduledGroupMessage } from '../../../session/events/server-event-records';
import { ServerEventsService } from '../../../session/events/server-events-service';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { DashboardDatePipe } from '../../../session/time/dashboard-date-pipe';
import { DashboardLocalDatePipe } from '../../../session/time/dashboard-local-date-pipe';
import { DashboardLocalTimePipe } from '../../../session/time/dashboard-local-time-pipe';
import { GroupMessagesApiService } from '../../api/group-messages-api-service';
import { EnhancedMessagesHeaderComponent } from '../../header/enhanced-messages-header';

/**
 * One minute between loads, in milliseconds.
 */
const pollingIntervalTime = 60_000;

/** The group messages that wait for their time. */
@Component({
  selector: 'vlm-scheduled-group-messages',
  imports: [
    ComposeLockNotice,
    DashboardLocalDatePipe,
    DashboardLocalTimePipe,
    EnhancedMessagesHeaderComponent,
    NumberPipe,
    ScheduledRow,
    VlmListFrame,
  ],
  templateUrl: './scheduled-group-messages-page.html',
  styleUrl: './scheduled-group-messages-page.scss',
})
export class ScheduledGroupMessagesPageComponent {
  private readonly dashboardDatePipe = inject(DashboardDatePipe);
  private readonly destroyRef = inject(DestroyRef);
  private readonly groupMessagesApiService = inject(GroupMessagesApiService);
  private readonly groupMessagesService = inject(GroupMessagesService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly subscriptions = unsubscribeAll();
  /**
   * Shared by editing and cancelling. While one request is pending, a second is not started, so
   * two quick presses on Edit open one wizard at most.
   */
  protected readonly requests = attempt();

  /** The current dashboard, if it can't send yet and has nothing that waits for that. */
  protected readonly lockedLocation = computed(() => {
    const location = this.permissionsService.currentLocation;
    // An unloaded list has no rows either, so isLoaded is asked first; otherwise the notice would
    // flash up before the first answer.
    const isEmpty = this.scheduledMessages.isLoaded() && !this.scheduledMessages.rows().length;
    // Compared with false, so a location whose flag is not set is not treated as locked. A locked
    // dashboard that still has scheduled messages gives undefined, and its list stays in view.
    return isEmpty && location?.isHostingCompleted === false ? location : undefined;
  });
  /**
   * lockedLocation above refers to this field before it is initialised. That works because a
   * computed runs only when it is first read, after construction.
   */
  protected readonly scheduledMessages = pagedList({
    // Read from the service when called, so the list follows the current dashboard.
    owner: () => this.permissionsService.currentLocationId,
    load: (locationId, { page, pageSize }) =>
      this.groupMessagesApiService.getScheduledGroupMessages(locationId, page, pageSize),
    firstPage: 1,
    start: { field: '', sort: 'asc', pageSize: 25 },
    failure: 'There was error loading scheduled group messages.',
    keepsPage: true,
  });

  constructor() {
    // A save may add a message or move an existing one to another time, so the page is loaded anew
    // instead of patched.
    this.subscriptions['saved'] = this.groupMessagesService.subscribeGroupMessageSent(() =>
      this.scheduledMessages.reload(),
    );
    this.subscriptions['sent'] = inject(ServerEventsService).subscribeOnScheduledGroupMessageSent((message) => {
      // Events can concern other dashboards, whose messages are not in this list.
      if (message.locationId !== this.permissionsService.currentLocationId) return;
      // One that repeats has got its next time.
      if (message.recurrence) this.scheduledMessages.reload();
      else removeRow(this.scheduledMessages, message.id);
    });
    // Nobody tells what colleagues schedule or call off.
    poll(pollingIntervalTime, this.scheduledMessages);
  }

  /**
   * The location is the row's own, so the wizard opens for the dashboard the message belongs to.
   * It also serves to notice a switch during the request.
   */
  async editSchedule({ id, locationId }: ScheduledGroupMessage): Promise<void> {
    const editMessage = await this.requests.run('There was error loading scheduled group message details.', () =>
      this.groupMessagesApiService.getScheduledGroupMessageDetail(id),
    );
    // Its user may have gone on meanwhile.
    const isWanted = !this.destroyRef.destroyed && locationId === this.permissionsService.currentLocationId;
    // Nothing opens if the details could not be loaded, if the page has been left or if another
    // dashboard is current.
    if (!editMessage || !isWanted) return;
    // The two kinds have different wizards, and only the loaded details are asked which one
    // applies.
    if (editMessage.isMergeMessage) await this.groupMessagesService.composeMergeMessage({ locationId, editMessage });
    else await this.groupMessagesService.composeGroupMessage({ locationId, editMessage });
  }

  async cancelSchedule({ id, locationId, scheduledDate }: ScheduledGroupMessage): Promise<void> {
    // The time is written by the dashboard's clock, not the browser's: 02:05 UTC on July 2 reads
    // 'Jul 01, 2027 10:05 PM' for an eastern dashboard.
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Cancel Scheduled Group Message?',
      preText: 'This  will stop the message from being sent and delete it.',
      postText: `Scheduled for: ${this.dashboardDatePipe.transform(scheduledDate, 'MMM dd, y hh:mm a')}`,
      cancelText: 'Keep scheduled',
      destructiveText: 'Cancel Group Message',
    });
    if (!isConfirmed) return;
    const isCancelled = await this.requests.run('There was error cancel scheduled group messages.', () =>
      this.groupMessagesApiService.cancelGroupMessage(id),
    );
    // After a failure the row stays, since the message is still scheduled, and no success is
    // announced.
    if (!isCancelled) return;
    // The list may hold another dashboard's rows by now, so the row is removed only if the
    // dashboard is still the same. The success message below appears either way, because the
    // cancel itself went through.
    if (locationId === this.permissionsService.currentLocationId) removeRow(this.scheduledMessages, id);
    this.vlmNotificationService.showSuccess('The message has been cancelled and will not be sent.');
  }
}
