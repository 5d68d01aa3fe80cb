/*
 * Shows the VoteBuilder page at the empty path of these routes.
 */
import type { Routes } from '@angular/router';
import { VotebuilderPageComponent } from './page/votebuilder-page';

export const VotebuilderModule: Routes = [{ path: '', component: VotebuilderPageComponent }];
