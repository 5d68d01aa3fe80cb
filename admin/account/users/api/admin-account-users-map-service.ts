import { inject, Service } from '@angular/core';
import { DateTimeService } from '@client/core/time/date-time-service';
import { formatPhoneNumber } from '../../../core/format-phone-number';
import type { AdminAccountUserDashboard, AdminAccountUserDetail } from '../admin-account-user';
import type { AdminAccountUserDashboardDto, AdminAccountUserDetailDto } from './admin-account-users-dto';

@Service()
export class AdminAccountUsersMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapAdminAccountUserDetail(dto: AdminAccountUserDetailDto): AdminAccountUserDetail {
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
