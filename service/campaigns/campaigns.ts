/*
 * Registers the routes with which campaigns are listed, viewed, created, sent and ended. A
 * campaign's state is not stored as such: it follows from comparing its timestamps with the clock
 * and from which recipients still wait. Creating hands a checked body to createCampaign, which
 * stores the campaign; each send request then passes one recipient to sendTo, which marks that
 * recipient and completes the campaign after the last. Lists and details read those same records,
 * with numbers from figuresOf.
 */
import type {
  CampaignDetailsDto,
  CampaignListItemDto,
  CampaignsPageDto,
  CompletedCampaignListItemDto,
} from '../../client/campaigns/api/campaigns-dto.ts';
import type { P2pCampaignRecipientsPage } from '../../client/campaigns/campaign-records.ts';
import { dashboardFor, finder, managedDashboardFor, ownRecords } from '../business/access.ts';
import type { Campaign } from '../business/records.ts';
import { flag, listOf, number, optional, read, text, time } from '../http/checks.ts';
import { addition } from '../http/dialect.ts';
import { numberIn, pageOf, searchFor, sorted } from '../http/lists.ts';
import { requestUid } from '../http/request-uid.ts';
import type { Call } from '../http/router.ts';
import { HttpError } from '../http/router.ts';
import { clickThrough } from '../group-messages/results.ts';
import { attachmentsOf, mediaCheck, storedMedia } from '../messaging/attached-media.ts';
import type { Parts } from '../parts.ts';
import { createCampaign } from './creation.ts';
import { campaignResults, figuresOf } from './figures.ts';
import { addCampaignReports } from './reports.ts';
import { isWaiting, sendTo } from './sending.ts';

/**
 * No job makes a campaign ready: readyUTC is fixed at creation and simply passes.
 */
const isReady = ({ readyUTC }: Campaign) => Date.parse(readyUTC) <= Date.now();
/**
 * A campaign without a schedule is not early.
 */
const isEarly = ({ scheduledUTC }: Campaign) => scheduledUTC !== undefined && Date.parse(scheduledUTC) > Date.now();

/**
 * The order of the checks decides. A new campaign for tomorrow is 'Setting up' at first, then
 * 'Scheduled'; once a send has set beganUTC, it stays 'Sending'. Completed campaigns have no word
 * here, as only the active list asks.
 */
function statusOf(campaign: Campaign): string {
  if (!isReady(campaign)) return 'Setting up';
  if (campaign.beganUTC) return 'Sending';
  return isEarly(campaign) ? 'Scheduled' : 'Ready to send';
}

