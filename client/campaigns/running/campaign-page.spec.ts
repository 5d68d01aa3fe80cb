/*
 * Checks the page of one campaign against a mocked API and a fake clock: how often it asks, what
 * it offers, and what it shows when the campaign changes elsewhere. Each test calls open, which
 * prepares the session, route and API, creates the page and hands back tools to move time and read
 * the screen. Time passes only through pass, so request times can be compared exactly.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { of } from 'rxjs';
import { ApiResponse } from '../../core/api/api-messages';
import { TestSession } from '../../testing/test-session';
import { P2pCampaignsApiService } from '../api/campaigns-api-service';
import type { P2pCampaignDetails } from '../campaign-records';
import { CampaignPage } from './campaign-page';

/**
 * Only dashboard 2 has high volume, so it is the one that can send campaigns.
 */
const dashboard = (id: number) => ({ id, isHighVolume: id === 2, isHostingCompleted: true });

describe('CampaignPage', () => {
  // The records are the API's successive answers. Each request takes the next one, and the last is
  // repeated for good. The second argument stands in for the route's data.
  async function open(records: Partial<P2pCampaignDetails>[], data = {}) {
    const session = new TestSession({ phoneNumbers: [1, 2].map((id) => dashboard(id)) });
    const times: number[] = [];
    const start = Date.now();
    const details = { id: 7, attachments: [], links: [], message: 'Hello', creationDate: new Date() };
    const api = {
      getCampaignDetails: vi.fn(async () => {
        // Whole seconds since the opening, so that small delays such as the first 50 ms do not
        // show.
        times.push(Math.round((Date.now() - start) / 1000));
        return { ...details, ...(records.length > 1 ? records.shift() : records[0]) };
      }),
      getCampaignRecipients: vi.fn(async () => ({ recipients: [{ id: 1 }], remainingToSent: 5 })),
    };
    TestBed.configureTestingModule({
      providers: [
        session.providers,
        {
          provide: ActivatedRoute,
          useValue: { paramMap: of(convertToParamMap({ campaignId: '7' })), snapshot: { data } },
        },
        { provide: P2pCampaignsApiService, useValue: api },
      ],
    });
    const fixture = TestBed.createComponent(CampaignPage);
    const pass = (time: number) => vi.advanceTimersByTimeAsync(time);
    await pass(50);
    const page = fixture.nativeElement as HTMLElement;
    // Finds a button by its exact text. The assertion hides that the result may be undefined,
    // which the test on ended campaigns relies on.
    const heading = (name: string) =>
      [...page.querySelectorAll<HTMLElement>('button')].find(({ textContent }) => textContent.trim() === name)!;
    const text = () => page.textContent.replace(/\s+/g, ' ');
    return { api, session, times, pass, heading, text, fixture };
  }

  // The fake clock replaces Date as well, so Date.now() moves along with the timers.
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  it('asks every half minute while a campaign is set up, then every five, and leaves what is open alone', async () => {
    const setUp = { isInitialized: false, isCompleted: false, progress: 20 };
    const ready = { isInitialized: true, isCompleted: false };
    const { times, pass, heading } = await open([setUp, setUp, ready]);
    await pass(61_000);
    heading('Analytics').click();
    await pass(600_000);
    // The record is ready in the answer at 60 seconds, so the gap grows from 30 to 300: 360, then
    // 660. About 661 seconds have passed in all, which leaves out the next request at 960.
    expect(times).toEqual([0, 30, 60, 360, 660]);
    expect(heading('Analytics').ariaExpanded).toBe('true');
  });

  it('goes on asking every half minute after a failure, which tells nothing of the campaign', async () => {
    const { api, times, pass } = await open([{ isInitialized: true, isCompleted: false }]);
    // Set after the opening, so the first request succeeds and the one at 30 seconds fails. The
    // rejection bypasses the function that notes times, which is why 30 is absent below; the
    // request at 60 shows the short gap, and 360 the long one after success.
    api.getCampaignDetails.mockRejectedValueOnce(new ApiResponse());
    await pass(400_000);
    expect(times).toEqual([0, 60, 360]);
  });

  // The route's data says completed while the record says not, and the page has to follow the
  // route.
  it('ends no campaign that was ended before everybody had their turn', async () => {
    const { heading } = await open([{ isInitialized: true, isCompleted: false }], { isCompleted: true });
    expect(heading('End Campaign')).toBeUndefined();
    expect(heading('Analytics Report')).toBeDefined();
  });

  it.each([
    ['it reads the campaign anew', (pass: (time: number) => Promise<unknown>) => pass(30_000)],
    ['its window has the focus again', () => window.dispatchEvent(new Event('focus'))],
  ])('shows that a colleague has ended the campaign once %s', async (_when, happen) => {
    const { api, pass, text } = await open([{ isInitialized: true, isCompleted: false, locationId: 2 }]);
    expect(text()).toContain('Hold Enter');
    // Only the recipients change; the campaign's own record still says that it is not completed.
    api.getCampaignRecipients.mockResolvedValue({ recipients: [], remainingToSent: 0 });
    await happen(pass);
    // Lets the answers arrive and the page render, as the focus event moves no time by itself.
    await pass(50);
    expect(text()).toContain('There are no more recipients.');
  });

  it('asks nothing more once it is closed, also when it was waiting for an answer', async () => {
    const { api, pass, fixture } = await open([{ isInitialized: true, isCompleted: false }]);
    let answer = (_: object) => {};
    // Keeps the request open until the test calls answer, so that the page can be destroyed in
    // between.
    api.getCampaignDetails.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve as never)));
    await pass(30_000);
    fixture.destroy();
    answer({});
    await pass(600_000);
    // The opening and the request at 30 seconds; the late answer must not start another round.
    expect(api.getCampaignDetails).toHaveBeenCalledTimes(2);
  });

  it('opens the campaign of another dashboard there, and says from when it can be sent', async () => {
    const campaign = { isInitialized: true, isCompleted: false, locationId: 2 };
    const { session, pass, text } = await open([{ ...campaign, scheduledFor: new Date(Date.now() + 100_000) }]);
    // The session has moved to dashboard 2 while the router's address is still the initial one.
    expect([session.currentLocation?.id, TestBed.inject(Router).url]).toEqual([2, '/']);
    expect(text()).toContain('can be sent from');
    // The campaign is due 100 seconds after the start, and 50 ms plus 101 seconds have passed by
    // now.
    await pass(101_000);
    expect(text()).not.toContain('can be sent from');
  });
});
