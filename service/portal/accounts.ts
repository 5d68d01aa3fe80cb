import type { AdminAccountDto, AdminAccountsDto } from '../../admin/core/api/admin-dto.ts';
import { numberIn, pageOf, searchFor, sorted } from '../http/lists.ts';
import type { PortalParts } from './portal.ts';
import type { AccountEntry } from './records.ts';

export function statusOf({ account }: AccountEntry): string {
  if (account.closedUTC) return 'Closed';
  return account.lockedReasonId ? 'Locked' : 'Active';
}

/** The search for accounts, by what staff have of them. */
export function addAccountSearch({ router, directory }: PortalParts): void {
  const partnerNames = new Map(directory.partners.map(({ id, name }) => [id, name]));

  const rowOf = (entry: AccountEntry, dashboards = directory.dashboardsOf(entry).length): AdminAccountDto => ({
    id: entry.account.id,
    companyName: entry.account.companyName,
    partnerId: entry.file.partnerId,
    partnerName: partnerNames.get(entry.file.partnerId ?? 0) ?? '',
    status: statusOf(entry),
    dashboards,
    signUpDate: entry.file.signUpUTC,
  });

  /** A value for each account of what its users or dashboards have. */
  function byAccount<T>(
    kind: 'users' | 'dashboards',
    valueOf: (record: { userName: string; phoneNumber: string }) => T,
  ) {
    const values = new Map<number, T[]>();
    for (const business of directory.businesses) {
      for (const record of business[kind]) {
        const list = values.get(record.accountId);
        const value = valueOf(record as never);
        if (list) list.push(value);
        else values.set(record.accountId, [value]);
      }
    }
    return (entry: AccountEntry) => values.get(entry.account.id) ?? [];
  }

  router.on('GET', 'webservices/adminportal/accounts', ({ query }): AdminAccountsDto => {
    const isFound = searchFor(query.get('search'));
    const typed = (query.get('search') ?? '').trim();
    const numbers = byAccount('dashboards', ({ phoneNumber }) => phoneNumber);
    const addresses = byAccount('users', ({ userName }) => userName);
    const searches: Record<number, (entry: AccountEntry) => boolean> = {
      1: (entry) => isFound(...numbers(entry)),
      2: ({ account }) => String(account.id) === typed,
      3: ({ account }) => isFound(account.companyName),
      4: (entry) => isFound(...addresses(entry)),
    };
    const type = numberIn(query, 'searchType', 0);
    const matches = searches[type] ?? ((entry) => Object.values(searches).some((search) => search(entry)));
    const rows = directory.accounts.filter(matches).map((entry) => rowOf(entry, numbers(entry).length));
    const order = sorted(rows, query.get('orderBy') ?? 'companyName', query.get('isOrderDesc') === 'true');
    const { items, totalCount } = pageOf(order, numberIn(query, 'page', 0), numberIn(query, 'pageSize', 25));
    return { accounts: items, total: totalCount };
  });

  router.on('GET', 'webservices/adminportal/accountsByIds', ({ query }): AdminAccountDto[] => {
    const ids = new Set((query.get('ids') ?? '').split(',').map(Number));
    return directory.accounts.filter(({ account }) => ids.has(account.id)).map((entry) => rowOf(entry));
  });
}
