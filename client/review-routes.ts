/*
 * Lists the routes of the reviews area, each built by `feature` from an address, a title, a loader
 * and, for some, a role. The loaders use dynamic imports, so a page's code is fetched when its
 * loader runs, not with this list. Angular tries routes in order, and the bare 'reviews', which
 * begins all the other addresses, stands last so that the longer ones are tried first.
 */
import type { Routes } from '@angular/router';
import { UserRole } from './core/navigation/user-role';
import { feature } from './page-routes';

/**
 * Short names for the list below. Performance, conversion and leaderboard pass no role, which
 * leaves `feature` to settle who may open them.
 */
const { Manager, CSR } = UserRole;

/** The pages of the reviews area. */
export const reviewRoutes: Routes = [
  feature(
    'reviews/requests-sent',
    'Requests Sent',
    async () => (await import('./reviews/requests/requests-sent-page-module')).RequestsSentPageModule,
    CSR,
  ),
  feature(
    'reviews/campaigns',
    'Review Campaigns',
    async () => (await import('./reviews/campaigns/reviews-campaigns-module')).ReviewsCampaignsModule,
    Manager,
  ),
  feature(
    'reviews/campaign/:id',
    'Review Campaign',
    async () => (await import('./reviews/campaign/reviews-campaign-module')).ReviewsCampaignModule,
    Manager,
  ),
  feature(
    'reviews/settings',
    'Review Settings',
    async () => (await import('./reviews/settings/reviews-settings-module')).ReviewsSettingsModule,
    Manager,
  ),
  feature(
    'reviews/performance',
    'Review Performance',
    async () =>
      (await import('./reviews/analytics/performance/reviews-analytics-performance-module'))
        .ReviewsAnalyticsPerformanceModule,
  ),
  feature(
    'reviews/conversion',
    'Review Conversion',
    async () =>
      (await import('./reviews/analytics/conversion/reviews-analytics-conversion-module'))
        .ReviewsAnalyticsConversiondModule,
  ),
  feature(
    'reviews/leaderboard',
    'Review Leaderboard',
    async () =>
      (await import('./reviews/analytics/leaderboard/reviews-analytics-leaderboard-module'))
        .ReviewsAnalyticsLeaderboardModule,
  ),
  feature(
    'reviews',
    'Reviews',
    async () => (await import('./reviews/inbox/reviews-page-module')).ReviewsPageModule,
    CSR,
  ),
];
