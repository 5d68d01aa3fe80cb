/*
 * Sends the requests that concern a single account, through AuthApiService. Accounts, usage and
 * integrations pass through AdminAccountMapService before they are returned, so callers get
 * records and not the server's shapes. Nothing is cached, queued or caught here: a failure reaches
 * the caller as a rejected promise, and AdminAccountService puts its own saves in order before
 * they arrive.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '@client/core/api/auth-api-service';
import type {
  AdminAccountContacts,
  AdminAccountIntegration,
  AdminAccountOverview,
  AdminAccountUsage,
} from '../admin-account-records';
import type {
  AdminAccountAddress,
  AdminAccountIntegrationsDto,
  AdminAccountOverviewDto,
  AdminAccountUpdateRequest,
  AdminAccountUsageDto,
  AdminHipaaConversionRequest,
} from './admin-account-dto';
import { AdminAccountMapService } from './admin-account-map-service';

/**
 * Start of each path, which is handed over in parts: [ACCOUNT, 5, 'usage'] stands for
 * adminportal/account/5/usage.
 */
const ACCOUNT = 'adminportal/account';

/** What staff see and change of one account. */
@Service()
export class AdminApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly adminAccountMapService = inject(AdminAccountMapService);

  async getAccountOverview(accountId: number): Promise<AdminAccountOverview> {
    const answer = await this.authApiService.get<AdminAccountOverviewDto>([ACCOUNT, accountId]);
    return this.adminAccountMapService.mapAdminAccountOverview(answer);
  }

  async getAccountUsage(accountId: number): Promise<AdminAccountUsage> {
    const answer = await this.authApiService.get<AdminAccountUsageDto>([ACCOUNT, accountId, 'usage']);
    return this.adminAccountMapService.mapAdminAccountUsage(answer);
  }

  async getAccountIntegrations(accountId: number): Promise<AdminAccountIntegration[]> {
    const answer = await this.authApiService.get<AdminAccountIntegrationsDto>([ACCOUNT, accountId, 'integrations']);
    return this.adminAccountMapService.mapAdminAccountIntegrations(answer);
  }

  /**
   * Carries all settings of the request, changed or not. It should be built from a fresh read, as
   * AdminAccountService does, or older values would undo what somebody else has stored since.
   */
  updateAccount(request: AdminAccountUpdateRequest): Promise<void> {
    return this.authApiService.put([ACCOUNT, request.accountId], request);
  }

  /** Answers them as the account shows them from then on. */
  async updateContacts(contacts: AdminAccountContacts): Promise<AdminAccountContacts> {
    const body = this.adminAccountMapService.mapContactsUpdateRequest(contacts);
    await this.authApiService.put([ACCOUNT, contacts.accountId, 'contacts'], body);
    // Formats the very digits that were sent, so the caller gets numbers in display form without
    // another read.
    return this.adminAccountMapService.mapAdminAccountContacts(body);
  }

  updateAddress(accountId: number, address: AdminAccountAddress): Promise<void> {
    return this.authApiService.put([ACCOUNT, accountId, 'address'], address);
  }

  /**
   * Brings no account back, so whoever shows the link has to load the account again.
   */
  setHubSpotCompany(accountId: number, hubSpotCompanyId: string): Promise<void> {
    return this.authApiService.put([ACCOUNT, accountId, 'hubspot-company'], { hubSpotCompanyId });
  }

  setTenDlcExempt(accountId: number, isExempt: boolean): Promise<void> {
    // The body says isExempt where the account says is10DLCOnboardingExempt, so the account's own
    // field cannot be passed on under its name.
    return this.authApiService.put([ACCOUNT, accountId, 'tendlc-exempt'], { isExempt });
  }

  setMfaEmail(accountId: number, isEnabled: boolean): Promise<void> {
    return this.authApiService.put([ACCOUNT, accountId, 'mfa-email'], { isEnabled });
  }

  sendVerificationEmail(accountId: number): Promise<void> {
    return this.authApiService.post([ACCOUNT, accountId, 'verification-email']);
  }

  setEmailVerified(accountId: number, isVerified: boolean): Promise<void> {
    // In this body isVerified is about the email address. The account's setting of the same name
    // goes through updateAccount.
    return this.authApiService.put([ACCOUNT, accountId, 'email-verified'], { isVerified });
  }

  /**
   * The id goes into the path alone and the other two fields into the body; picking them apart
   * keeps anything else on the object out of the request.
   */
  convertToHipaa({ accountId, twilioAccountSid, twilioSecret }: AdminHipaaConversionRequest): Promise<void> {
    return this.authApiService.post([ACCOUNT, accountId, 'hipaa'], { twilioAccountSid, twilioSecret });
  }

  deleteAccount(accountId: number): Promise<void> {
    return this.authApiService.delete([ACCOUNT, accountId]);
  }

  /**
   * Differs from deleteAccount only by the block flag that goes along with the same path.
   */
  deleteBlockAccount(accountId: number): Promise<void> {
    return this.authApiService.delete([ACCOUNT, accountId], { block: true });
  }
}
