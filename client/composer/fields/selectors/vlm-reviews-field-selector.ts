/*
 * Shows the campaigns held by an injected service as buttons and hands a clicked one back to that
 * service. The campaigns signal decides what appears: the spinner while it has no value, the
 * buttons for a filled list, and for an empty list one of two texts, depending on whether
 * campaigns are already selected. Two outputs tell the parent of a choice and of leaving.
 */
import { Component, inject, output } from '@angular/core';
import type { IdNameRecord } from '../../../core/id-name-record';
import { NavigationService } from '../../../core/navigation/navigation-service';
import { VlmSpinner } from '../../../kit/dialogs/spinners/vlm-spinner';
import { ReviewsFieldsService } from '../reviews-fields-service';

/** The review campaigns that a message can ask for. */
@Component({
  selector: 'vlm-reviews-field-selector',
  imports: [VlmSpinner],
  template: `
    @if (reviewsFieldsService.campaigns(); as campaigns) {
      @for (campaign of campaigns; track campaign.id) {
        <button type="button" class="vlm-menu-item" (click)="addReviewsCampaignField(campaign)">
          {{ campaign.name }}
        </button>
      } @empty {
        @if (reviewsFieldsService.selectedCampaigns().length) {
          <p>All of these are in your message.</p>
        } @else {
          <p class="none">
            <i class="fas fa-star" aria-hidden="true"></i>
            <span>
              No active Review Campaigns found.<br />Head over to
              <button type="button" (click)="goToReviews()">Reviews → Manage Campaigns</button> to get started.
            </span>
          </p>
        }
      }
    } @else {
      <vlm-spinner class="vlm-wide vlm-small-spinner" [show]="true" />
    }
  `,
  styleUrl: './field-list.scss',
})
export class VlmReviewsFieldSelector {
  /** Before a request is put in. */
  readonly onSelect = output();
  /** The user leaves for the campaigns. */
  readonly onClose = output();

  protected readonly reviewsFieldsService = inject(ReviewsFieldsService);
  private readonly navigationService = inject(NavigationService);

  /**
   * An empty list is truthy, so it counts as loaded and is not requested again. The request is not
   * awaited; the spinner stays until the signal has a value.
   */
  constructor() {
    // After a failure, opening the list again is a new try.
    if (!this.reviewsFieldsService.campaigns()) void this.reviewsFieldsService.loadReviewsCampaigns();
  }

  addReviewsCampaignField(campaign: IdNameRecord): void {
    // Handlers of an output run synchronously, so the parent has finished its own before the field
    // is added.
    this.onSelect.emit();
    this.reviewsFieldsService.addReviewsCampaignField(campaign);
  }

  goToReviews(): void {
    this.navigationService.navigateToReviewsCampaigns();
    this.onClose.emit();
  }
}
