import { Service } from '@angular/core';
import type { PageDto } from '../../../business/lookups/lookups-dto';
import type { Answered } from '../../../core/api/answered';
import type { PagedData } from '../../../core/api/api-messages';
import type { LocationUser, LocationUserRole } from '../location-user';
import { roles } from '../location-user';
import type { LocationUserDto } from './users-dto';

/** Turns the server's records of a dashboard's users into the client's. */
@Service()
export class UsersMapService {
  /** A role that is not known here counts as the least. */
  mapUserRole(id: number): LocationUserRole {
    return roles.find((role) => role.id === id) ?? roles[0];
  }

  mapLocationUser({ id, firstName, lastName, userName, roleId }: LocationUserDto): LocationUser {
    return { id, firstName, lastName, userName, role: this.mapUserRole(roleId) };
  }

  mapLocationUsersData({ items, totalCount }: Answered<PageDto<LocationUserDto>>): PagedData<LocationUser> {
    return { data: (items ?? []).map((user) => this.mapLocationUser(user)), totalCount };
  }
}
