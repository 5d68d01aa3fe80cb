/*
 * Opens the same profile page with and without an id in the address.
 */
import type { Routes } from '@angular/router';
import { UserProfilePageComponent } from './page/user-profile-page';

export const UserProfileModule: Routes = [
  { path: '', component: UserProfilePageComponent },
  { path: ':id', component: UserProfilePageComponent },
];
