import { inject, Service } from '@angular/core';
import type { ApiRequest } from '../../core/api/api-messages';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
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

  reloadFavorite(): Promise<unknown> {
    return this.get('locations/favorite');
  }

  private get<T>(path: string): Promise<T> {
    return this.dataOf(this.authApiService.createGetRequest(`${this.authApiService.getWSRoot()}/${path}`));
  }

  private async dataOf<T>(request: ApiRequest): Promise<T> {
    return (await this.authApiService.request<T>(request)).data;
  }
}
