/*
 * Computes review figures for one dashboard on each request: performance over time, conversion of
 * review requests, and a leaderboard of the users who sent them. Each route first calls
 * `periodsIn`, which filters requests and reviews by the query and cuts them into the wanted
 * period and the equally long one before it. Performance counts the reviews written within the
 * period, whereas conversion and leaderboard take the requests sent within it and look for their
 * reviews at any time, through `conversionOf`. Where there is nothing to divide by, the shared
 * helpers give null instead of 0, and `compared` passes that on.
 */
import { TZDate } from '@date-fns/tz';
import { addDays } from 'date-fns/addDays';
import { addMonths } from 'date-fns/addMonths';
import { addWeeks } from 'date-fns/addWeeks';
import { format } from 'date-fns/format';
import { startOfDay } from 'date-fns/startOfDay';
import { startOfMonth } from 'date-fns/startOfMonth';
import { startOfWeek } from 'date-fns/startOfWeek';
import type {
  AnalyticsPlatformDto,
  LeaderItemDto,
  ReviewAnalyticsConversionDto,
  ReviewAnalyticsLeaderboardDto,
  ReviewsAnalyticsPerformanceDto,
  ValueWithLastPeriodDto,
} from '../../client/reviews/analytics/api/reviews-analytics-dto.ts';
import { dashboardFor } from '../business/access.ts';
import type { Dashboard, User } from '../business/records.ts';
import type { Review, ReviewPlatformId, ReviewRequest } from '../business/review-records.ts';
import { timeZones } from '../business/time-zones.ts';
import { fullName } from '../messaging/message-event.ts';
import type { Parts } from '../parts.ts';
import { platformNames, scoreOf } from './review-dto.ts';

/**
 * Both are in milliseconds, to match the numbers that `Date.parse` gives.
 */
const minute = 60_000;
const day = 1440 * minute;

/** What a dashboard has asked for and got between two times. */
interface Period {
  requests: ReviewRequest[];
  reviews: Review[];
}

/**
 * A review without a request counts as organic. Deleting a campaign removes the `requestId` from
 * its reviews, which moves them to that side.
 */
const isRequested = ({ requestId }: Review) => Boolean(requestId);
/**
 * Gives a percentage with one decimal: 1 of 3 becomes round(333.3) / 10 = 33.3. An empty whole
 * gives null, so that "nothing sent" differs from 0%.
 */
const share = (part: number, whole: number) => (whole ? Math.round((1000 * part) / whole) / 10 : null);
const mean = (values: readonly number[]) =>
  values.length ? values.reduce((sum, value) => sum + value, 0) / values.length : null;
const averageOf = (reviews: readonly Review[]) => mean(reviews.map(scoreOf));

/**
 * The change is a whole percentage without its sign, which `changeIsPositive` carries: 8 after 10
 * gives 20 and false, 12 after 10 gives 20 and true. When the earlier value is 0 or missing there
 * is no base to compare with, so the change is null and the flag stays true.
 */
function compared(value: number | null, before: number | null | undefined): ValueWithLastPeriodDto {
  const change = value !== null && before ? Math.round((100 * (value - before)) / before) : null;
  return {
    value,
    changeFromLastPeriod: change === null ? null : Math.abs(change),
    changeIsPositive: (change ?? 0) >= 0,
  };
}

/**
 * `isRecommended` has three states: true, false and not given. The last counts in neither figure,
 * hence the strict comparison with false. Reviews without stars count under `noRating`.
 */
function platformFigures(reviews: readonly Review[]): AnalyticsPlatformDto {
  const withStars = (stars: number) => reviews.filter((review) => review.stars === stars).length;
  const requested = reviews.filter(isRequested).length;
  return {
    totalReviews: reviews.length,
    averageScore: averageOf(reviews),
    requestedReviews: requested,
    organicReviews: reviews.length - requested,
    recommend: reviews.filter(({ isRecommended }) => isRecommended).length,
    notRecommend: reviews.filter(({ isRecommended }) => isRecommended === false).length,
    fiveStar: withStars(5),
    fourStar: withStars(4),
    threeStar: withStars(3),
    twoStar: withStars(2),
    oneStar: withStars(1),
    noRating: reviews.filter(({ stars }) => !stars).length,
  };
}

