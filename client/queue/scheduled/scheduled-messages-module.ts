import type { Routes } from '@angular/router';
import { ScheduledMessagesPageComponent } from './scheduled-messages-page';

export const ScheduledMessagesModule: Routes = [{ path: '', component: ScheduledMessagesPageComponent }];
