/*
 * Shows the page of sent requests at the empty path.
 */
import type { Routes } from '@angular/router';
import { RequestsSentPageComponent } from './requests-sent-page';

export const RequestsSentPageModule: Routes = [{ path: '', component: RequestsSentPageComponent }];
