import { Location, PlatformLocation } from '@angular/common';
import { inject, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import type { Subscription } from 'rxjs';
import { filter, map, ReplaySubject } from 'rxjs';
import { deployment } from '../config/deployment';
import type { AuthNavigation } from './auth-navigation';
import { HistoryService } from './history-service';

type Id = number | string;

/** Opens the client's pages and tells which one is open. */
@Service()
export class NavigationService implements AuthNavigation {
  readonly QUEUE_PATH = 'queue';
  readonly THREAD_PATH = 'thread';
  readonly CONTACTS_PATH = 'contacts';
  readonly GROUPMESSAGES_PATH = 'groupmessages';
  readonly smsHostingPath = 'app/sms-hosting';
  readonly emailVerification = 'emailVerification';
  readonly UNAUTHORIZED_PATH = 'app/unauthorized';
  readonly TEN_DLC_PATH = 'app/tendlc';

  /** The last finished navigation, by the address that was asked for. */
  readonly onNavigationEnd$ = new ReplaySubject<{ url: string }>(1);

  private readonly historyService = inject(HistoryService);
  private readonly router = inject(Router);
  private readonly page = inject(PlatformLocation);
  private readonly location = inject(Location);
  /** Kept until the next event of the router, which would put it together anew for each text that comes. */
  private currentUrl?: string;

  constructor() {
    this.router.events.subscribe(() => (this.currentUrl = undefined));
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        map(({ url }) => ({ url })),
      )
      .subscribe(this.onNavigationEnd$);
  }

  readonly navigateToRoot = (): void => this.open('/app');
  readonly navigateToHome = (): void => this.navigateToQueue();
  readonly navigateToQueue = (): void => this.open(`/app/${this.QUEUE_PATH}`);
  /** The name, or the number of a contact without one, stands over the conversation until that has loaded. */
  readonly navigateToThread = (contactId: ContactId | string, contactName?: string): void =>
    this.open(`/app/${this.THREAD_PATH}/${contactId}`, { isFromQueue: this.isUserInTheQueue(), contactName });
  readonly navigateToTemplates = (): void => this.open('/app/templates');

  readonly navigateToLogin = (): void => this.open('/app/login');
  readonly navigateToLockedOut = (): void => this.open('/app/locked-out');
  readonly navigateToUnautorized = (): void => this.open(`/${this.UNAUTHORIZED_PATH}`);
  readonly navigateToMfaSetupRequired = (): void => this.open('/app/mfa-setup-required');
  readonly navigateToCeDisabled = (): void => this.open('/app/ce-disabled');
  readonly navigateToSmsHosting = (): void => this.open(this.smsHostingPath);

  readonly navigateToProfile = (section = 'profile'): void => this.open(`/app/profile/${section}`);
  readonly navigateToManageAccount = (): void => this.open('/app/account');
  readonly navigateToAccountTendlc = (): void => this.open('/app/account/tendlc');
  readonly navigateToTenDlc = (): void => this.open(`/${this.TEN_DLC_PATH}`);

  readonly navigateToContacts = (): void => this.open(`/app/${this.CONTACTS_PATH}`);
  readonly navigateToContactTags = (): void => this.open('/app/contacts/tags');
  readonly navigateToCustomFields = (): void => this.open('/app/contacts/custom-fields');
  readonly navigateToGroups = (): void => this.open('/app/contacts/groups');
  readonly navigateToGroup = (groupId: Id): void => this.open(`/app/contacts/group/${groupId}`);
  readonly navigateToContactsImportHistory = (): void => this.open('/app/contacts/import-history');
  readonly navigateToContactsImportHistoryDetails = (id: Id): void => this.open(`/app/contacts/import-history/${id}`);
  readonly navigateToContactsExportHistory = (): void => this.open('/app/contacts/export-history');

  readonly navigateToScheduledMessages = (): void => this.open('/app/scheduled-messages');
  readonly navigateToGroupMessages = (): void => this.open(`/app/${this.GROUPMESSAGES_PATH}`);
  readonly navigateToGroupMessage = (id: Id): void => this.open(`/app/groupmessage/${id}`);
  readonly navigateToScheduledGroupMessages = (): void => this.open('/app/scheduled-group-messages');

  readonly navigateToP2pCampigns = (): void => this.open('/app/p2p-campaigns');
  readonly navigateToP2pCompletesCampigns = (): void => this.open('/app/p2p-campaigns-completed');
  readonly navigateToP2pCampign = (id: Id): void => this.open(`/app/p2p-campaign/${id}`);
  readonly navigateToP2pCampignCompleted = (id: Id): void => this.open(`/app/p2p-completed-campaign/${id}`);

  readonly navigateToKeywords = (): void => this.open('/app/settings/keywords');
  readonly navigateToAutoresponder = (): void => this.open('/app/settings/autoresponder');
  readonly navigateToPaymentsHistory = (): void => this.open('/app/payments');
  readonly navigateToPaymentsSettings = (): void => this.open('/app/payments-settings');

  readonly navigateToReviews = (): void => this.open('/app/reviews');
  readonly navigateToReviewsRequests = (): void => this.open('/app/reviews/requests-sent');
  readonly navigateToReviewsCampaigns = (): void => this.open('/app/reviews/campaigns');
  readonly navigateToReviewsCampaign = (id: Id): void => this.open(`/app/reviews/campaign/${id}`);
  readonly navigateToReviewsCampaignNew = (): void => this.open('/app/reviews/campaign/new');
  readonly navigateToReviewsSettings = (): void => this.open('/app/reviews/settings');
  readonly navigateToReviewsPerformance = (): void => this.open('/app/reviews/performance');
  readonly navigateToReviewsConversion = (): void => this.open('/app/reviews/conversion');
  readonly navigateToReviewsLeaderboard = (): void => this.open('/app/reviews/leaderboard');

  readonly navigateToUsageReport = (): void => this.open('/app/reports/usage');
  readonly navigateToUsersReport = (): void => this.open('/app/reports/users');
  readonly navigateToLoginReport = (): void => this.open('/app/reports/login-audit');
  readonly navigateoOptOutReport = (): void => this.open('/app/reports/opted-out');
  readonly navigateToKeywordsReport = (): void => this.open('/app/reports/keywords');
  readonly navigateToTagsReport = (): void => this.open('/app/reports/tags');
  readonly navigateToPaymentsHistoryReport = (): void => this.open('/app/reports/payments-history');
  readonly navigateToSmsChatReport = (): void => this.open('/app/reports/sms-chat-messages');

  readonly navigateToSmsChat = (): void => this.open('/app/integrations/sms-chat');
  readonly navigateToApi = (): void => this.open('/app/integrations/api');
  readonly navigateToWebHookDebug = (id: Id): void => this.open(`/app/integrations/webhook-debug/${id}`);
  readonly navigateToZapier = (): void => this.open('/app/integrations/zapier');
  readonly navigateToHubspotSettings = (): void => this.open('/app/integrations/hubspot');
  readonly navigateToFranconnectSettings = (): void => this.open('/app/integrations/franconnect');
  readonly navigateToMindBodySettings = (): void => this.open('/app/integrations/mindbody');
  readonly navigateToSugarcrmSettings = (): void => this.open('/app/integrations/sugarcrm');
  readonly navigateToConstantContactSettings = (): void => this.open('/app/integrations/constant-contact');
  readonly navigateToPipedriveSettings = (): void => this.open('/app/integrations/pipedrive');
  readonly navigateToClioSettings = (): void => this.open('/app/integrations/clio');
  readonly navigateToSharpSpringSettings = (): void => this.open('/app/integrations/sharp-spring');
  readonly navigateToShift4ShopSettings = (): void => this.open('/app/integrations/shift4shop');
  readonly navigateToVotebuilderSettings = (): void => this.open('/app/integrations/votebuilder');
  readonly navigateToQuickbooksSettings = (): void => this.open('/app/integrations/quickbooks');
  readonly navigateToMailchimpSettings = (): void => this.open('/app/integrations/mailchimp');
  readonly navigateToHelpScoutSettings = (): void => this.open('/app/integrations/help-scout');
  readonly navigateToZohoSettings = (): void => this.open('/app/integrations/zoho');
  readonly navigateToSquareSettings = (): void => this.open('/app/integrations/square');
  readonly navigateToZipWhipSettings = (): void => this.open('/app/integrations/zipwhip');
  readonly navigateToAngiSettings = (): void => this.open('/app/integrations/angi');
  readonly navigateToMicrosoftDynamicsSettings = (): void => this.open('/app/integrations/microsoft-dynamics');

  readonly goToApiDocumentation = (): void => this.openOutside(deployment.links.apiDocumentation);
  readonly goToChromeCe = (): void => this.openOutside(deployment.links.browserExtension);
  readonly goToZap = (): void => this.openOutside(deployment.links.zapierDirectory);

  /** What is known of a conversation besides its address. */
  get threadState(): { isFromQueue?: boolean; contactName?: string } {
    return Object(this.location.getState());
  }

  /** Leads from a conversation to the queue, and to the place there where it was opened. */
  returnToQueue(): void {
    if (this.threadState.isFromQueue) this.historyService.back();
    else this.navigateToQueue();
  }

  /** A signed-out user may stay where an e-mail address is being verified, unless forced. */
  navigateToLocalLogin(force?: boolean): void {
    if (force || !this.isEmailVerification()) this.navigateToLogin();
  }

  /** Opens an absolute address; false when the navigation was refused. */
  navigateByUrl(url: string): Promise<boolean> {
    return this.router.navigateByUrl(url);
  }

  relativeNavigateByUrl(path: string): void {
    void this.router.navigate([path], { relativeTo: this.router.routerState.root });
  }

  checkHttpCode(_status: number): void {
    // No answer of the server moves the client to another page.
  }

  getCurrentUrl(): string {
    return (this.currentUrl ??= this.router.url);
  }

  isUserInThePath(path: string): boolean {
    return this.getCurrentUrl().endsWith(path);
  }

  isUserInTheQueue(): boolean {
    return this.isUserInThePath(this.QUEUE_PATH);
  }

  isUserInTheThreadPath(): boolean {
    return this.getCurrentUrl().includes(this.THREAD_PATH);
  }

  isUserInTheThread(contactId: ContactId | string): boolean {
    return this.isUserInThePath(`${this.THREAD_PATH}/${contactId}`);
  }

  isUnaithorized(): boolean {
    return this.isUserInThePath(this.UNAUTHORIZED_PATH);
  }

  isUserInTenDlc(): boolean {
    return this.isUserInThePath(this.TEN_DLC_PATH);
  }

  isUserInCeDisabled(): boolean {
    return this.getCurrentUrl().includes('ce-disabled');
  }

  /** The number set-up is known by the page's own address, which is right before the router has started too. */
  isHosting(): boolean {
    return this.page.href.includes(this.smsHostingPath);
  }

  isEmailVerification(): boolean {
    return this.isHosting() && this.page.href.includes(this.emailVerification);
  }

  isHostingDebug(): boolean {
    return this.page.href.includes(`${this.smsHostingPath}?debug`);
  }

  subscribeNavigationEnd(callback: (end: { url: string }) => void): Subscription {
    return this.onNavigationEnd$.subscribe(callback);
  }

  private open(url: string, state?: object): void {
    void this.router.navigateByUrl(url, { state });
  }

  private openOutside(url: string): void {
    if (url) window.open(url, '_blank', 'noopener');
  }
}
