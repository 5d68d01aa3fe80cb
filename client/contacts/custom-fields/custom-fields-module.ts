/*
 * Routes the empty path to the custom fields page.
 */
import type { Routes } from '@angular/router';
import { CustomFieldsPageComponent } from './custom-fields-page';

export const CustomFieldsModule: Routes = [{ path: '', component: CustomFieldsPageComponent }];
