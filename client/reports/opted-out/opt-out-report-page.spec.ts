/*
 * Drives the opt-out report through its own DOM against a fake clock and a fake HTTP backend. Each
 * test opens the page with a helper, which hands back functions to take the waiting requests,
 * answer them, click and read what is on show. The tests follow the dates, the saved state and the
 * page number through failed, late and repeated loads.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { VlmDialogHost } from '../../kit/dialogs/vlm-dialog-host';
import type { ReportState } from '../../session/preferences/user-service';
import { UserService } from '../../session/preferences/user-service';
import { TestSession } from '../../testing/test-session';
import { OptOutReportPage } from './opt-out-report-page';

/**
 * Holds the host for the dialog that one of the tests opens.
 */
@Component({ selector: 'vlm-page', imports: [VlmDialogHost], template: `<div vlmDialogHost></div>` })
class Page {}

describe('a report of the current dashboard', () => {
  // Months count from 0, so this is 12 March 2024, 15:30 on the local clock.
  beforeEach(() => vi.useFakeTimers({ now: new Date(2024, 2, 12, 15, 30) }));
  afterEach(() => vi.useRealTimers());

  async function open(phoneNumbers = [{ id: 1 }], saved?: ReportState) {
    const session = new TestSession({ phoneNumbers });
    const setOptOutReportState = vi.fn(async (_: ReportState) => undefined);
    const userService = { getOptOutReportState: async () => saved, setOptOutReportState };
    TestBed.configureTestingModule({
      providers: [session.providers, { provide: UserService, useValue: userService }],
    });
    const fixture = TestBed.createComponent(OptOutReportPage);
    const http = TestBed.inject(HttpTestingController);
    const page = fixture.nativeElement as HTMLElement;
    // Moves the fake clock on and lets promises run in between; without it neither the page nor
    // its requests would get ahead.
    const settle = () => vi.advanceTimersByTimeAsync(50);
    await settle();
    // Matching also removes the requests from the open ones, so each call returns just those made
    // since the last.
    const take = () => http.match(() => true);
    const answer = async (request: ReturnType<typeof take>[number], name: string, total = 300) => {
      const item = { FriendlyName: name, PhoneNumber: '12025550131', OptedOutDate: '2024-03-10T12:00:00' };
      // A total of 0 sends an empty page; otherwise there is one row, whatever the total in the
      // header says.
      request.flush(total ? [item] : [], { headers: { Link: `<1>;rel="self",${total};total` } });
      await settle();
    };
    const click = async (selector: string) => {
      page.querySelector<HTMLElement>(selector)!.click();
      await settle();
    };
    const shown = () => ({
      name: page.querySelector('[data-caption="NAME"]')?.textContent,
      range: page.querySelector('.report-list__head span')?.textContent,
      filter: page.querySelector('.vlm-selected')?.textContent.trim(),
    });
    // The presets are counted from 1, as nth-of-type does.
    const choose = (preset: number) => click(`vlm-radio-button:nth-of-type(${preset}) input`);
    return { session, page, settle, take, answer, click, choose, shown, setOptOutReportState };
  }

  it('goes back to the dates of its rows when those of others cannot be loaded, and keeps only what it showed', async () => {
    const { take, answer, choose, shown, settle, setOptOutReportState } = await open();
    await answer(take()[0], 'Dana');
    await choose(2);
    await choose(5);
    // Both requests are still open, in the order of the choices. The newer one fails first, and
    // the older one is answered afterwards with a row that must not appear.
    const [older, newer] = take();
    // 30 days back from 12 March: 12 days reach the end of February, and 18 more from the 29th
    // lead to the 11th.
    const before = { name: 'Dana', range: 'Feb 11, 2024\u00a0–\u00a0Mar 12, 2024', filter: 'Last 30 days' };
    // The chosen preset shows at once, while the range and the rows wait for an answer.
    expect(shown()).toEqual({ ...before, filter: 'This year' });
    newer.flush(null, { status: 500, statusText: 'Busy' });
    await settle();
    await answer(older, 'Late');
    expect(shown()).toEqual(before);
    expect(take()).toEqual([]);
    // One save for three requests: choices whose rows never came on show are not kept.
    expect(setOptOutReportState).toHaveBeenCalledOnce();
  });

  it('follows the day when its preset is chosen once more', async () => {
    const { take, answer, choose, click, shown } = await open();
    await answer(take()[0], 'Dana');
    await choose(3);
    // The third preset is the one already in force, and on the same day it gives the same dates,
    // so nothing is asked.
    expect(take()).toEqual([]);
    vi.setSystemTime(new Date(2024, 2, 13, 8));
    await choose(3);
    await answer(take()[0], 'Dana');
    expect(shown().range).toBe('Feb 12, 2024\u00a0–\u00a0Mar 13, 2024');

    vi.setSystemTime(new Date(2024, 2, 14, 8));
    // The dialog opens in this second component, outside the report's element, which is why its
    // button is looked up in the whole document.
    TestBed.createComponent(Page);
    await click('vlm-report-filter-selector > vlm-button2 button');
    document.querySelector<HTMLElement>('vlm-dialog3-footer .vlm-default-action button')!.click();
    await vi.advanceTimersByTimeAsync(600);
    await answer(take()[0], 'Dana');
    expect(shown().range).toBe('Feb 13, 2024\u00a0–\u00a0Mar 14, 2024');
  });

  it('opens on today again when it was left on "Today"', async () => {
    const { take, answer, choose, setOptOutReportState } = await open();
    await answer(take()[0], 'Dana');
    await choose(1);
    await answer(take()[0], 'Dana');
    vi.setSystemTime(new Date(2024, 2, 13, 8));
    // The helper configures the test module again, which Angular refuses once the module has been
    // used.
    TestBed.resetTestingModule();
    // The state saved on the 12th is handed in on the 13th; the range expected below shows that
    // the preset counts and not its old dates.
    const later = await open(undefined, setOptOutReportState.mock.lastCall![0]);
    await later.answer(later.take()[0], 'Dana');
    expect(later.shown()).toMatchObject({ range: 'Mar 13, 2024\u00a0–\u00a0Mar 13, 2024', filter: 'Today' });
  });

  it('keeps its page for other dates, and begins anew with another dashboard', async () => {
    // Without phone numbers there is no current dashboard, and so no request until one is shown.
    const { session, page, take, answer, choose, click, settle } = await open([]);
    expect(take()).toEqual([]);
    session.show({ id: 1 });
    await settle();
    await answer(take()[0], 'Dana');
    await click('[title="Next page"]');
    await answer(take()[0], 'Luis');
    await choose(2);
    const [others] = take();
    // Pages count from 0, so this is still the second page, now for other dates.
    expect(others.request.params.get('page')).toBe('1');
    await answer(others, 'Luis');
    session.show({ id: 2 });
    await settle();
    // The rows of the former dashboard go before the new one has answered.
    expect(page.textContent).not.toContain('Luis');
    const asked = take().map(({ request: { params } }) => [params.get('locationId'), params.get('page')]);
    expect(asked).toEqual([['2', '0']]);
  });
});
