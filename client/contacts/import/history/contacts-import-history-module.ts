/*
 * Gives the list of imports and the report of a single import a route table each, both with an
 * empty path, so that the address is set where they are mounted.
 */
import type { Routes } from '@angular/router';
import { ContactsImportHistoryComponent } from './contacts-import-history';
import { ContactsImportHistoryDetailsComponent } from './contacts-import-history-details';

export const ContactsImportHistoryModule: Routes = [{ path: '', component: ContactsImportHistoryComponent }];

export const ContactsImportHistoryDetailsModule: Routes = [
  { path: '', component: ContactsImportHistoryDetailsComponent },
];
