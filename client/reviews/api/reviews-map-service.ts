/*
 * Converts reviews, their totals and sent requests from the server's form into the client's, and
 * turns the two filters into queries. On the way in, missing texts become empty strings, missing
 * lists become empty lists and UTC strings go through DateTimeService. On the way out, choices
 * become numbers and what restricts nothing becomes undefined, so that it drops out of the query.
 * Both filters end in setTimeRange, which adds the dates. The service keeps no state of its own.
 */
import { inject, Service } from '@angular/core';
import { THUMB_DOWN, THUMB_UP } from '../../kit/displays/rating-color';
import type { Answered } from '../../core/api/answered';
import { DateTimeService } from '../../core/time/date-time-service';
import type {
  Rating,
  Review,
  ReviewData,
  ReviewPlatformLeftReview,
  ReviewRequestSent,
  ReviewRequestSentData,
  ReviewsListFilter,
  ReviewsRequestsFilter,
  ReviewStats,
} from '../review-records';
import type { ReviewTimeChoice } from '../review-time-filter';
import { timeRange } from '../review-time-filter';
import type {
  ReviewDataDto,
  ReviewDto,
  ReviewPlatformLeftReviewDto,
  ReviewRequestSentDataDto,
  ReviewRequestSentDto,
  ReviewRequestsQueryDto,
  ReviewsQueryDto,
  ReviewStatsDto,
} from './reviews-dto';

/**
 * Here 'all' has a number of its own and is sent, whereas 'all' among the reply types is undefined
 * and leaves the field out.
 */
const reviewTypes = { all: 0, requested: 1, organic: 2 } as const;
const replyTypes = { all: undefined, needsReply: 1, replied: 2 } as const;

/**
 * 'WEB' becomes 'Web'. An empty text stays empty, since charAt gives '' past the end.
 */
const capitalized = (text: string) => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();
/** A list that restricts nothing is no part of a query. */
const unlessEmpty = <T>(list: readonly T[]) => (list.length ? list : undefined);

