import { Component, inject, input, linkedSignal } from '@angular/core';
import { VlmContactEditDialog } from '../../contacts';
import { ReviewsFieldsService } from '../../composer/fields/reviews-fields-service';
import { VlmCollapseToggler } from '../../kit/lists/collapse/vlm-collapse-toggler';
import type { PagedList } from '../../kit/lists/paged-list';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../kit/lists/vlm-sort-by';
import { VlmButtonMenuPanel } from '../../kit/popups/vlm-button-menu-panel';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '../../kit/requests/attempt';
import { MessagingService } from '../../messaging';
import { DashboardDatePipe } from '../../session/time/dashboard-date-pipe';
import { ReviewsApiService } from '../api/reviews-api-service';
import type { ReviewRequestSent } from '../review-records';
import { nameOf } from '../review-records';
import { VlmRequestProgress } from './request-progress';

/** A page of sent requests, with what can be done for each of them. */
@Component({
  selector: 'vlm-requests-sent-list',
  imports: [
    DashboardDatePipe,
    VlmButtonMenuPanel,
    VlmCollapseToggler,
    VlmContactEditDialog,
    VlmItemCancel,
    VlmItemsSlot,
    VlmListTable,
    VlmRequestProgress,
    VlmSortBy,
  ],
  templateUrl: './requests-sent-list.html',
  styleUrl: './requests-sent-list.scss',
})
export class RequestsSentListComponent {
  readonly list = input.required<PagedList<ReviewRequestSent>>();

  private readonly api = inject(ReviewsApiService);
  private readonly messagingService = inject(MessagingService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly reminding = attempt();
  /** The rows whose details are open on a small screen. */
  protected readonly expanded = linkedSignal<unknown, readonly number[]>({
    source: () => this.list().query(),
    computation: () => [],
  });
  protected readonly nameOf = nameOf;

  protected toggleExpand({ id }: ReviewRequestSent): void {
    this.expanded.update((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));
  }

  protected async sendReminder({ id }: ReviewRequestSent): Promise<void> {
    const isSent = await this.reminding.run('There was error send reminder.', () => this.api.sendReminder(id), id);
    if (isSent) this.vlmNotificationService.showSuccess('Reminder has been sent.');
  }

  protected async sendNewRequest({ phoneNumber, contactId, campaignId }: ReviewRequestSent): Promise<void> {
    const message = ReviewsFieldsService.wrapReviewsCampaignValue({ id: campaignId });
    await this.messagingService.composeMessage({ phoneNumber, contactId, message });
  }
}
