import type { Routes } from '@angular/router';
import { ReviewsSettingsPageComponent } from './reviews-settings-page';

export const ReviewsSettingsModule: Routes = [{ path: '', component: ReviewsSettingsPageComponent }];
