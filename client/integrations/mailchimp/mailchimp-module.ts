/*
 * Shows the Mailchimp page at the path that mounts these routes.
 */
import type { Routes } from '@angular/router';
import { MailchimpPageComponent } from './mailchimp-page';

export const MailchimpModule: Routes = [{ path: '', component: MailchimpPageComponent }];
