/*
 * Shows the page of all integrations at the path that mounts these routes.
 */
import type { Routes } from '@angular/router';
import { IntegrationsPageComponent } from './page/integrations-page';

export const IntegrationsModule: Routes = [{ path: '', component: IntegrationsPageComponent }];
