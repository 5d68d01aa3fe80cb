/*
 * Shows one dashboard's campaigns in two paged lists, with four figures that sum them up. Both
 * lists come from the same loader and belong to the dashboard id, which also owns the figures. The
 * figures have no request of their own: they arrive with a page of the active list, which asks for
 * them as long as none are held. Clearing them and then reloading is therefore how they are
 * brought up to date after an edit.
 */
import { Component, computed, inject, linkedSignal, signal, untracked } from '@angular/core';
import { VlmPageLink } from '../../core/navigation/directives/page-link';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmFoldHeading } from '../../kit/lists/collapse/vlm-fold-heading';
import type { PagedList } from '../../kit/lists/paged-list';
import { pagedList } from '../../kit/lists/paged-list';
import type { SortOption } from '../../kit/lists/sort/sort-option';
import { VlmExpandSort2 } from '../../kit/lists/sort/vlm-expand-sort2';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ReviewsApiService } from '../api/reviews-api-service';
import { VlmReviewsHeader } from '../header/reviews-header';
import type { ReviewFigure } from '../review-figures';
import { VlmReviewFigures } from '../review-figures';
import type { ReviewsCampaign, ReviewsCampaignStats } from '../review-records';
import { ReviewsService } from '../reviews-service';
import { VlmReviewsCampaignsList } from './reviews-campaigns-list';

/** The current dashboard's campaigns, those in use and those put away. */
@Component({
  selector: 'vlm-reviews-campaigns-page',
  imports: [
    VlmButton2,
    VlmExpandSort2,
    VlmFoldHeading,
    VlmListFrame,
    VlmPageLink,
    VlmReviewFigures,
    VlmReviewsCampaignsList,
    VlmReviewsHeader,
  ],
  templateUrl: './reviews-campaigns-page.html',
  styleUrl: './reviews-campaigns-page.scss',
})
export class ReviewsCampaignsPageComponent {
  private readonly api = inject(ReviewsApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly reviewsService = inject(ReviewsService);
  /**
   * Owner of both lists and source of the figures, so it must be initialised above the fields that
   * take it.
   */
  private readonly dashboardId = computed(() => this.permissionsService.pageLocationId);

  protected readonly isActiveExpanded = signal(true);
  protected readonly isArchivedExpanded = signal(true);
  /** Counted once for each dashboard. */
  private readonly stats = linkedSignal<LocationId | undefined, ReviewsCampaignStats | undefined>({
    source: this.dashboardId,
    // A change of dashboard drops the old figures, which makes the next load of active campaigns
    // ask for new ones.
    computation: () => undefined,
  });
  protected readonly figures = computed<ReviewFigure[]>(() => {
    const stats = this.stats();
    // Zero is a real count and prints as 0, while a missing value prints as dashes; 12345 becomes
    // 12,345.
    const count = (value?: number) => value?.toLocaleString('en-US') ?? '––';
    return [
      { name: 'Campaigns Created:', text: count(stats?.campaignsCreated) },
      { name: 'Total Requests Sent:', text: count(stats?.totalRequestsSent) },
      { name: 'Total Reviews Gained:', text: count(stats?.totalReviewsGained) },
      { name: 'Click Rate:', text: stats ? `${Math.round(stats.clickThruRate)}%` : '––' },
    ];
  });
  protected readonly active = this.campaignList(false, 'dateCreated', 'There was error loading active campaigns.');
  protected readonly archived = this.campaignList(true, 'dateArchived', 'There was error loading archived campaigns.');
  /** For screens too narrow for the columns' heads. */
  protected readonly sortItems: SortOption[] = [
    { id: 'name', description: 'Name', sort: 'asc' },
    { id: 'date', description: 'Date', sort: 'asc' },
  ];

  protected reloadAll(): void {
    this.active.reload();
    this.archived.reload();
  }

  protected async editCampaign(id?: number): Promise<void> {
    // A falsy answer means there is nothing new to show, so lists and figures stay as they are.
    if (!(await this.reviewsService.editCampaign(id))) return;
    // Must come before the reload: the loader looks at the figures when it runs and would not ask
    // again while old ones are held.
    this.stats.set(undefined);
    this.reloadAll();
  }

  private campaignList(isArchived: boolean, field: string, failure: string): PagedList<ReviewsCampaign> {
    return pagedList<ReviewsCampaign, LocationId>({
      owner: this.dashboardId,
      load: async (dashboardId, { page, pageSize, field: orderBy, sort }) => {
        // Archived campaigns count as counted from the start, so that list never asks for figures.
        // Reading untracked keeps the figures from becoming a dependency of whatever runs the
        // load, so filling them in cannot start another one.
        const isCounted = isArchived || untracked(this.stats) !== undefined;
        const data = await this.api.getCampaigns(dashboardId, isArchived, !isCounted, page, pageSize, orderBy, sort);
        // The dashboard may have changed during the request. If 7 was asked for and 9 is now open,
        // the answer for 7 must not fill the figures of 9.
        if (!isCounted && this.dashboardId() === dashboardId) this.stats.set(data);
        return data;
      },
      start: { field, sort: 'desc', pageSize: 10 },
      failure,
      keepsPage: true,
    });
  }
}