/** Reviews by day, week or month, whatever gives a readable number of points, on the dashboard's calendar. */
function byTime(reviews: readonly Review[], { timeZoneId }: Dashboard, start: number, end: number) {
  // The zone stays attached to the date, so the date-fns functions below find midnight, week and
  // month on the dashboard's calendar. An unknown time zone falls back to UTC.
  const first = new TZDate(start, timeZones[timeZoneId]?.zone ?? 'UTC');
  // A span of 30 days gives points by day, 90 days by week and a year by month.
  const [from, add, pattern] =
    end - start <= 32 * day
      ? [startOfDay(first), addDays, 'MMM d']
      : end - start <= 190 * day
        ? [startOfWeek(first), addWeeks, 'MMM d']
        : [startOfMonth(first), addMonths, 'MMM'];
  const points = [];
  // Each point is counted from `from` rather than by adding fixed milliseconds, so days of 23 or
  // 25 hours at a clock change still begin at local midnight.
  for (let i = 0; +add(from, i) <= end; i++) {
    const date = add(from, i);
    // The bounds become plain dates first because a `TZDate` writes its own offset into the ISO
    // string, while the comparison of strings below needs the UTC form. The upper bound is left
    // out, so a review at midnight belongs to one point only.
    const [since, until] = [date, add(from, i + 1)].map((time) => new Date(+time).toISOString());
    const here = reviews.filter(({ timeUTC }) => timeUTC >= since && timeUTC < until);
    const requested = here.filter(isRequested);
    const organic = here.filter((review) => !isRequested(review));
    points.push({ periodLabel: format(date, pattern), yearLabel: format(date, 'yyyy'), requested, organic });
  }
  return points;
}

