/*
 * Opens the onboarding queue at the empty path of its parent route.
 */
import type { Routes } from '@angular/router';
import { OnboardingQueueComponent } from './onboarding-queue';

export const OnboardingQueueModule: Routes = [{ path: '', component: OnboardingQueueComponent }];
