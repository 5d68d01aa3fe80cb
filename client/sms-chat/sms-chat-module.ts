/*
 * Serves the chat page at the empty path of these routes and has the guard consulted before the
 * user leaves it.
 */
import type { Routes } from '@angular/router';
import { UnsavedChangesGuard } from '../session/guards/unsaved-changes-guard';
import { SmsChatPageComponent } from './page/sms-chat-page';

export const SmsChatModule: Routes = [
  { path: '', component: SmsChatPageComponent, canDeactivate: [UnsavedChangesGuard] },
];
