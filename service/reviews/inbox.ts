/*
 * Serves a dashboard's reviews: the unread count, a filtered and paged list with optional
 * statistics, and the changes to a single review. A review with platform id 0 is feedback that
 * only the business sees, and it has addresses of its own. The routes look up the dashboard for
 * the user before they go on, then change the objects in `business.reviews` in place, so the next
 * count or list shows the change. A public reply is merely stored on its review, while an answer
 * to feedback first goes out through `texts.send` and is then copied onto the feedback of that
 * request.
 */
import type { ReviewDataDto, ReviewStatsDto } from '../../client/reviews/api/reviews-dto.ts';
import { dashboardFor } from '../business/access.ts';
import type { User } from '../business/records.ts';
import type { Review } from '../business/review-records.ts';
import { flag, number, optional, read, text } from '../http/checks.ts';
import { numberIn, pageOf, searchFor } from '../http/lists.ts';
import { requestUid } from '../http/request-uid.ts';
import { HttpError } from '../http/router.ts';
import { dashboardGroup } from '../hub/methods.ts';
import { mediaCheck, storedMedia } from '../messaging/attached-media.ts';
import { fullName, sendResult } from '../messaging/message-event.ts';
import { checkReachable } from '../messaging/messages.ts';
import { emptyMessage } from '../messaging/outgoing-text.ts';
import type { Parts } from '../parts.ts';
import { levelOf, platformNames, reviewDto, scoreOf } from './review-dto.ts';

const day = 86_400_000;
/** Reviews count as new for so long. */
const newPeriod = 30 * day;

/** The longest public reply that a platform takes. */
const longestReplies = { 0: 0, 1: 8000, 2: 4096 } as const;

/**
 * Without reviews the result is null, since 0 / 0 would give NaN. Scores of 5 and 4 give 4.5.
 */
const average = (reviews: readonly Review[]) =>
  reviews.length ? reviews.reduce((sum, review) => sum + scoreOf(review), 0) / reviews.length : null;

/**
 * Compares the last 30 days with the 30 days before them. With 6 reviews now and 4 before, the
 * difference is 100 * (6 - 4) / 4 = 50 percent; with 3 now it is -25. If the earlier period had
 * none, it is null, as there is nothing to divide by.
 */
function statsOf(reviews: readonly Review[]): ReviewStatsDto {
  // ISO strings in UTC sort as text in the order of time, so the comparisons below need no
  // parsing. This holds only while `timeUTC` keeps the format of `toISOString`.
  const since = (age: number) => new Date(Date.now() - age).toISOString();
  const fresh = reviews.filter(({ timeUTC }) => timeUTC >= since(newPeriod));
  const before = reviews.filter(({ timeUTC }) => timeUTC < since(newPeriod) && timeUTC >= since(2 * newPeriod)).length;
  return {
    totalNewReviews: fresh.length,
    totalReviews: reviews.length,
    averageNewReviewRating: average(fresh),
    averageReviewRating: average(reviews),
    newReviewsPercentDiff: before ? Math.round((100 * (fresh.length - before)) / before) : null,
  };
}

