/*
 * Holds one route, whose empty path shows the Constant Contact page at the parent's own address.
 */
import type { Routes } from '@angular/router';
import { ConstantContactPageComponent } from './constant-contact-page';

export const ConstantContactModule: Routes = [{ path: '', component: ConstantContactPageComponent }];
