import type { ReviewCampaign } from '../business/review-records.ts';

/** One that goes by the dashboard's settings and has no platforms yet. */
export function newReviewCampaign(
  given: Pick<ReviewCampaign, 'id' | 'key' | 'locationId' | 'name' | 'dateCreatedUTC'>,
): ReviewCampaign {
  return {
    ...given,
    platforms: [],
    reminder: { option: 2, message: '', days: 3, receiver: 'everyone' },
    thanks: { option: 2, message: '' },
  };
}
