import { randomUUID } from 'node:crypto';
import type {
  NewReviewServerEvent,
  ReviewRequestUpdatedServerEvent,
} from '../../client/session/events/server-event-dto.ts';
import type { Business } from '../business/business.ts';
import type { Contact, User } from '../business/records.ts';
import type { Review, ReviewCampaign, ReviewRequest, ReviewSettings } from '../business/review-records.ts';
import type { Hub } from '../hub/hub.ts';
import { dashboardGroup } from '../hub/methods.ts';
import { at } from '../later.ts';
import { isEligible } from '../lookups.ts';
import type { Texts } from '../messaging/texts.ts';
import type { Parts } from '../parts.ts';
import { isPositive, leftReviewOf, replyProfileOf, reviewAddress } from './review-dto.ts';

const day = 86_400_000;

/** What goes out when a dashboard has switched a text on and written none. */
export const standardReminder = 'Hi! We’d still love to have your feedback if you can spare a moment.';
export const standardThanks = 'We truly appreciate your feedback! We look forward to serving you in the future.';

/** What is given for a new review; the rest follows. */
export type NewReview = Pick<
  Review,
  'platformId' | 'locationId' | 'text' | 'reviewerName' | 'stars' | 'isRecommended' | 'requestId'
>;

/** Asks contacts for reviews by text, and follows how far each of them comes. */
export class ReviewRequests {
  private readonly business: Business;
  private readonly texts: Texts;
  private readonly hub: Hub;
  private readonly address: string;

  constructor({ business, texts, hub, address }: Pick<Parts, 'business' | 'texts' | 'hub' | 'address'>) {
    this.business = business;
    this.texts = texts;
    this.hub = hub;
    this.address = address;
    texts.onSending((text, contact, user) => this.withLinks(text, contact, user));
  }

  /** Where contacts rate: the link of one request, or of a campaign for everybody. */
  linkOf({ key }: Pick<ReviewRequest | ReviewCampaign, 'key'>): string {
    return `${this.address}/webservices/rate/${key}`;
  }

  campaignOf({ campaignId }: ReviewRequest): ReviewCampaign {
    return this.business.reviewCampaigns.find(({ id }) => id === campaignId)!;
  }

  /** The reviews that came of a request, the first one first. */
  reviewsOf(request: ReviewRequest): Review[] {
    return this.business.reviews.filter(({ requestId }) => requestId === request.id);
  }

  /** The contact has followed the link. */
  open(request: ReviewRequest): void {
    if (request.clickedUTC) return;
    request.clickedUTC = new Date().toISOString();
    this.tell(request);
  }

  /** The contact has said how it was, before any review. */
  answer(request: ReviewRequest, isGood: boolean): void {
    request.isPositive = isGood;
    this.tell(request);
  }

  /** Takes a review up, as a platform or the business's own page hands it over. */
  add(review: NewReview): Review {
    const { reviews, reviewRequests } = this.business;
    const isFirst = !reviews.some(({ requestId }) => requestId && requestId === review.requestId);
    const added: Review = {
      ...review,
      id: nextReviewId(reviews, review),
      timeUTC: new Date().toISOString(),
      isRead: false,
      isFlagged: false,
      isSpam: false,
    };
    reviews.push(added);
    this.tellReview(added);
    const request = reviewRequests.get(review.requestId ?? 0);
    if (!request) return added;
    this.tell(request);
    if (isFirst) this.thank(request);
    return added;
  }

  /** Tells of a review that is new, or that its author has changed. */
  tellReview(review: Review): void {
    const event: NewReviewServerEvent = {
      ReviewId: review.id,
      ExternalId: `${review.platformId}-${review.id}`,
      PlatformId: review.platformId,
      ReviewMessage: review.text,
      ReviewerName: review.reviewerName,
      StarRating: review.stars ?? 0,
      IsPositiveRecommendation: isPositive(review),
      PlatformURL: reviewAddress(this.address, review),
      ReplyProfileName: replyProfileOf(this.business, review),
      LocationId: review.locationId,
      ReviewDateUTC: review.timeUTC,
    };
    this.hub.send(dashboardGroup(review.locationId), 'newReview', event);
  }

