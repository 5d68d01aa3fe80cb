/*
 * Shows the campaigns page at the empty path below its parent route.
 */
import type { Routes } from '@angular/router';
import { ReviewsCampaignsPageComponent } from './reviews-campaigns-page';

export const ReviewsCampaignsModule: Routes = [{ path: '', component: ReviewsCampaignsPageComponent }];
