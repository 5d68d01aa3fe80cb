import type { Routes } from '@angular/router';
import { AdminGroupMessagesPage } from './admin-group-messages-page';

export const AdminGroupMessagesModule: Routes = [{ path: '', component: AdminGroupMessagesPage }];