/** What has come of asking for reviews, computed from the requests and the reviews themselves. */
export function addAnalytics({ router, business }: Parts): void {
  // Filters by campaign and platform before it cuts by time. An empty list of ids means no filter.
  function periodsIn(dashboard: Dashboard, query: URLSearchParams) {
    const idsIn = (name: string) => query.getAll(name).map(Number);
    const [campaignIds, platformIds] = [idsIn('reviewCampaignId'), idsIn('reviewPlatformId')];
    const requests = [...business.reviewRequests.values()].filter(
      ({ locationId, campaignId }) =>
        locationId === dashboard.id && (!campaignIds.length || campaignIds.includes(campaignId)),
    );
    const requestIds = new Set(requests.map(({ id }) => id));
    // With a campaign filter, organic reviews drop out, since they have no request to match. The
    // requests aren't limited by date here, so a review counts even if its request was sent before
    // the period.
    const reviews = business.reviews.filter(
      ({ locationId, platformId, requestId }) =>
        locationId === dashboard.id &&
        (!platformIds.length || platformIds.includes(platformId)) &&
        (!campaignIds.length || requestIds.has(requestId ?? 0)),
    );
    // Both ends are included.
    const between = (from: number, to: number): Period => {
      const isIn = (timeUTC: string) => Date.parse(timeUTC) >= from && Date.parse(timeUTC) <= to;
      return {
        requests: requests.filter(({ sentUTC }) => isIn(sentUTC)),
        reviews: reviews.filter(({ timeUTC }) => isIn(timeUTC)),
      };
    };
    const start = Date.parse(query.get('startDateUtc') ?? '');
    // A missing or unreadable end parses to NaN and becomes Infinity, which `Math.min` turns into
    // now. An end in the future is cut to now as well, so the period before isn't stretched by
    // days yet to come.
    const end = Math.min(Date.parse(query.get('endDateUtc') ?? '') || Infinity, Date.now());
    const isLimited = !isNaN(start);
    // From the 10th to the 17th, the earlier period runs from the 3rd to one millisecond before
    // the 10th, so nothing counts in both. Without a start there is no earlier period, and `start`
    // becomes the time of the oldest review, or `end` if there are none, to give the chart a
    // beginning.
    return {
      all: reviews,
      now: between(isLimited ? start : 0, end),
      /** As long as the period itself, right before it. */
      before: isLimited ? between(start - (end - start), start - 1) : undefined,
      start: isLimited ? start : Math.min(...reviews.map(({ timeUTC }) => Date.parse(timeUTC)), end),
      end,
    };
  }

  router.on('GET', 'webservices/reviews/:id/performance', ({ user, path, query }): ReviewsAnalyticsPerformanceDto => {
    const dashboard = dashboardFor(business, user, path.id);
    const { now, before, start, end } = periodsIn(dashboard, query);
    const { reviews } = now;
    // Counts the same kind of review in both periods. Without an earlier one the second argument
    // is undefined, and `compared` reports no change.
    const counts = (isWanted: (review: Review) => boolean) =>
      compared(reviews.filter(isWanted).length, before?.reviews.filter(isWanted).length);
    const [requested, organic] = [counts(isRequested), counts((review) => !isRequested(review))];
    // The chart begins no earlier than the day, week or month in which the dashboard was created,
    // so a distant start date doesn't fill it with empty points.
    const points = byTime(reviews, dashboard, Math.max(start, Date.parse(dashboard.dateCreatedUTC)), end);
    const on = (platformId: ReviewPlatformId) => reviews.filter((review) => review.platformId === platformId);
    // The upper bound is excluded, so the three bands below meet without overlap: 3.9 is neutral,
    // 4 positive, and the bound of 6 lets 5 in.
    const withScore = (from: number, to: number) =>
      reviews.filter((review) => scoreOf(review) >= from && scoreOf(review) < to).length;
    // The lifetime total ignores the dates, campaigns and platforms of the query.
    return {
      totalLifetimeReviews: business.reviews.filter(({ locationId }) => locationId === dashboard.id).length,
      lookbackPeriodLabel: null,
      requestsSent: compared(now.requests.length, before?.requests.length),
      reviewsGained: compared(reviews.length, before?.reviews.length),
      averageScore: compared(averageOf(reviews), before && averageOf(before.reviews)),
      newReviewsTimeSeries: {
        numRequested: requested.value ?? 0,
        numRequestedChangeFromLastPeriod: requested.changeFromLastPeriod,
        numRequestedChangeIsPositive: requested.changeIsPositive,
        numOrganic: organic.value ?? 0,
        numOrganicChangeFromLastPeriod: organic.changeFromLastPeriod,
        numOrganicChangeIsPositive: organic.changeIsPositive,
        timeSeries: points.map((point) => ({
          ...point,
          requested: point.requested.length,
          organic: point.organic.length,
        })),
      },
      averageScoreTimeSeries: {
        timeSeries: points.map(({ periodLabel, yearLabel, ...point }) => ({
          periodLabel,
          yearLabel,
          requestedAverage: averageOf(point.requested),
          organicAverage: averageOf(point.organic),
        })),
      },
      connectedPlatforms: {
        facebook: platformFigures(on(1)),
        google: platformFigures(on(2)),
        velmora: platformFigures(on(0)),
      },
      reviewsByPlatformDonut: ([2, 1, 0] as const).map((platformId) => ({
        platformId,
        reviews: on(platformId).length,
      })),
      averageScoreDonut: [
        { sentiment: 'positive', reviews: withScore(4, 6) },
        { sentiment: 'neutral', reviews: withScore(3, 4) },
        { sentiment: 'negative', reviews: withScore(0, 3) },
      ],
    };
  });

  /** What came of the requests of a period, also after it. */
  function conversionOf({ requests }: Period, all: readonly Review[]) {
    // Only the requests of the period matter; its reviews are ignored, and `all` is searched
    // instead so that late answers count.
    const sent = new Map(requests.map((request) => [request.id, request]));
    const gained = all.filter(({ requestId }) => sent.has(requestId ?? 0));
    // One review per request. A map keeps the last value set for a key, so after reversing, the
    // review that stands first in the list wins. This keeps `completed` at or below the number of
    // requests, while `gained` holds every review: two reviews for one request give 1 and 2.
    const firsts = new Map([...gained].reverse().map((review) => [review.requestId, review]));
    // Minutes from sending to the first review. The request is certain to be found, as `gained`
    // holds only reviews whose request is in `sent`.
    const times = [...firsts.values()].map(
      ({ requestId, timeUTC }) => (Date.parse(timeUTC) - Date.parse(sent.get(requestId ?? 0)!.sentUTC)) / minute,
    );
    return {
      gained,
      completed: firsts.size,
      clickRate: share(requests.filter(({ clickedUTC }) => clickedUTC).length, requests.length),
      rate: share(firsts.size, requests.length),
      time: mean(times),
      score: averageOf(gained),
    };
  }

  router.on('GET', 'webservices/analytics/conversion', ({ user, query }): ReviewAnalyticsConversionDto => {
    const { all, now, before } = periodsIn(dashboardFor(business, user, query.get('locationId')), query);
    // `all` is already narrowed to the wanted platforms, so with such a filter the conversion rate
    // covers reviews there alone.
    const result = conversionOf(now, all);
    const earlier = before && conversionOf(before, all);
    const sent = now.requests.length;
    const wanted = query.getAll('reviewPlatformId').map(Number);
    const platformIds = Object.keys(platformNames).map(Number);
    return {
      clickthroughRate: compared(result.clickRate, earlier?.clickRate),
      conversionRate: compared(result.rate, earlier?.rate),
      averageTimeToConvert: compared(result.time, earlier?.time),
      averageScore: compared(result.score, earlier?.score),
      conversionRatePieSlice: {
        requestsSent: sent,
        clickthroughRate: result.clickRate ?? 0,
        completedReviews: result.completed,
      },
      platformConversion: platformIds
        .filter((platformId) => !wanted.length || wanted.includes(platformId))
        .map((platformId) => {
          const reviewsGained = result.gained.filter((review) => review.platformId === platformId).length;
          // Each platform is measured against all requests sent. This rate is a fraction, unlike
          // the percentage from `share`: 1 review for 4 requests is 0.25 here and 25 there.
          return {
            platformId,
            totalReviewsSent: sent,
            reviewsGained,
            conversionRate: sent ? reviewsGained / sent : 0,
          };
        }),
      lookBackPeriodLabel: null,
    };
  });

  router.on('GET', 'webservices/analytics/leaderboard', ({ user, query }): ReviewAnalyticsLeaderboardDto => {
    const { all, now } = periodsIn(dashboardFor(business, user, query.get('locationId')), query);
    // Figures for the requests that one user sent. The empty `reviews` only completes the
    // `Period`, as `conversionOf` doesn't read it.
    const figuresOf = ({ id }: User) => {
      const requests = now.requests.filter(({ userId }) => userId === id);
      return { requested: requests.length, ...conversionOf({ requests, reviews: [] }, all) };
    };
    const senders = new Set(now.requests.map(({ userId }) => userId));
    // Taken from `usersEver`, so that former users keep their place for requests they sent.
    const rows = business.usersEver.filter(({ id }) => senders.has(id)).map((each) => ({ each, ...figuresOf(each) }));
    // Users whose value is 0 or null are left out of that list, so one user can appear in some
    // lists and be missing from others.
    const leaders = (valueOf: (row: (typeof rows)[number]) => number | null): LeaderItemDto[] =>
      rows
        .filter((row) => valueOf(row))
        .map((row) => ({
          value: valueOf(row),
          user: fullName(row.each) ?? '',
          userFirstName: row.each.firstName,
          userLastName: row.each.lastName,
          profilePicUrl: row.each.profileImageUrl,
        }));
    // Worked out apart from `rows`, because the reader may have sent nothing and then has no row:
    // the counts are 0, the rate and score null.
    const own = figuresOf(user);
    return {
      reviewsRequested: own.requested,
      reviewsGained: own.gained.length,
      conversionRate: own.rate,
      averageScore: own.score,
      userFirstName: user.firstName,
      userLastName: user.lastName,
      profilePicUrl: user.profileImageUrl,
      reviewsRequestedLeaders: leaders(({ requested }) => requested),
      reviewsGainedLeaders: leaders(({ gained }) => gained.length),
      averageScoreLeaders: leaders(({ score }) => score),
    };
  });
}
