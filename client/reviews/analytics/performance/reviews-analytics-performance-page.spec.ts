/*
 * Tests the performance page against requests that each test awaits and, where needed, answers by
 * hand. They cover the campaign taken from a link, the reasons given for an empty page, and the
 * filter dialog on narrow screens. The helper opens the page with a stubbed route and a session of
 * two dashboards, of which the one with id 1 is current at first.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { VlmDialogHost } from '../../../kit/dialogs/vlm-dialog-host';
import { openAnsweredPage } from '../../../testing/answered-page';
import { TestSession } from '../../../testing/test-session';
import { ReviewsAnalyticsPerformancePage } from './reviews-analytics-performance-page';

/**
 * A place for dialogs to be rendered in, as the page under test is opened without one. Only the
 * test that uses the filter dialog creates it.
 */
@Component({ selector: 'vlm-page', imports: [VlmDialogHost], template: `<div vlmDialogHost></div>` })
class DialogPage {}

/**
 * A figure without a value in this period or a change from the last.
 */
const none = { value: null, changeFromLastPeriod: null, changeIsPositive: true };
/**
 * An answer with no reviews at all. The lifetime total of 0 is what makes the page ask for the
 * platforms as well; tests override it to avoid that.
 */
const noReviews = {
  totalLifetimeReviews: 0,
  requestsSent: none,
  reviewsGained: none,
  averageScore: none,
  connectedPlatforms: {},
  reviewsByPlatformDonut: [],
  averageScoreDonut: [],
};

/**
 * Opens the page, with a campaign in the link if one is given. Only the snapshot's query
 * parameters are stubbed, since the page's constructor reads the campaign from there.
 */
function open(campaignId?: string) {
  const route = { snapshot: { queryParamMap: convertToParamMap(campaignId ? { campaignId } : {}) } };
  const session = new TestSession({ phoneNumbers: [{ id: 1 }, { id: 2 }] });
  const page = openAnsweredPage(ReviewsAnalyticsPerformancePage, session, [
    { provide: ActivatedRoute, useValue: route },
  ]);
  return { ...page, session };
}

describe('the performance of reviews', () => {
  it('is that of the campaign that a link names, until the dashboard changes', async () => {
    // Replaced so that no real navigation runs; the test needs only the arguments.
    const navigate = vi.spyOn(Router.prototype, 'navigate').mockResolvedValue(true);
    const { session, request } = open('17');
    const first = await request('/reviews/1/performance');
    expect(first.request.params.getAll('reviewCampaignId')).toEqual(['17']);
    // No record is held yet at the first load, which is why the statistics are asked to be
    // calculated anew.
    expect(first.request.params.get('recalcStats')).toBe('true');
    expect(navigate).toHaveBeenCalledWith([], expect.objectContaining({ queryParams: { campaignId: null } }));

    session.show({ id: 2 });
    // Runs the pending effects, so that the change of dashboard is noticed before its request is
    // awaited.
    TestBed.tick();
    expect((await request('/reviews/2/performance')).request.params.has('reviewCampaignId')).toBe(false);
  });

  // Both cases have a lifetime total of 0 and differ only in the platforms: an empty list blames
  // the missing connection, one entry the missing reviews.
  it.each([
    ['no platform is connected', [], 'No review platform is connected yet.'],
    ['none have come in', [{ platformId: 2 }], 'No reviews have come in yet.'],
  ])('says why there are no reviews: %s', async (_, platforms, reason) => {
    const { request, text } = open();
    (await request('/reviews/1/performance')).flush(noReviews);
    // This request comes only after the performance has been answered with a total of 0, so the
    // order of the two answers is fixed.
    (await request('/1/review/platforms')).flush(platforms);
    await vi.waitFor(() => expect(text()).toContain(reason));
  });

  // With a total of 2 the page does not ask for platforms, so the figures appear although only one
  // request is answered.
  it('counts the feedback on the own page, also without a platform', async () => {
    const { request, text } = open();
    (await request('/reviews/1/performance')).flush({ ...noReviews, totalLifetimeReviews: 2 });
    await vi.waitFor(() => expect(text()).toContain('Reviews Gained'));
  });

  it('is not narrowed by what was chosen on a phone and then cancelled', async () => {
    const { request, press } = open();
    TestBed.createComponent(DialogPage);
    await request('/reviews/1/performance');
    // Retries until the control is there: while the dialog is still being rendered, find yields
    // undefined, the click throws, and waitFor tries again. Names are matched by their beginning,
    // so text that follows does not matter.
    const click = (name: string) =>
      vi.waitFor(() => {
        const controls = [
          ...document.querySelectorAll<HTMLElement>('vlm-reviews-analytics-filter-dialog :is(button, label)'),
        ];
        controls.find(({ textContent }) => textContent.trim().startsWith(name))!.click();
      });
    const isClosed = () => expect(document.querySelector('vlm-reviews-analytics-filter-dialog')).toBeNull();
    await press('Filter');
    await click('Sources: All');
    await click('Google');
    await click('Cancel');
    // The first dialog must be gone before the next one opens, or the following clicks could land
    // on its controls.
    await vi.waitFor(isClosed);
    await press('Filter');
    await click('Sources: All');
    await click('Facebook');
    await click('Apply');
    // A single id proves that Facebook alone was applied. Had the cancelled choice of Google
    // stayed in the filter, a second value would be sent.
    expect((await request('/reviews/1/performance')).request.params.getAll('reviewPlatformId')).toEqual(['1']);
  });
});
