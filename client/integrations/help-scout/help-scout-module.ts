/*
 * Shows the Help Scout page at the path that mounts these routes.
 */
import type { Routes } from '@angular/router';
import { HelpScoutPageComponent } from './help-scout-page';

export const HelpScoutModule: Routes = [{ path: '', component: HelpScoutPageComponent }];
