import { computed, inject, linkedSignal, Service, signal } from '@angular/core';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ReviewsApiService } from '../api/reviews-api-service';
import type { ReviewsCampaign, ReviewsRequestsFilter } from '../review-records';
import { anyTime } from '../review-time-filter';

export const newRequestsFilter = (): ReviewsRequestsFilter => ({ ...anyTime(), noReviewLeft: false });

/** Which of the sent requests are wanted. Kept until the client is closed, but a campaign only for its dashboard. */
@Service()
export class ReviewsRequestsFilterService {
  private readonly apiService = inject(ReviewsApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly dashboardId = computed(() => this.permissionsService.currentLocationId);

  /** As last applied. */
  readonly filter = linkedSignal<LocationId | undefined, ReviewsRequestsFilter>({
    source: this.dashboardId,
    computation: (_, before) => (before ? { ...before.value, campaign: undefined } : newRequestsFilter()),
  });
  /** By name. Those of the last dashboard whose campaigns could be loaded. */
  readonly activeCampaigns = signal<readonly ReviewsCampaign[]>([]);
  /** All requests of the dashboard, whatever the filter. */
  readonly totalReviewsRequestsSent = linkedSignal<LocationId | undefined, number | undefined>({
    source: this.dashboardId,
    computation: () => undefined,
  });

  async loadActiveCampaigns(dashboardId: LocationId): Promise<void> {
    const isWanted = () => this.dashboardId() === dashboardId;
    try {
      const { data } = await this.apiService.getCampaigns(dashboardId, false, false, 0, 1000, 'name', 'asc');
      if (isWanted()) this.activeCampaigns.set(data);
    } catch (error) {
      if (isWanted()) this.vlmNotificationService.showFailure('There was error loading active campaigns.', error);
    }
  }
}
