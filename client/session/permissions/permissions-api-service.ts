import { inject, Service } from '@angular/core';
import type { ApiRequest } from '../../core/api/api-messages';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { FavoriteDashboards } from '../events/server-event-records';
import type { AccountDetails, UserPermissions } from './permissions';
import type { UserPermissionsDto } from './permissions-map-service';
import { PermissionsMapService } from './permissions-map-service';

@Service()
export class PermissionsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly permissionsMapService = inject(PermissionsMapService);

  async getPermissions(): Promise<UserPermissions> {
    return this.permissionsMapService.mapPermissions(await this.get<UserPermissionsDto>(apiPaths.user.permissions));
  }

  async getAccountDetails(): Promise<AccountDetails> {
    return this.permissionsMapService.mapAccountDetails(await this.get<AccountDetails>(apiPaths.user.userAccount));
  }

  getUnreadReviewsCount(locationId: number): Promise<number> {
    return this.get(`${apiPaths.reviews.unread}/${locationId}`);
  }

  updateFavorite(locationId: number, isFavorite: boolean): Promise<unknown> {
    const url = `${this.authApiService.getWSRoot()}/locations/${locationId}/favorite`;
    return this.dataOf(this.authApiService.createPutRequest(url, null, { isFavorite }));
  }

  reloadFavorite(): Promise<FavoriteDashboards> {
    return this.get('locations/favorite');
  }

  /** The texts that came to each dashboard since the user last looked at its queue, by the dashboards' ids. */
  getUnreadCounts(): Promise<Record<string, number>> {
    return this.get(apiPaths.locations.unreadCounts);
  }

  /** The user looks at the dashboard's queue. */
  queueSeen(locationId: number): Promise<unknown> {
    const url = `${this.authApiService.getWSRoot()}/${apiPaths.locations.root}/${locationId}/seen`;
    return this.dataOf(this.authApiService.createPutRequest(url, null));
  }

  private get<T>(path: string): Promise<T> {
    return this.dataOf(this.authApiService.createGetRequest(`${this.authApiService.getWSRoot()}/${path}`));
  }

  private async dataOf<T>(request: ApiRequest): Promise<T> {
    return (await this.authApiService.request<T>(request)).data;
  }
}
