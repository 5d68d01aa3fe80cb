import { TestBed } from '@angular/core/testing';
import { TestSession } from '../../testing/test-session';
import { UserService } from './user-service';

it('remembers for each user how pages were left', async () => {
  localStorage.clear();
  const session = new TestSession({ userId: 7 });
  TestBed.configureTestingModule({ providers: session.providers });
  const service = TestBed.inject(UserService);
  await service.updateGroupsState({ size: 50 });
  await service.updateGroupsState({ isKeywordOnly: true });
  const range = { startDate: new Date(2026, 5, 1), endDate: new Date(2026, 5, 30) };
  await service.setUsageReportState(range);
  expect(await service.getGroupsState()).toEqual({ size: 50, isKeywordOnly: true });
  expect(await service.getUsageReportState()).toEqual(range);
  expect(await service.getOptOutReportState()).toBeUndefined();
  session.signIn({ userId: 8 });
  expect(await service.getGroupsState()).toEqual({});
});

it('gives a report back the days of the calendar that it showed, also in another time zone', async () => {
  TestBed.configureTestingModule({ providers: new TestSession({ userId: 7 }).providers });
  const service = TestBed.inject(UserService);
  const days = () => ({ startDate: new Date(2026, 5, 1), endDate: new Date(2026, 5, 30, 23, 59, 59, 999) });
  vi.stubEnv('TZ', 'America/New_York');
  const there = days();
  await service.setUsageReportState(there);
  vi.stubEnv('TZ', 'Australia/Sydney');
  expect(days()).not.toEqual(there);
  expect(await service.getUsageReportState()).toEqual(days());
  vi.unstubAllEnvs();
});
