/*
 * Tests the page of sent requests with HTTP answers given by hand, and with subjects in place of
 * the server events and the hub. Each test opens the page, answers its first load, causes a change
 * and then looks at the next request or at what is shown. They cover the filter and count across
 * dashboards, row updates, catching up with the hub, and the refusal for an archived campaign.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { MessagingService } from '../../messaging';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import { RequestsSentPageComponent } from './requests-sent-page';
import { ReviewsRequestsFilterService } from './reviews-requests-filter-service';

/**
 * Months count from 0, so this is 30 December 2024 at 15:00 local time, which the page shows as
 * 12-30-24.
 */
const sent = (id: number, displayName: string) => ({
  id,
  displayName,
  reviewRequestSentDateUTC: new Date(2024, 11, 30, 15).toISOString(),
  platformsLeftReview: [],
});

function open() {
  const updates = new Subject<object>();
  const events = {
    subscribeReviewRequestUpdated: (listen: (event: object) => void) => updates.subscribe(listen),
  };
  const listening$ = new Subject<void>();
  // Two locations, so that a test can move from dashboard 1 to dashboard 2.
  const session = new TestSession({ phoneNumbers: [{ id: 1 }, { id: 2 }] });
  const page = openAnsweredPage(RequestsSentPageComponent, session, [
    { provide: ServerEventsService, useValue: events },
    { provide: SignalRService, useValue: { listening$ } },
  ]);
  return { ...page, listening$, session, updates };
}

describe('the sent requests for reviews', () => {
  it('are narrowed by a campaign only on its dashboard, and counted once on each', async () => {
    const { session, request } = open();
    // Gives the query parameters of the next load as a plain object and leaves that load
    // unanswered. The values are strings, hence '42' and 'false' in the expectations.
    const query = async (dashboardId: number) => {
      const { request: asked, ...rest } = await request(`/reviews/sent/${dashboardId}`);
      void rest;
      return Object.fromEntries(asked.params.keys().map((key) => [key, asked.params.get(key)]));
    };
    const first = await request('/reviews/sent/1');
    expect(first.request.params.get('recalcStats')).toBe('true');
    first.flush({ requests: [sent(1, 'Emma')], totalCount: 1, totalReviewsRequestsSent: 9 });
    // The total has to be there before the filter changes. While it is undefined each load asks
    // for a count, and the next expectation of recalcStats 'false' would fail.
    await vi.waitFor(() => expect(TestBed.inject(ReviewsRequestsFilterService).totalReviewsRequestsSent()).toBe(9));
    TestBed.inject(ReviewsRequestsFilterService).filter.update((filter) => ({
      ...filter,
      noReviewLeft: true,
      campaign: { id: 42, name: 'Spring' } as never,
    }));
    expect(await query(1)).toMatchObject({ reviewCampaignId: '42', noReviewLeft: 'true', recalcStats: 'false' });

    session.show({ id: 2 });
    // The second dashboard has no total yet, so it is counted anew. The switch for missing reviews
    // comes along, but campaign 42 must not.
    const other = await query(2);
    expect(other).toMatchObject({ noReviewLeft: 'true', recalcStats: 'true' });
    expect(other).not.toHaveProperty('reviewCampaignId');
  });

  it('show at once how far a contact has come', async () => {
    const { request, text, updates, openRequests } = open();
    (await request('/reviews/sent/1')).flush({ requests: [sent(1, 'Emma'), sent(2, 'Noah')], totalCount: 2 });
    await vi.waitFor(() => expect(text()).toContain('Noah'));
    expect(text()).toContain('12-30-24');
    await openRequests();
    const date = new Date(2025, 0, 3, 15);
    // Request 3 is not on the page, so its date must not appear.
    updates.next({ reviewRequestId: 3, reviewReminderSentDateUTC: date, platformsLeftReview: [] });
    expect(text()).not.toContain('01-03-25');
    updates.next({
      reviewRequestId: 2,
      reviewRequestSentDateUTC: date,
      reviewReminderSentDateUTC: date,
      platformsLeftReview: [],
    });
    await vi.waitFor(() => expect(text()).toContain('01-03-25'));
    // The new date came from the event alone: no load was started for it.
    expect(await openRequests()).toEqual([]);
  });

  it('catch up with what the hub has missed', async () => {
    const { listening$, request, text } = open();
    (await request('/reviews/sent/1')).flush({ requests: [sent(1, 'Emma')], totalCount: 1 });
    await vi.waitFor(() => expect(text()).toContain('Emma'));
    // Nothing else changes here, so the second load can only come from this signal.
    listening$.next();
    (await request('/reviews/sent/1')).flush({ requests: [sent(2, 'Noah'), sent(1, 'Emma')], totalCount: 2 });
    // With the s flag the dot also matches line breaks, so the names may stand on different lines,
    // as long as Noah comes first.
    await vi.waitFor(() => expect(text()).toMatch(/Noah.*Emma/s));
  });

  it('are not sent anew for an archived campaign, whose link would be missing in the text', async () => {
    const { request, text } = open();
    // Campaign 42 is absent from the lookup answered below, which holds only 7, and that absence
    // is what marks it as archived.
    const ofArchived = { ...sent(1, 'Emma'), locationId: 1, campaignId: 42 };
    (await request('/reviews/sent/1')).flush({ requests: [ofArchived], totalCount: 1 });
    await vi.waitFor(() => expect(text()).toContain('Emma'));
    const compose = vi.spyOn(TestBed.inject(MessagingService), 'composeMessage');
    const showError = vi.spyOn(TestBed.inject(VlmNotificationService), 'showError');
    document.querySelector<HTMLElement>('vlm-button-menu-panel button')!.click();
    // The menu may not be drawn yet after the click. Until the item is found, the click on
    // undefined throws, and waitFor tries again.
    await vi.waitFor(() => {
      const items = [...document.querySelectorAll<HTMLElement>('.vlm-menu-item')];
      items.find(({ textContent }) => textContent.includes('New Request'))!.click();
    });
    (await request('/lookup/reviews-campaigns')).flush([{ id: 7, name: 'Spring' }]);
    await vi.waitFor(() => expect(showError).toHaveBeenCalledOnce());
    // Looked at only once the error has been shown, when the composer would already have been
    // called if the check had let the request through.
    expect(compose).not.toHaveBeenCalled();
  });
});
