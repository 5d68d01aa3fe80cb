import { randomUUID } from 'node:crypto';
import type { IntegrationDto } from '../../client/integrations/api/integrations-dto.ts';
import type { PlatformType } from '../../client/integrations/integration-records.ts';
import { dashboardFor } from '../business/access.ts';
import type { Contact, Message, User } from '../business/records.ts';
import { HttpError, Reply } from '../http/router.ts';
import { form, note, page } from '../http/stand-in-page.ts';
import type { Parts } from '../parts.ts';

export interface Provider {
  /** As the list of all integrations calls it. */
  platform: PlatformType;
  name: string;
  /** What the hub says when it is connected. */
  completion?: string;
  /** Managers may set it up too. */
  isForManagers?: boolean;
  /** It keeps the texts of the chosen dashboards. */
  notesTexts?: boolean;
}

/** An account's connection with a provider. */
export interface Connection {
  provider: Provider;
  accountId: number;
  connectedUTC: string;
  isForAll: boolean;
  locationIds: number[];
  /** Since then the provider refuses its access. */
  refusedUTC?: string;
}

/** The dashboards of a connection as most providers' records have them. */
export const chosenDashboards = ({ isForAll, locationIds }: Connection) => ({
  isEnabledForAllLocations: isForAll,
  locations: locationIds.map((locationId) => ({ locationId })),
});

/** The providers that accounts can connect, each played by a page that lets Velmora in. */
export class Providers {
  private readonly parts: Parts;
  private readonly known: Provider[] = [];
  private readonly connections: Connection[];
  private readonly listeners: [Provider, (accountId: number) => void][] = [];
  /** By the code in the address at which a provider asks. */
  private readonly asked = new Map<string, { provider: Provider; user: User }>();

  constructor(parts: Parts) {
    this.parts = parts;
    this.connections = parts.business.integrations;
    this.addPage();
    const tell = ({ locationId, displayName, phoneNumber }: Contact, verb: string, { text }: Message) => {
      for (const { provider } of this.of(locationId)) {
        if (provider.notesTexts) parts.log(`${provider.name} notes: ${displayName || phoneNumber} ${verb} "${text}"`);
      }
    };
    parts.texts.onReceived((contact, message) => tell(contact, 'texted', message));
    parts.texts.onSent((contact, message) => tell(contact, 'was texted', message));
  }

  add(provider: Provider): void {
    this.known.push(provider);
  }

  /** All of them, as far as the account has come with each. */
  list({ accountId }: User): IntegrationDto[] {
    return this.known.map(({ platform }) => {
      const connection = this.connections.find(
        (each) => each.accountId === accountId && each.provider.platform === platform,
      );
      if (!connection) return { platform, state: 'available' };
      return { platform, state: connection.refusedUTC ? 'disconnected' : 'active' };
    });
  }

  /** Whether the user may set it up at all. */
  check({ isAdministrator, managerOf }: User, { isForManagers }: Provider): void {
    const isAllowed = isAdministrator || (isForManagers && managerOf.length > 0);
    if (!isAllowed) throw new HttpError(403, 'You may not set up this integration.');
  }

  /** None before the account has connected the provider. */
  find(user: User, provider: Provider): Connection | undefined {
    this.check(user, provider);
    return this.connections.find((each) => each.accountId === user.accountId && each.provider === provider);
  }

  get(user: User, provider: Provider): Connection {
    const connection = this.find(user, provider);
    if (!connection) throw new HttpError(404, `${provider.name} is not connected.`);
    return connection;
  }

  /** The address at which the provider asks the user, as a text. */
  ask(user: User, provider: Provider): Reply {
    this.check(user, provider);
    const code = randomUUID();
    this.asked.set(code, { provider, user });
    return new Reply(`${this.parts.address}/api/providers/${code}`, { 'Content-Type': 'text/plain' });
  }

  connect({ accountId }: User, provider: Provider): Connection {
    let connection = this.connections.find((each) => each.accountId === accountId && each.provider === provider);
    if (!connection) {
      connection = { provider, accountId, connectedUTC: new Date().toISOString(), isForAll: false, locationIds: [] };
      this.connections.push(connection);
    }
    delete connection.refusedUTC;
    return connection;
  }

  disconnect(user: User, provider: Provider): void {
    this.connections.splice(this.connections.indexOf(this.get(user, provider)), 1);
    for (const [disconnected, forget] of this.listeners) if (disconnected === provider) forget(user.accountId);
  }

  /** Tells whose settings are to be forgotten. */
  onDisconnected(provider: Provider, forget: (accountId: number) => void): void {
    this.listeners.push([provider, forget]);
  }

  /** Whether the provider still lets Velmora in. */
  isActive(accountId: number, provider: Provider): boolean {
    return this.connections.some(
      (each) => each.accountId === accountId && each.provider === provider && !each.refusedUTC,
    );
  }

  setDashboard(user: User, provider: Provider, id: unknown, isActive: boolean): void {
    const connection = this.get(user, provider);
    const dashboard = dashboardFor(this.parts.business, user, id);
    connection.locationIds = connection.locationIds.filter((each) => each !== dashboard.id);
    if (isActive) connection.locationIds.push(dashboard.id);
  }

  /** The connections of those who have chosen a dashboard. */
  of(locationId: number): Connection[] {
    const dashboard = this.parts.business.dashboards.find(({ id }) => id === locationId);
    return this.connections.filter(
      ({ accountId, isForAll, locationIds, refusedUTC }) =>
        accountId === dashboard?.accountId && !refusedUTC && (isForAll || locationIds.includes(locationId)),
    );
  }

  /** The provider withdraws an account's access. */
  refuse({ accountId }: User, platform: string): void {
    const connection = this.connections.find(
      (each) => each.accountId === accountId && each.provider.platform === platform,
    );
    if (!connection) throw new HttpError(400, `"platform" must be one that is connected.`);
    connection.refusedUTC = new Date().toISOString();
  }

  private addPage(): void {
    const { router, hub } = this.parts;
    const askedAt = (code: string) => {
      const found = this.asked.get(code);
      if (!found) throw new HttpError(404, 'This address is no longer valid.');
      return found;
    };
    const open = { open: true };
    router.on(
      'GET',
      'api/providers/:code',
      ({ path }) => {
        const { name } = askedAt(path.code).provider;
        const text = `This page stands in for ${name} on this machine. May Velmora work with your account?`;
        return page(name, note(text) + form('Allow'), null);
      },
      open,
    );
    router.on(
      'POST',
      'api/providers/:code',
      ({ path }) => {
        const { provider, user } = askedAt(path.code);
        this.asked.delete(path.code);
        this.connect(user, provider);
        if (provider.completion) hub.sendToUser(user, 'integrationCompleted', { message: provider.completion });
        return page(provider.name, `${note('Thank you. You can close this window.')}<script>close()</script>`, null);
      },
      open,
    );
  }
}