  remind(request: ReviewRequest, user?: User): void {
    const { reminder } = this.campaignOf(request);
    const text = (reminder.option === 3 && reminder.message) || this.settingsOf(request).reminder.message;
    request.remindedUTC = new Date().toISOString();
    this.text(request, `${text || standardReminder} ${this.linkOf(request)}`, user);
    this.tell(request);
  }

  private withLinks(text: string, contact: Contact, user?: User): string {
    return text.replace(/\[review:(\d+)\]/g, (link, id: string) => {
      const campaign = this.business.usableReviewCampaign(contact.locationId, Number(id));
      return campaign ? this.linkOf(this.request(campaign, contact, user)) : link;
    });
  }

  private request(campaign: ReviewCampaign, contact: Contact, user?: User): ReviewRequest {
    const request: ReviewRequest = {
      id: this.business.newId(),
      key: randomUUID(),
      locationId: campaign.locationId,
      campaignId: campaign.id,
      contactId: contact.id,
      ...(user ? { userId: user.id } : {}),
      sentUTC: new Date().toISOString(),
    };
    this.business.reviewRequests.set(request.id, request);
    const days = campaign.reminder.option === 3 ? campaign.reminder.days : 0;
    const due = Date.now() + (days || this.settingsOf(request).reminder.days) * day;
    at(new Date(due).toISOString(), () => this.remindIfWanted(request));
    return request;
  }

  private remindIfWanted(request: ReviewRequest): void {
    // The campaign can have been deleted with its requests, or changed.
    if (!this.business.reviewRequests.has(request.id)) return;
    const { reminder, dateArchivedUTC } = this.campaignOf(request);
    const standard = this.settingsOf(request).reminder;
    const { receiver } = reminder.option === 3 ? reminder : standard;
    const isOn = reminder.option === 3 || (reminder.option === 2 && standard.isEnabled);
    const isMeant = receiver === 'everyone' || (receiver === 'clicked') === Boolean(request.clickedUTC);
    if (!isOn || !isMeant || dateArchivedUTC || request.remindedUTC || this.reviewsOf(request).length) return;
    this.remind(request);
  }

  private thank(request: ReviewRequest): void {
    const { thanks } = this.campaignOf(request);
    const standard = this.settingsOf(request).thanks;
    if (thanks.option === 3) this.text(request, thanks.message || standard.message || standardThanks);
    if (thanks.option === 2 && standard.isEnabled) this.text(request, standard.message || standardThanks);
  }

  private text({ contactId }: ReviewRequest, text: string, user?: User): void {
    const contact = this.business.contacts.get(contactId);
    if (!contact || !isEligible(contact)) return;
    this.texts.send(contact, user, { text, media: [], signatureId: 0, isLocationRequest: false });
  }

  private settingsOf({ locationId }: ReviewRequest): ReviewSettings {
    return this.business.dashboards.find(({ id }) => id === locationId)!.reviews;
  }

  private tell(request: ReviewRequest): void {
    const event: ReviewRequestUpdatedServerEvent = {
      ReviewRequestId: request.id,
      LocationId: request.locationId,
      IsPositiveRecommendation: request.isPositive ?? null,
      ReviewsPlatformReviewDTO: this.reviewsOf(request)
        .map(leftReviewOf)
        .map(({ isPositive: IsPositive, platform, platformId, reviewDateUTC, score }) => ({
          IsPositive,
          Platform: platform,
          PlatformId: platformId,
          ReviewDateUTC: reviewDateUTC,
          Score: score,
        })),
      ClickedLinkDateUTC: request.clickedUTC ?? null,
      ReviewRequestSentDateUTC: request.sentUTC,
      ReviewReminderSentDateUTC: request.remindedUTC ?? null,
    };
    this.hub.send(dashboardGroup(request.locationId), 'reviewRequestUpdated', event);
  }
}

/** Feedback has numbers of its own. */
export function nextReviewId(reviews: readonly Review[], { platformId }: Pick<Review, 'platformId'>): number {
  const isFeedback = platformId === 0;
  const last = reviews.findLast((review) => (review.platformId === 0) === isFeedback);
  return (last?.id ?? 0) + 1;
}
