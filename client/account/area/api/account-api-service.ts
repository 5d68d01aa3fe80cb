import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type { AccountContacts, AccountUsage, RecentUsage, UsageByDashboard } from '../account-records';
import type {
  AccountContactsDto,
  AccountSecurity,
  AccountUsageDto,
  RecentUsageDto,
  SsoProvider,
  UsageByDashboardDto,
} from './account-dto';
import { AccountMapService } from './account-map-service';

const paths = {
  usage: 'account/usage',
  recentUsage: 'account/recent-usage',
  usageByDashboards: 'account/usage-by-dashboard',
  contacts: 'account/contacts',
  providers: 'account/sign-in-methods',
  security: 'account/security',
};

/** Reads and changes what belongs to the signed-in user's whole account. */
@Service()
export class AccountApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(AccountMapService);

  async getUsage(): Promise<AccountUsage> {
    return this.mapService.mapUsage(await this.authApiService.get<AccountUsageDto>(paths.usage));
  }

  async getRecentUsage(): Promise<RecentUsage[]> {
    const periods = await this.authApiService.get<RecentUsageDto[]>(paths.recentUsage);
    return (periods ?? []).map((period) => this.mapService.mapRecentUsage(period));
  }

  async getUsageByDashboards(): Promise<UsageByDashboard[]> {
    const dashboards = await this.authApiService.get<UsageByDashboardDto[]>(paths.usageByDashboards);
    return (dashboards ?? []).map((dashboard) => this.mapService.mapUsageByDashboard(dashboard));
  }

  async getAccountContacts(): Promise<AccountContacts> {
    return this.mapService.mapAccountContacts(await this.authApiService.get<AccountContactsDto>(paths.contacts));
  }

  saveAccountContacts(contacts: AccountContacts): Promise<unknown> {
    return this.authApiService.put(paths.contacts, this.mapService.mapAccountContactsRequest(contacts));
  }

  async getSsoProviders(): Promise<SsoProvider[]> {
    return (await this.authApiService.get<SsoProvider[]>(paths.providers)) ?? [];
  }

  /** Answers with all of them. */
  async upsertSsoProvider(provider: SsoProvider): Promise<SsoProvider[]> {
    return (await this.authApiService.put<SsoProvider[]>(paths.providers, provider)) ?? [];
  }

  getAccountSecurity(): Promise<AccountSecurity> {
    return this.authApiService.get(paths.security);
  }

  updateRequireMFAForAccount(isMFARequired: boolean): Promise<unknown> {
    return this.authApiService.put(paths.security, { isMFARequired });
  }
}
