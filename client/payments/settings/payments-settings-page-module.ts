/*
 * Shows the payments settings page at the empty child path and asks UnsavedChangesGuard before it
 * is left.
 */
import type { Routes } from '@angular/router';
import { UnsavedChangesGuard } from '../../session/guards/unsaved-changes-guard';
import { PaymentsSettingsPage } from './payments-settings-page';

export const PaymentsSettingsPageModule: Routes = [
  { path: '', component: PaymentsSettingsPage, canDeactivate: [UnsavedChangesGuard] },
];
