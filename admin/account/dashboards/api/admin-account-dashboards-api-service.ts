/*
 * Reads, adds and changes the dashboards of an account through AuthApiService. The map service
 * stands between the two sides: answers become records with dates and formatted numbers, and forms
 * become request bodies. The caller therefore doesn't meet the field names of the server. Errors
 * are not caught here but reach the caller.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '@client/core/api/auth-api-service';
import type {
  AdminAccountDashboard,
  AdminAccountDashboardDetails,
  AdminDashboardForm,
} from '../admin-account-dashboard';
import type { AdminAccountDashboardDetailsDto, AdminAccountDashboardDto } from './admin-account-dashboards-dto';
import { AdminAccountDashboardsMapService } from './admin-account-dashboards-map-service';

/** Above the ids of accounts, which stand above those of their dashboards. */
const DASHBOARDS = 'adminportal/accountdashboards';

/** What staff see and change of an account's dashboards. */
@Service()
export class AdminAccountDashboardsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(AdminAccountDashboardsMapService);

  /** With those that have been deleted. */
  async getDashboards(accountId: number): Promise<AdminAccountDashboard[]> {
    const answer = await this.authApiService.get<AdminAccountDashboardDto[]>([DASHBOARDS, accountId]);
    // No answer counts as no dashboards, so callers can filter the result without a check.
    return (answer ?? []).map((dashboard) => this.mapService.mapAdminAccountDashboard(dashboard));
  }

  /**
   * Deleted dashboards are answered as well; whoever means to change one has to look at
   * `dateDeleted` first.
   */
  async getDashboardDetails(accountId: number, dashboardId: LocationId): Promise<AdminAccountDashboardDetails> {
    const answer = await this.authApiService.get<AdminAccountDashboardDetailsDto>([DASHBOARDS, accountId, dashboardId]);
    return this.mapService.mapAdminAccountDashboardDetails(answer);
  }

  /**
   * The caller makes `requestUid` and has to pass the same one when it tries again, or a repeated
   * request couldn't be told from a second dashboard.
   */
  async createDashboard(
    accountId: number,
    form: AdminDashboardForm,
    requestUid: string,
  ): Promise<AdminAccountDashboard> {
    const body = this.mapService.mapCreateDashboardReq(accountId, form, requestUid);
    const answer = await this.authApiService.post<AdminAccountDashboardDto>([DASHBOARDS, accountId], body);
    return this.mapService.mapAdminAccountDashboard(answer);
  }

  /**
   * Sends every setting, not just the changed ones, so `form` has to be complete and recent; an
   * old value in it would overwrite a newer one.
   */
  updateDashboard(accountId: number, dashboardId: LocationId, form: AdminDashboardForm): Promise<void> {
    const body = this.mapService.mapUpdateDashboardReq(dashboardId, form);
    return this.authApiService.put([DASHBOARDS, accountId, dashboardId], body);
  }
}
