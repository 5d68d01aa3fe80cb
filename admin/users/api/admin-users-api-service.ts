import { inject, Service } from '@angular/core';
import { AuthApiService } from '@client/core/api/auth-api-service';
import type { ListQuery } from '@client/kit/lists/paged-list';
import type { AdminUsersPage } from '../admin-user';
import type { AdminUserRequest, AdminUsersDto } from './admin-users-dto';
import { AdminUsersMapService } from './admin-users-map-service';

const USERS = 'adminportal/staffusers';

@Service()
export class AdminUsersApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly adminUsersMapService = inject(AdminUsersMapService);

  async getAdminUsers(query: ListQuery, roleSearch: readonly string[], recalcStats = false): Promise<AdminUsersPage> {
    const { search, page, pageSize, field, sort } = query;
    const parameters = {
      // The server decodes it twice.
      search: search ? encodeURIComponent(search) : undefined,
      roleSearch,
      page,
      pageSize,
      recalcStats,
      orderBy: field,
      isOrderDesc: sort === 'desc',
    };
    const isExpanded = true;
    const answer = await this.authApiService.get<AdminUsersDto>(USERS, parameters, isExpanded);
    return this.adminUsersMapService.mapAdminUsers(answer);
  }

  createAdminUser(request: AdminUserRequest): Promise<unknown> {
    return this.authApiService.post(USERS, request);
  }

  /** Nothing but the permission level of a user ever changes. */
  updateAdminUser(id: number, roleName: string): Promise<unknown> {
    return this.authApiService.put([USERS, id], undefined, { roleName });
  }

  deleteAdminUser(id: number): Promise<unknown> {
    return this.authApiService.delete([USERS, id]);
  }
}
