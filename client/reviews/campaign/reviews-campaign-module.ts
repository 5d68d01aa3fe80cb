/*
 * Maps the empty path to the page, which inherits its parent's parameters.
 */
import type { Routes } from '@angular/router';
import { ReviewsCampaignPageComponent } from './campaign-page';

export const ReviewsCampaignModule: Routes = [{ path: '', component: ReviewsCampaignPageComponent }];
