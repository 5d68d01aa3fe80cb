/*
 * Shows the groups page at the empty path below its parent route.
 */
import type { Routes } from '@angular/router';
import { GroupsPageComponent } from './page/groups-page';

export const GroupsPageModule: Routes = [{ path: '', component: GroupsPageComponent }];
