/*
 * Takes a page of campaigns and passes archiving, unarchiving and deleting on to ReviewsService.
 * Each of these waits for the service and emits onLoadAll if the result is truthy. The list itself
 * is not changed here, so it stays as it is until the owner supplies another.
 */
import { Component, inject, input, output } from '@angular/core';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import type { PagedList } from '../../kit/lists/paged-list';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../kit/lists/vlm-sort-by';
import { VlmButtonMenuPanel } from '../../kit/popups/vlm-button-menu-panel';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import type { ReviewsCampaign } from '../review-records';
import { ReviewsService } from '../reviews-service';

/** A page of campaigns, either of those in use or of the archived ones. */
@Component({
  selector: 'vlm-reviews-campaigns-list',
  imports: [LocalDatePipe, NumberPipe, VlmButtonMenuPanel, VlmItemCancel, VlmItemsSlot, VlmListTable, VlmSortBy],
  templateUrl: './reviews-campaigns-list.html',
  styles: `
    small {
      color: var(--text-muted);
    }
  `,
})
export class VlmReviewsCampaignsList {
  readonly list = input.required<PagedList<ReviewsCampaign>>();
  /**
   * In use is the default, so an owner has to set this for the archived list.
   */
  readonly isArchivedMode = input(false);
  readonly onEdit = output<ReviewsCampaign>();
  /** A campaign has gone, or has moved to the other list. */
  readonly onLoadAll = output();

  private readonly reviewsService = inject(ReviewsService);

  /**
   * A falsy result emits nothing, which spares the owner a reload when no campaign has moved.
   */
  protected async archiveCampaign(campaign: ReviewsCampaign): Promise<void> {
    if (await this.reviewsService.archiveCampaign(campaign)) this.onLoadAll.emit();
  }

  protected async unarchiveCampaign(campaign: ReviewsCampaign): Promise<void> {
    if (await this.reviewsService.unarchiveCampaign(campaign)) this.onLoadAll.emit();
  }

  /**
   * The dialog and the request are not handled here: only the outcome decides whether the owner is
   * told.
   */
  protected async deleteCampaign(campaign: ReviewsCampaign): Promise<void> {
    if (await this.reviewsService.deleteCampaign(campaign)) this.onLoadAll.emit();
  }
}
