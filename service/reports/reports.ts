import type { Parts } from '../parts.ts';
import { addKeywordsReport } from './keywords.ts';
import { addOptOutReport } from './opt-outs.ts';
import { addSignInReport } from './sign-ins.ts';
import { addTaggedMessagesReport } from './tagged-messages.ts';
import { addUsageReport } from './usage.ts';
import { addUsersReport } from './users.ts';
import { addWebsiteChatsReport } from './website-chats.ts';

/** The figures of a business, each on a page of the client and as a file. */
export function addReports(parts: Parts): void {
  addUsageReport(parts);
  addOptOutReport(parts);
  addSignInReport(parts);
  addUsersReport(parts);
  addKeywordsReport(parts);
  addTaggedMessagesReport(parts);
  addWebsiteChatsReport(parts);
}
