import type { Routes } from '@angular/router';
import { TemplatesPageComponent } from './page/templates-page';

export const PresetResponseModule: Routes = [{ path: '', component: TemplatesPageComponent }];
