/*
 * Lists the messages of the dashboard it is given, or shows a notice if that dashboard cannot
 * send. Rows come from two sources: pages loaded from the API, repeated by a poll, and server
 * events that are merged into the loaded rows. Events keep the visible page current between loads,
 * while the next load settles what they leave open.
 */
import { Component, computed, inject, input } from '@angular/core';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { VlmComposeGroupMessageDialog } from '../../../composer/group-messages/group-message-dialog-directives';
import { pagedList } from '../../../kit/lists/paged-list';
import { VlmListFrame } from '../../../kit/lists/vlm-list-frame';
import { poll } from '../../../kit/requests/poll';
import type { GroupMessage } from '../../../session/events/server-event-records';
import { ServerEventsService } from '../../../session/events/server-events-service';
import type { Location } from '../../../session/permissions/permissions';
import { GroupMessagesApiService } from '../../api/group-messages-api-service';
import { ComposeLockNotice } from '../../../composer/messages/compose-lock-notice';
import { GroupMessageRow } from './group-message-row';

/**
 * One minute, half the interval of the details page, which has its own constant.
 */
const pollingIntervalTime = 60_000;

/** The group messages that a dashboard has sent, the latest first. */
@Component({
  selector: 'vlm-group-messages-list',
  imports: [ComposeLockNotice, GroupMessageRow, VlmComposeGroupMessageDialog, VlmListFrame],
  template: `
    @if (canSend()) {
      <vlm-list-frame [list]="groupMessages" [pageSizes]="[25, 50, 100]">
        @for (message of groupMessages.rows(); track message.id) {
          <vlm-group-message-row [message]="message" />
        }
        <ng-template #empty>
          It looks like you haven't sent any group messages yet.<br />Go ahead and
          <button type="button" class="vlm-link" vlmComposeGroupMessageDialog>create a few!</button>
        </ng-template>
      </vlm-list-frame>
    } @else if (location(); as dashboard) {
      <vlm-compose-lock-notice [location]="dashboard" />
    }
  `,
})
export class GroupMessagesListComponent {
  readonly location = input<Location>();

  private readonly groupMessagesApiService = inject(GroupMessagesApiService);
  private readonly subscriptions = unsubscribeAll();

  /**
   * Compared with true, so no location, or one whose flag is not set, counts as unable to send.
   */
  protected readonly canSend = computed(() => this.location()?.isHostingCompleted === true);
  /**
   * The owner is undefined while the dashboard cannot send, and then nothing is requested. When
   * the location changes, so does the owner, and the rows belong to the new dashboard. The sort
   * field stays empty because load passes on only page and size.
   */
  protected readonly groupMessages = pagedList({
    owner: () => (this.canSend() ? this.location()?.id : undefined),
    load: (locationId, { page, pageSize }) => this.groupMessagesApiService.getGroupMessages(locationId, page, pageSize),
    firstPage: 1,
    start: { field: '', sort: 'desc', pageSize: 25 },
    failure: 'There was error loading group messages.',
    keepsPage: true,
  });

  constructor() {
    this.subscriptions['sent'] = inject(ServerEventsService).subscribeOnGroupMessageSent((message) =>
      this.showSent(message),
    );
    poll(pollingIntervalTime, this.groupMessages);
  }

  /** Takes up a message that goes out, or how far it has come. The total follows at the next load. */
  private showSent(message: GroupMessage): void {
    // Scheduled ones have a page of their own until they have gone out.
    if (message.locationId !== this.location()?.id || (message.scheduledDate && !message.sent)) return;
    // Taken off the list as plain functions; page and query are called inside the callback to get
    // their values at that moment.
    const { change, page, query } = this.groupMessages;
    change((rows) => {
      // A known message is replaced in place on whichever page is shown, so its progress does not
      // move the row.
      if (rows.some(({ id }) => id === message.id)) return rows.map((row) => (row.id === message.id ? message : row));
      // A new message belongs at the top of the first page, so other pages stay as they are.
      if (page() !== 1) return rows;
      // A message without a sentFromUI counts as time 0 and sorts to the end.
      const time = ({ sentFromUI }: GroupMessage) => sentFromUI?.getTime() ?? 0;
      // Sorts latest first, then cuts to the page size. With rows 26 to 2 and a new 30, the 26
      // entries become 30, 26 down to 3. On equal times the new message stays ahead, as it is put
      // first and the sort is stable. A late event older than a full page's rows is cut off again.
      return [message, ...rows].sort((a, b) => time(b) - time(a)).slice(0, query().pageSize);
    }, 0);
  }
}
