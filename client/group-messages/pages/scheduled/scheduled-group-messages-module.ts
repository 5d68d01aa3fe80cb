/*
 * Maps the empty path to the page of scheduled group messages.
 */
import type { Routes } from '@angular/router';
import { ScheduledGroupMessagesPageComponent } from './scheduled-group-messages-page';

export const ScheduledGroupMessagesModule: Routes = [{ path: '', component: ScheduledGroupMessagesPageComponent }];
