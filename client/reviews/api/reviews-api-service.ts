/*
 * Builds the path, query or body of each reviews request and hands it to AuthApiService. Reads
 * await the server's DTO and pass it through a map service, so callers get client records; writes
 * mostly return the server's answer as an unknown that callers need only wait for. Paths are lists
 * of segments, and two private helpers at the end build those that several methods share. The
 * class keeps no data between calls, so nothing here has to be called in a fixed order. No error
 * is caught either: a failed request rejects the promise that the caller holds.
 */
import { inject, Service } from '@angular/core';
import type { MessageSendResult } from '../../business/messages/message-send-result';
import type { MessageSendResultDto } from '../../business/messages/messaging-dto';
import type { SendOptions } from '../../business/messages/messaging-map-service';
import { MessagingMapService } from '../../business/messages/messaging-map-service';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { ReviewPlatform } from '../review-platforms';
import type {
  FacebookLocation,
  GoogleLocation,
  Review,
  ReviewData,
  ReviewPlatformSetting,
  ReviewRequestSentData,
  ReviewsCampaignData,
  ReviewsCampaignDetails,
  ReviewsCampaignReminder,
  ReviewsCampaignThanksMessage,
  ReviewsCampaignUsage,
  ReviewsConnectedPlatform,
  ReviewsListFilter,
  ReviewsLocationSettings,
  ReviewsRequestsFilter,
} from '../review-records';
import { isVlPlatform } from '../review-records';
import { reviewsPaths as paths } from '../reviews-paths';
import { ReviewCampaignsMapService } from './review-campaigns-map-service';
import type {
  FacebookLocationDto,
  GoogleLocationDto,
  ReviewDataDto,
  ReviewPlatformSettingDto,
  ReviewRequestSentDataDto,
  ReviewsCampaignDataDto,
  ReviewsCampaignDetailsDto,
  ReviewsCampaignReminderDto,
  ReviewsCampaignThanksMessageDto,
  ReviewsCampaignUsageDto,
  ReviewsLocationSettingsDto,
} from './reviews-dto';
import { ReviewsMapService } from './reviews-map-service';

/**
 * The sent requests pass this on as it is, while the campaigns turn it into a boolean.
 */
type Direction = 'asc' | 'desc';
/**
 * The id goes into the path, and platformId decides which path that is, so a caller can pass a
 * whole review or just these two fields.
 */
type ReviewKey = Pick<Review, 'id' | 'platformId'>;

