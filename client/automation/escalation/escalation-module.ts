/*
 * Routes the empty path of this area to the escalation page.
 */
import type { Routes } from '@angular/router';
import { EscalationPageComponent } from './page/escalation-page';

export const EscalationModule: Routes = [{ path: '', component: EscalationPageComponent }];
