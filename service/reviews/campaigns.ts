/*
 * Manages the campaigns through which a dashboard asks for reviews: listing, creating, showing,
 * archiving, deleting, and changing their platforms and messages. Results are not stored on a
 * campaign; `figures` derives them from the requests and the reviews linked to them, so those
 * links must stay consistent when a campaign goes. Routes for a single campaign find it with
 * `campaignOf` and then change the object in place. Before a campaign is archived or deleted,
 * `checkUnused` makes sure that no text of the dashboard still refers to it.
 */
import { randomUUID } from 'node:crypto';
import type {
  ReviewsCampaignDataDto,
  ReviewsCampaignDetailsDto,
  ReviewsCampaignDto,
  ReviewsCampaignUsageDto,
} from '../../client/reviews/api/reviews-dto.ts';
import { dashboardFor, finder, managedDashboardFor } from '../business/access.ts';
import type { ReviewCampaign } from '../business/review-records.ts';
import { flag, listOf, number, oneOf, optional, read, record, text, whole } from '../http/checks.ts';
import { addition } from '../http/dialect.ts';
import { numberIn, pageOf, sorted } from '../http/lists.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { newReviewCampaign } from './new-review-campaign.ts';
import { platformNames, scoreOf } from './review-dto.ts';
import type { ReviewRequests } from './review-requests.ts';
import { standardReminder, standardThanks } from './review-requests.ts';

/**
 * Shared by the thank-you and the reminder settings, so both accept the same options.
 */
const sendingOption = oneOf(1, 2, 3);

