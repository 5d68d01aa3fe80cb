/*
 * Converts between the records the review API exchanges and those the client works with, field by
 * field and without requests or state of its own. Dates go through the date service, and many
 * optional texts and lists become empty ones, which spares callers the null checks. Two rules
 * recur: a platform counts as connected exactly when its converted date is not null, and the
 * server's flags about who is reminded become a named receiver. Larger records are put together
 * from the methods for their parts.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '../../core/api/answered';
import { DateTimeService } from '../../core/time/date-time-service';
import type {
  FacebookLocation,
  GoogleLocation,
  ReminderReceiver,
  ReviewPlatformSetting,
  ReviewsCampaign,
  ReviewsCampaignData,
  ReviewsCampaignDetails,
  ReviewsCampaignReminder,
  ReviewsCampaignThanksMessage,
  ReviewsCampaignUsage,
  ReviewsConnectedPlatform,
  ReviewsLocationSettings,
} from '../review-records';
import type {
  FacebookLocationDto,
  GoogleLocationDto,
  ReviewPlatformSettingDto,
  ReviewsCampaignDataDto,
  ReviewsCampaignDetailsDto,
  ReviewsCampaignDto,
  ReviewsCampaignReminderDto,
  ReviewsCampaignThanksMessageDto,
  ReviewsCampaignUsageDto,
  ReviewsConnectedPlatformDto,
  ReviewsLocationSettingsDto,
  ReviewsLocationSettingsUpdateDto,
} from './reviews-dto';

/** City, state and postal code in one line, as far as they are known. */
function placeLine(city: string | null, state: string | null, zipCode: string | null): string {
  // Empty parts are dropped at both levels, so no stray comma or space is left: 'Austin', 'TX' and
  // '78701' give 'Austin, TX 78701', without the city 'TX 78701', and three nulls an empty text.
  return [city, [state, zipCode].filter(Boolean).join(' ')].filter(Boolean).join(', ');
}

/** Who is reminded, where the server tells whether only those are who have opened the link. */
function receiverOf(needsClick: boolean | null | undefined): ReminderReceiver | undefined {
  // The loose comparison catches both null and undefined, which must stay apart from false: false
  // means everyone, while a missing flag means that the receiver is not known.
  return needsClick == null ? undefined : needsClick ? 'clicked' : 'everyone';
}

/** Turns the server's records of campaigns, platforms and review settings into the client's and back. */
@Service()
export class ReviewCampaignsMapService {
  private readonly dateTimeService = inject(DateTimeService);

  /**
   * The server's rate is a fraction and the client's a percentage: 0.25 becomes 25.
   */
  mapReviewsCampaign(r: ReviewsCampaignDto): ReviewsCampaign {
    return {
      id: r.id,
      name: r.name,
      dateCreated: this.dateTimeService.convertFromUtcDateTimeDTO(r.dateCreatedUTC),
      dateArchived: this.dateTimeService.convertFromUtcDateTimeDTO(r.dateArchivedUTC),
      requestsSent: r.requestsSent,
      reviewsGained: r.reviewsGained,
      clickThruRate: r.clickThruRate * 100,
    };
  }

  /**
   * The campaigns are renamed to data and the overall rate is scaled like that of each campaign.
   * Both are taken out of the rest first, so the remaining totals pass through unchanged.
   */
  mapReviewsCampaignData({ campaigns, clickThruRate, ...r }: Answered<ReviewsCampaignDataDto>): ReviewsCampaignData {
    return {
      ...r,
      data: (campaigns ?? []).map((campaign) => this.mapReviewsCampaign(campaign)),
      clickThruRate: clickThruRate * 100,
    };
  }

