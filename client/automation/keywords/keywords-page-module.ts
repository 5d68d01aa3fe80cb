/*
 * Routes the empty path of this area to the keywords page.
 */
import type { Routes } from '@angular/router';
import { KeywordsPageComponent } from './page/keywords-page';

export const KeywordsPageModule: Routes = [{ path: '', component: KeywordsPageComponent }];
