/*
 * Checks that the users report page restores its saved state, loads just the list of the mode in
 * use, and loads the other one after a switch. The user service is a stub with a fixed state, and
 * requests are answered by hand, so each step depends on the one before: a request has to be
 * flushed before its text can be looked for.
 */
import { UserService } from '../../session/preferences/user-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import type { UsersReportByUserItemDto, UsersReportCountsDto } from './api/users-report-dto';
import { UsersReportPage } from './users-report-page';

/**
 * Serves as the row's counts and as the totals. The rate is a share, as the server sends it.
 */
const counts: UsersReportCountsDto = {
  sentMsg: 1200,
  sentTexts: 1250,
  errorsCount: 16,
  conversationsCount: 80,
  deliveryRate: 0.987,
};

it('opens on the user and the dates of the last visit, whom another dashboard leaves alone', async () => {
  // Months count from 0, so 2 is March. The end is the last millisecond of its day.
  const [startDate, endDate] = [new Date(2024, 2, 1), new Date(2024, 2, 15, 23, 59, 59, 999)];
  const saved = { startDate, endDate, filterRangeMode: 'custom', byUsersMode: true, userId: 7, userName: 'Max Ferrer' };
  const setUsersReportState = vi.fn();
  const session = new TestSession({ phoneNumbers: [{ id: 1 }, { id: 2 }] });
  const { text, request, openRequests, press } = openAnsweredPage(UsersReportPage, session, [
    { provide: UserService, useValue: { getUsersReportState: async () => saved, setUsersReportState } },
  ]);

  const byUser = await request('reports/users/by-user');
  // Compares the whole query string, so the order of the parameters counts too.
  expect(byUser.request.params.toString()).toBe(
    `userId=7&startDate=${startDate.toISOString()}&endDate=${endDate.toISOString()}&page=0&pageSize=10&recalcStats=true`,
  );
  const item: UsersReportByUserItemDto = {
    dashboardId: 1,
    dashboardName: 'North',
    phoneNumber: '202-555-0142',
    ...counts,
  };
  byUser.flush({ ...counts, items: [item], totalCount: 1 });
  // The dashboard list must stay idle while the page is in user mode.
  expect(await openRequests()).toEqual([]);
  expect(text()).toContain('Max Ferrer');
  expect(text()).toContain('Mar 1, 2024 – Mar 15, 2024 1 entry');
  expect(text()).toContain('North 202-555-0142 1,200 1,250 98.7% 80');
  expect(setUsersReportState).toHaveBeenCalledWith(saved);

  // The user list belongs to user 7, not to a dashboard, so this must not load it again.
  session.show({ id: 2 });
  expect(await openRequests()).toEqual([]);

  await press('By Dashboard');
  const byDashboard = await request('reports/users/by-dashboard');
  expect(byDashboard.request.params.get('locationId')).toBe('2');
  // Leaves out `items`, which the mapper has to take as an empty list.
  byDashboard.flush({ ...counts, totalCount: 0 });
  await openRequests();
  expect(text()).toContain('Oh no, your report yielded no results.');
});
