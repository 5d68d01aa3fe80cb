/*
 * Turns the server's answers about partners into the records that the pages show. Date texts go
 * through DateTimeService, phone numbers are formatted, and missing lists become empty ones. The
 * methods build new objects and leave the answers as they were.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '@client/core/api/answered';
import { DateTimeService } from '@client/core/time/date-time-service';
import { formatPhoneNumber } from '../../core/format-phone-number';
import { usagePeriods } from '../../core/usage/usage-line';
import type { AdminPartner, AdminPartnerOverview, AdminPartnerUsage, AdminPartnerUsers } from '../partner-records';
import type {
  AdminPartnerDto,
  AdminPartnerOverviewDto,
  AdminPartnerUsageDto,
  AdminPartnerUsersDto,
} from './partners-dto';

@Service()
export class AdminPartnersMapService {
  private readonly dateTimeService = inject(DateTimeService);

  /**
   * Copies three named fields, so anything else the server sends stays out of the record. A new
   * field has to be added here as well as to both types.
   */
  mapAdminPartners(partners: Answered<AdminPartnerDto[]>): AdminPartner[] {
    return (partners ?? []).map(({ id, name, activeAccounts }) => ({ id, name, activeAccounts }));
  }

  /**
   * The spread comes first because later keys win: placed last, it would put the raw date and
   * phone texts back over the converted ones.
   */
  mapAdminPartnerOverview(dto: AdminPartnerOverviewDto): AdminPartnerOverview {
    return {
      ...dto,
      signUpDate: this.dateTimeService.convertFromUtcDateTimeDTO(dto.signUpDate),
      mainContactPhoneNumber: formatPhoneNumber(dto.mainContactPhoneNumber),
      secondaryContactPhoneNumber: formatPhoneNumber(dto.secondaryContactPhoneNumber),
    };
  }

  /**
   * The three sums belong to no single account, so they get the name of their period as
   * accountName and no accountId. The usage tab uses that name as the heading and as the tracking
   * key. A null answer throws at the destructuring, which turns the load into a failure, whereas
   * null accounts count as none.
   */
  mapAdminPartnerUsage(dto: Answered<AdminPartnerUsageDto>): AdminPartnerUsage {
    const { currentPeriod, sixMonthAvg, lifetime, accounts } = dto;
    return {
      currentPeriod: { ...currentPeriod, accountName: usagePeriods.currentPeriod },
      sixMonthAvg: { ...sixMonthAvg, accountName: usagePeriods.sixMonthAvg },
      lifetime: { ...lifetime, accountName: usagePeriods.lifetime },
      accounts: accounts ?? [],
    };
  }

  /**
   * Destructuring in the parameter throws on a null answer, but an answer without users gives an
   * empty list.
   */
  mapAdminPartnerUsers({ users }: Answered<AdminPartnerUsersDto>): AdminPartnerUsers {
    return {
      users: (users ?? []).map((user) => ({
        ...user,
        dateCreated: this.dateTimeService.convertFromUtcDateTimeDTO(user.dateCreated),
      })),
    };
  }
}
