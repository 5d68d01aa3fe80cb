/*
 * Routes the empty path to the contacts page, so the parent's prefix alone opens it.
 */
import type { Routes } from '@angular/router';
import { ContactsPageComponent } from './page/contacts-page';

export const ContactsPageModule: Routes = [{ path: '', component: ContactsPageComponent }];
