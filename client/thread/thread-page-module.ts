import type { Routes } from '@angular/router';
import { ThreadComponent } from './page/thread';

export const ThreadPageModule: Routes = [{ path: '', component: ThreadComponent }];
