import { inject, Service } from '@angular/core';
import type { PageDto } from '../../../business/lookups/lookups-dto';
import type { PagedData } from '../../../core/api/api-messages';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type { LocationUser } from '../location-user';
import type { EditUserRequest, LocationUserDto } from './users-dto';
import { UsersMapService } from './users-map-service';

const paths = {
  /** Above the ids of dashboards, as the next. */
  dashboard: 'users/dashboard',
  paged: 'users/paged/dashboard',
  remove: 'users/RemoveUser',
};

/** Reads and changes the users of a dashboard. */
@Service()
export class UsersApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(UsersMapService);

  async getUsersList(locationId: LocationId): Promise<LocationUser[]> {
    const users = await this.authApiService.get<LocationUserDto[] | null>([paths.dashboard, locationId]);
    return (users ?? []).map((user) => this.mapService.mapLocationUser(user));
  }

  /** Pages count from 0. */
  async getUsersListPaged(
    locationId: LocationId,
    page = 0,
    pageSize = 0,
    search?: string,
    orderBy?: string,
    direction?: 'asc' | 'desc',
  ): Promise<PagedData<LocationUser>> {
    const query = {
      page,
      pageSize,
      // The server decodes the text once more than a query needs.
      search: search ? encodeURIComponent(search) : undefined,
      orderBy,
      isOrderDesc: direction !== 'asc',
    };
    return this.mapService.mapLocationUsersData(
      await this.authApiService.get<PageDto<LocationUserDto>>([paths.paged, locationId], query),
    );
  }

  /** Whoever has the user name already gets these names and this role. */
  async addOrUpdateUser(locationId: LocationId, request: EditUserRequest): Promise<LocationUser> {
    return this.mapService.mapLocationUser(
      await this.authApiService.post<LocationUserDto>([paths.dashboard, locationId], request),
    );
  }

  removeUser(locationId: LocationId, userId: number): Promise<unknown> {
    return this.authApiService.delete(paths.remove, { userId, locationId });
  }
}
