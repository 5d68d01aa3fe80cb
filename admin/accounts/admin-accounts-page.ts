import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { NumberPipe } from '@client/core/text/pipes/number-pipe';
import { VlmBlackSearch } from '@client/kit/lists/search/vlm-black-search';
import { wholeList } from '@client/kit/lists/whole-list';
import type { AdminAccount } from '../core/admin-records';
import { AccountSearchType } from '../core/admin-records';
import { AdminNavigationService } from '../core/admin-navigation-service';
import { AdminSettingsStorageService } from '../core/admin-settings-storage-service';
import { AdminDomainApiService } from '../core/api/admin-domain-api-service';
import { VlmAdminChoice } from '../core/choice/vlm-admin-choice';
import { addressedList } from '../core/list/addressed-list';
import { VlmAccountGrid } from './vlm-account-grid';

const searchTypes = [
  { id: AccountSearchType.all, name: 'All' },
  { id: AccountSearchType.phoneNumber, name: 'Phone Number' },
  { id: AccountSearchType.accountId, name: 'Account ID' },
  { id: AccountSearchType.companyName, name: 'Company Name' },
  { id: AccountSearchType.email, name: 'Email' },
];

const RECENT_ACCOUNTS = 25;

/**
 * Finds an account by what staff have of it. The search stands in the address, so that the way back from an account leads
 * to it; without one the page shows the accounts that were opened the last times.
 */
@Component({
  selector: 'vlm-admin-accounts-page',
  imports: [FormsModule, NumberPipe, VlmAccountGrid, VlmAdminChoice, VlmBlackSearch],
  template: `
    <h1>Account Search</h1>
    <div class="vlm-bar">
      <vlm-black-search
        placeholder="Search accounts"
        [applied]="results.query().search"
        [(ngModel)]="searchText"
        (onApply)="filter()"
        (onClear)="clearSearch()"
      />
      <vlm-admin-choice
        hideLabel
        label="Search in"
        placeholder="(Select)"
        [items]="searchTypes"
        [selectedId]="accountSearchType()"
        (choose)="selectSearchType($event.id)"
      />
    </div>
    @if (searchMode()) {
      <section>
        <h2>Results{{ results.isLoaded() ? ' (' + (results.total() | vlmNumber: '1.0-0') + ')' : '' }}</h2>
        <vlm-account-grid emptyText="Nothing matches your search." [list]="results" (open)="accountClick($event)" />
      </section>
    } @else {
      <section>
        <h2>Previous Search</h2>
        <vlm-account-grid
          emptyText="Accounts that you open are listed here."
          [list]="recent"
          (open)="accountClick($event)"
        />
      </section>
    }
  `,
  styles: `
    .vlm-bar {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-3);
    }

    vlm-black-search {
      flex: 0 1 420px;
    }
  `,
  host: { class: 'vlm-admin-page' },
})
export class AdminAccountsPage {
  /** Where to search, from the address. */
  readonly type = input<string>();

  private readonly adminDomainApiService = inject(AdminDomainApiService);
  private readonly adminNavigationService = inject(AdminNavigationService);
  private readonly adminSettingsStorageService = inject(AdminSettingsStorageService);

  protected readonly searchTypes = searchTypes;
  protected readonly accountSearchType = linkedSignal(() => {
    const type = this.type();
    return searchTypes.find(({ id }) => String(id) === type)?.id;
  });

  protected readonly results = addressedList({
    needsSearch: true,
    load: async (query, { type }) => {
      const searchType = (Number(type) || AccountSearchType.all) as AccountSearchType;
      const { accounts, total } = await this.adminDomainApiService.getAccounts(searchType, query);
      return { data: accounts, totalCount: total };
    },
    start: { field: 'companyName', sort: 'asc', pageSize: 25 },
    failure: 'There was error loading accounts.',
  });
  protected readonly searchMode = computed(() => Boolean(this.results.query().search));
  protected readonly searchText = linkedSignal(() => this.results.query().search);
  protected readonly recent = wholeList({
    owner: () => !this.searchMode() || undefined,
    load: () => this.loadRecent(),
    start: { pageSize: 10 },
    failure: 'There was error loading previous searches.',
  });

  protected filter(): void {
    const search = this.searchText().trim();
    this.results.ask({ search, type: search ? this.accountSearchType() : undefined });
  }

  protected clearSearch(): void {
    this.searchText.set('');
    this.filter();
  }

  protected selectSearchType(type: AccountSearchType): void {
    this.accountSearchType.set(type);
    if (this.searchMode()) this.filter();
  }

  protected async accountClick({ id }: AdminAccount): Promise<void> {
    const { recentAccounts } = await this.adminSettingsStorageService.getSettings();
    const ids = [id, ...recentAccounts.filter((other) => other !== id)].slice(0, RECENT_ACCOUNTS);
    await this.adminSettingsStorageService.saveSettings({ recentAccounts: ids });
    this.adminNavigationService.navigateToAccount(id);
  }

  /** Those that still exist, the latest first. */
  private async loadRecent(): Promise<AdminAccount[]> {
    const { recentAccounts } = await this.adminSettingsStorageService.getSettings();
    if (!recentAccounts.length) return [];
    const accounts = await this.adminDomainApiService.getAccountsByIds(recentAccounts);
    return accounts.sort((a, b) => recentAccounts.indexOf(a.id) - recentAccounts.indexOf(b.id));
  }
}
