/*
 * Carries out the actions on review platforms and campaigns that need a question, a request and a
 * message to the user. Most follow one path: confirm in a dialog, run the request through the
 * shared attempt, then report success. Connecting a platform differs, as its window is opened
 * before the address is requested, and the window's closing is passed on through
 * reloadPlatformsSettings$. Changes to campaigns also drop the cached campaign lookups.
 */
import { inject, Service, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { subscriberOf } from '../core/lifecycle/subscriber-of';
import { NavigationService } from '../core/navigation/navigation-service';
import { ScreenUtilService } from '../core/navigation/screen-util-service';
import { PlatformService } from '../core/platform/platform-service';
import { DialogService } from '../kit/dialogs/dialog-service';
import { escapeMarkup } from '../kit/dialogs/escape-markup';
import { StandardDialogService } from '../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '../kit/requests/attempt';
import { LookupCacheService } from '../session/lookups/lookup-cache-service';
import { ReviewsApiService } from './api/reviews-api-service';
import type { CampaignDeleteData } from './campaigns/campaign-delete-dialog';
import { ReviewsCampaignDeleteDialogComponent } from './campaigns/campaign-delete-dialog';
import { isAuthorisingAddress, openAuthorisingWindow } from './platforms/authorising-window';
import type { ReviewPlatform } from './review-platforms';
import type { ReviewPlatformSetting, ReviewsCampaign } from './review-records';

type CampaignName = Pick<ReviewsCampaign, 'id' | 'name'>;

/**
 * What several screens do with platforms and campaigns. Each action asks and tells by itself, and answers whether it was
 * carried out.
 */
@Service()
export class ReviewsService {
  private readonly api = inject(ReviewsApiService);
  private readonly dialogService = inject(DialogService);
  private readonly lookupCacheService = inject(LookupCacheService);
  private readonly navigationService = inject(NavigationService);
  private readonly platformService = inject(PlatformService);
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  /** Tells that a dashboard's connections may have changed. */
  readonly reloadPlatformsSettings$ = new Subject<void>();
  /**
   * Lets other classes listen for the reload signal without using the subject directly.
   */
  readonly subscribeOnReloadPlatformsSettings = subscriberOf(this.reloadPlatformsSettings$);
  /** A campaign has just been created, and its page is to say so. */
  readonly showNewBanner = signal(false);
  /**
   * Shared by the platform and campaign requests and keyed by the id of what is acted on. The
   * methods below go on only when its run gives a truthy result.
   */
  readonly acting = attempt();

  /** Lets the user authorise the service at a platform, in a window of its own. */
  async addPlatform(dashboardId: LocationId, platform: ReviewPlatform): Promise<boolean> {
    // Stands before the window is opened, so a repeated click during a running request does not
    // open another one.
    if (this.acting.busy(platform.platformId)) return false;
    const isDesktopProgram = this.platformService.device === 'electron';
    // Opened before the first await, because browsers tend to allow pop-ups only in direct
    // response to a click; after waiting for the server the window could be blocked. The desktop
    // program gets no window here, so a missing page is an error only elsewhere.
    const page = isDesktopProgram ? undefined : this.openWindow(platform);
    if (!page && !isDesktopProgram) {
      this.vlmNotificationService.showError(
        `Your browser has blocked the window of ${platform.name}. Please allow pop-ups for this page and try again.`,
      );
      return false;
    }
    // Filled from inside the callback, since the result of run is used only to tell whether the
    // request succeeded.
    let address = '';
    const isAnswered = await this.acting.run(
      'There was error connect platform.',
      async () => {
        address = await this.api.connectPlatform(dashboardId, platform);
      },
      platform.platformId,
    );
    if (!isAnswered) return false;
    // An answer from the server is not enough: the address is checked before the window or the
    // desktop program receives it. An address such as 'nowhere' ends here with an error message
    // and false.
    if (!isAuthorisingAddress(address)) {
      this.vlmNotificationService.showError('There was error connect platform.');
      return false;
    }
    if (page) page.location.href = address;
    else await this.platformService.sendMessage('openBrowser', address);
    // Means that the address was handed over, not that the user has finished authorising.
    return true;
  }

  /**
   * Resolves to false both when the user declines and when the request fails. Nothing is sent on
   * reloadPlatformsSettings$, so a caller that shows the connections has to act on the result.
   */
  async deletePlatform(
    dashboardId: LocationId,
    platform: Pick<ReviewPlatformSetting, 'platformId'>,
    name: string,
  ): Promise<boolean> {
    // The name is escaped so that markup characters in it are shown as text in the dialog.
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete Platform?',
      preText: 'This  will permanently delete the platform and all of its associated data:',
      boldText: escapeMarkup(name),
      postText: 'This platform will no longer be an option for reviewers , but you can reconnect it anytime',
      destructiveText: 'Delete Platform',
    });
    if (!isConfirmed) return false;
    const isDeleted = await this.acting.run(
      'There was error delete platform.',
      () => this.api.deletePlatform(dashboardId, platform),
      platform.platformId,
    );
    if (isDeleted) this.vlmNotificationService.showSuccess('The platform was successfully removed.');
    return Boolean(isDeleted);
  }

  /** Opens a campaign, or the form for a new one. On a phone that is a dialog, and true once it has closed. */
  async editCampaign(id?: number): Promise<boolean> {
    // The dialog's code is imported on demand, when a phone user opens it. Its answer is not
    // looked at, so true says that it has closed, not that something was saved.
    if (this.screenUtilService.isMobile()) {
      const load = async () => (await import('./campaign/campaign-dialog')).ReviewsCampaignDialogDialogComponent;
      await this.dialogService.ask(load, { id }, { size: 'xl' });
      return true;
    }
    // A missing id, or 0, leads to the form for a new campaign. Navigation is not waited for, and
    // false tells the caller that there is no finished edit to react to.
    if (id) this.navigationService.navigateToReviewsCampaign(id);
    else this.navigationService.navigateToReviewsCampaignNew();
    return false;
  }

  deleteCampaign(campaign: CampaignName): Promise<boolean> {
    const question = {
      isDelete: true,
      header: 'Delete Campaign?',
      paragraphs: ['This  will permanently delete the campaign and all of its associated data:'],
      removeText: 'Delete Campaign',
    };
    // The two words fill the messages: 'delete' goes into the error text and 'removed' into the
    // success text.
    return this.removeCampaign(campaign, question, 'delete', 'removed', (id) => this.api.deleteCampaign(id));
  }

  /**
   * Shares its dialog and course with deleteCampaign; isDelete, the texts and the request make the
   * difference.
   */
  archiveCampaign(campaign: CampaignName): Promise<boolean> {
    const question = {
      isDelete: false,
      header: 'Archive Campaign',
      paragraphs: [
        'You will no longer be able to request reviews for this campaign.',
        'You can reactivate at any time.',
        'Do you really want to archive the item?',
      ],
      removeText: 'Archive Campaign',
    };
    return this.removeCampaign(campaign, question, 'archive', 'archived', (id) => this.api.archiveCampaign(id));
  }

  /**
   * Asks through the standard confirmation instead of the campaign dialog, then joins the others
   * in act.
   */
  async unarchiveCampaign(campaign: CampaignName): Promise<boolean> {
    const isConfirmed = await this.standardDialogService.showConfirm3Dialog({
      header: 'Unarchive Campaign',
      preText: 'Are you sure you would like to UnArchive Campaign',
      boldText: escapeMarkup(campaign.name),
      submitText: 'Unarchive Campaign',
    });
    return isConfirmed && this.act(campaign, 'unarchive', 'unarchived', (id) => this.api.unarchiveCampaign(id));
  }

  /**
   * Builds the window's name from the code, so 'google' gives 'Google integration'. The size is
   * 300 by 400 on a phone and 700 by 600 elsewhere. The callback sends the reload signal to the
   * subscribers.
   */
  private openWindow({ code }: ReviewPlatform): Window | undefined {
    const name = `${code.charAt(0).toUpperCase()}${code.slice(1)} integration`;
    const [width, height] = this.screenUtilService.isMobile() ? [300, 400] : [700, 600];
    return openAuthorisingWindow(name, width, height, () => this.reloadPlatformsSettings$.next());
  }

  /**
   * Asks in the campaign dialog and passes on to act only after a truthy answer; a dialog left
   * without one resolves to false and sends no request.
   */
  private async removeCampaign(
    campaign: CampaignName,
    question: Omit<CampaignDeleteData, 'id' | 'name'>,
    verb: string,
    done: string,
    request: (id: number) => Promise<unknown>,
  ): Promise<boolean> {
    const data = { ...question, id: campaign.id, name: campaign.name };
    const options = { size: 'l', backButtonIndex: 15 } as const;
    const isConfirmed = await this.dialogService.ask(ReviewsCampaignDeleteDialogComponent, data, options);
    return Boolean(isConfirmed) && this.act(campaign, verb, done, request);
  }

  /**
   * The common end of deleting, archiving and unarchiving. The campaign's id is both the argument
   * of the request and the key of the attempt.
   */
  private async act(
    { id }: CampaignName,
    verb: string,
    done: string,
    request: (id: number) => Promise<unknown>,
  ): Promise<boolean> {
    // A failed request leaves here, before the success message and with the cached lookups kept.
    if (!(await this.acting.run(`There was error ${verb} campaign.`, () => request(id), id))) return false;
    this.vlmNotificationService.showSuccess(`The campaign was successfully ${done}.`);
    // Names and states of campaigns held in the cache may be outdated after the change, so they
    // are dropped before the caller learns of the success.
    this.lookupCacheService.invalidateReviewsCampaignLookups();
    return true;
  }
}
