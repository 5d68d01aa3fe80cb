import { inject, Service } from '@angular/core';
import type { Answered } from '../../core/api/answered';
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
    const permissions = await this.authApiService.get<UserPermissionsDto>(apiPaths.user.permissions);
    return this.permissionsMapService.mapPermissions(permissions);
  }

  async getAccountDetails(): Promise<AccountDetails> {
    const account = await this.authApiService.get<AccountDetails>(apiPaths.user.userAccount);
    return this.permissionsMapService.mapAccountDetails(account);
  }

  getUnreadReviewsCount(locationId: LocationId): Promise<number> {
    return this.authApiService.get([apiPaths.reviews.unread, locationId]);
  }

  updateFavorite(locationId: LocationId, isFavorite: boolean): Promise<unknown> {
    return this.authApiService.put([apiPaths.locations.root, locationId, 'favorite'], null, { isFavorite });
  }

  reloadFavorite(): Promise<Answered<FavoriteDashboards>> {
    return this.authApiService.get([apiPaths.locations.root, 'favorite']);
  }

  /** The texts that came to each dashboard since the user last looked at its queue, by the dashboards' ids. */
  getUnreadCounts(): Promise<Record<string, number>> {
    return this.authApiService.get(apiPaths.locations.unreadCounts);
  }

  /** The user looks at the dashboard's queue, or at the conversation with one of its contacts. */
  textsSeen(locationId: LocationId, contactId?: ContactId): Promise<unknown> {
    return this.authApiService.put([apiPaths.locations.root, locationId, 'seen'], null, { contactId });
  }
}
