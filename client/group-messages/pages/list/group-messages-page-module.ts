/*
 * Maps the empty path to the list page of group messages.
 */
import type { Routes } from '@angular/router';
import { GroupMessagesPageComponent } from './group-messages-page';

export const GroupMessagesPageModule: Routes = [{ path: '', component: GroupMessagesPageComponent }];
