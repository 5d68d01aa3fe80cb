/*
 * Routes the empty path straight to the reviews list page.
 */
import type { Routes } from '@angular/router';
import { ReviewsListPageComponent } from './reviews-list-page';

export const ReviewsPageModule: Routes = [{ path: '', component: ReviewsListPageComponent }];
