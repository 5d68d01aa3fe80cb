/*
 * Shows the leaderboard page at the path where these routes are mounted.
 */
import type { Routes } from '@angular/router';
import { ReviewsAnalyticsLeaderboardPage } from './reviews-analytics-leaderboard-page';

export const ReviewsAnalyticsLeaderboardModule: Routes = [{ path: '', component: ReviewsAnalyticsLeaderboardPage }];
