/*
 * Opens the page component at the empty path and provides two services for this route and what is
 * rendered under it.
 */
import type { Routes } from '@angular/router';
import { PresetResponseApiService } from './api/preset-response-api-service';
import { PresetResponseMapService } from './api/preset-response-map-service';
import { PresetResponsePageComponent } from './page/preset-response-page';

export const PresetResponseModule: Routes = [
  {
    path: '',
    component: PresetResponsePageComponent,
    providers: [PresetResponseApiService, PresetResponseMapService],
  },
];
