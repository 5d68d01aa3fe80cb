/*
 * Opens the chat report at the empty path of its parent route.
 */
import type { Routes } from '@angular/router';
import { SmsChatReportPage } from './sms-chat-report-page';

export const SmsChatReportModule: Routes = [{ path: '', component: SmsChatReportPage }];