/** The sets of settings for asking for reviews. */
export function addCampaigns({ router, business }: Parts, requests: ReviewRequests): void {
  // The lookup is given `managedDashboardFor`, whereas the list of campaigns asks only for
  // `dashboardFor`.
  const campaignOf = finder(business, business.reviewCampaigns, 'review campaign', managedDashboardFor);

  // Follows the chain from campaign to request to review, so a review counts only while its
  // request exists. The click rate is a fraction, and 0 when nothing was sent: 2 of 8 clicked
  // gives 0.25. Works for one campaign or for many at once.
  function figures(campaigns: readonly ReviewCampaign[]) {
    const ids = new Set(campaigns.map(({ id }) => id));
    const sent = [...business.reviewRequests.values()].filter(({ campaignId }) => ids.has(campaignId));
    const sentIds = new Set(sent.map(({ id }) => id));
    const gained = business.reviews.filter(({ requestId }) => requestId && sentIds.has(requestId));
    const clicked = sent.filter(({ clickedUTC }) => clickedUTC).length;
    return { sent, gained, clickRate: sent.length ? clicked / sent.length : 0 };
  }

  function listed(campaign: ReviewCampaign): ReviewsCampaignDto {
    const { id, name, dateCreatedUTC, dateArchivedUTC } = campaign;
    const { sent, gained, clickRate } = figures([campaign]);
    return {
      id,
      name,
      dateCreatedUTC,
      dateArchivedUTC: dateArchivedUTC ?? null,
      requestsSent: sent.length,
      reviewsGained: gained.length,
      clickThruRate: clickRate,
    };
  }

  router.on('GET', 'webservices/reviews/campaigns/:id', ({ user, path, query }): ReviewsCampaignDataDto => {
    const { id: locationId } = dashboardFor(business, user, path.id);
    const isArchived = query.get('archivedMode') === 'true';
    const all = business.reviewCampaigns.filter((campaign) => campaign.locationId === locationId);
    // Mapped before sorting, so the list can also be ordered by derived figures such as
    // `requestsSent`.
    const wanted = all.filter(({ dateArchivedUTC }) => Boolean(dateArchivedUTC) === isArchived).map(listed);
    // A small screen sorts by one date, whichever the list shows.
    const date = isArchived ? 'dateArchivedUTC' : 'dateCreatedUTC';
    // Translates the client's column names to members of the item; other names pass through
    // unchanged. With archived campaigns shown, `date` leads to `dateArchivedUTC`.
    const members: Record<string, string> = { date, dateCreated: 'dateCreatedUTC', dateArchived: 'dateArchivedUTC' };
    const orderBy = query.get('orderBy') ?? 'name';
    const ordered = sorted(wanted, members[orderBy] ?? orderBy, query.get('isOrderDesc') === 'true');
    const [pageNum, pageSize] = [numberIn(query, 'page', 0), numberIn(query, 'pageSize', 10)];
    // These totals cover active and archived campaigns alike, while `totalCount` covers only the
    // kind being listed, as paging needs.
    const { sent, gained, clickRate } = figures(all);
    return {
      campaigns: pageOf(ordered, pageNum, pageSize).items,
      pageNum,
      pageSize,
      totalCount: wanted.length,
      campaignsCreated: all.length,
      totalRequestsSent: sent.length,
      totalReviewsGained: gained.length,
      clickThruRate: clickRate,
    };
  });

  router.on('POST', 'webservices/reviews/campaigns/:id', ({ user, path, body }) => {
    const { id: locationId } = managedDashboardFor(business, user, path.id);
    // Trimmed before the check, so a name of spaces is refused and the stored name has no outer
    // spaces.
    const name = read(body, { name: text }).name.trim();
    if (!name) throw new HttpError(400, 'Please enter a name.');
    // Case is ignored and archived campaigns count too: "spring" is refused while an archived
    // "Spring" exists. Other dashboards may use the same name.
    const isTaken = business.reviewCampaigns.some(
      (campaign) => campaign.locationId === locationId && campaign.name.toLowerCase() === name.toLowerCase(),
    );
    if (isTaken) throw new HttpError(409, 'Campaign with such name already exists');
    const campaign = newReviewCampaign({
      id: business.newId(),
      key: randomUUID(),
      locationId,
      name,
      dateCreatedUTC: new Date().toISOString(),
    });
    const connections = business.reviewConnections.filter((connection) => connection.locationId === locationId);
    // Each platform entry gets an id of its own, separate from that of the connection. Later
    // routes use this id to order platforms or switch them on and off. Connections made afterwards
    // aren't added by this step.
    campaign.platforms = connections.map(({ platformId }) => ({ id: business.newId(), platformId, isActive: true }));
    business.reviewCampaigns.push(campaign);
    return { id: campaign.id };
  });

  router.on('GET', 'webservices/reviews/campaign/:id', ({ user, path }): ReviewsCampaignDetailsDto => {
    const campaign = campaignOf(user, path.id);
    const { sent, gained, clickRate } = figures([campaign]);
    const { reminder, thanks } = dashboardFor(business, user, campaign.locationId).reviews;
    // The click rate is a whole percentage here, 0.256 becoming 26, but a fraction in the list of
    // campaigns.
    return {
      id: campaign.id,
      baseLink: requests.linkOf(campaign),
      name: campaign.name,
      dateCreatedUTC: campaign.dateCreatedUTC,
      dateArchivedUTC: campaign.dateArchivedUTC ?? null,
      requestsSent: sent.length,
      reviewsGained: gained.length,
      clickThroughRate: Math.round(clickRate * 100),
      connectedPlatforms: campaign.platforms.map(({ id, platformId, isActive }, sort) => {
        // The connection may have been removed since the campaign was made. The platform is still
        // shown, with 0 as its connection id and null as its date.
        const connection = business.reviewConnections.find(
          (each) => each.locationId === campaign.locationId && each.platformId === platformId,
        );
        const reviews = gained.filter((review) => review.platformId === platformId);
        // `sort` is simply the position in the array, which is where the order of platforms is
        // kept. `linksSent` is the same for each platform, as requests aren't counted per
        // platform.
        return {
          id,
          sort,
          connectedPlatformId: connection?.id ?? 0,
          platformId,
          name: platformNames[platformId],
          linksSent: sent.length,
          connectedOn: connection?.connectedUTC ?? null,
          reviewsGained: reviews.length,
          averageNewRating: reviews.length
            ? reviews.reduce((sum, review) => sum + scoreOf(review), 0) / reviews.length
            : null,
          isActive,
        };
      }),
      reviewCampaignReminder: {
        reminderMessageSendingOptionId: campaign.reminder.option,
        customReminderMessage: campaign.reminder.message,
        overrideNumDaysBeforeReminderSent: campaign.reminder.days,
        overrideReminderRequiresClickthrough: campaign.reminder.receiver === 'clicked',
        ...addition({
          defaultReminderMessage: reminder.message || standardReminder,
          defaultNumDaysBeforeReminderSent: reminder.days,
          defaultReminderRequiresClickthrough: reminder.receiver === 'clicked',
        }),
      },
      thankYouMessage: {
        thankYouMessageSendingOptionId: campaign.thanks.option,
        customThankYouMessage: campaign.thanks.message,
        ...addition({ defaultThankYouMessage: thanks.message || standardThanks }),
      },
    };
  });

  function usageOf({ id, locationId }: ReviewCampaign): ReviewsCampaignUsageDto {
    // The closing bracket is part of the token, so a search for campaign 12 doesn't match
    // `[review:123]`.
    const token = `[review:${id}]`;
    // Looks only at texts of the campaign's own dashboard.
    const here = <T extends { locationId: number }>(list: readonly T[], textOf: (item: T) => string) =>
      list.filter((item) => item.locationId === locationId && textOf(item).includes(token));
    return {
      keywords: here(business.keywords, ({ response }) => response).map(({ key }) => ({ name: key })),
      templates: here(business.templates, ({ response }) => response).map(({ name }) => ({ name })),
      autoresponders: here(business.autoresponses, ({ message }) => message).map(({ name }) => ({ name })),
    };
  }
  // Throws instead of returning a result, so callers must run it before they change anything.
  function checkUnused(campaign: ReviewCampaign): void {
    const isUsed = Object.values(usageOf(campaign)).some((items) => items.length);
    if (isUsed) throw new HttpError(409, 'Keywords, templates or autoresponses still use this campaign.');
  }

  router.on('GET', 'webservices/reviews/campaign/:id/usage', ({ user, path }) => usageOf(campaignOf(user, path.id)));
  router.on('DELETE', 'webservices/reviews/campaign/:id', ({ user, path }) => {
    const campaign = campaignOf(user, path.id);
    checkUnused(campaign);
    business.reviewCampaigns.splice(business.reviewCampaigns.indexOf(campaign), 1);
    // This works after the campaign has left the list, since `figures` reads only requests and
    // reviews. It must run before the requests are deleted, because the reviews are found through
    // them.
    const { sent, gained } = figures([campaign]);
    for (const { id } of sent) business.reviewRequests.delete(id);
    // The reviews stay, but lose their link to a request that no longer exists. Otherwise
    // analytics would go on counting them as requested.
    for (const review of gained) delete review.requestId;
  });
  router.on('PUT', 'webservices/reviews/campaign/:id/archived', ({ user, path, body }) => {
    const campaign = campaignOf(user, path.id);
    const { isArchived } = read(body, { isArchived: flag });
    // Only archiving needs the check; bringing a campaign back can't break a text that refers to
    // it.
    if (isArchived) checkUnused(campaign);
    if (isArchived) campaign.dateArchivedUTC = new Date().toISOString();
    else delete campaign.dateArchivedUTC;
  });

  router.on('PUT', 'webservices/reviews/campaign/:id/platforms', ({ user, path, body }) => {
    const campaign = campaignOf(user, path.id);
    const { order } = read(body, { order: listOf(record({ id: number, sort: number })) });
    const place = new Map(order.map(({ id, sort }) => [id, sort]));
    // Each platform of the campaign needs a place, or the comparison below would work with
    // undefined. Ids that the campaign doesn't have are ignored.
    if (campaign.platforms.some(({ id }) => !place.has(id))) {
      throw new HttpError(409, 'The platforms have changed meanwhile. Please load the campaign again.');
    }
    // Sorts the stored array itself; the numbers sent are not kept. With places 1 for id 5 and 0
    // for id 9, the order becomes 9, 5.
    campaign.platforms.sort((a, b) => place.get(a.id)! - place.get(b.id)!);
  });
  router.on('PUT', 'webservices/reviews/campaign-platform/:id', ({ user, path, body }) => {
    const isWanted = ({ id }: { id: number }) => id === Number(path.id);
    // The path names a platform entry, so its campaign has to be found first. That search spans
    // the campaigns of all dashboards, which is why the result goes through `campaignOf` with the
    // user before anything changes.
    const campaign = business.reviewCampaigns.find(({ platforms }) => platforms.some(isWanted));
    campaignOf(user, campaign?.id).platforms.find(isWanted)!.isActive = read(body, { isActive: flag }).isActive;
  });
  router.on('PUT', 'webservices/reviews/campaigns/:id/thank-you-message', ({ user, path, body }) => {
    const wanted = read(body, { thankYouMessageSendingOptionId: sendingOption, customThankYouMessage: text });
    campaignOf(user, path.id).thanks = {
      option: wanted.thankYouMessageSendingOptionId,
      message: wanted.customThankYouMessage,
    };
  });
  router.on('PUT', 'webservices/reviews/campaigns/:id/reminder-message-settings', ({ user, path, body }) => {
    // Needed before the body is read, because a request that leaves out the click-through flag
    // keeps the campaign's present setting. The other three values are replaced on each call.
    const campaign = campaignOf(user, path.id);
    const wanted = read(body, {
      reminderMessageSendingOptionId: sendingOption,
      customReminderMessage: text,
      overrideNumDaysBeforeReminderSent: whole(0, 365),
      overrideReminderRequiresClickthrough: optional(flag, campaign.reminder.receiver === 'clicked'),
    });
    campaign.reminder = {
      option: wanted.reminderMessageSendingOptionId,
      message: wanted.customReminderMessage,
      days: wanted.overrideNumDaysBeforeReminderSent,
      receiver: wanted.overrideReminderRequiresClickthrough ? 'clicked' : 'everyone',
    };
  });
}
