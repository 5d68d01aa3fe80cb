import { inject, Service } from '@angular/core';
import type { Answered } from '@client/core/api/answered';
import { DateTimeService } from '@client/core/time/date-time-service';
import { formatPhoneNumber } from '../../../core/format-phone-number';
import type { AdminAccountUserDashboard, AdminAccountUserDetail, AdminAccountUsers } from '../admin-account-user';
import type {
  AdminAccountUserDashboardDto,
  AdminAccountUserDetailDto,
  AdminAccountUsersDto,
} from './admin-account-users-dto';

@Service()
export class AdminAccountUsersMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapAdminAccountUsers({ users, total }: Answered<AdminAccountUsersDto>): AdminAccountUsers {
    return { users: users ?? [], total };
  }

  mapAdminAccountUserDetail(dto: Answered<AdminAccountUserDetailDto>): AdminAccountUserDetail {
    return {
      ...dto,
      mfaPhoneNumber: formatPhoneNumber(dto.mfaPhoneNumber),
      userDashboards: (dto.userDashboards ?? []).map((dashboard) => this.mapAdminAccountUserDashboard(dashboard)),
    };
  }

  mapAdminAccountUserDashboard(dto: AdminAccountUserDashboardDto): AdminAccountUserDashboard {
    return {
      ...dto,
      formattedPhoneNumber: formatPhoneNumber(dto.phoneNumber),
      dateCreated: this.dateTimeService.convertFromDateTimeDTO(dto.dateCreated),
      dateDeleted: this.dateTimeService.convertFromDateTimeDTO(dto.dateDeleted),
    };
  }
}
