/*
 * Shows the performance page at the path where these routes are mounted.
 */
import type { Routes } from '@angular/router';
import { ReviewsAnalyticsPerformancePage } from './reviews-analytics-performance-page';

export const ReviewsAnalyticsPerformanceModule: Routes = [{ path: '', component: ReviewsAnalyticsPerformancePage }];