  /**
   * Puts together a campaign with its platforms, reminder and thanks. The platforms are sorted by
   * ascending sortId after mapping, which has already made a new array, so the server's list keeps
   * its order.
   */
  mapReviewsCampaignDetails(r: Answered<ReviewsCampaignDetailsDto>): ReviewsCampaignDetails {
    return {
      id: r.id,
      baseLink: r.baseLink,
      name: r.name,
      dateCreated: this.dateTimeService.convertFromUtcDateTimeDTO(r.dateCreatedUTC),
      dateArchived: this.dateTimeService.convertFromUtcDateTimeDTO(r.dateArchivedUTC),
      requestsSent: r.requestsSent,
      reviewsGained: r.reviewsGained,
      clickThruRate: r.clickThroughRate,
      platforms: (r.connectedPlatforms ?? [])
        .map((platform) => this.mapReviewsConnectedPlatform(platform))
        .sort((a, b) => a.sortId - b.sortId),
      reminder: this.mapReviewsConnectedReminder(r.reviewCampaignReminder),
      thanksMessage: this.mapReviewsConnectedThanksMessage(r.thankYouMessage),
    };
  }

  /**
   * Whether the platform is connected is derived from the date and not from isActive, which is
   * passed on separately.
   */
  mapReviewsConnectedPlatform(r: ReviewsConnectedPlatformDto): ReviewsConnectedPlatform {
    const connectedOn = this.dateTimeService.convertFromUtcDateTimeDTO(r.connectedOn);
    return {
      id: r.id,
      sortId: r.sort,
      connectedPlatformId: r.connectedPlatformId,
      platformId: r.platformId,
      name: r.name,
      linksSent: r.linksSent,
      connectedOn,
      isConnected: connectedOn !== null,
      reviewsGained: r.reviewsGained,
      avgNewRating: r.averageNewRating,
      isActive: r.isActive,
    };
  }

  /**
   * Sets the campaign's own reminder beside the standard one, so that a form can show either
   * according to the state.
   */
  mapReviewsConnectedReminder(r: ReviewsCampaignReminderDto): ReviewsCampaignReminder {
    // Without overrides the own message is empty, the days are 0 and the receiver stays undefined.
    const own = {
      message: r.customReminderMessage ?? '',
      days: r.overrideNumDaysBeforeReminderSent ?? 0,
      receiver: receiverOf(r.overrideReminderRequiresClickthrough),
    };
    // Each standard value falls back to the campaign's own when the server sends none. With 5 own
    // days, a default of 3 gives 3, a missing default gives 5, and a default of 0 stays 0, because
    // only null and undefined count as missing.
    return {
      ...own,
      state: r.reminderMessageSendingOptionId,
      standard: {
        message: r.defaultReminderMessage ?? own.message,
        days: r.defaultNumDaysBeforeReminderSent ?? own.days,
        receiver: receiverOf(r.defaultReminderRequiresClickthrough) ?? own.receiver,
      },
    };
  }

  /**
   * Follows the same fallback as the reminder: the standard text, else the campaign's own, else an
   * empty one.
   */
  mapReviewsConnectedThanksMessage(r: ReviewsCampaignThanksMessageDto): ReviewsCampaignThanksMessage {
    return {
      state: r.thankYouMessageSendingOptionId,
      message: r.customThankYouMessage ?? '',
      standard: r.defaultThankYouMessage ?? r.customThankYouMessage ?? '',
    };
  }

  /**
   * Lists the server leaves out become empty, so that callers can count what uses the campaign
   * without checking each list.
   */
  mapReviewsCampaignUsage(r: Answered<ReviewsCampaignUsageDto>): ReviewsCampaignUsage {
    const { keywords, templates, autoresponders } = r;
    return { keywords: keywords ?? [], templates: templates ?? [], autoresponders: autoresponders ?? [] };
  }

