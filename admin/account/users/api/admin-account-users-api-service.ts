import { inject, Service } from '@angular/core';
import { AuthApiService } from '@client/core/api/auth-api-service';
import type { ListQuery } from '@client/kit/lists/paged-list';
import type { AdminAccountUserDetail, AdminAccountUsers } from '../admin-account-user';
import type { AdminAccountUserDetailDto, AdminAccountUsersDto } from './admin-account-users-dto';
import { AdminAccountUsersMapService } from './admin-account-users-map-service';

/** Above the ids of accounts, which stand above those of their users. */
const USERS = 'adminportal/accountusers';

/** What staff see and change of those who sign in to an account. */
@Service()
export class AdminAccountUsersApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly adminAccountUsersMapService = inject(AdminAccountUsersMapService);

  async getUsers(accountId: number, query: ListQuery): Promise<AdminAccountUsers> {
    const { search, page, pageSize, field, sort } = query;
    const answer = await this.authApiService.get<AdminAccountUsersDto>([USERS, accountId], {
      // The server decodes the text once more than a query needs.
      search: search ? encodeURIComponent(search) : undefined,
      page,
      pageSize,
      // Somebody may just have been added.
      recalcStats: true,
      orderBy: field,
      isOrderDesc: sort === 'desc',
    });
    return this.adminAccountUsersMapService.mapAdminAccountUsers(answer);
  }

  async getAccountUserDetail(accountId: number, userId: number): Promise<AdminAccountUserDetail> {
    const answer = await this.authApiService.get<AdminAccountUserDetailDto>([USERS, accountId, userId]);
    return this.adminAccountUsersMapService.mapAdminAccountUserDetail(answer);
  }

  setUserMfa(accountId: number, userId: number, isEnabled: false): Promise<void> {
    return this.authApiService.put([USERS, accountId, userId, 'mfa'], { isEnabled });
  }

  setUserMfaPhone(accountId: number, userId: number, phoneNumber: string): Promise<void> {
    return this.authApiService.put([USERS, accountId, userId, 'mfa-phone'], { phoneNumber });
  }
}
