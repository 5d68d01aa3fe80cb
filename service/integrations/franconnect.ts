/*
 * Plays FranConnect with sample people, who arrive as contacts on the dashboards chosen for them,
 * and hands its webhooks to addTextWebhooks. The connection itself lives in Providers, while the
 * choices for CRM contacts and sales leads are kept here by account. A request that changes one of
 * these two choices first stores it and then passes people to bringPeople, which finds or makes
 * the contacts. The choice for conversations is written to the connection and brings nobody.
 */
import type {
  FranconnectFranchise,
  FranconnectIntegration,
} from '../../client/integrations/franconnect/franconnect-dto.ts';
import { dashboardFor } from '../business/access.ts';
import type { User } from '../business/records.ts';
import { flag, listOf, number, read, record, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import type { Person } from './lists.ts';
import { bringPeople, dashboardsOf } from './lists.ts';
import type { Provider, Providers } from './providers.ts';
import { chosenDashboards } from './providers.ts';
import { addTextWebhooks } from './text-webhooks.ts';

/**
 * The platform is spelled with two n's, like its key in integrations.ts, whereas the routes say
 * "franconnect".
 */
const franconnect: Provider = { platform: 'frannConnect', name: 'FranConnect', notesTexts: true };

const franchises: (FranconnectFranchise & { people: Person[] })[] = [
  { franchiseId: 501, franchiseName: 'Harbor North', people: [['Sana Iqbal', '9145550175']] },
  { franchiseId: 502, franchiseName: 'Harbor South', people: [['Tom Alder', '9145550176']] },
  { franchiseId: 503, franchiseName: 'Riverside', people: [['Uma Castell', '9145550177']] },
];
/**
 * Brought for a franchise id of null, which matches no franchise.
 */
const unassigned: Person[] = [['Vito Marsh', '9145550178']];
const leads: Person[] = [['Wanda Price', '9145550179']];

/** Which dashboards take part in a feature. */
interface Sync {
  isForAll: boolean;
  /**
   * Ids of dashboards. They are kept while isForAll is true, so switching it off brings the single
   * choices back into force.
   */
  locationIds: number[];
}

interface Settings {
  /**
   * Chosen apart from the CRM contacts, whose own switch is the isForAll below.
   */
  salesLeads: Sync;
  isForAll: boolean;
  /**
   * Whether people also join a group named after their franchise.
   */
  isGrouped: boolean;
  /** By the dashboard's id. */
  mapping: Map<number, (number | null)[]>;
}

/** FranConnect, whose contacts and leads arrive on the dashboards chosen for them, and which texts by itself. */
export function addFranconnect(parts: Parts, providers: Providers): void {
  const { router, business } = parts;
  providers.add(franconnect);
  /** By the account's id. */
  const settings = new Map<number, Settings>();
  // Asks for the connection first, so if that throws, no settings are stored for the account.
  const settingsOf = (user: User): Settings => {
    providers.get(user, franconnect);
    const known = settings.get(user.accountId) ?? {
      salesLeads: { isForAll: false, locationIds: [] },
      isForAll: false,
      isGrouped: false,
      mapping: new Map(),
    };
    // Storing the defaults on first use matters because callers change the returned object in
    // place.
    settings.set(user.accountId, known);
    return known;
  };
  providers.onDisconnected(franconnect, (accountId) => settings.delete(accountId));

  // Gives undefined without a connection, and checks that before settingsOf, so that asking for
  // the state of an unconnected account makes no settings. A mapping of dashboard 7 to [501, null]
  // is reported as { Id: 7, FranchiseIds: [501, null] }.
  const answer = (user: User): FranconnectIntegration | undefined => {
    const connection = providers.find(user, franconnect);
    if (!connection) return undefined;
    const { salesLeads, isForAll, isGrouped, mapping } = settingsOf(user);
    return {
      ...chosenDashboards(connection),
      lastUnauthorizedAccess: connection.refusedUTC ?? null,
      isCRMContactSyncEnabledForAllLocations: isForAll,
      isCRMContactFranchiseSync: isGrouped,
      crmContactSyncLocations: [...mapping].map(([Id, FranchiseIds]) => ({ Id, FranchiseIds })),
      isSalesContactSyncEnabledForAllLocations: salesLeads.isForAll,
      salesContactSyncLocations: salesLeads.locationIds.map((locationId) => ({ locationId })),
    };
  };

  router.on('GET', 'webservices/integrations/franconnect/integration', ({ user }) => answer(user));
  router.on('POST', 'webservices/integrations/franconnect/integration', ({ user, body }) => {
    // The three values are checked for being there and go no further: providers.ask gets just the
    // user and the provider.
    const credentials = read(body, { companyCode: text, clientId: text, clientSecret: text });
    if (!Object.values(credentials).every(Boolean)) throw new HttpError(400, 'Something is missing.');
    return providers.ask(user, franconnect);
  });
  router.on('DELETE', 'webservices/integrations/franconnect/integration', ({ user }) =>
    providers.disconnect(user, franconnect),
  );
  router.on('GET', 'webservices/integrations/franconnect/franchises', ({ user }): FranconnectFranchise[] => {
    providers.get(user, franconnect);
    // Picks the two public fields, so the sample people do not go out with the answer.
    return franchises.map(({ franchiseId, franchiseName }) => ({ franchiseId, franchiseName }));
  });

  const bringLeads = (user: User) => {
    // The order of the spreads counts: accountId comes from the connection, but the isForAll and
    // locationIds of the sales leads replace those of the connection, which belong to the
    // conversations.
    const reached = { ...providers.get(user, franconnect), ...settingsOf(user).salesLeads };
    for (const id of dashboardsOf(business, reached)) bringPeople(business, id, leads);
  };
  /** Chooses the dashboards of a sync, all at once or each by itself. */
  const onSync = (forAll: string, forSome: string, syncOf: (user: User) => Sync, bring?: (user: User) => void) => {
    router.on('PUT', forAll, ({ user, query }) => {
      // Any value but "true", or none, switches the sync off.
      syncOf(user).isForAll = query.get('isEnabled') === 'true';
      bring?.(user);
    });
    router.on('POST', forSome, ({ user, body }) => {
      // The body is a bare list, so it is wrapped in a record for read to check.
      const { changes } = read({ changes: body }, { changes: listOf(record({ locationId: number, isActive: flag })) });
      const sync = syncOf(user);
      for (const { locationId, isActive } of changes) {
        const { id } = dashboardFor(business, user, locationId);
        // Taking the id out before adding it keeps it in the list at most once: with [7, 8],
        // activating 7 gives [8, 7], and deactivating it gives [8].
        sync.locationIds = sync.locationIds.filter((each) => each !== id);
        if (isActive) sync.locationIds.push(id);
      }
      bring?.(user);
    });
  };
  // Here the connection itself serves as the Sync, and there is no bring, since conversations add
  // no contacts.
  onSync(
    'webservices/integrations/franconnect/conversations/enable-for-all',
    'webservices/integrations/franconnect/conversations/locations',
    (user) => providers.get(user, franconnect),
  );
  onSync(
    'webservices/integrations/franconnect/sales-leads/enable-for-all',
    'webservices/integrations/franconnect/sales-leads/locations',
    (user) => settingsOf(user).salesLeads,
    bringLeads,
  );

  router.on('POST', 'webservices/integrations/franconnect/contacts', ({ user, body }) => {
    const change = read(body, {
      isEnabledForAllLocations: flag,
      isCRMContactFranchiseSync: flag,
      locationsToChange: listOf(
        record({ locationId: number, franchiseIds: listOf((id, name) => (id === null ? null : number(id, name))) }),
      ),
    });
    const known = settingsOf(user);
    for (const { locationId, franchiseIds } of change.locationsToChange) {
      const { id } = dashboardFor(business, user, locationId);
      // An empty list removes the dashboard's entry, so it gets nobody unless isForAll is on.
      if (franchiseIds.length) known.mapping.set(id, franchiseIds);
      else known.mapping.delete(id);
    }
    // Changes the stored object in place, which leaves the mapping and the sales leads as they
    // are.
    Object.assign(known, {
      isForAll: change.isEnabledForAllLocations,
      isGrouped: change.isCRMContactFranchiseSync,
    });
    // The null in front makes "all" include the people without a franchise.
    const all = [null, ...franchises.map(({ franchiseId }) => franchiseId)];
    for (const { id } of business.dashboardsOf(user)) {
      // With isForAll off, isGrouped on and dashboard 7 mapped to [502, null], Tom Alder joins the
      // group "Harbor South", and Vito Marsh arrives without a group.
      for (const franchiseId of known.isForAll ? all : (known.mapping.get(id) ?? [])) {
        const franchise = franchises.find((each) => each.franchiseId === franchiseId);
        const group = known.isGrouped ? franchise?.franchiseName : undefined;
        bringPeople(business, id, franchise?.people ?? unassigned, group);
      }
    }
    return answer(user);
  });
  addTextWebhooks(parts, providers, {
    provider: franconnect,
    path: 'webservices/integrations/franconnect/webhooks',
    leads: 'api/leads/franconnect',
    names: ['New lead', 'Lead qualified'],
    companyToken: '[FRANCHISEE NAME]',
  });
}
