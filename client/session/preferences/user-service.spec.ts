import { TestBed } from '@angular/core/testing';
import { PermissionsService } from '../permissions/permissions-service';
import { UserService } from './user-service';

it('remembers for each user how pages were left', async () => {
  localStorage.clear();
  const user = { userId: 7 };
  TestBed.configureTestingModule({
    providers: [{ provide: PermissionsService, useValue: { getPermissionsAsync: async () => user } }],
  });
  const service = TestBed.inject(UserService);
  await service.updateGroupsState({ size: 50 });
  await service.updateGroupsState({ isKeywordOnly: true });
  const range = { startDate: new Date(2026, 5, 1), endDate: new Date(2026, 5, 30) };
  await service.setUsageReportState(range);
  expect(await service.getGroupsState()).toEqual({ size: 50, isKeywordOnly: true });
  expect(await service.getUsageReportState()).toEqual(range);
  expect(await service.getOptOutReportState()).toBeUndefined();
  user.userId = 8;
  expect(await service.getGroupsState()).toEqual({});
});
