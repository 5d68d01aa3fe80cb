import { Service } from '@angular/core';

/** Requests for a review, as chips of a message. */
@Service({ autoProvided: false })
export class ReviewsFieldsService {
  static wrapReviewsCampaignValue({ id }: { id: number }): string {
    return `[review:${id}]`;
  }

  wrapReviewsCampaignValue(campaign: { id: number }): string {
    return ReviewsFieldsService.wrapReviewsCampaignValue(campaign);
  }
}