  /**
   * Missing texts become empty, so the fields can go straight into inputs. The description here
   * puts commas between all three parts, as in 'Austin, TX, 78701', where the location records
   * have a space before the postal code.
   */
  mapReviewPlatformSetting(r: ReviewPlatformSettingDto): ReviewPlatformSetting {
    const connectedOn = this.dateTimeService.convertFromUtcDateTimeDTO(r.connectedByDateUTC);
    return {
      platformId: r.platformId,
      connectedOn,
      isConnected: connectedOn !== null,
      reviewURL: r.reviewURL ?? '',
      isLocationSelected: r.isLocationSelected,
      unauthorizedDateTime: this.dateTimeService.convertFromUtcDateTimeDTO(r.unauthorizedDateTime),
      profileName: r.profileName ?? '',
      storeCode: r.storeCode ?? '',
      address: r.address ?? '',
      city: r.city ?? '',
      state: r.state ?? '',
      zipCode: r.zipCode ?? '',
      desc: [r.city, r.state, r.zipCode].filter(Boolean).join(', '),
    };
  }

  /**
   * The nullable fields are taken out of the rest and set again as texts. The description is made
   * from the values as received, as placeLine copes with null itself.
   */
  mapGoogleLocation({ locality, state, zipCode, storeCode, ...r }: GoogleLocationDto): GoogleLocation {
    return {
      ...r,
      zipCode: zipCode ?? '',
      state: state ?? '',
      locality: locality ?? '',
      storeCode: storeCode ?? '',
      desc: placeLine(locality, state, zipCode),
    };
  }

  /**
   * Besides filling in empty texts, this renames page_id to pageId. Since the old key is taken out
   * of the rest, it does not appear in the result.
   */
  mapFacebookLocation({ locality, state, zipCode, username, page_id, ...r }: FacebookLocationDto): FacebookLocation {
    return {
      ...r,
      username: username ?? '',
      zipCode: zipCode ?? '',
      state: state ?? '',
      locality: locality ?? '',
      pageId: page_id ?? '',
      desc: placeLine(locality, state, zipCode),
    };
  }

  /**
   * Splits the flat settings of a dashboard into reminder, thanks and branding.
   */
  mapReviewsLocationSettings(r: ReviewsLocationSettingsDto): ReviewsLocationSettings {
    // The server's flag says the opposite of what receiverOf expects: true includes those who have
    // not opened the link. It is therefore negated, so true gives 'everyone' and false 'clicked',
    // while null or undefined is passed on as it is, since negating it would turn an unknown into
    // true.
    const isForAll = r.isReviewReminderIncludeNoClickthrough;
    return {
      reminder: {
        isEnabled: r.useReviewReminderMessage,
        message: r.reviewReminderMessage,
        days: r.reviewNumDaysBeforeReminder,
        receiver: receiverOf(isForAll == null ? isForAll : !isForAll),
      },
      thanksMessage: { isEnabled: r.useReviewThankYouMessage, message: r.reviewThankYouMessage },
      branding: {
        reviewCompanyName: r.reviewCompanyName ?? '',
        reviewBrandColor: r.reviewBrandColor ?? '',
        reviewCompanyLogoImg: r.reviewCompanyLogoImg ?? '',
      },
    };
  }

  /**
   * The way back for the reminder and the thanks; the branding is not part of this update.
   */
  mapReviewsLocationSettingsUpdate({
    reminder,
    thanksMessage,
  }: Pick<ReviewsLocationSettings, 'reminder' | 'thanksMessage'>): ReviewsLocationSettingsUpdateDto {
    // Reverses the reading above: 'everyone' is sent as true and 'clicked' as false. An unknown
    // receiver gives undefined rather than false, so that saving does not make a choice nobody
    // made.
    return {
      useReviewReminderMessage: reminder.isEnabled,
      reviewReminderMessage: reminder.message,
      reviewNumDaysBeforeReminder: reminder.days,
      isReviewReminderIncludeNoClickthrough: reminder.receiver ? reminder.receiver === 'everyone' : undefined,
      useReviewThankYouMessage: thanksMessage.isEnabled,
      reviewThankYouMessage: thanksMessage.message,
    };
  }
}
