/*
 * Opens the keywords page with the state of a last visit and checks which reports it asks for. The
 * helper fakes the user service, answers the request for the first dashboard's keywords and
 * returns what a test needs to go on. The fake timers must be installed before it runs, because
 * settling means advancing them.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { UserService } from '../../session/preferences/user-service';
import { TestSession } from '../../testing/test-session';
import { KeywordsReportPage } from './keywords-report-page';

const report = { keywordsInUse: 1, inboundMsgCount: 0, contactsCount: 0, totalCount: 0, items: [] };

async function reopen(keywordId: number) {
  const session = new TestSession();
  const state = {
    startDate: new Date(),
    endDate: new Date(),
    byKeywordsMode: true,
    keywordId,
    filterRangeMode: 'year',
  };
  const userService = { getKeywordsReportState: async () => state, setKeywordsReportState: async () => undefined };
  TestBed.configureTestingModule({ providers: [session.providers, { provide: UserService, useValue: userService }] });
  const fixture = TestBed.createComponent(KeywordsReportPage);
  const http = TestBed.inject(HttpTestingController);
  const page = fixture.nativeElement as HTMLElement;
  const settle = () => vi.advanceTimersByTimeAsync(50);
  await settle();
  http.expectOne(({ url }) => url.endsWith('/keywords/1')).flush([{ id: 7, keywordValue: 'SMILE' }]);
  await settle();
  // match() also takes the requests it finds off the open ones, so each call returns only those
  // made since the last.
  const asked = () => http.match(({ url }) => url.includes('/reports/'));
  return { session, http, page, settle, asked };
}

describe('the report about keywords', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  // 7 comes from the server's list; 0 is the entry that the page adds itself, and would get lost
  // if an id were tested for being truthy.
  it.each([
    [7, 'SMILE'],
    [0, 'optin'],
  ])('opens with the keyword %i of the last visit, and asks for another one on another dashboard', async (id, name) => {
    const { session, http, page, settle, asked } = await reopen(id);
    const requests = asked();
    // Parameters of a request are text, hence the string.
    expect(requests.map(({ request }) => request.params.get('keywordId'))).toEqual([String(id)]);
    requests[0].flush(report);
    await settle();
    expect(page.querySelector('.picker__value')?.textContent).toContain(name);
    expect(page.textContent).toContain('Oh no, your report yielded no results.');

    // The second dashboard has a keyword 7 too, yet the choice must be dropped: an equal id there
    // is another keyword.
    session.show({ id: 2 });
    await settle();
    http.expectOne(({ url }) => url.endsWith('/keywords/2')).flush([{ id: 7, keywordValue: 'SMILE' }]);
    await settle();
    expect(asked()).toEqual([]);
    expect(page.textContent).toContain('Select Keyword');
  });

  // The list holds only 0 and 7, so the saved 8 selects nothing and the series has no owner to
  // load for.
  it('asks nothing about a keyword that the dashboard lacks', async () => {
    const { page, asked } = await reopen(8);
    expect(asked()).toEqual([]);
    expect(page.textContent).toContain('Choose a keyword');
  });
});
