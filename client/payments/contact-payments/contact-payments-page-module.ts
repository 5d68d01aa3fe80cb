import type { Routes } from '@angular/router';
import { ContactPaymentsPageComponent } from './contact-payments-page';

/**
 * The empty path shows the page at the parent route's own address.
 */
export const ContactPaymentsPageModule: Routes = [{ path: '', component: ContactPaymentsPageComponent }];
