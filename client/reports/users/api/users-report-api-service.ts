/*
 * Fetches one page of the users report, for one dashboard or for one user, and passes the answer
 * through the map service. The two methods differ in the id they send, the address they ask and
 * the type of row they get back. Neither catches errors, so a failed request rejects the promise
 * the caller holds.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type { UsersReportByDashboardData, UsersReportByUserData } from '../users-report';
import type { UsersReportByDashboardItemDto, UsersReportByUserItemDto, UsersReportDto } from './users-report-dto';
import { UsersReportMapService } from './users-report-map-service';

/** Pages are counted from 0; `recalcStats` has the server count the totals anew. */
@Service()
export class UsersReportApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(UsersReportMapService);

  async getReportByDashboard(
    locationId: LocationId,
    start: Date,
    end: Date,
    page: number,
    pageSize: number,
    recalcStats: boolean,
  ): Promise<UsersReportByDashboardData> {
    // The dates go out as exact instants in UTC: midnight of 2 March on a clock two hours ahead is
    // sent as 22:00 of 1 March.
    const report = await this.authApiService.get<UsersReportDto<UsersReportByDashboardItemDto>>(
      'reports/users/by-dashboard',
      { locationId, startDate: start.toISOString(), endDate: end.toISOString(), page, pageSize, recalcStats },
    );
    return this.mapService.mapUsersReportByDashboardData(report);
  }

  async getReportByUser(
    userId: number,
    start: Date,
    end: Date,
    page: number,
    pageSize: number,
    recalcStats: boolean,
  ): Promise<UsersReportByUserData> {
    // Takes the user's id in place of a dashboard's; the dates are sent the same way as above.
    const report = await this.authApiService.get<UsersReportDto<UsersReportByUserItemDto>>('reports/users/by-user', {
      userId,
      startDate: start.toISOString(),
      endDate: end.toISOString(),
      page,
      pageSize,
      recalcStats,
    });
    return this.mapService.mapUsersReportByUserData(report);
  }
}
