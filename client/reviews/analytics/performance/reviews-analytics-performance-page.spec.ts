import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { openAnsweredPage } from '../../../testing/answered-page';
import { TestSession } from '../../../testing/test-session';
import { ReviewsAnalyticsPerformancePage } from './reviews-analytics-performance-page';

const none = { value: null, changeFromLastPeriod: null, changeIsPositive: true };
const noReviews = {
  totalLifetimeReviews: 0,
  requestsSent: none,
  reviewsGained: none,
  averageScore: none,
  connectedPlatforms: {},
  reviewsByPlatformDonut: [],
  averageScoreDonut: [],
};

function open(campaignId?: string) {
  const route = { snapshot: { queryParamMap: convertToParamMap(campaignId ? { campaignId } : {}) } };
  const session = new TestSession({ phoneNumbers: [{ id: 1 }, { id: 2 }] });
  const page = openAnsweredPage(ReviewsAnalyticsPerformancePage, session, [
    { provide: ActivatedRoute, useValue: route },
  ]);
  const askedFor = async (path: string) => (await page.openRequests()).filter((url) => url.includes(path));
  return { ...page, session, askedFor };
}

describe('the performance of reviews', () => {
  it('is that of the campaign that a link names, until the dashboard changes', async () => {
    const navigate = vi.spyOn(Router.prototype, 'navigate').mockResolvedValue(true);
    const { session, request } = open('17');
    (await request('/1/review/platforms')).flush([{ platformId: 2 }]);
    const first = await request('/reviews/1/performance');
    expect(first.request.params.getAll('reviewCampaignId')).toEqual(['17']);
    expect(first.request.params.get('recalcStats')).toBe('true');
    expect(navigate).toHaveBeenCalledWith([], expect.objectContaining({ queryParams: { campaignId: null } }));

    session.show({ id: 2 });
    TestBed.tick();
    (await request('/2/review/platforms')).flush([{ platformId: 2 }]);
    expect((await request('/reviews/2/performance')).request.params.has('reviewCampaignId')).toBe(false);
  });

  it('asks for nothing as long as no platform is connected', async () => {
    const { request, askedFor, press, text } = open();
    (await request('/1/review/platforms')).flush([]);
    await vi.waitFor(() => expect(text()).toContain('No review platform is connected yet.'));
    await press('Reset');
    expect(await askedFor('performance')).toEqual([]);
  });

  it('says so when there are no reviews', async () => {
    const { request, text } = open();
    (await request('/1/review/platforms')).flush([{ platformId: 2 }]);
    (await request('/reviews/1/performance')).flush(noReviews);
    await vi.waitFor(() => expect(text()).toContain('No reviews have come in yet.'));
  });
});
