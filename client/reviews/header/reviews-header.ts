/*
 * Draws the links to the two parts of the reviews area and the tabs of the part that is open.
 * Everything follows from the key of the selected tab: if it is among the analytics links, the
 * title, the marked link and the tabs are those of analytics, otherwise those of reviews.
 */
import { Component, computed, input } from '@angular/core';
import { VlmPageLink } from '../../core/navigation/directives/page-link';
import { linksOf } from '../../core/navigation/page-links';
import type { PageKey } from '../../core/navigation/pages';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { permittedLinks } from '../../session/permissions/permitted-links';

/** The head of every page of the reviews area, in its two parts; what else a page offers stands between its tags. */
@Component({
  selector: 'vlm-reviews-header',
  imports: [VlmAreaHeader, VlmPageLink],
  template: `
    <nav class="reviews-header__parts" aria-label="Reviews and analytics">
      <a vlmPage="reviews-view" [attr.aria-current]="isAnalytics() ? null : 'true'">Reviews</a>
      <a vlmPage="reviews-analytics-performance" [attr.aria-current]="isAnalytics() ? 'true' : null">Analytics</a>
    </nav>
    <vlm-area-header [name]="isAnalytics() ? 'Review Analytics' : 'Reviews'" [tabs]="tabs()" [selected]="selected()">
      <ng-content />
    </vlm-area-header>
  `,
  styleUrl: './reviews-header.scss',
})
export class VlmReviewsHeader {
  /** The key of the page's tab. */
  readonly selected = input.required<PageKey<'reviews' | 'reviewAnalytics'>>();

  /**
   * A signal, so the tabs follow when the permitted links change; the analytics links below are a
   * plain list that is not filtered here.
   */
  private readonly reviews = permittedLinks(linksOf('reviews'));
  private readonly analytics = linksOf('reviewAnalytics');
  /**
   * A key that is in neither list counts as reviews.
   */
  protected readonly isAnalytics = computed(() => this.analytics.some(({ key }) => key === this.selected()));
  protected readonly tabs = computed(() => (this.isAnalytics() ? this.analytics : this.reviews()));
}
