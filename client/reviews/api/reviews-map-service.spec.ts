/*
 * Checks ReviewsMapService on its edge cases: missing names and sources, the precedence of
 * ratings, and the query that a filter becomes. It also pins the limits of sentimentClass. The
 * query tests run with a fixed clock, because their date ranges are counted back from today.
 */
import { TestBed } from '@angular/core/testing';
import { newReviewsFilter } from '../inbox/filter/reviews-list-filter-service';
import type { ReviewsListFilter } from '../review-records';
import { sentimentClass } from '../review-sentiments';
import type { ReviewDto } from './reviews-dto';
import { ReviewsMapService } from './reviews-map-service';

/**
 * Injected anew on each call, so that a test gets the service from its own TestBed.
 */
const map = () => TestBed.inject(ReviewsMapService);

/**
 * Platform 0 is the business's own page. There are no stars, recommendation or first answer, hence
 * the null rating expected below.
 */
const feedback: ReviewDto = {
  ...{ id: 7, platformId: 0, locationId: 1, reviewDateUTC: '2025-03-05T14:00:00', reviewMessage: null },
  ...{ isRead: false, isFlagged: false, isSpam: false, reviewRequestCustomerPhone: '202-555-0131' },
};

it('names whoever left feedback by the number, and takes a review without a source', () => {
  expect(map().mapReview(feedback)).toMatchObject({ reviewerName: '202-555-0131', reviewSourceName: '', rating: null });
  expect(map().mapReview({ ...feedback, platformId: 2, source: 'WEB' })).toMatchObject({
    ...{ reviewerName: '', reviewSourceName: 'Web' },
  });
});

it('rates by stars, then by the recommendation, then by the first answer', () => {
  // Zero stars count as no stars, so the second case falls through to the recommendation. The
  // thumbs are negative numbers, -2 for up and -1 for down, which keeps them apart from stars.
  const cases: [...Parameters<ReviewsMapService['mapRating']>, rating: number | null][] = [
    [4, false, true, 4],
    [0, true, true, -2],
    [null, false, null, -1],
    [null, null, true, -1],
    [null, null, null, null],
  ];
  for (const [stars, isRecommended, isNegative, rating] of cases) {
    expect(map().mapRating(stars, isRecommended, isNegative)).toBe(rating);
  }
});

it('classes an average score as it reads with one decimal', () => {
  // The limits lie where rounding changes the first decimal: 0.04 reads 0.0 and is empty, 2.95
  // reads 3.0 and is neutral, 3.95 reads 4.0 and is positive.
  const scores = [undefined, 0.04, 0.05, 2.94, 2.95, 3.94, 3.95].map(sentimentClass);
  expect(scores).toEqual(['empty', 'empty', 'negative', 'negative', 'neutral', 'neutral', 'positive']);
});

describe('the query of the reviews', () => {
  // Months count from 0, so this is 31 March 2025 at 15:00 local time. Only Date is faked; timers
  // keep running.
  beforeEach(() => vi.useFakeTimers({ now: new Date(2025, 2, 31, 15), toFake: ['Date'] }));
  afterEach(() => vi.useRealTimers());

  const query = (change: Partial<ReviewsListFilter>) => {
    const sent = map().mapFilter(false, 1, 10, '', { ...newReviewsFilter(), ...change });
    // The round trip through JSON drops undefined fields, so toEqual sees just what would be sent.
    return JSON.parse(JSON.stringify(sent)) as object;
  };
  // Matches the local day and time as a part of the string, so anything after the seconds is
  // accepted.
  const start = (...day: [number, number, number]) => expect.stringContaining(localDay(new Date(...day), '00:00:00'));
  const localDay = (date: Date, time: string) =>
    `${date.getFullYear()}-${String(date.getMonth() + 1).padStart(2, '0')}-${String(date.getDate()).padStart(2, '0')}T${time}`;

  it('leaves out what restricts nothing', () => {
    expect(query({})).toEqual({ pageNum: 0, pageSize: 10, recalcStats: false, reviewType: 0 });
  });

  it('goes back by whole days, months and years, and takes the days of a custom range whole', () => {
    expect(query({ time: 'last7days' })).toMatchObject({ startDate: start(2025, 2, 24) });
    // February 2025 has no 31st, so a month back from 31 March must stop at the 28th and not spill
    // over into March.
    expect(query({ time: 'mtd' })).toMatchObject({ startDate: start(2025, 1, 28) });
    expect(query({ time: 'ytd' })).toMatchObject({ startDate: start(2024, 2, 31) });
    // Both dates are set to 9 o'clock to show that the time of day is replaced.
    const [startDate, endDate] = [new Date(2025, 2, 1, 9), new Date(2025, 2, 2, 9)];
    expect(query({ time: 'custom', startDate, endDate })).toMatchObject({
      startDate: start(2025, 2, 1),
      endDate: expect.stringContaining(localDay(endDate, '23:59:59')),
    });
  });
});
