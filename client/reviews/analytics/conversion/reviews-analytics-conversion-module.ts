/*
 * Shows the conversion page at the empty path under its parent route.
 */
import type { Routes } from '@angular/router';
import { ReviewsAnalyticsConversionPage } from './reviews-analytics-conversion-page';

export const ReviewsAnalyticsConversiondModule: Routes = [{ path: '', component: ReviewsAnalyticsConversionPage }];
