/*
 * Answers two questions of the staff about accounts: a search by telephone number, id, company
 * name or user name, given in order and by page, and a fetch by a list of ids. Both turn entries
 * of the directory into the same kind of row. The search groups dashboards and users by account at
 * the start of each request, so that testing an account is a lookup and not another pass through
 * its business.
 */
import type { AdminAccountDto, AdminAccountsDto } from '../../admin/core/api/admin-dto.ts';
import { numberIn, pageOf, searchFor, sorted } from '../http/lists.ts';
import type { PortalParts } from './portal.ts';
import type { AccountEntry } from './records.ts';

/**
 * Closed goes before locked: an account with both a closing time and a lock reason is 'Closed'.
 * The home page's figures compare with 'Active', so that word must stay the same in both places.
 */
export function statusOf({ account }: AccountEntry): string {
  if (account.closedUTC) return 'Closed';
  return account.lockedReasonId ? 'Locked' : 'Active';
}

/** The search for accounts, by what staff have of them. */
export function addAccountSearch({ router, directory }: PortalParts): void {
  // Read once, when the routes are added, so the partners must be in the directory by then. A
  // partner missing here gives an empty name, not an error.
  const partnerNames = new Map(directory.partners.map(({ id, name }) => [id, name]));

  // The count is looked up in the directory only if the caller brings none. The search brings its
  // own, since it has the numbers grouped already.
  const rowOf = (entry: AccountEntry, dashboards = directory.dashboardsOf(entry).length): AdminAccountDto => ({
    id: entry.account.id,
    companyName: entry.account.companyName,
    partnerId: entry.file.partnerId,
    partnerName: partnerNames.get(entry.file.partnerId ?? 0) ?? '',
    status: statusOf(entry),
    dashboards,
    signUpDate: entry.file.signUpUTC,
  });

  router.on('GET', 'webservices/adminportal/accounts', ({ query }): AdminAccountsDto => {
    const isFound = searchFor(query.get('search'));
    const typed = (query.get('search') ?? '').trim();
    const { businesses } = directory;
    // An account without dashboards has no key in this map, which is why the lookups below fall
    // back to an empty list.
    const dashboards = Map.groupBy(
      businesses.flatMap((business) => business.dashboards),
      ({ accountId }) => accountId,
    );
    const users = Map.groupBy(
      businesses.flatMap((business) => business.users),
      ({ accountId }) => accountId,
    );
    const numbersOf = ({ account }: AccountEntry) => dashboards.get(account.id)?.map((each) => each.phoneNumber) ?? [];
    const addressesOf = ({ account }: AccountEntry) => users.get(account.id)?.map(({ userName }) => userName) ?? [];
    // The keys are the values of searchType. Number 2 wants the whole id: '12' finds account 12
    // and not 112.
    const searches: Record<number, (entry: AccountEntry) => boolean> = {
      1: (entry) => isFound(...numbersOf(entry)),
      2: ({ account }) => String(account.id) === typed,
      3: ({ account }) => isFound(account.companyName),
      4: (entry) => isFound(...addressesOf(entry)),
    };
    const type = numberIn(query, 'searchType', 0);
    // A type that has no entry, such as the default 0, tries all four searches, and one match is
    // enough.
    const matches = searches[type] ?? ((entry) => Object.values(searches).some((search) => search(entry)));
    const rows = directory.accounts.filter(matches).map((entry) => rowOf(entry, numbersOf(entry).length));
    const order = sorted(rows, query.get('orderBy') ?? 'companyName', query.get('isOrderDesc') === 'true');
    const { items, totalCount } = pageOf(order, numberIn(query, 'page', 0), numberIn(query, 'pageSize', 25));
    return { accounts: items, total: totalCount };
  });

  router.on('GET', 'webservices/adminportal/accountsByIds', ({ query }): AdminAccountDto[] => {
    // Number('') is 0, so a request without ids asks for account 0. Ids that no account has are
    // left out of the answer.
    const ids = new Set((query.get('ids') ?? '').split(',').map(Number));
    // Passing rowOf itself to map would hand it the index as the number of dashboards. The rows
    // come in the directory's order, not in that of the ids.
    return directory.accounts.filter(({ account }) => ids.has(account.id)).map((entry) => rowOf(entry));
  });
}