/** Reads reviews, marks them, and answers them: in public on a platform, or by a text to whoever left feedback. */
export function addInbox({ router, business, hub, texts, addresses, address }: Parts): void {
  const reviewsOf = (locationId: number) => business.reviews.filter((review) => review.locationId === locationId);
  const unreadCount = (locationId: number) => reviewsOf(locationId).filter(({ isRead }) => !isRead).length;

  router.on('GET', 'webservices/reviews/unread/:id', ({ user, path }) =>
    unreadCount(dashboardFor(business, user, path.id).id),
  );

  router.on('GET', 'webservices/reviews/inbox/:id', ({ user, path, query }): ReviewDataDto => {
    const all = reviewsOf(dashboardFor(business, user, path.id).id);
    // An absent parameter stays undefined, which switches its filter off; "4,5" becomes [4, 5].
    const numbersIn = (name: string) => query.get(name)?.split(',').map(Number);
    const levels = numbersIn('ratingLevels');
    const platformIds = numbersIn('sourcePlatformIds');
    const tags = numbersIn('reviewFiltersTags');
    const replyType = query.get('replyType');
    const reviewType = query.get('reviewType');
    // A missing date becomes NaN, and a comparison with NaN is false. That is why the filter below
    // is written as "not before the start and not after the end": a plain range check would drop
    // every review when one date is missing.
    const [start, end] = ['startDate', 'endDate'].map((name) => Date.parse(query.get(name) ?? ''));
    const matches = searchFor(query.get('search'));
    const found = all.filter((review) => {
      const time = Date.parse(review.timeUTC);
      const isRequested = Boolean(review.requestId);
      // All conditions must hold, but within the tags one match is enough: 1 stands for flagged, 2
      // for spam. Reply type "2" keeps reviews with a reply and any other value those without.
      // Review type "1" keeps reviews that came from a request, "2" the others.
      return (
        (!levels || levels.includes(levelOf(review))) &&
        (!platformIds || platformIds.includes(review.platformId)) &&
        (!tags || (tags.includes(1) && review.isFlagged) || (tags.includes(2) && review.isSpam)) &&
        (!replyType || (replyType === '2') === Boolean(review.reply)) &&
        (reviewType !== '1' || isRequested) &&
        (reviewType !== '2' || !isRequested) &&
        !(time < start || time > end) &&
        matches(review.text, review.reviewerName)
      );
    });
    const [pageNum, pageSize] = [numberIn(query, 'pageNum', 0), numberIn(query, 'pageSize', 10)];
    // Sorting happens in place, which is harmless here because `filter` has made a new array;
    // `business.reviews` keeps its order.
    const newestFirst = found.sort((a, b) => b.timeUTC.localeCompare(a.timeUTC));
    // The total counts what passed the filters, before paging. The statistics come from all
    // reviews of the dashboard, so filters do not change them.
    return {
      reviews: pageOf(newestFirst, pageNum, pageSize).items.map((review) => reviewDto(business, address, review)),
      pageNum,
      pageSize,
      totalCount: found.length,
      ...(query.get('recalcStats') === 'true' ? { stats: statsOf(all) } : {}),
    };
  });

  // The kind must match as well as the id, so feedback asked for at a review's address gives 404,
  // and the other way round. The dashboard is known only once the review is found, hence the
  // access check comes second; its result is not needed.
  const reviewFor = (user: User, id: string, isFeedback: boolean) => {
    const found = business.reviews.find(
      (review) => review.id === Number(id) && (review.platformId === 0) === isFeedback,
    );
    if (!found) throw new HttpError(404, 'There is no such review.');
    dashboardFor(business, user, found.locationId);
    return found;
  };
  /** Changes a review, which has another address when it is feedback. */
  const on = (ofReview: string, ofFeedback: string, change: (review: Review, body: unknown) => void) => {
    // The address that matched tells `reviewFor` which kind to look for, so one handler can serve
    // both.
    for (const address of [ofReview, ofFeedback]) {
      router.on('PUT', address, ({ user, path, body }) =>
        change(reviewFor(user, (path as { id: string }).id, address === ofFeedback), body),
      );
    }
  };

  on('webservices/reviews/review/:id/read', 'webservices/reviews/feedback/:id/read', (review) => {
    // Repeating the request changes nothing and sends no second event.
    if (review.isRead) return;
    // Has to be set before the event is built, because `unreadCount` counts anew: of 3 unread
    // reviews, the event then reports 2.
    review.isRead = true;
    hub.send(dashboardGroup(review.locationId), 'reviewRead', {
      [review.platformId === 0 ? 'readFeedbackId' : 'readReviewId']: review.id,
      locationId: review.locationId,
      unreadReviewsCount: unreadCount(review.locationId),
    });
  });
  on('webservices/reviews/review/:id/flag', 'webservices/reviews/feedback/:id/flag', (review, body) => {
    review.isFlagged = read(body, { isFlagged: flag }).isFlagged;
  });
  on('webservices/reviews/review/:id/spam', 'webservices/reviews/feedback/:id/spam', (review, body) => {
    review.isSpam = read(body, { isSpam: flag }).isSpam;
  });
  // Feedback cannot get here, as `reviewFor` is asked for platform reviews only. A later reply
  // replaces the earlier one.
  router.on('PUT', 'webservices/reviews/review/:id/response', ({ user, path, body }) => {
    const review = reviewFor(user, path.id, false);
    const { locationId, message } = read(body, { locationId: number, message: text });
    if (locationId !== review.locationId) throw new HttpError(409, 'This review belongs to another dashboard.');
    if (!message.trim()) throw new HttpError(400, 'The reply is empty.');
    const longest = longestReplies[review.platformId];
    // The length is counted in UTF-16 units, so many emoji count as two. Exactly 4096 units still
    // pass on platform 2.
    if (message.length > longest) {
      throw new HttpError(400, `${platformNames[review.platformId]} takes replies of up to ${longest} characters.`);
    }
    review.reply = { text: message, timeUTC: new Date().toISOString(), by: fullName(user)! };
  });

  // The id is that of a review request, not of a review: the request leads to the contact who gets
  // the text.
  router.on('POST', 'webservices/reviews/request/:id/response', ({ user, path, body }) => {
    const sending = read(body, {
      locationId: number,
      message: text,
      MMSMedias: mediaCheck,
      AutoSignatureId: optional(number, 0),
      MessageUid: requestUid,
    });
    const request = business.reviewRequests.get(Number(path.id));
    // The 0 only keeps the lookup valid when there is no request; the next line refuses a missing
    // request on its own account.
    const contact = business.contacts.get(request?.contactId ?? 0);
    if (!request || !contact) throw new HttpError(404, 'There is nobody left who could get this answer.');
    dashboardFor(business, user, request.locationId);
    if (sending.locationId !== request.locationId) {
      throw new HttpError(409, 'This feedback belongs to another dashboard.');
    }
    // Whoever has lost the answer asks once more, and must not send a second text.
    const known = business.thread(contact.id).findLast((message) => message.uniqueIdentifier === sending.MessageUid);
    // Comes before `checkReachable`, so a repeated call gets its earlier result even if the
    // contact can no longer be reached.
    if (known) return sendResult(business, addresses, known);
    checkReachable(contact);
    const draft = {
      text: sending.message,
      media: storedMedia(business, addresses, user, sending.MMSMedias),
      signatureId: sending.AutoSignatureId,
      isLocationRequest: false,
    };
    const message = texts.send(contact, user, draft, { uniqueIdentifier: sending.MessageUid });
    // Thrown before any review is touched, so feedback shows no reply that was not sent.
    if (!message) throw new HttpError(400, emptyMessage);
    const reply = { text: message.text, timeUTC: message.timeUTC, by: fullName(user)! };
    // Reviews on a platform stay untouched even if they came from the same request, since this
    // answer was a private text. The reply holds the text of the message as sent, not as typed.
    for (const review of business.reviews) {
      if (review.platformId === 0 && review.requestId === request.id) review.reply = reply;
    }
    return sendResult(business, addresses, message);
  });
}
