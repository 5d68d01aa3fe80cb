/*
 * Shows the dashboards of the current account as active, deleted and searched lists, or a single
 * one in their place. One request loads them all, and the three lists are filters over that
 * result, so one reload renews them together. Adding uses the same dialog as editing, started with
 * defaults from the account. Opening and closing a dashboard merely changes the address, which
 * decides what is shown.
 */
import { Component, inject, input } from '@angular/core';
import { DomainUtilsService } from '@client/core/text/domain-utils-service';
import { NumberPipe } from '@client/core/text/pipes/number-pipe';
import { VlmButton2 } from '@client/kit/dialogs/buttons/vlm-button2';
import { DialogService } from '@client/kit/dialogs/dialog-service';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '@client/kit/dialogs/toasts/vlm-notification-service';
import { VlmBlackSearch } from '@client/kit/lists/search/vlm-black-search';
import { wholeList } from '@client/kit/lists/whole-list';
import { loadedRecord } from '@client/kit/requests/loaded-record';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import { accountAddress, AdminNavigationService } from '../../core/admin-navigation-service';
import { isClosed } from '../admin-account-records';
import { AdminAccountService } from '../admin-account-service';
import { recordId } from '../list-or-record';
import type { AdminAccountDashboard } from './admin-account-dashboard';
import { AdminAccountDashboardDetailsView } from './admin-account-dashboard-details';
import { AdminDashboardGrid } from './admin-dashboard-grid';
import { AdminAccountDashboardsApiService } from './api/admin-account-dashboards-api-service';

/** The text-enabled numbers of an account; one of them in the place of the lists, when the address names one. */
@Component({
  selector: 'vlm-admin-account-dashboards',
  imports: [
    AdminAccountDashboardDetailsView,
    AdminDashboardGrid,
    NumberPipe,
    VlmBlackSearch,
    VlmButton2,
    VlmContentSpinner,
    VlmLoadFailed,
  ],
  templateUrl: './admin-account-dashboards.html',
  styleUrl: './admin-account-dashboards.scss',
})
export class AdminAccountDashboardsTab {
  readonly dashboardId = input(undefined, { transform: recordId });

  protected readonly adminAccountService = inject(AdminAccountService);
  private readonly adminAccountDashboardsApiService = inject(AdminAccountDashboardsApiService);
  private readonly adminNavigationService = inject(AdminNavigationService);
  private readonly dialogService = inject(DialogService);
  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  /**
   * Held as a field because a template reaches only the members of its class, not the imports of
   * the module.
   */
  protected readonly isClosed = isClosed;
  protected readonly dashboards = loadedRecord({
    owner: this.adminAccountService.accountId,
    load: (accountId: number) => this.adminAccountDashboardsApiService.getDashboards(accountId),
    failure: 'There was error loading dashboards.',
  });
  /**
   * Has to stand below `dashboards`: fields are set from top to bottom, and `listOf` reads
   * `this.dashboards.value` at once.
   */
  protected readonly active = this.listOf(({ isDeleted }) => !isDeleted);
  protected readonly deleted = this.listOf(({ isDeleted }) => isDeleted);
  /**
   * Takes in deleted dashboards too, so a search finds a number whichever of the other lists it is
   * in.
   */
  protected readonly searchDashboards = this.listOf(() => true);

  /** A number is found in any spelling; fewer digits may as well be part of a name. */
  protected search(text: string): void {
    const number = this.domainUtilsService.normalizePhoneNumber(text);
    // A normalized result of 7 or more characters is searched in place of the text; with 6 or
    // fewer the text goes in as typed, so a name such as 'Store 12' is still found by its words.
    this.searchDashboards.ask({ search: number.length < 7 ? text : number });
  }

  protected async add(): Promise<void> {
    const account = this.adminAccountService.accountOverview();
    // Carrier and stop message start out as those of the account, so the dialog doesn't open
    // before the account is loaded.
    if (!account) return;
    const added = await this.dialogService.ask(
      async () => (await import('./admin-dashboard-dialog')).AdminDashboardDialogComponent,
      {
        accountId: account.accountId,
        form: {
          description: '',
          phoneNumber: '',
          carrierId: account.carrierId,
          phoneNumberTypeId: 1,
          p2PEnabled: false,
          apiMessagesInQueue: true,
          groupMessagesInQueue: true,
          stopMessage: account.stopMessage,
          resolveConversationByApiMessage: false,
          authViaMerchantId: '',
        },
        // The dialog calls this before it gives its answer, so both reloads have been asked for by
        // the time the new dashboard is opened below.
        onSaved: () => {
          this.vlmNotificationService.showSuccess('Dashboard has been added successfully');
          this.dashboards.reload();
          this.adminAccountService.reloadAccount();
        },
      },
      { customClass: 'vlm-black-dialog-theme', backButtonIndex: 15, size: 'l' },
    );
    // Without a save there is no id to open. The account may also have changed while the dialog
    // was up; `address` would then put the new id under the wrong account, so nothing is opened.
    if (added && account.accountId === this.adminAccountService.accountId()) this.open(added);
  }

  protected open(dashboardId: LocationId): void {
    this.adminNavigationService.navigateByUrl(`${this.address()}/${dashboardId}`);
  }

  /**
   * Goes to the address of the lists, not a step back in the history, so it also works when the
   * dashboard was reached by its own link.
   */
  protected closeDetail(): void {
    this.adminNavigationService.navigateByUrl(this.address());
  }

  /**
   * Built anew at each call, so it follows the account that is current at that moment.
   */
  private address(): string {
    return accountAddress(this.adminAccountService.accountId(), 'dashboards');
  }

  /**
   * Makes a list whose source is the loaded dashboards and not the server. Each list keeps its own
   * search, sorting and page, while the records behind them are shared.
   */
  private listOf(isListed: (dashboard: AdminAccountDashboard) => boolean) {
    return wholeList({
      owner: this.dashboards.value,
      // Asynchronous only in form, as a loader; it filters what is already there and sends no
      // request.
      load: async (all: readonly AdminAccountDashboard[]) => all.filter(isListed),
      // The number is searched in both spellings: the stored one meets the normalized digits from
      // `search`, the formatted one meets what staff see and copy from the page.
      searched: ({ description, phoneNumber, formattedPhoneNumber }) => [
        description,
        phoneNumber,
        formattedPhoneNumber,
      ],
      start: { field: 'description', sort: 'asc', pageSize: 10 },
      failure: 'There was error loading dashboards.',
    });
  }
}
