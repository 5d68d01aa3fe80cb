/*
 * Connects an account with a provider of voter lists, shows those lists in pages and makes a
 * campaign from one of them. The lists come ready-made from `voterLists`, while `providers`
 * remembers who is connected. To send a campaign, the list's voters become a merge sheet that
 * stands in `business.mergeSheets` just as long as `createCampaign` runs, since a campaign takes
 * its recipients by blob id.
 */
import { randomUUID } from 'node:crypto';
import type { VotebuilderIntegrationDto } from '../../client/campaigns/votebuilder/api/votebuilder-dto.ts';
import { managedDashboardFor } from '../business/access.ts';
import type { MergeSheet, User } from '../business/records.ts';
import { listOf, number, optional, read, record, text, time } from '../http/checks.ts';
import { numberIn, pageOf, searchFor, sorted } from '../http/lists.ts';
import { requestUid } from '../http/request-uid.ts';
import { HttpError } from '../http/router.ts';
import type { Provider, Providers } from '../integrations/providers.ts';
import { storedMedia } from '../messaging/attached-media.ts';
import type { Parts } from '../parts.ts';
import { createCampaign } from './creation.ts';
import type { Voter } from './voters.ts';
import { voterLists } from './voters.ts';

/**
 * Passes administrators and whoever manages at least one dashboard. An empty `managerOf` alone
 * leads to the 403.
 */
function checkManager({ isAdministrator, managerOf }: User): void {
  if (!isAdministrator && !managerOf.length) throw new HttpError(403, 'Only managers can use this integration.');
}

/**
 * The cells stand in the order of `columns`, so Ann Lee gets the row "Ann", "Lee", "Ann Lee".
 * Change both together, or merge fields take the wrong cell.
 */
function sheetOf(voters: Voter[]): Pick<MergeSheet, 'columns' | 'rows'> {
  return {
    columns: ['FirstName', 'LastName', 'FullName'],
    rows: new Map(
      voters.map(({ phoneNumber, firstName, lastName }) => [
        phoneNumber,
        [firstName, lastName, `${firstName} ${lastName}`],
      ]),
    ),
  };
}

const votebuilder: Provider = { platform: 'votebuilder', name: 'VoteBuilder', isForManagers: true };

/** Plays VoteBuilder, which an account is connected with by any name and key. */
export function addVotebuilder({ router, business, addresses }: Parts, providers: Providers): void {
  providers.add(votebuilder);

  // Filters first, then sorts, then cuts out the page, so that the pages follow one order over all
  // matches.
  function listsFor(query: URLSearchParams): VotebuilderIntegrationDto {
    const matches = searchFor(query.get('searchQuery'));
    const found = voterLists.filter(({ name }) => matches(name));
    const ordered = sorted(found, query.get('sortBy') ?? '', query.get('desc') === 'true');
    // The request counts pages from 1 and `pageOf` from 0, hence page 1 becomes 0.
    const { items, totalCount } = pageOf(ordered, numberIn(query, 'page', 1, 1) - 1, numberIn(query, 'perPage', 25, 1));
    // Leaves the voters out of the reply, which needs only the figures of each list. `listCount`
    // here is the number of matching lists, not of those on this page.
    return { lists: items.map(({ voters: _voters, ...list }) => list), listCount: totalCount };
  }

  router.on('GET', 'webservices/integrations/ngpvan', ({ user, query }) => {
    checkManager(user);
    // An account that is not connected gets no lists at all, which differs from an empty list of
    // matches.
    return providers.find(user, votebuilder) ? listsFor(query) : undefined;
  });
  router.on('POST', 'webservices/integrations/ngpvan', ({ user, body }) => {
    checkManager(user);
    const { applicationName, applicationKey } = read(body, { applicationName: text, applicationKey: text });
    // Blank values are refused, including those of spaces only. Neither value is passed on to
    // `connect`.
    if (!applicationName.trim() || !applicationKey.trim()) throw new HttpError(400, 'The credentials are missing.');
    providers.connect(user, votebuilder);
    // An empty query gives the first page without a search, so the client can show lists right
    // after connecting.
    return listsFor(new URLSearchParams());
  });
  router.on('POST', 'webservices/integrations/ngpvan/campaign', ({ user, body }): number => {
    const wanted = read(body, {
      campaignName: text,
      phoneNumberId: number,
      message: text,
      scheduledToSendUtc: optional(time),
      listId: number,
      attachments: listOf(record({ Url: text })),
      uniqueIdentifier: requestUid,
    });
    const dashboard = managedDashboardFor(business, user, wanted.phoneNumberId);
    const list = voterLists.find(({ savedListId }) => savedListId === wanted.listId);
    // A missing connection gets the same answer as an unknown list.
    if (!list || !providers.find(user, votebuilder)) throw new HttpError(404, 'VoteBuilder has no such list.');
    const id = randomUUID();
    // Must be stored before `createCampaign` is called, which gets only the id in `blobIds`.
    business.mergeSheets.set(id, { id, accountId: user.accountId, ...sheetOf(list.voters) });
    try {
      // They may belong to a template, which the request does not tell.
      const attachments = wanted.attachments.map(({ Url: MediaURL }) => ({ MediaURL, ShouldBeCopied: true }));
      return createCampaign(business, user, dashboard, {
        name: wanted.campaignName,
        summary: list.name,
        text: wanted.message,
        media: storedMedia(business, addresses, user, attachments),
        uniqueIdentifier: wanted.uniqueIdentifier,
        request: JSON.stringify(body),
        scheduledFor: wanted.scheduledToSendUtc,
        signatureId: 0,
        groupIds: [],
        isForAllEligible: false,
        blobIds: [id],
      });
    } finally {
      // Runs after success and failure alike, so no sheet is left behind. This holds because
      // `createCampaign` returns its number synchronously; if it became asynchronous, the sheet
      // would be gone before it was read.
      business.mergeSheets.delete(id);
    }
  });
  router.on('DELETE', 'webservices/integrations/ngpvan', ({ user }) => {
    checkManager(user);
    providers.disconnect(user, votebuilder);
  });
}
