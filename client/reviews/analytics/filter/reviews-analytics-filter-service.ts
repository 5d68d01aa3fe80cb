import { computed, inject, linkedSignal, resource, Service } from '@angular/core';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { ReviewsApiService } from '../../api/reviews-api-service';
import { reviewPlatforms, velmoraPlatform } from '../../review-platforms';
import { anyTime, timeCaption } from '../../review-time-filter';
import type { AnalyticsFilter } from '../analytics-records';

/** What can be narrowed by choosing some of a list. */
export type AnalyticsList = 'campaigns' | 'platforms';

export const newAnalyticsFilter = (): AnalyticsFilter => ({ ...anyTime(), campaigns: [], platforms: [] });

/** The filter of all analytics pages. What is chosen counts from the next load on; a campaign only on its dashboard. */
@Service()
export class ReviewsAnalyticsFilterService {
  private readonly apiService = inject(ReviewsApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly dashboardId = computed(() => this.permissionsService.currentLocationId);

  readonly filter = linkedSignal<LocationId | undefined, AnalyticsFilter>({
    source: this.dashboardId,
    computation: (_, before) => {
      if (!before) return newAnalyticsFilter();
      // A link can name a campaign before the dashboard is known.
      return before.source === undefined ? before.value : { ...before.value, campaigns: [] };
    },
  });

  private readonly campaigns = resource({
    params: this.dashboardId,
    loader: async ({ params: dashboardId, abortSignal }) => {
      const load = async (isArchived: boolean) =>
        (await this.apiService.getCampaigns(dashboardId, isArchived, false, 0, 1000, 'name', 'asc')).data;
      try {
        return (await Promise.all([load(false), load(true)])).flat();
      } catch (error) {
        if (!abortSignal.aborted) {
          this.vlmNotificationService.showFailure('There was error loading campaigns.', error);
        }
        return [];
      }
    },
    defaultValue: [],
  });

  /** What each of the lists offers. */
  readonly choices = computed(() => ({
    campaigns: this.campaigns.value().map(({ id, name }) => ({ id, name })),
    platforms: [...Object.values(reviewPlatforms), velmoraPlatform].map(({ platformId: id, name }) => ({ id, name })),
  }));

  /** Some may have been created or deleted since another page asked. */
  reloadCampaigns(): void {
    this.campaigns.reload();
  }

  getCaption(list: AnalyticsList, { [list]: chosen }: AnalyticsFilter): string {
    const [first] = this.choices()[list].filter(({ id }) => chosen.includes(id));
    const what = list === 'campaigns' ? 'Campaigns' : 'Sources';
    if (!chosen.length) return `${what}: All`;
    return `${what}: ${chosen.length === 1 && first ? first.name : chosen.length}`;
  }

  getTimeCaption(): string {
    return timeCaption(this.filter());
  }

  resetFilter(): void {
    this.filter.set(newAnalyticsFilter());
  }
}
