import { inject, Service } from '@angular/core';
import { AuthApiService } from '@client/core/api/auth-api-service';
import type { ListQuery } from '@client/kit/lists/paged-list';
import type {
  AccountLockReason,
  AccountSearchType,
  AdminAccount,
  AdminAccountsResult,
  AdminCarrierLookup,
  AdminKpi,
  AdminPartnerLookup,
  AdminPeriodValue,
} from '../admin-records';
import type {
  AccountLockReasonDto,
  AdminAccountDto,
  AdminAccountsDto,
  AdminCarrierLookupDto,
  AdminKpiDto,
  AdminPartnerLookupDto,
  AdminPeriodValueDto,
} from './admin-dto';
import { AdminMapService } from './admin-map-service';

const paths = {
  partners: 'adminportal/partners/lookup',
  accountsByIds: 'adminportal/accountsByIds',
  accounts: 'adminportal/accounts',
  kpi: 'adminportal/kpi',
  carrierLookup: 'adminportal/carrierLookup',
  usageMonthToDate: 'adminportal/usage/monthToDate',
  usageRolling30day: 'adminportal/usage/rolling30day',
  usageAnnual: 'adminportal/usage/annual',
  partnersCount: 'adminportal/partners/count',
  partnersDashboards: 'adminportal/partnersdashboards/count',
  resetPassword: 'Authentication/ForgotPassword',
  lockedreasons: 'adminportal/lockedreasons',
} as const;

/** What is set against the period before it. */
export type PeriodFigure =
  'usageMonthToDate' | 'usageRolling30day' | 'usageAnnual' | 'partnersCount' | 'partnersDashboards';

/** The requests about all accounts and partners. */
@Service()
export class AdminDomainApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly adminMapService = inject(AdminMapService);

  async getAccounts(searchType: AccountSearchType, query: ListQuery): Promise<AdminAccountsResult> {
    const { search, page, pageSize, field, sort } = query;
    const answer = await this.authApiService.get<AdminAccountsDto>(paths.accounts, {
      search: search || undefined,
      searchType,
      page,
      pageSize,
      orderBy: field,
      isOrderDesc: sort === 'desc',
    });
    return this.adminMapService.mapAdminAccounts(answer);
  }

  /** Those that still exist, in any order. */
  async getAccountsByIds(ids: readonly number[]): Promise<AdminAccount[]> {
    const answer = await this.authApiService.get<AdminAccountDto[]>(paths.accountsByIds, { ids });
    return (answer ?? []).map((account) => this.adminMapService.mapAdminAccount(account));
  }

  async getKpi(): Promise<AdminKpi> {
    return this.adminMapService.mapAdminKpi(await this.authApiService.get<AdminKpiDto>(paths.kpi));
  }

  async getPeriodValue(figure: PeriodFigure): Promise<AdminPeriodValue> {
    return this.adminMapService.mapAdminPeriodValue(await this.authApiService.get<AdminPeriodValueDto>(paths[figure]));
  }

  async getCarrierLookup(phoneNumbers: readonly string[]): Promise<AdminCarrierLookup[]> {
    const answer = await this.authApiService.post<AdminCarrierLookupDto[]>(paths.carrierLookup, { phoneNumbers });
    return this.adminMapService.mapAdminCarrierLookups(answer);
  }

  async getPartners(): Promise<AdminPartnerLookup[]> {
    return this.adminMapService.mapAdminPartners(
      await this.authApiService.get<AdminPartnerLookupDto[]>(paths.partners),
    );
  }

  async getAccountLockReasons(): Promise<AccountLockReason[]> {
    const answer = await this.authApiService.get<AccountLockReasonDto[]>(paths.lockedreasons);
    return this.adminMapService.mapAccountLockReasons(answer);
  }

  /** Sends a link to set a new password; the result is false when nobody has the address. */
  resetPassword(email: string): Promise<{ result: boolean }> {
    return this.authApiService.post(paths.resetPassword, undefined, { email });
  }
}
