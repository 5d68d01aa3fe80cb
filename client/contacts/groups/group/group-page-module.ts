/*
 * Shows the group page at the empty path below its parent route.
 */
import type { Routes } from '@angular/router';
import { GroupPageComponent } from './group-page';

export const GroupPageModule: Routes = [{ path: '', component: GroupPageComponent }];
