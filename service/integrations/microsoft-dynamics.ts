/*
 * Plays Dynamics 365: an account enters the address of its organisation, connects, and chooses
 * dashboards and options. Providers holds the connection, and the organisation's details are kept
 * here by account. The details are stored before the connection is asked for, and the other routes
 * count on that order. The add-on counts as installed once the simulation route says so.
 */
import type { MicrosoftDynamicsIntegration } from '../../client/integrations/microsoft-dynamics/microsoft-dynamics-dto.ts';
import { read, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import type { Provider, Providers } from './providers.ts';
import { chosenDashboards } from './providers.ts';

const dynamics: Provider = {
  platform: 'microsoftDynamics',
  name: 'Microsoft Dynamics 365 Sales',
  isForManagers: true,
  notesTexts: true,
};

interface Organisation {
  /**
   * The bare host, without scheme or path.
   */
  domain: string;
  /**
   * Starts as false and turns true through the simulation route below.
   */
  isSolutionInstalled: boolean;
  isCreateTaskForNewConversations: boolean;
}

/** Dynamics 365, whose add-on is installed by simulation. */
export function addMicrosoftDynamics({ router, business }: Parts, providers: Providers): void {
  providers.add(dynamics);
  /** By the account's id. */
  const organisations = new Map<number, Organisation>();

  router.on(
    'GET',
    'webservices/integrations/microsoftDynamics/integration',
    ({ user }): MicrosoftDynamicsIntegration | undefined => {
      // The organisation is taken for granted once there is a connection, because the POST route
      // stores it before asking for one. Connecting by a way that skips this would leave these
      // fields out of the answer.
      const connection = providers.find(user, dynamics);
      return (
        connection && {
          ...organisations.get(user.accountId)!,
          ...chosenDashboards(connection),
          unauthorizedDateTime: connection.refusedUTC ?? null,
        }
      );
    },
  );
  router.on('POST', 'webservices/integrations/microsoftDynamics/integration', ({ user, query }) => {
    // The scheme has to go first, since cutting at the first slash would otherwise leave just
    // "https:". What remains is cut there, so "org/main" becomes "org". Input with nothing but a
    // scheme ends up empty and is refused like a missing one.
    const domain = query
      .get('organizationDomain')
      ?.replace(/^https?:\/\//, '')
      .replace(/\/.*$/, '');
    if (!domain) throw new HttpError(400, 'Please enter the address of your organization.');
    const known = organisations.get(user.accountId);
    const unknown = { isSolutionInstalled: false, isCreateTaskForNewConversations: false };
    // Later spreads win: defaults, then what is known, then the new domain. Connecting again with
    // another address therefore keeps an installed add-on and the task option.
    organisations.set(user.accountId, { ...unknown, ...known, domain });
    return providers.ask(user, dynamics);
  });
  router.on('DELETE', 'webservices/integrations/microsoftDynamics/integration', ({ user }) => {
    providers.disconnect(user, dynamics);
    // Forgets the add-on and the option too, so the next connection starts from the defaults.
    organisations.delete(user.accountId);
  });
  router.on('PUT', 'webservices/integrations/microsoftDynamics/integration/contact-sync-location', ({ user, query }) =>
    providers.setDashboard(user, dynamics, query.get('locationId'), query.get('isActive') === 'true'),
  );
  router.on(
    'POST',
    'webservices/integrations/microsoftDynamics/integration/enable-contact-sync-for-all-locations',
    ({ user, query }) => {
      providers.get(user, dynamics).isForAll = query.get('activate') === 'true';
    },
  );
  router.on(
    'POST',
    'webservices/integrations/microsoftDynamics/integration/conversation-sync-without-contacts',
    ({ user, query }) => {
      // Asked before the organisation is touched, as the line below relies on one being stored.
      providers.get(user, dynamics);
      organisations.get(user.accountId)!.isCreateTaskForNewConversations = query.get('activate') === 'true';
    },
  );

  router.on(
    'POST',
    'simulate/dynamics-add-on',
    ({ body }) => {
      const user = business.userByName(read(body, { user: text }).user);
      const organisation = user && organisations.get(user.accountId);
      if (!organisation) throw new HttpError(400, '"user" must be somebody whose account has connected Dynamics 365.');
      organisation.isSolutionInstalled = true;
    },
    { open: true },
  );
}
