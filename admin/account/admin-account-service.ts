import { computed, inject, linkedSignal, Service, signal } from '@angular/core';
import { changesOf } from '@client/kit/requests/latest';
import { loadedRecord } from '@client/kit/requests/loaded-record';
import { saveLatest } from '@client/kit/requests/save-latest';
import type { AccountLockReason } from '../core/admin-records';
import { AdminDomainApiService } from '../core/api/admin-domain-api-service';
import type { AdminAccountOverview } from './admin-account-records';
import type { AdminAccountAddress, AdminAccountUpdateRequest } from './api/admin-account-dto';
import { AdminAccountMapService } from './api/admin-account-map-service';
import { AdminApiService } from './api/admin-api-service';

type Change = Partial<AdminAccountOverview>;

/**
 * The account whose pages are open. A change shows at once and is saved at once: one request of a kind at a time, the
 * newest state last. What could not be saved goes back to what is stored.
 */
@Service({ autoProvided: false })
export class AdminAccountService {
  private readonly adminAccountMapService = inject(AdminAccountMapService);
  private readonly adminApiService = inject(AdminApiService);
  private readonly adminDomainApiService = inject(AdminDomainApiService);

  /** None while no account is open. */
  readonly accountId = signal<number | undefined>(undefined);
  private readonly stored = loadedRecord({
    owner: this.accountId,
    load: (id: number) => this.load(id),
    failure: 'There was error loading account.',
  });
  readonly isLoading = this.stored.isLoading;
  readonly hasFailed = this.stored.hasFailed;

  // The first two requests take all settings of their kind. Somebody else may have locked the account since it was opened
  // here, so what was not changed here is sent as it is stored now.
  private readonly details = this.saving('There was error updating account.', async (id, change) => {
    const request = this.createRequest({ ...(await this.adminApiService.getAccountOverview(id)), ...change });
    await this.updateAccountDetails(request);
    return request;
  });
  private readonly address = this.saving('There was error updating address.', async (id, change) => {
    const account = { ...(await this.adminApiService.getAccountOverview(id)), ...change };
    const { country, state, city, streetAddress, postalCode } = account;
    const address = { country, state, city, streetAddress, postalCode };
    await this.adminApiService.updateAddress(id, address);
    return address;
  });
  private readonly tenDlcExempt = this.saving('There was error updating 10DLC exemption.', async (id, change) => {
    await this.adminApiService.setTenDlcExempt(id, Boolean(change.is10DLCOnboardingExempt));
    return change;
  });
  private readonly mfaEmail = this.saving('There was error updating MFA by email.', async (id, change) => {
    await this.adminApiService.setMfaEmail(id, Boolean(change.isMFAEmailEnabled));
    return change;
  });
  private readonly kinds = [this.details, this.address, this.tenDlcExempt, this.mfaEmail];
  /** Counts what has been stored, so that no answer from before takes it back. */
  private changes = 0;

  /** As it stands on the screen: while something is saved, ahead of what is stored. */
  readonly accountOverview = computed(() => {
    const account = this.stored.value();
    return account && this.kinds.reduce((shown, { unsaved }) => ({ ...shown, ...unsaved() }), account);
  });
  private lockReasons?: Promise<AccountLockReason[]>;

  reloadAccount(): void {
    this.stored.reload();
  }

  /** Changes settings that are saved together. Answers whether they are stored in the end. */
  change(change: Change): Promise<boolean> {
    return this.details.save(change);
  }

  changeAddress(change: Partial<AdminAccountAddress>): Promise<boolean> {
    return this.address.save(change);
  }

  /** Waits until nothing is being saved any more. */
  async settled(): Promise<void> {
    await Promise.all(this.kinds.map(({ settled }) => settled()));
  }

  changeTenDlcExempt(is10DLCOnboardingExempt: boolean): void {
    void this.tenDlcExempt.save({ is10DLCOnboardingExempt });
  }

  changeMfaEmail(isMFAEmailEnabled: boolean): void {
    void this.mfaEmail.save({ isMFAEmailEnabled });
  }

  createRequest(account: AdminAccountOverview): AdminAccountUpdateRequest {
    return this.adminAccountMapService.mapAccountUpdateRequest(account);
  }

  updateAccountDetails(request: AdminAccountUpdateRequest): Promise<void> {
    return this.adminApiService.updateAccount(request);
  }

  /** Asked for once; after a failure again. */
  getAccountLockReasons(): Promise<AccountLockReason[]> {
    this.lockReasons ??= this.adminDomainApiService.getAccountLockReasons().catch((error: unknown) => {
      this.lockReasons = undefined;
      throw error;
    });
    return this.lockReasons;
  }

  /** Takes over what has just been stored of an account. */
  keepStored(id: number, change: Change): void {
    this.changes++;
    const account = this.stored.value();
    if (account) this.stored.keep(id, { ...account, ...change });
  }

  private async load(id: number): Promise<AdminAccountOverview> {
    for (;;) {
      const { changes } = this;
      const account = await this.adminApiService.getAccountOverview(id);
      if (changes === this.changes || id !== this.accountId()) return account;
    }
  }

  /** Changes of one kind. The request answers what it has stored. */
  private saving(failure: string, send: (id: number, change: Change) => Promise<Change>) {
    const unsaved = linkedSignal<number | undefined, Change>({ source: this.accountId, computation: () => ({}) });
    const forget = (id: number) => {
      if (id === this.accountId()) unsaved.set({});
    };
    const saves = saveLatest<number, Change>({
      send: async (id, change) => this.keepStored(id, await send(id, change)),
      failure,
      saved: forget,
      failed: (id) => {
        forget(id);
        this.reloadAccount();
      },
    });
    const settled = () => saves.settled(this.accountId() ?? 0);
    const isIn = (account: AdminAccountOverview | undefined, change: Change) =>
      account !== undefined && Object.keys(changesOf<Change>(account, { ...account, ...change })).length === 0;
    return {
      unsaved,
      settled,
      save: async (change: Change): Promise<boolean> => {
        const account = this.stored.value();
        if (account && !isIn(this.accountOverview(), change)) {
          unsaved.update((before) => ({ ...before, ...change }));
          saves.save(account.accountId, unsaved());
        }
        await settled();
        return isIn(this.stored.value(), change);
      },
    };
  }
}
