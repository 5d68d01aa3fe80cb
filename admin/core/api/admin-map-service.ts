import { inject, Service } from '@angular/core';
import type { Answered } from '@client/core/api/answered';
import { DateTimeService } from '@client/core/time/date-time-service';
import type {
  AccountLockReason,
  AdminAccount,
  AdminAccountsResult,
  AdminCarrierLookup,
  AdminKpi,
  AdminPartnerLookup,
} from '../admin-records';
import { AdminPeriodValue } from '../admin-records';
import { formatPhoneNumber } from '../format-phone-number';
import type {
  AccountLockReasonDto,
  AdminAccountDto,
  AdminAccountsDto,
  AdminCarrierLookupDto,
  AdminKpiDto,
  AdminPartnerLookupDto,
  AdminPeriodValueDto,
} from './admin-dto';

@Service()
export class AdminMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapAdminAccounts({ accounts, total }: Answered<AdminAccountsDto>): AdminAccountsResult {
    return { accounts: (accounts ?? []).map((account) => this.mapAdminAccount(account)), total };
  }

  mapAdminAccount(dto: AdminAccountDto): AdminAccount {
    return { ...dto, signUpDate: this.dateTimeService.convertFromUtcDateTimeDTO(dto.signUpDate) };
  }

  mapAdminKpi(dto: AdminKpiDto): AdminKpi {
    return { ...dto };
  }

  mapAdminCarrierLookups(items: Answered<AdminCarrierLookupDto[]>): AdminCarrierLookup[] {
    return (items ?? []).map((item) => this.mapAdminCarrierLookup(item));
  }

  mapAdminCarrierLookup(dto: AdminCarrierLookupDto): AdminCarrierLookup {
    return { ...dto, formattedPhoneNumber: formatPhoneNumber(dto.phoneNumber) };
  }

  mapAdminPeriodValue({ value, previousValue }: AdminPeriodValueDto): AdminPeriodValue {
    return new AdminPeriodValue(value, previousValue);
  }

  mapAdminPartners(items: Answered<AdminPartnerLookupDto[]>): AdminPartnerLookup[] {
    return (items ?? []).map((item) => this.mapAdminPartner(item));
  }

  mapAdminPartner({ id, name }: AdminPartnerLookupDto): AdminPartnerLookup {
    return { id, name };
  }

  mapAccountLockReasons(items: Answered<AccountLockReasonDto[]>): AccountLockReason[] {
    return (items ?? []).map((item) => this.mapAccountLockReason(item));
  }

  mapAccountLockReason({ id, reason }: AccountLockReasonDto): AccountLockReason {
    return { id, reason };
  }
}
