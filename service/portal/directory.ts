/*
 * Holds the businesses and partners and an index from account ids to entries, each tying an
 * account to its file and its business. Accounts are found by the index, while users and
 * dashboards are looked for in one business after another and then led back to their entry.
 * Lookups by id end in a 404 error when nothing fits, so routes can use the result without a
 * check. A business has to be added before anything of it can be found.
 */
import type { Business } from '../business/business.ts';
import type { Dashboard, User } from '../business/records.ts';
import { HttpError } from '../http/router.ts';
import type { AccountEntry, AccountFile, Partner } from './records.ts';

/**
 * As it returns never, it can stand after ?? or in a conditional without widening the type of the
 * result.
 */
function notFound(what: string): never {
  throw new HttpError(404, `There is no such ${what}.`);
}

/** Everything that the service's staff can look up: the sample business, and thousands of accounts beside it. */
export class Directory {
  readonly partners: Partner[] = [];
  readonly businesses: Business[] = [];
  private readonly entries = new Map<number, AccountEntry>();

  get accounts(): AccountEntry[] {
    return [...this.entries.values()];
  }

  /**
   * The business needs to have its accounts by now, because they are indexed just here. Account
   * ids must differ between businesses: a later one would replace the earlier entry.
   */
  add(business: Business, fileOf: (accountId: number) => AccountFile): void {
    this.businesses.push(business);
    for (const account of business.accounts) {
      this.entries.set(account.id, { account, file: fileOf(account.id), business });
    }
  }

  /**
   * Ids may come as text from a path or query: '7' finds account 7, and what is no number becomes
   * NaN and ends in the 404.
   */
  account(id: unknown): AccountEntry {
    return this.entries.get(Number(id)) ?? notFound('account');
  }

  usersOf({ account, business }: AccountEntry): User[] {
    return business.users.filter(({ accountId }) => accountId === account.id);
  }

  userByName(name: string): User | undefined {
    return this.find((business) => business.userByName(name));
  }

  /** Those that are in use. */
  dashboardsOf({ account, business }: AccountEntry): Dashboard[] {
    return business.dashboards.filter(({ accountId }) => accountId === account.id);
  }

  /** Those of all accounts, no longer used ones among them. */
  *dashboards(): Generator<{ dashboard: Dashboard; entry: AccountEntry }> {
    // Made one by one while the caller iterates, so who needs them twice has to copy them into an
    // array first.
    for (const { dashboardsEver } of this.businesses) {
      for (const dashboard of dashboardsEver) {
        yield { dashboard, entry: this.account(dashboard.accountId) };
      }
    }
  }

  user(id: unknown): { user: User; entry: AccountEntry } {
    const user = this.find((business) => business.users.find((each) => each.id === Number(id)));
    return user ? { user, entry: this.account(user.accountId) } : notFound('user');
  }

  dashboard(id: unknown): { dashboard: Dashboard; entry: AccountEntry } {
    // Searches the dashboards no longer in use too, so that old group messages can still show
    // theirs.
    const dashboard = this.find((business) => business.dashboardsEver.find((each) => each.id === Number(id)));
    return dashboard ? { dashboard, entry: this.account(dashboard.accountId) } : notFound('dashboard');
  }

  partner(id: unknown): Partner {
    return this.partners.find((partner) => partner.id === Number(id)) ?? notFound('partner');
  }

  /**
   * Stops at the first business that has something, in the order in which they were added.
   */
  private find<T>(look: (business: Business) => T | undefined): T | undefined {
    for (const business of this.businesses) {
      const found = look(business);
      if (found) return found;
    }
    return undefined;
  }
}
