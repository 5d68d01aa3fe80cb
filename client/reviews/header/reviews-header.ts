import { Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import type { AreaTab } from '../../kit/displays/vlm-area-header';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { PermissionsService } from '../../session/permissions/permissions-service';

const reviewsTabs: AreaTab[] = [
  { key: 'reviews-view', name: 'Reviews List', link: '/app/reviews' },
  { key: 'requests-sent-view', name: 'Requests Sent', link: '/app/reviews/requests-sent' },
];
const managerTabs: AreaTab[] = [
  { key: 'reviews-campaigns', name: 'Campaigns', link: '/app/reviews/campaigns' },
  { key: 'reviews-settings', name: 'Settings', link: '/app/reviews/settings' },
];
const analyticsTabs: AreaTab[] = [
  { key: 'reviews-analytics-performance', name: 'Performance', link: '/app/reviews/performance' },
  { key: 'reviews-analytics-conversion', name: 'Conversion', link: '/app/reviews/conversion' },
  { key: 'reviews-analytics-leaderboard', name: 'Leaderboard', link: '/app/reviews/leaderboard' },
];

/** The head of every page of the reviews area, in its two parts; what else a page offers stands between its tags. */
@Component({
  selector: 'vlm-reviews-header',
  imports: [RouterLink, VlmAreaHeader],
  template: `
    <nav class="reviews-header__parts" aria-label="Reviews and analytics">
      <a routerLink="/app/reviews" [attr.aria-current]="isAnalytics() ? null : 'true'">Reviews</a>
      <a routerLink="/app/reviews/performance" [attr.aria-current]="isAnalytics() ? 'true' : null">Analytics</a>
    </nav>
    <vlm-area-header [name]="isAnalytics() ? 'Review Analytics' : 'Reviews'" [tabs]="tabs()" [selected]="selected()">
      <ng-content />
    </vlm-area-header>
  `,
  styleUrl: './reviews-header.scss',
})
export class VlmReviewsHeader {
  /** The key of the page's tab. */
  readonly selected = input.required<string>();

  private readonly permissionsService = inject(PermissionsService);
  protected readonly isAnalytics = computed(() => analyticsTabs.some(({ key }) => key === this.selected()));
  protected readonly tabs = computed(() => {
    if (this.isAnalytics()) return analyticsTabs;
    return this.permissionsService.isManagerOf() ? [...reviewsTabs, ...managerTabs] : reviewsTabs;
  });
}
