/*
 * Shows the group message page at the route's empty path.
 */
import type { Routes } from '@angular/router';
import { GroupMessagePageComponent } from './group-message-page';

export const GroupMessagePageModule: Routes = [{ path: '', component: GroupMessagePageComponent }];
