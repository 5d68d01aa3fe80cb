import type { Routes } from '@angular/router';
import { QueuePageComponent } from './page/queue-page';

export const QueuePageModule: Routes = [{ path: '', component: QueuePageComponent }];