/** Turns the server's reviews and requests into the client's, and their filters into queries. */
@Service()
export class ReviewsMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapReview(r: ReviewDto): Review {
    // The platform id 0 stands for the business's own page. It decides two names below: a reviewer
    // without a name is shown by phone number only there, and the reply is signed by
    // responseByName there but by the profile name elsewhere.
    const isOwnPage = r.platformId === 0;
    const source = r.source ?? '';
    const reviewRequestCustomerPhone = r.reviewRequestCustomerPhone ?? '';
    return {
      id: r.id,
      date: this.dateTimeService.convertFromUtcDateTimeDTO(r.reviewDateUTC),
      rating: this.mapRating(r.starRating, r.isPositiveRecommendation, r.isRequestFormImpressionNegative),
      platformId: r.platformId,
      locationId: r.locationId,
      reviewText: r.reviewMessage ?? '',
      reviewSource: source,
      reviewSourceName: capitalized(source),
      platformURL: r.platformURL ?? '',
      isMoreOnPlatform: Boolean(r.isMoreOnPlatform),
      address: r.address ?? '',
      reviewLink: r.reviewLink ?? '',
      iconUrl: r.iconUrl ?? '',
      reviewRequestId: r.reviewRequestId ?? null,
      reviewRequestCustomerPhone,
      reviewerName: r.reviewerName || (isOwnPage ? reviewRequestCustomerPhone : ''),
      replyProfileName: r.replyProfileName ?? '',
      campaignId: r.campaignId ?? null,
      campaignName: r.campaignName ?? '',
      isRead: r.isRead,
      isFlagged: r.isFlagged,
      isSpam: r.isSpam,
      response: {
        responseText: r.responseMessage ?? '',
        replyAt: this.dateTimeService.convertFromUtcDateTimeDTO(r.responseUTC),
        responseByName: (isOwnPage ? r.responseByName : r.replyProfileName) ?? '',
      },
    };
  }

  mapReviewData({ reviews, pageNum, pageSize, totalCount, stats }: Answered<ReviewDataDto>): ReviewData {
    // The arrow passes the review alone; handing map the bare method would lose its this.
    const data = (reviews ?? []).map((review) => this.mapReview(review));
    // Statistics that are missing become null, which tells the client that none came, as opposed
    // to totals of zero.
    return { data, pageNum, pageSize, totalCount, stats: stats ? this.mapReviewStats(stats) : null };
  }

  /** Stars say most, then a recommendation, then what the contact answered first. */
  mapRating(
    starRating?: number | null,
    isPositiveRecommendation?: boolean | null,
    isRequestFormImpressionNegative?: boolean | null,
  ): Rating {
    // Tests for truth and not for null, so that 0 stars also falls through to the next source.
    if (starRating) return starRating;
    // The ?? passes over null and undefined only, so a recommendation of false stands and is not
    // overruled by the first answer. The first answer is stored as "negative" and has to be turned
    // round: null, null, true gives isPositive false and so THUMB_DOWN. The loose == null catches
    // undefined as well; without it a missing answer would be negated to true and read as a thumb
    // up.
    const isPositive =
      isPositiveRecommendation ?? (isRequestFormImpressionNegative == null ? null : !isRequestFormImpressionNegative);
    if (isPositive === null) return null;
    return isPositive ? THUMB_UP : THUMB_DOWN;
  }

  mapReviewRequestSent(r: Answered<ReviewRequestSentDto>): ReviewRequestSent {
    // Reminder and click can be null when they have not happened, so the helper takes null too.
    const utc = (text: string | null) => this.dateTimeService.convertFromUtcDateTimeDTO(text);
    return {
      id: r.id,
      locationId: r.locationId,
      campaignId: r.campaignId,
      campaignName: r.campaignName,
      reviewRequestSentDateUTC: utc(r.reviewRequestSentDateUTC),
      firstName: r.firstName ?? '',
      lastName: r.lastName ?? '',
      displayName: r.displayName ?? '',
      phoneNumber: r.phoneNumber,
      contactId: r.contactId,
      sentByUserId: r.sentByUserId,
      sentByUserName: r.sentByUserName ?? '',
      reminderSentUTC: utc(r.sentReminder),
      dateClickedUTC: utc(r.clickedLink),
      initialSentimentPositive: r.initialSentiment,
      platformsLeftReview: (r.platformsLeftReview ?? []).map((review) => this.mapReviewsPlatformReview(review)),
    };
  }

  mapReviewsPlatformReview(r: ReviewPlatformLeftReviewDto): ReviewPlatformLeftReview {
    // The date has to follow the spread, or the server's string would overwrite the converted one.
    return { ...r, reviewDateUTC: this.dateTimeService.convertFromUtcDateTimeDTO(r.reviewDateUTC) };
  }

  mapReviewRequestSentData(r: Answered<ReviewRequestSentDataDto>): ReviewRequestSentData {
    return {
      data: (r.requests ?? []).map((request) => this.mapReviewRequestSent(request)),
      totalCount: r.totalCount,
      totalReviewsRequestsSent: r.totalReviewsRequestsSent ?? null,
    };
  }

  mapReviewRequestSentFilter(
    recalcStats: boolean,
    pageNum: number,
    pageSize: number,
    filter: ReviewsRequestsFilter,
  ): ReviewRequestsQueryDto {
    const { campaign, noReviewLeft } = filter;
    // Without a chosen campaign the id is undefined and requests of every campaign are wanted. The
    // page goes on unchanged, as it already counts from 0 here.
    const query = { recalcStats, pageNum, pageSize, reviewCampaignId: campaign?.id, noReviewLeft };
    return this.setTimeRange(query, filter);
  }

  /** Takes pages counted from 1. */
  mapFilter(
    recalcStats: boolean,
    page: number,
    pageSize: number,
    search: string,
    filter: ReviewsListFilter,
  ): ReviewsQueryDto {
    // The server counts from 0, so page 3 is sent as pageNum 2. Empty lists and an empty search
    // turn into undefined; the type is sent even for 'all', as 0.
    const query: ReviewsQueryDto = {
      pageNum: page - 1,
      pageSize,
      recalcStats,
      replyType: replyTypes[filter.replyState],
      ratingLevels: unlessEmpty(filter.ratings),
      sourcePlatformIds: unlessEmpty(filter.platforms),
      reviewFiltersTags: unlessEmpty(filter.tags),
      search: search || undefined,
      reviewType: reviewTypes[filter.type],
    };
    return this.setTimeRange(query, filter);
  }

  /** The query with the dates that a choice of time stands for. */
  setTimeRange<T extends object>(
    query: T,
    choice: ReviewTimeChoice,
  ): T & { startDate?: string | null; endDate?: string | null } {
    // timeRange gives the start first and the end second, and map keeps that order, on which the
    // destructuring relies.
    const [startDate, endDate] = timeRange(choice).map((date) => this.dateTimeService.convertToDtoDateString(date));
    // Returns a copy, so the query passed in stays as it was.
    return { ...query, startDate, endDate };
  }

  /**
   * The server's field names differ from the client's, so each is assigned by hand. Averages and
   * the difference can be null and are passed on that way.
   */
  private mapReviewStats(r: ReviewStatsDto): ReviewStats {
    return {
      totalNewReviews: r.totalNewReviews,
      totalReviews: r.totalReviews,
      avgRatingNewReviews: r.averageNewReviewRating,
      avgRatingAllReviews: r.averageReviewRating,
      totalNewReviewsDiff: r.newReviewsPercentDiff,
    };
  }
}
