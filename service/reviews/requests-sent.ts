/*
 * Lists the review requests that a dashboard has sent and sends reminders for them. The list is
 * filtered, turned into rows, sorted and only then cut into pages. Both routes leave out or refuse
 * requests whose contact is gone, and `requests` supplies the campaign, the reviews and the
 * sending of reminders.
 */
import type { ReviewRequestSentDataDto, ReviewRequestSentDto } from '../../client/reviews/api/reviews-dto.ts';
import { dashboardFor, finder } from '../business/access.ts';
import { formatted } from '../business/phone-number.ts';
import type { Review, ReviewRequest } from '../business/review-records.ts';
import { numberIn, pageOf, sorted } from '../http/lists.ts';
import { HttpError } from '../http/router.ts';
import { fullName } from '../messaging/message-event.ts';
import { checkReachable } from '../messaging/messages.ts';
import type { Parts } from '../parts.ts';
import { leftReviewOf } from './review-dto.ts';
import type { ReviewRequests } from './review-requests.ts';

/**
 * Translates the sort names of the query into members of a row. A missing or unknown name falls
 * back to the date of sending.
 */
const sortMembers: Record<string, keyof ReviewRequestSentDto> = {
  date: 'reviewRequestSentDateUTC',
  name: 'displayName',
  sentReminder: 'sentReminder',
  clickedLink: 'clickedLink',
  initialSentiment: 'initialSentiment',
};

/** The requests that a dashboard has sent, and reminders for them. */
export function addRequestsSent({ router, business }: Parts, requests: ReviewRequests): void {
  const requestOf = finder(business, business.reviewRequests, 'review request');

  // The reviews are handed in so that the list can group them once for all rows. An empty
  // `displayName` gives way to the phone number, which is why `||` stands there and not `??`.
  function dto(request: ReviewRequest, reviews: readonly Review[]): ReviewRequestSentDto {
    const contact = business.contacts.get(request.contactId);
    const sender = business.usersEver.find(({ id }) => id === request.userId);
    return {
      id: request.id,
      locationId: request.locationId,
      campaignId: request.campaignId,
      campaignName: requests.campaignOf(request).name,
      reviewRequestSentDateUTC: request.sentUTC,
      firstName: contact?.firstName ?? '',
      lastName: contact?.lastName ?? '',
      displayName: contact?.displayName || formatted(contact?.phoneNumber ?? ''),
      phoneNumber: formatted(contact?.phoneNumber ?? ''),
      contactId: request.contactId,
      sentByUserId: sender?.id ?? null,
      sentByUserName: fullName(sender) ?? null,
      sentReminder: request.remindedUTC ?? null,
      clickedLink: request.clickedUTC ?? null,
      initialSentiment: request.isPositive ?? null,
      platformsLeftReview: reviews.map(leftReviewOf),
    };
  }

  router.on('GET', 'webservices/reviews/sent/:id', ({ user, path, query }): ReviewRequestSentDataDto => {
    const { id: locationId } = dashboardFor(business, user, path.id);
    // Those whose contact has been deleted can neither be opened nor asked again.
    const all = [...business.reviewRequests.values()].filter(
      (request) => request.locationId === locationId && business.contacts.has(request.contactId),
    );
    // Reviews that came without a request gather under the key undefined, which no request asks
    // for.
    const reviews = Map.groupBy(business.reviews, ({ requestId }) => requestId);
    // 0 stands for all campaigns.
    const campaignId = numberIn(query, 'reviewCampaignId', 0);
    const [start, end] = ['startDate', 'endDate'].map((name) => Date.parse(query.get(name) ?? ''));
    // A missing start or end is NaN and makes its comparison false, so that side stays open.
    const found = all.filter((request) => {
      const time = Date.parse(request.sentUTC);
      return (
        (!campaignId || request.campaignId === campaignId) &&
        (query.get('noReviewLeft') !== 'true' || !reviews.has(request.id)) &&
        !(time < start || time > end)
      );
    });
    const member = sortMembers[query.get('sortField') ?? ''] ?? 'reviewRequestSentDateUTC';
    // Members such as `displayName` exist only on finished rows, so every match is converted
    // before sorting, not just the page shown.
    const rows = sorted(
      found.map((request) => dto(request, reviews.get(request.id) ?? [])),
      member,
      query.get('sort') === 'desc',
    );
    // `totalCount` follows the filters, while `totalReviewsRequestsSent` ignores them.
    return {
      requests: pageOf(rows, numberIn(query, 'pageNum', 0), numberIn(query, 'pageSize', 10)).items,
      totalCount: found.length,
      ...(query.get('recalcStats') === 'true' ? { totalReviewsRequestsSent: all.length } : {}),
    };
  });

  router.on('POST', 'webservices/reviews/request/:id/reminder', ({ user, path }) => {
    const request = requestOf(user, path.id);
    const contact = business.contacts.get(request.contactId);
    if (!contact) throw new HttpError(404, 'This contact has been deleted.');
    // Feedback counts as a review here too, so a contact who has written to the business alone
    // gets no reminder.
    if (requests.reviewsOf(request).length) throw new HttpError(409, 'This contact has left a review already.');
    checkReachable(contact);
    requests.remind(request, user);
  });
}
