import { Service } from '@angular/core';
import type { Answered } from '@client/core/api/answered';
import type { AdminUser, AdminUsersPage } from '../admin-user';
import { formatRole } from '../admin-user';
import type { AdminUserDto, AdminUsersDto } from './admin-users-dto';

/** What the server leaves out counts as nothing, while an answer of another kind is a failure. */
@Service()
export class AdminUsersMapService {
  mapAdminUsers(dto: Answered<AdminUsersDto>): AdminUsersPage {
    if (typeof dto !== 'object' || !Array.isArray(dto.users ?? [])) throw new Error('The answer cannot be read.');
    return {
      totalCount: dto.totalCount ?? 0,
      paginationTotalCount: dto.paginationTotalCount ?? 0,
      users: (dto.users ?? []).map((user) => this.mapAdminUser(user)),
    };
  }

  mapAdminUser({
    id = 0,
    userName = '',
    firstName = '',
    lastName = '',
    email = '',
    role = '',
  }: AdminUserDto): AdminUser {
    return { id, userName, firstName, lastName, email, role: formatRole(role) };
  }
}
