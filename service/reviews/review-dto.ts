import type { ReviewDto, ReviewPlatformLeftReviewDto } from '../../client/reviews/api/reviews-dto.ts';
import type { Business } from '../business/business.ts';
import { formatted } from '../business/phone-number.ts';
import type { Review, ReviewPlatformId } from '../business/review-records.ts';

export const platformNames: Record<ReviewPlatformId, string> = { 0: 'Velmora', 1: 'Facebook', 2: 'Google' };

/** Where a platform shows a review to everybody. */
export const reviewAddress = (address: string, { platformId, id }: Pick<Review, 'platformId' | 'id'>) =>
  platformId ? `${address}/webservices/public-review/${id}` : '';

/** Stars from 1 to 5; -2 and -1 for a recommendation and its contrary, as the client's filters name them. */
export const levelOf = ({ stars, isRecommended }: Review) => stars ?? (isRecommended ? -2 : -1);

export const isPositive = (review: Review) => review.isRecommended ?? (review.stars ?? 0) >= 4;

/** As a number, so that averages can be taken. */
export const scoreOf = (review: Review) => review.stars ?? (review.isRecommended ? 5 : 1);

export function replyProfileOf(business: Business, { platformId, locationId }: Review): string {
  const connection = business.reviewConnections.find(
    (each) => each.locationId === locationId && each.platformId === platformId,
  );
  return connection?.place?.name ?? business.dashboards.find(({ id }) => id === locationId)?.description ?? '';
}

export function leftReviewOf(review: Review): ReviewPlatformLeftReviewDto {
  const { platformId, timeUTC } = review;
  return {
    platformId,
    platform: platformNames[platformId],
    isPositive: isPositive(review),
    reviewDateUTC: timeUTC,
    score: scoreOf(review),
  };
}

export function reviewDto(business: Business, address: string, review: Review): ReviewDto {
  const { platformId, reply } = review;
  const request = business.reviewRequests.get(review.requestId ?? 0);
  const contact = business.contacts.get(request?.contactId ?? 0);
  const campaign = business.reviewCampaigns.find(({ id }) => id === request?.campaignId);
  return {
    id: review.id,
    reviewDateUTC: review.timeUTC,
    starRating: review.stars ?? null,
    isPositiveRecommendation: review.isRecommended ?? null,
    isRequestFormImpressionNegative: request?.isPositive === undefined ? null : !request.isPositive,
    platformId,
    locationId: review.locationId,
    reviewMessage: review.text,
    source: request ? 'requested' : 'organic',
    platformURL: reviewAddress(address, review),
    reviewRequestId: request && contact ? request.id : null,
    reviewRequestCustomerPhone: contact ? formatted(contact.phoneNumber) : null,
    reviewerName: review.reviewerName,
    replyProfileName: replyProfileOf(business, review),
    campaignId: campaign?.id ?? null,
    campaignName: campaign?.name ?? null,
    isRead: review.isRead,
    isFlagged: review.isFlagged,
    isSpam: review.isSpam,
    responseMessage: reply?.text ?? null,
    responseUTC: reply?.timeUTC ?? null,
    responseByName: reply?.by ?? null,
  };
}