/** Reviews and their replies, requests for them, campaigns, and how a dashboard is set up for all that. */
@Service()
export class ReviewsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(ReviewsMapService);
  private readonly campaignsMapService = inject(ReviewCampaignsMapService);
  private readonly messagingMapService = inject(MessagingMapService);

  /** Pages count from 1. */
  async getReviews(
    dashboardId: LocationId,
    recalcStats: boolean,
    page: number,
    pageSize: number,
    search: string,
    filter: ReviewsListFilter,
  ): Promise<ReviewData> {
    // mapFilter takes one off the page, so page 1 leaves as pageNum 0. A caller that already
    // counts from 0 would ask for page -1.
    const query = this.mapService.mapFilter(recalcStats, page, pageSize, search, filter);
    return this.mapService.mapReviewData(
      await this.authApiService.get<ReviewDataDto>([paths.inbox, dashboardId], query),
    );
  }

  /**
   * The path depends on the platform, see pathOf: feedback and platform reviews are marked under
   * different roots, with the same last segment.
   */
  markReviewAsRead(review: ReviewKey): Promise<unknown> {
    return this.authApiService.put([this.pathOf(review), review.id, 'read']);
  }

  /**
   * Sets the flag to the given value instead of toggling it, so sending the same call twice asks
   * for the same state.
   */
  markReviewAsFlagged(review: ReviewKey, isFlagged: boolean): Promise<unknown> {
    return this.authApiService.put([this.pathOf(review), review.id, 'flag'], { isFlagged });
  }

  markReviewAsSpam(review: ReviewKey, isSpam: boolean): Promise<unknown> {
    return this.authApiService.put([this.pathOf(review), review.id, 'spam'], { isSpam });
  }

  /** Posts the business's reply on the platform, in place of an earlier one. */
  upsertReviewResponse({ id }: ReviewKey, locationId: LocationId, message: string): Promise<unknown> {
    // Only the id of the key is used: the path is the review one whatever the platform, and pathOf
    // is not asked. Feedback is answered through sendVelmoraResponse. The location travels in the
    // body because the path does not name it.
    return this.authApiService.put([paths.review, id, 'response'], { locationId, message });
  }

  /** Answers feedback by a text to whoever left it. */
  async sendVelmoraResponse(
    { reviewRequestId, reviewRequestCustomerPhone, locationId }: Review,
    text: string,
    ...options: SendOptions
  ): Promise<MessageSendResult> {
    // The phone number comes from the review itself, and the options go on unchanged, in the order
    // in which SendOptions lists them.
    const body = this.messagingMapService.mapSingleMessageRequest(
      locationId,
      text,
      reviewRequestCustomerPhone,
      ...options,
    );
    // reviewRequestId can be null on a Review, and the assertion only quiets the compiler. The
    // caller must pass a review that came from a request, since the id is a segment of the path.
    const path = [paths.request, reviewRequestId!, 'response'] as const;
    return this.messagingMapService.mapMessageSendResult(
      await this.authApiService.post<MessageSendResultDto>(path, body),
    );
  }

  /** Pages count from 0. */
  async getReviewRequestSentData(
    dashboardId: LocationId,
    filter: ReviewsRequestsFilter,
    recalcStats: boolean,
    page: number,
    pageSize: number,
    sortField: string,
    sort: Direction,
  ): Promise<ReviewRequestSentData> {
    // Unlike in getReviews, the page is passed on as it is: page 0 leaves as pageNum 0. The
    // sorting is no part of the filter, so it is added to the mapped query below.
    const wanted = this.mapService.mapReviewRequestSentFilter(recalcStats, page, pageSize, filter);
    return this.mapService.mapReviewRequestSentData(
      await this.authApiService.get<ReviewRequestSentDataDto>([paths.requestsSent, dashboardId], {
        ...wanted,
        sortField,
        sort,
      }),
    );
  }

  sendReminder(requestId: number): Promise<unknown> {
    return this.authApiService.post([paths.request, requestId, 'reminder']);
  }

  /** Pages count from 0. */
  async getCampaigns(
    dashboardId: LocationId,
    archivedMode: boolean,
    recalcStats: boolean,
    page: number,
    pageSize: number,
    orderBy: string,
    direction: Direction,
  ): Promise<ReviewsCampaignData> {
    // The server takes the direction as a boolean. It is compared with 'asc', so 'asc' gives false
    // and 'desc' gives true.
    const query = { archivedMode, recalcStats, page, pageSize, orderBy, isOrderDesc: direction !== 'asc' };
    return this.campaignsMapService.mapReviewsCampaignData(
      await this.authApiService.get<ReviewsCampaignDataDto>([paths.campaigns, dashboardId], query),
    );
  }

  /**
   * Gives the whole campaign with its platforms and both message settings. The campaign form also
   * calls it to read a single part afresh.
   */
  async getCampaign(id: number): Promise<ReviewsCampaignDetails> {
    return this.campaignsMapService.mapReviewsCampaignDetails(
      await this.authApiService.get<ReviewsCampaignDetailsDto>([paths.campaign, id]),
    );
  }

  /** Answers the new campaign's id. */
  async createCampaign(name: string, dashboardId: LocationId): Promise<number> {
    // The name is all that is sent; reminder, thanks and platforms have update calls of their own,
    // which need the id returned here.
    return (await this.authApiService.post<{ id: number }>([paths.campaigns, dashboardId], { name })).id;
  }

  deleteCampaign(id: number): Promise<unknown> {
    return this.authApiService.delete([paths.campaign, id]);
  }

  /**
   * Shares its address with unarchiveCampaign; only the value of isArchived tells the two apart.
   */
  archiveCampaign(id: number): Promise<unknown> {
    return this.authApiService.put([paths.campaign, id, 'archived'], { isArchived: true });
  }

  unarchiveCampaign(id: number): Promise<unknown> {
    return this.authApiService.put([paths.campaign, id, 'archived'], { isArchived: false });
  }

  async getCampaignUsage(id: number): Promise<ReviewsCampaignUsage> {
    return this.campaignsMapService.mapReviewsCampaignUsage(
      await this.authApiService.get<ReviewsCampaignUsageDto>([paths.campaign, id, 'usage']),
    );
  }

  reorderCampaignPlatforms(campaignId: number, platforms: readonly ReviewsConnectedPlatform[]): Promise<unknown> {
    // The position in the list becomes the sort value, counted from 0: platforms with the ids 12,
    // 5 and 9 give 12 the sort 0, 5 the sort 1 and 9 the sort 2. The sort that a platform already
    // carries is ignored, so the caller has to pass the list in the wanted order.
    const order = platforms.map(({ id }, sort) => ({ id, sort }));
    return this.authApiService.put([paths.campaign, campaignId, 'platforms'], { order });
  }

  /** Takes the id of a platform's place in a campaign. */
  setCampaignPlatforActive(id: number, isActive: boolean): Promise<unknown> {
    return this.authApiService.put([paths.campaignPlatform, id], { isActive });
  }

  updateCampaignThankYouMessage(campaignId: number, thanks: ReviewsCampaignThanksMessage): Promise<unknown> {
    // The type of the body makes the compiler check the server's field names, which differ from
    // the client's. The dashboard's standard text is not sent along.
    const body: ReviewsCampaignThanksMessageDto = {
      thankYouMessageSendingOptionId: thanks.state,
      customThankYouMessage: thanks.message,
    };
    return this.authApiService.put([paths.campaigns, campaignId, 'thank-you-message'], body);
  }

  updateCampaignReminderMessageSettings(campaignId: number, reminder: ReviewsCampaignReminder): Promise<unknown> {
    // Missing days become 0. The receiver has three outcomes: 'clicked' gives true, another value
    // that is set gives false, and an empty one gives undefined, a field that JSON leaves out.
    // Sending false for the empty one would turn "not chosen" into a choice.
    const body: ReviewsCampaignReminderDto = {
      reminderMessageSendingOptionId: reminder.state,
      customReminderMessage: reminder.message,
      overrideNumDaysBeforeReminderSent: reminder.days || 0,
      overrideReminderRequiresClickthrough: reminder.receiver ? reminder.receiver === 'clicked' : undefined,
    };
    return this.authApiService.put([paths.campaigns, campaignId, 'reminder-message-settings'], body);
  }

  async getLocationSettings(dashboardId: LocationId): Promise<ReviewsLocationSettings> {
    return this.campaignsMapService.mapReviewsLocationSettings(
      await this.authApiService.get<ReviewsLocationSettingsDto>(this.ofDashboard(dashboardId, 'settings')),
    );
  }

  /**
   * Takes only the reminder and the thanks message. Company name, colour and logo are part of what
   * getLocationSettings reads, but each is saved by its own branding call.
   */
  updateLocationSettings(
    dashboardId: LocationId,
    settings: Pick<ReviewsLocationSettings, 'reminder' | 'thanksMessage'>,
  ): Promise<unknown> {
    const body = this.campaignsMapService.mapReviewsLocationSettingsUpdate(settings);
    return this.authApiService.put(this.ofDashboard(dashboardId, 'settings'), body);
  }

  async getPlatformsSettings(dashboardId: LocationId): Promise<ReviewPlatformSetting[]> {
    const path = this.ofDashboard(dashboardId, 'platforms');
    const platforms = await this.authApiService.get<ReviewPlatformSettingDto[]>(path);
    // An answer without a list becomes an empty one, so callers can loop over the result without a
    // check.
    return (platforms ?? []).map((platform) => this.campaignsMapService.mapReviewPlatformSetting(platform));
  }

  /** Answers the address at which the platform asks for the authorisation. */
  async connectPlatform(dashboardId: LocationId, { platformId }: ReviewPlatform): Promise<string> {
    const path = this.ofDashboard(dashboardId, 'platforms', platformId);
    // Only the address is returned; this method does not open it, so that is left to the caller.
    return (await this.authApiService.post<{ url: string }>(path)).url;
  }

  /**
   * Uses the same path as connectPlatform, with another HTTP method.
   */
  deletePlatform(dashboardId: LocationId, { platformId }: Pick<ReviewPlatformSetting, 'platformId'>): Promise<unknown> {
    return this.authApiService.delete(this.ofDashboard(dashboardId, 'platforms', platformId));
  }

  async getGoogleLocations(dashboardId: LocationId): Promise<GoogleLocation[]> {
    const path = this.ofDashboard(dashboardId, 'google-locations');
    const locations = await this.authApiService.get<GoogleLocationDto[]>(path);
    // As with the platforms, no answer counts as no locations.
    return (locations ?? []).map((location) => this.campaignsMapService.mapGoogleLocation(location));
  }

  async getFacebookLocations(dashboardId: LocationId): Promise<FacebookLocation[]> {
    const path = this.ofDashboard(dashboardId, 'facebook-pages');
    const pages = await this.authApiService.get<FacebookLocationDto[]>(path);
    return (pages ?? []).map((page) => this.campaignsMapService.mapFacebookLocation(page));
  }

  /**
   * The location is sent as the client holds it, without a mapping back. Renaming a field of
   * GoogleLocation therefore changes the request too.
   */
  selectGoogleLocation(dashboardId: LocationId, location: GoogleLocation): Promise<unknown> {
    return this.authApiService.put(this.ofDashboard(dashboardId, 'google-locations'), location);
  }

  /**
   * Sends the client's record unmapped, like selectGoogleLocation.
   */
  selectFacebookLocation(dashboardId: LocationId, page: FacebookLocation): Promise<unknown> {
    return this.authApiService.put(this.ofDashboard(dashboardId, 'facebook-pages'), page);
  }

  updateBrandingCompany(dashboardId: LocationId, reviewCompanyName: string): Promise<unknown> {
    return this.authApiService.put(this.ofDashboard(dashboardId, 'branding', 'company'), { reviewCompanyName });
  }

  updateBrandingColor(dashboardId: LocationId, reviewBrandColor: string): Promise<unknown> {
    return this.authApiService.put(this.ofDashboard(dashboardId, 'branding', 'color'), { reviewBrandColor });
  }

  /** Without a file the logo is removed. */
  updateBrandingLogo(dashboardId: LocationId, logo?: Blob): Promise<unknown> {
    // A form is used because a file cannot travel in a JSON body. Without a logo the empty form is
    // still sent, and that request is what removes the stored one; skipping it would leave the
    // logo in place.
    const form = new FormData();
    if (logo) form.append('logo', logo);
    return this.authApiService.put(this.ofDashboard(dashboardId, 'branding', 'logo'), form);
  }

  /**
   * Serves the read, flag and spam marks, which exist for both kinds of review.
   */
  private pathOf(review: ReviewKey): string {
    return isVlPlatform(review) ? paths.feedback : paths.review;
  }

  /**
   * Puts the dashboard's id between the two fixed segments and appends the rest in order: id 5
   * with 'branding' and 'color' gives the locations root, 5, 'review', 'branding', 'color'.
   */
  private ofDashboard(id: LocationId, ...rest: (string | number)[]) {
    return [paths.locations, id, 'review', ...rest] as const;
  }
}
