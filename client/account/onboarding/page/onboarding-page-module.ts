/*
 * Opens the onboarding page at the empty path of its parent route.
 */
import type { Routes } from '@angular/router';
import { OnboardingPage } from './onboarding-page';

export const OnboardingPageModule: Routes = [{ path: '', component: OnboardingPage }];
