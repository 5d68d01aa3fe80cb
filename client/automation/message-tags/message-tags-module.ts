/*
 * Shows the message tags page at the route's empty path.
 */
import type { Routes } from '@angular/router';
import { MessageTagsPageComponent } from './page/message-tags-page';

export const MessageTagsModule: Routes = [{ path: '', component: MessageTagsPageComponent }];
