import type { VotebuilderIntegrationDto } from '../../client/campaigns/votebuilder/api/votebuilder-dto.ts';
import type { User } from '../business/records.ts';
import { read, text } from '../http/checks.ts';
import { numberIn, pageOf, searchFor, sorted } from '../http/lists.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { voterLists } from './voters.ts';

function checkManager({ isAdministrator, managerOf }: User): void {
  if (!isAdministrator && !managerOf.length) throw new HttpError(403, 'Only managers can use this integration.');
}

/** Plays VoteBuilder, which an account is connected with by any name and key. */
export function addVotebuilder({ router }: Parts): void {
  const root = 'webservices/integrations/ngpvan';
  /** Ids of accounts. */
  const connected = new Set<number>();

  function listsFor(query: URLSearchParams): VotebuilderIntegrationDto {
    const matches = searchFor(query.get('searchQuery'));
    const found = voterLists.filter(({ name }) => matches(name));
    const ordered = sorted(found, query.get('sortBy') ?? '', query.get('desc') === 'true');
    const { items, totalCount } = pageOf(ordered, numberIn(query, 'page', 1, 1) - 1, numberIn(query, 'perPage', 25, 1));
    return { lists: items.map(({ voters: _voters, ...list }) => list), listCount: totalCount };
  }

  router.on('GET', root, ({ user, query }) => {
    checkManager(user);
    return connected.has(user.accountId) ? listsFor(query) : undefined;
  });
  router.on('POST', root, ({ user, body }) => {
    checkManager(user);
    const { applicationName, applicationKey } = read(body, { applicationName: text, applicationKey: text });
    if (!applicationName.trim() || !applicationKey.trim()) throw new HttpError(400, 'The credentials are missing.');
    connected.add(user.accountId);
    return listsFor(new URLSearchParams());
  });
  router.on('DELETE', root, ({ user }) => {
    checkManager(user);
    connected.delete(user.accountId);
  });
}
