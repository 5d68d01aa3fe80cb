import { Location, PlatformLocation } from '@angular/common';
import { inject, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import type { Subscription } from 'rxjs';
import { filter, map, ReplaySubject } from 'rxjs';
import { deployment } from '../config/deployment';
import type { AuthNavigation } from './auth-navigation';
import { HistoryService } from './history-service';
import type { PageKey } from './pages';
import { addressOf, pages } from './pages';

type Id = number | string;

/** Opens the client's pages and tells which one is open. */
@Service()
export class NavigationService implements AuthNavigation {
  readonly QUEUE_PATH = pages.queue.path;
  readonly THREAD_PATH = 'thread';
  readonly CONTACTS_PATH = pages.contacts.path;
  readonly GROUPMESSAGES_PATH = pages['group-messages'].path;
  readonly smsHostingPath = addressOf('sms-hosting').slice(1);
  readonly emailVerification = 'emailVerification';
  readonly UNAUTHORIZED_PATH = addressOf('unauthorized').slice(1);
  readonly TEN_DLC_PATH = addressOf('tendlc').slice(1);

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
  readonly navigateToQueue = this.to('queue');
  /** The name, or the number of a contact without one, stands over the conversation until that has loaded. */
  readonly navigateToThread = (contactId: ContactId | string, contactName?: string): void =>
    this.open(addressOf('thread', contactId), { isFromQueue: this.isUserInTheQueue(), contactName });
  readonly navigateToTemplates = this.to('templates');

  readonly navigateToLogin = this.to('login');
  readonly navigateToLockedOut = this.to('locked-out');
  readonly navigateToUnautorized = this.to('unauthorized');
  readonly navigateToMfaSetupRequired = this.to('mfa-setup-required');
  readonly navigateToCeDisabled = this.to('ce-disabled');
  readonly navigateToSmsHosting = this.to('sms-hosting');

  readonly navigateToProfile = (section = 'profile'): void => this.open(`${addressOf('profile')}/${section}`);
  readonly navigateToManageAccount = this.to('account');
  readonly navigateToAccountTendlc = this.to('account-tendlc');
  readonly navigateToTenDlc = this.to('tendlc');

  readonly navigateToContacts = this.to('contacts');
  readonly navigateToContactTags = this.to('contacts-tags');
  readonly navigateToCustomFields = this.to('custom-fields');
  readonly navigateToGroups = this.to('groups');
  readonly navigateToGroup = this.toRecord('group');
  readonly navigateToContactsImportHistory = this.to('import-history');
  readonly navigateToContactsImportHistoryDetails = this.toRecord('import');
  readonly navigateToContactsExportHistory = this.to('export-history');

  readonly navigateToScheduledMessages = this.to('scheduled-messages');
  readonly navigateToGroupMessages = this.to('group-messages');
  readonly navigateToGroupMessage = this.toRecord('group-message');
  readonly navigateToScheduledGroupMessages = this.to('scheduled-group-messages');

  readonly navigateToP2pCampigns = this.to('p2p-campaigns-view');
  readonly navigateToP2pCompletesCampigns = this.to('p2p-campaigns-completed');
  readonly navigateToP2pCampign = this.toRecord('p2p-campaign');
  readonly navigateToP2pCampignCompleted = this.toRecord('p2p-completed-campaign');

  readonly navigateToKeywords = this.to('keywords');
  readonly navigateToAutoresponder = this.to('autoresponder');
  readonly navigateToPaymentsHistory = this.to('payments');
  readonly navigateToPaymentsSettings = this.to('payments-settings');

  readonly navigateToReviews = this.to('reviews-view');
  readonly navigateToReviewsRequests = this.to('requests-sent-view');
  readonly navigateToReviewsCampaigns = this.to('reviews-campaigns');
  readonly navigateToReviewsCampaign = this.toRecord('reviews-campaign');
  readonly navigateToReviewsCampaignNew = (): void => this.navigateToReviewsCampaign('new');
  readonly navigateToReviewsSettings = this.to('reviews-settings');
  readonly navigateToReviewsPerformance = this.to('reviews-analytics-performance');
  readonly navigateToReviewsConversion = this.to('reviews-analytics-conversion');
  readonly navigateToReviewsLeaderboard = this.to('reviews-analytics-leaderboard');

  readonly navigateToUsageReport = this.to('usage-report');
  readonly navigateToUsersReport = this.to('users-report');
  readonly navigateToLoginReport = this.to('login-report');
  readonly navigateoOptOutReport = this.to('opt-out-report');
  readonly navigateToKeywordsReport = this.to('keywords-report');
  readonly navigateToTagsReport = this.to('tags-report');
  readonly navigateToPaymentsHistoryReport = this.to('payments-report');
  readonly navigateToSmsChatReport = this.to('sms-chat-report');

  readonly navigateToSmsChat = this.to('sms-chat');
  readonly navigateToApi = this.to('api');
  readonly navigateToWebHookDebug = this.toRecord('webhook');
  readonly navigateToZapier = this.to('zapier');
  readonly navigateToHubspotSettings = this.to('hubspot');
  readonly navigateToFranconnectSettings = this.to('franconnect');
  readonly navigateToMindBodySettings = this.to('mindbody');
  readonly navigateToSugarcrmSettings = (): void => this.open(`${addressOf('integrations')}/sugarcrm`);
  readonly navigateToConstantContactSettings = this.to('constant-contact');
  readonly navigateToPipedriveSettings = this.to('pipedrive');
  readonly navigateToClioSettings = this.to('clio');
  readonly navigateToSharpSpringSettings = this.to('sharp-spring');
  readonly navigateToShift4ShopSettings = this.to('shift4shop');
  readonly navigateToVotebuilderSettings = this.to('votebuilder');
  readonly navigateToQuickbooksSettings = this.to('quickbooks');
  readonly navigateToMailchimpSettings = this.to('mailchimp');
  readonly navigateToHelpScoutSettings = this.to('help-scout');
  readonly navigateToZohoSettings = this.to('zoho');
  readonly navigateToSquareSettings = this.to('square');
  readonly navigateToZipWhipSettings = this.to('zipwhip');
  readonly navigateToAngiSettings = this.to('angi');
  readonly navigateToMicrosoftDynamicsSettings = this.to('microsoft-dynamics');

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
    return this.getCurrentUrl().includes(pages['ce-disabled'].path);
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

  private to(page: PageKey): () => void {
    return () => this.open(addressOf(page));
  }

  private toRecord(page: PageKey): (id: Id) => void {
    return (id) => this.open(addressOf(page, id));
  }

  private open(url: string, state?: object): void {
    void this.router.navigateByUrl(url, { state });
  }

  private openOutside(url: string): void {
    if (url) window.open(url, '_blank', 'noopener');
  }
}
