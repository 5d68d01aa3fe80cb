/*
 * Opens the tagged messages report at the empty path of its parent route.
 */
import type { Routes } from '@angular/router';
import { MessageTagsReportPage } from './message-tags-report-page';

export const MessageTagsReportModule: Routes = [{ path: '', component: MessageTagsReportPage }];
