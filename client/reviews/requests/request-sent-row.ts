/*
 * Renders one sent request as a table body of its own and runs its two actions. A reminder is a
 * single call followed by a notice. A new request takes several steps, and may end at each: the
 * campaigns of the location are loaded, the row must still exist, the campaign must be among those
 * loaded, and then the composer opens with the campaign as its text. Only after that is the owner
 * told.
 */
import { Component, DestroyRef, inject, input, output, signal } from '@angular/core';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { ReviewsFieldsService } from '../../composer/fields/reviews-fields-service';
import { VlmContactEditDialog } from '../../contacts';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmCollapseToggler } from '../../kit/lists/collapse/vlm-collapse-toggler';
import { VlmButtonMenuPanel } from '../../kit/popups/vlm-button-menu-panel';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { attempt } from '../../kit/requests/attempt';
import { MessagingService } from '../../messaging';
import { LookupCacheService } from '../../session/lookups/lookup-cache-service';
import { ReviewsApiService } from '../api/reviews-api-service';
import type { ReviewRequestSent } from '../review-records';
import { nameOf } from '../review-records';
import { VlmRequestProgress } from './request-progress';

/** A sent request and what can be done for it. By itself, so that news of one request leaves the other rows alone. */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector -- only a table's body may hold rows
  selector: 'tbody[vlmRequestSent]',
  imports: [
    LocalDatePipe,
    VlmButtonMenuPanel,
    VlmCollapseToggler,
    VlmContactEditDialog,
    VlmItemCancel,
    VlmItemsSlot,
    VlmRequestProgress,
  ],
  templateUrl: './request-sent-row.html',
  styleUrl: './request-sent-row.scss',
})
export class RequestSentRow {
  readonly vlmRequestSent = input.required<ReviewRequestSent>();
  /** Another request may have gone out. */
  readonly onNewRequest = output();

  private readonly api = inject(ReviewsApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly lookupCacheService = inject(LookupCacheService);
  private readonly messagingService = inject(MessagingService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly opening = attempt();
  /**
   * Kept apart from the one for opening, so that the two actions do not share one attempt.
   */
  private readonly reminding = attempt();
  /** Its details are open, on a small screen. */
  protected readonly isExpanded = signal(false);
  protected readonly nameOf = nameOf;

  protected async sendReminder(): Promise<void> {
    const { id } = this.vlmRequestSent();
    // Only a truthy result leads to the success notice.
    const isSent = await this.reminding.run('There was error send reminder.', () => this.api.sendReminder(id));
    if (isSent) this.vlmNotificationService.showSuccess('Reminder has been sent.');
  }

  protected async sendNewRequest(): Promise<void> {
    // Read before the first wait, so that the steps below all work on the request as it was at the
    // click, even if an update replaces the input meanwhile.
    const { locationId, phoneNumber, contactId, campaignId } = this.vlmRequestSent();
    const campaigns = await this.opening.run('There was error loading active campaigns.', () =>
      this.lookupCacheService.getReviewsCampaignLookups(locationId),
    );
    // Its user may have gone on meanwhile.
    if (!campaigns || this.destroyRef.destroyed) return;
    // A campaign that is not in the loaded list counts as archived. With only campaign 7 loaded
    // and a request of campaign 42, this ends with the error, and the composer is not opened.
    if (!campaigns.some(({ id }) => id === campaignId)) {
      this.vlmNotificationService.showError('This campaign has been archived. Unarchive it to send new requests.');
      return;
    }
    const message = ReviewsFieldsService.wrapReviewsCampaignValue({ id: campaignId });
    // The result is not used, so the event below says only that this call has ended without an
    // error, not that a request was sent.
    await this.messagingService.composeMessage({ phoneNumber, contactId, message });
    this.onNewRequest.emit();
  }
}
