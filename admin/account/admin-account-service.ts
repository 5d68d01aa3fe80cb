import { computed, inject, Service, signal } from '@angular/core';
import { loadedRecord } from '@client/kit/requests/loaded-record';
import type { SaveLatestOptions } from '@client/kit/requests/save-latest';
import { saveLatest } from '@client/kit/requests/save-latest';
import type { AccountLockReason } from '../core/admin-records';
import { AdminDomainApiService } from '../core/api/admin-domain-api-service';
import type { AdminAccountOverview } from './admin-account-records';
import type { AdminAccountAddress, AdminAccountUpdateRequest } from './api/admin-account-dto';
import { AdminApiService } from './api/admin-api-service';

/**
 * The account whose pages are open. A change shows at once and is saved at once: one request of a kind at a time, the
 * newest state last. What could not be saved is read anew.
 */
@Service({ autoProvided: false })
export class AdminAccountService {
  private readonly adminApiService = inject(AdminApiService);
  private readonly adminDomainApiService = inject(AdminDomainApiService);

  readonly accountId = signal<number | undefined>(undefined);
  private readonly details = this.saving<AdminAccountUpdateRequest>({
    send: (_, request) => this.adminApiService.updateAccount(request),
    failure: 'There was error updating account.',
  });
  private readonly address = this.saving<AdminAccountAddress>({
    send: (id, address) => this.adminApiService.updateAddress(id, address),
    failure: 'There was error updating address.',
  });
  private readonly tenDlcExempt = this.saving<boolean>({
    send: (id, isExempt) => this.adminApiService.setTenDlcExempt(id, isExempt),
    failure: 'There was error updating 10DLC exemption.',
  });
  private readonly mfaEmail = this.saving<boolean>({
    send: (id, isEnabled) => this.adminApiService.setMfaEmail(id, isEnabled),
    failure: 'There was error updating MFA by email.',
  });
  private readonly saves = [this.details, this.address, this.tenDlcExempt, this.mfaEmail];
  /** Counts what staff have changed, so that no answer from before takes it back. */
  private changes = 0;

  private readonly record = loadedRecord({
    owner: this.accountId,
    load: (id: number) => this.load(id),
    failure: 'There was error loading account.',
  });
  /** As it stands on the screen: while something is saved, ahead of what is stored. */
  readonly accountOverview = this.record.value;
  readonly isLoading = this.record.isLoading;
  readonly hasFailed = this.record.hasFailed;
  readonly isSaving = computed(() => this.saves.some((save) => save.busy()));
  private lockReasons?: Promise<AccountLockReason[]>;

  reloadAccount(): void {
    this.record.reload();
  }

  /** Changes settings that are saved together. */
  change(change: Partial<AdminAccountOverview>): void {
    const account = this.keep(change);
    if (account) this.updateAccountDetails(this.createRequest(account));
  }

  changeAddress(change: Partial<AdminAccountAddress>): void {
    const account = this.keep(change);
    if (!account) return;
    const { country, state, city, streetAddress, postalCode } = account;
    this.address.save(account.accountId, { country, state, city, streetAddress, postalCode });
  }

  changeTenDlcExempt(is10DLCOnboardingExempt: boolean): void {
    const account = this.keep({ is10DLCOnboardingExempt });
    if (account) this.tenDlcExempt.save(account.accountId, is10DLCOnboardingExempt);
  }

  changeMfaEmail(isMFAEmailEnabled: boolean): void {
    const account = this.keep({ isMFAEmailEnabled });
    if (account) this.mfaEmail.save(account.accountId, isMFAEmailEnabled);
  }

  createRequest(account: AdminAccountOverview): AdminAccountUpdateRequest {
    return account;
  }

  updateAccountDetails(request: AdminAccountUpdateRequest): void {
    this.details.save(request.accountId, request);
  }

  /** Asked for once; after a failure again. */
  getAccountLockReasons(): Promise<AccountLockReason[]> {
    this.lockReasons ??= this.adminDomainApiService.getAccountLockReasons().catch((error: unknown) => {
      this.lockReasons = undefined;
      throw error;
    });
    return this.lockReasons;
  }

  /** Shows a change, which its caller then saves. */
  private keep(change: Partial<AdminAccountOverview>): AdminAccountOverview | undefined {
    const account = this.accountOverview();
    if (!account) return undefined;
    this.changes++;
    const changed = { ...account, ...change };
    this.record.keep(account.accountId, changed);
    return changed;
  }

  private async load(id: number): Promise<AdminAccountOverview> {
    for (;;) {
      await Promise.all(this.saves.map((save) => save.settled(id)));
      const { changes } = this;
      const account = await this.adminApiService.getAccountOverview(id);
      if (changes === this.changes || id !== this.accountId()) return account;
    }
  }

  private saving<T>(options: Omit<SaveLatestOptions<number, T>, 'failed'>) {
    return saveLatest<number, T>({ ...options, failed: () => this.reloadAccount() });
  }
}