/** Campaigns: made for many, sent by people one text after the other. */
export function addCampaigns(parts: Parts): void {
  const { router, business, texts, addresses } = parts;
  const campaignOf = finder(business, business.campaigns, 'campaign');
  addCampaignReports(parts);

  // Filters by name, sorts, then cuts out the page, so totalCount is the number of matches and not
  // of items on the page. The items must have a campaignName, which the cast takes for granted.
  function pageFor<T extends object>({ query }: Call, all: T[], names: Record<string, string>): CampaignsPageDto<T> {
    const matches = searchFor(query.get('search'));
    const found = all.filter((campaign) => matches((campaign as { campaignName: string }).campaignName));
    const orderBy = query.get('orderBy') ?? '';
    // Translates the client's word for a column where names has one, as 'delivered' for
    // deliveredProc; other words are taken as field names.
    const ordered = sorted(found, names[orderBy] ?? orderBy, query.get('direction') === 'desc');
    const { items, totalCount } = pageOf(ordered, numberIn(query, 'page', 0), numberIn(query, 'pageSize', 10));
    return { campaigns: items, totalCount };
  }
  // Splits a dashboard's campaigns in two by whether completedUTC is set, so each is in exactly
  // one of the two lists.
  const campaignsFor = ({ user, query }: Call, isCompleted: boolean) => {
    const { id } = dashboardFor(business, user, query.get('locationId'));
    return [...business.campaigns.values()].filter(
      (campaign) => campaign.locationId === id && Boolean(campaign.completedUTC) === isCompleted,
    );
  };

  router.on('GET', 'webservices/p2p-campaigns/active', (call) => {
    // This totalSent measures progress: it counts everyone who no longer waits, including those
    // left out. With 3 texted and 1 skipped it is 4, where figuresOf has 3.
    const items = campaignsFor(call, false).map((campaign): CampaignListItemDto => ({
      id: campaign.id,
      campaignName: campaign.name,
      creationDate: campaign.createdUTC,
      totalSent: campaign.recipients.filter((recipient) => !isWaiting(recipient)).length,
      totalRecipients: campaign.recipients.length,
      campaignStatus: statusOf(campaign),
      scheduledFor: campaign.scheduledUTC ?? null,
    }));
    return pageFor(call, items, {});
  });
  router.on('GET', 'webservices/p2p-campaigns/completed', (call) => {
    const items = campaignsFor(call, true).map((campaign): CompletedCampaignListItemDto => {
      // A campaign that was ended before its first text has sent nothing, hence the 0 in place of
      // a division by zero. Otherwise 3 delivered of 4 sent make 75. Responses add up those with
      // and without a click, and leave out opt-outs.
      const figures = figuresOf(business, campaign);
      return {
        id: campaign.id,
        campaignName: campaign.name,
        completionDate: campaign.completedUTC!,
        deliveredProc: figures.totalSent ? (figures.totalDelivered / figures.totalSent) * 100 : 0,
        optOuts: figures.totalOptOuts,
        responses: figures.totalResponseAndNotClick + figures.totalUniqueClicksAndResponse,
      };
    });
    return pageFor(call, items, { delivered: 'deliveredProc' });
  });

  router.on('GET', 'webservices/p2p-campaigns/:id', ({ user, path }): CampaignDetailsDto => {
    const campaign = campaignOf(user, path.id);
    // Relies on usersEver still holding the creator; if it did not, the destructuring would throw.
    const { firstName, lastName } = business.usersEver.find(({ id }) => id === campaign.userId)!;
    // The start of the progress figure: 3 seconds into a set-up of 12 give 25, and the cap keeps
    // it at 100 afterwards.
    const created = Date.parse(campaign.createdUTC);
    const { urls } = clickThrough(campaign, campaignResults(business, campaign));
    return {
      ...figuresOf(business, campaign),
      id: campaign.id,
      ...addition({ locationId: campaign.locationId }),
      campaignName: campaign.name,
      isInitialized: isReady(campaign),
      progress: Math.min(((Date.now() - created) / (Date.parse(campaign.readyUTC) - created)) * 100, 100),
      recipientsStr: campaign.summary,
      createdBy: `${firstName} ${lastName}`,
      creationDate: campaign.createdUTC,
      message: campaign.text,
      attachments: attachmentsOf(business, addresses, campaign.media),
      scheduledFor: campaign.scheduledUTC ?? null,
      beganSending: campaign.beganUTC ?? null,
      links: (urls ?? []).map(({ url, clicks = [], uniqueClicks, clickRate }) => ({
        url,
        clicks: clicks.length,
        uniqueClicks,
        clickRate: clickRate * 100,
      })),
    };
  });

  router.on('GET', 'webservices/p2p-campaigns/:id/recipients', ({ user, path, query }): P2pCampaignRecipientsPage => {
    const campaign = campaignOf(user, path.id);
    // Ending a campaign leaves its unsent recipients as they are, so they have to be hidden here.
    const waiting = campaign.completedUTC ? [] : campaign.recipients.filter(isWaiting);
    const { items } = pageOf(waiting, numberIn(query, 'page', 0), numberIn(query, 'pageSize', 300, 1));
    const recipients = items.map(({ id, phoneNumber, name }) => ({
      id,
      recipientPhone: phoneNumber,
      recipientName: name,
    }));
    // Counts everyone who waits, not just this page.
    return { recipients, remainingToSent: waiting.length };
  });

  router.on('POST', 'functions/p2p-send/campaign-recipients/:id/send', ({ user, path }) => {
    // Text that is no number becomes NaN, which equals no id, so it ends in the 404 below.
    const id = Number(path.id);
    const campaign = [...business.campaigns.values()].find(({ recipients }) =>
      recipients.some((each) => each.id === id),
    );
    if (!campaign) throw new HttpError(404, 'There is no such recipient.');
    // Called for its check alone. Sending asks for less than creating or ending, which go through
    // managedDashboardFor.
    dashboardFor(business, user, campaign.locationId);
    // Only a recipient who still waits is refused. A late repeat for one already dealt with goes
    // on to sendTo, which does nothing, so the request succeeds even when that very text completed
    // the campaign.
    if (campaign.completedUTC && isWaiting(campaign.recipients.find((each) => each.id === id)!)) {
      throw new HttpError(409, 'This campaign has ended.');
    }
    if (!isReady(campaign)) throw new HttpError(409, 'This campaign is still being set up.');
    if (isEarly(campaign)) throw new HttpError(409, 'This campaign can be sent once its time has come.');
    sendTo(
      { business, texts },
      campaign,
      campaign.recipients.find((each) => each.id === id)!,
      user,
    );
  });

  router.on('POST', 'webservices/p2p-campaigns/:id/end', ({ user, path }) => {
    const campaign = campaignOf(user, path.id);
    managedDashboardFor(business, user, campaign.locationId);
    // Ending twice keeps the first time.
    campaign.completedUTC ??= new Date().toISOString();
  });

  router.on('POST', 'webservices/p2p-campaigns', ({ user, body }): number => {
    const wanted = read(body, {
      name: text,
      locationId: number,
      toEligibleContacts: flag,
      signatureId: optional(number, 0),
      uniqueIdentifier: requestUid,
      groupIds: listOf(number),
      blobIds: listOf(text),
      message: text,
      attachments: mediaCheck,
      scheduledFor: optional(time),
    });
    // Renames the client's fields to those of a campaign; what is left in wish is passed on
    // unchanged.
    const { message, attachments, toEligibleContacts: isForAllEligible, ...wish } = wanted;
    const { groupIds, blobIds } = wish;
    const dashboard = managedDashboardFor(business, user, wanted.locationId);
    const lists = blobIds.length === 1 ? 'an uploaded list' : `${blobIds.length} uploaded lists`;
    // The body is kept as text so that createCampaign can tell a repeated request from a changed
    // one. The summary reads like 'Patients, Staff, and 2 uploaded lists'.
    return createCampaign(business, user, dashboard, {
      ...wish,
      request: JSON.stringify(body),
      text: message,
      media: storedMedia(business, addresses, user, attachments),
      isForAllEligible,
      summary: new Intl.ListFormat('en-US').format([
        ...(isForAllEligible ? ['All active, eligible contacts'] : []),
        ...ownRecords(business.groups, dashboard.id, groupIds).map(({ name }) => name),
        ...(blobIds.length ? [lists] : []),
      ]),
    });
  });
}
