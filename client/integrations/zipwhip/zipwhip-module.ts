/*
 * Routes the empty path to the import by files, and 'login' to the import by login.
 */
import type { Routes } from '@angular/router';
import { ZipwhipFilesPageComponent } from './zipwhip-files-page';
import { ZipwhipLoginPageComponent } from './zipwhip-login-page';

export const ZipwhipModule: Routes = [
  { path: '', pathMatch: 'full', component: ZipwhipFilesPageComponent },
  { path: 'login', component: ZipwhipLoginPageComponent },
];
