/*
 * Hands the account id from the address to AdminAccountService and shows the account that the
 * service then loads. The id flows one way, through an effect, and the page reads everything back
 * from the service's accountOverview signal. Leaving the page clears the id again. Only the
 * HubSpot link is saved from here: a dialog asks for the company, a request stores it and the
 * account is loaded anew.
 */
import { Component, computed, DestroyRef, effect, inject, input, numberAttribute } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Router, RouterLink, RouterOutlet } from '@angular/router';
import { deployment } from '@client/core/config/deployment';
import { PageTitleService } from '@client/core/navigation/page-title-service';
import { DialogService } from '@client/kit/dialogs/dialog-service';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import { VlmSquareSwitcher } from '@client/kit/inputs/switches/vlm-square-switcher';
import { attempt } from '@client/kit/requests/attempt';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import { accountAddress } from '../core/admin-navigation-service';
import { VlmAdminTabs } from '../core/tabs/vlm-admin-tabs';
import { isClosed, panelStatus } from './admin-account-records';
import { AdminAccountService } from './admin-account-service';
import { AdminApiService } from './api/admin-api-service';
import { VlmAdminAccountStatusPanel } from './vlm-admin-account-status-panel';

const ACCOUNTS = '/admin/accounts';

/** One account: who it is and how it stands, above the tabs with all the rest. */
@Component({
  selector: 'vlm-admin-account-page',
  imports: [
    FormsModule,
    RouterLink,
    RouterOutlet,
    VlmAdminAccountStatusPanel,
    VlmAdminTabs,
    VlmContentSpinner,
    VlmLoadFailed,
    VlmSquareSwitcher,
  ],
  templateUrl: './admin-account-page.html',
  styleUrl: './admin-account-page.scss',
  host: { class: 'vlm-admin-page' },
})
export class AdminAccountPage {
  /** From the address. */
  readonly accountId = input.required({ transform: numberAttribute });

  protected readonly adminAccountService = inject(AdminAccountService);
  private readonly adminApiService = inject(AdminApiService);
  private readonly dialogService = inject(DialogService);
  private readonly pageTitleService = inject(PageTitleService);
  private readonly router = inject(Router);
  private readonly linking = attempt();
  /**
   * Has to be read while the component is being built, since the router tells of a navigation only
   * while it runs. Coming from /admin/accounts?page=2 keeps that whole address for the way back;
   * coming from another account, or straight from a bookmark, gives the plain list, as
   * String(undefined) does not start with the path either.
   */
  private readonly cameFrom = this.router.currentNavigation()?.previousNavigation?.finalUrl;
  /** The search that has led here, as it was. */
  protected readonly accountSearch = String(this.cameFrom).startsWith(ACCOUNTS + '?') ? this.cameFrom : ACCOUNTS;

  /**
   * Each id is spelled like the path of a child route, down to the capitals of tenDlc.
   */
  protected readonly tabs = [
    { id: 'overview', name: 'Overview' },
    { id: 'contact', name: 'Contact' },
    { id: 'usage', name: 'Usage' },
    { id: 'dashboards', name: 'Dashboards' },
    { id: 'users', name: 'Users' },
    { id: 'tenDlc', name: '10DLC' },
    { id: 'integrations', name: 'Integrations' },
  ];
  /**
   * Undefined until the account has loaded, and from then on ahead of the server by whatever is
   * still being saved.
   */
  protected readonly account = this.adminAccountService.accountOverview;
  protected readonly accountAddress = accountAddress;
  protected readonly panelStatus = panelStatus;
  protected readonly isClosed = isClosed;
  /**
   * Without a company id the result is falsy and no address is built. The id is encoded because it
   * becomes one part of a path: a slash in it would otherwise start a new part.
   */
  protected readonly hubspotLink = computed(() => {
    const companyId = this.account()?.hubSpotCompanyId;
    const { hubspotPortalId } = deployment.environment;
    return (
      companyId && `${deployment.links.hubspot}/contacts/${hubspotPortalId}/company/${encodeURIComponent(companyId)}`
    );
  });

  constructor() {
    // A required input cannot be read yet while the constructor runs, but it can in an effect,
    // which also follows when the address changes to another account and the page stays.
    effect(() => this.adminAccountService.accountId.set(this.accountId()));
    // The service outlives the page: opened again, an account has to be loaded anew.
    inject(DestroyRef).onDestroy(() => this.adminAccountService.accountId.set(undefined));
    // With several accounts open beside each other, the windows are told apart by it. Each tab brings the route's title.
    effect(() => {
      // Its value is not used. Reading it makes the effect run again after each finished
      // navigation, which a change of tab would not do otherwise, as the company name stays the
      // same.
      this.router.lastSuccessfulNavigation();
      this.pageTitleService.setPage(this.account()?.companyName ?? 'Account');
    });
  }

  protected async updateHubspotLink(): Promise<void> {
    // Taken once, before the dialog opens, so that the company goes to the account that was asked
    // about even if another one is open by the time of the answer.
    const account = this.account();
    if (!account) return;
    const companyId = await this.dialogService.ask(
      async () => (await import('./hubspot/admin-hubspot-link-dialog')).AdminHubSpotLinkDialogComponent,
      { companyName: account.companyName },
      { customClass: 'vlm-black-dialog-theme', backButtonIndex: 15 },
    );
    if (!companyId) return;
    const save = () => this.adminApiService.setHubSpotCompany(account.accountId, companyId);
    // The link is stored without passing through the service's own saves, so only a reload brings
    // it into the shown account. After a failure nothing has changed and nothing is reloaded.
    if (await this.linking.run('There was error updating Hubspot link.', save))
      this.adminAccountService.reloadAccount();
  }
}
