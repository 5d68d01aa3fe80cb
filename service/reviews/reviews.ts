import type { Parts } from '../parts.ts';
import { addAnalytics } from './analytics.ts';
import { addCampaigns } from './campaigns.ts';
import { addInbox } from './inbox.ts';
import { addPlatforms } from './platforms.ts';
import { addRatingPages } from './rating-pages.ts';
import { addRequestsSent } from './requests-sent.ts';
import { ReviewRequests } from './review-requests.ts';
import { addSettings } from './settings.ts';

/** Reviews: asking for them, reading and answering them, and how a dashboard is set up for that. */
export function addReviews(parts: Parts): void {
  const requests = new ReviewRequests(parts);
  addInbox(parts);
  addRequestsSent(parts, requests);
  addCampaigns(parts, requests);
  addSettings(parts);
  addPlatforms(parts);
  addRatingPages(parts, requests);
  addAnalytics(parts);
}
