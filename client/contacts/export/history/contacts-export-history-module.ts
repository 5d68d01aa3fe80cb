/*
 * A single route that shows the page of past exports.
 */
import type { Routes } from '@angular/router';
import { ContactsExportHistoryPageComponent } from './contacts-export-history-page';

export const ContactsExportHistoryModule: Routes = [{ path: '', component: ContactsExportHistoryPageComponent }];
