/*
 * Connects an account to Zoho CRM and keeps the workflow actions that send texts for it, in one
 * list in memory that all the routes share. The connection itself and its dashboards are held by
 * the providers, and the calendar settings by the appointments; the routes here pass the user's
 * wishes on to them. A workflow has no signed-in user, so it proves itself by one of its action's
 * two keys, which also tells whose account it acts for. When an account disconnects, its actions
 * go too.
 */
import { randomUUID } from 'node:crypto';
import type { ZohoIntegration, ZohoWorkflowKey } from '../../client/integrations/zoho/zoho-dto.ts';
import type { User } from '../business/records.ts';
import { read, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import type { Appointments } from './appointments.ts';
import type { AutomatedText } from './automated-texts.ts';
import { filesOf, readPerson, senderChecks, senderOf, sendAutomated, signatureOf } from './automated-texts.ts';
import { bringPeople, dashboardsOf, newsletter } from './lists.ts';
import type { Provider, Providers } from './providers.ts';
import { chosenDashboards } from './providers.ts';

const zoho: Provider = { platform: 'zoho', name: 'Zoho CRM', completion: 'zoho-oauth-complete' };

/** An action of Zoho's workflows, which bring their own message. */
interface WorkflowAction extends AutomatedText {
  accountId: number;
  name: string;
  /**
   * Names the action in the settings routes as well, whereas the secondary key only opens the
   * workflow route.
   */
  primaryKey: string;
  secondaryKey: string;
}

/**
 * A random UUID without its hyphens, which leaves 32 hexadecimal digits.
 */
const newKey = (): string => randomUUID().replaceAll('-', '');

/** Zoho CRM, whose contacts are synced, whose appointments are announced, and whose workflows text. */
export function addZoho(parts: Parts, providers: Providers, appointments: Appointments): void {
  const { router, business } = parts;
  providers.add(zoho);
  appointments.add(zoho);
  const actions: WorkflowAction[] = [];
  providers.onDisconnected(zoho, (accountId) => {
    // Emptied and refilled in place, since the routes below hold on to this very array.
    actions.splice(0, actions.length, ...actions.filter((action) => action.accountId !== accountId));
  });

  const keyDto = (user: User, action: WorkflowAction): ZohoWorkflowKey => ({
    name: action.name,
    locationId: action.locationId ?? null,
    ...signatureOf(parts, user, action),
    primaryKey: action.primaryKey,
    secondaryKey: action.secondaryKey,
    MMSMedias: filesOf(parts, action),
  });
  // Compares the account as well as the key, so the key of another account's action is answered
  // with 404 like one that does not exist.
  const actionOf = (user: User, primaryKey: string): WorkflowAction => {
    providers.get(user, zoho);
    const found = actions.find((each) => each.accountId === user.accountId && each.primaryKey === primaryKey);
    if (!found) throw new HttpError(404, 'There is no such workflow action.');
    return found;
  };

  router.on('GET', 'webservices/integrations/zoho/integration', ({ user }): ZohoIntegration | undefined => {
    const connection = providers.find(user, zoho);
    // Without a connection the answer is undefined, and nothing of the actions is worked out.
    return (
      connection && {
        ...appointments.of(user, zoho),
        ...chosenDashboards(connection),
        lastUnauthorizedAccess: connection.refusedUTC ?? null,
        keys: actions.filter(({ accountId }) => accountId === user.accountId).map((action) => keyDto(user, action)),
      }
    );
  });
  router.on('POST', 'webservices/integrations/zoho/integration', ({ user }) => providers.ask(user, zoho));
  router.on('DELETE', 'webservices/integrations/zoho/integration', ({ user }) => providers.disconnect(user, zoho));
  router.on('PUT', 'webservices/integrations/zoho/enable-for-all', ({ user, query }) => {
    const isForAll = query.get('isEnabledForAllLocations');
    // One route for two switches: with isEnabledForAllLocations in the query it sets the whole
    // account, without it just the dashboard that locationId names. Any value but "true" turns the
    // switch off.
    if (isForAll === null) {
      providers.setDashboard(user, zoho, query.get('locationId'), query.get('isActive') === 'true');
    } else providers.get(user, zoho).isForAll = isForAll === 'true';
    // Read again after the change, so that the people come to the dashboards that are connected
    // now.
    for (const id of dashboardsOf(business, providers.get(user, zoho))) bringPeople(business, id, newsletter);
  });

  router.on('PUT', 'webservices/integrations/zoho/integrationCalendar', ({ user, body }) =>
    appointments.set(user, zoho, body),
  );

  router.on('POST', 'webservices/integrations/zoho/workflow-key', ({ user }) => {
    const { accountId } = providers.get(user, zoho);
    // A new action has its keys but no dashboard, message or signature yet. Its locationId is left
    // out, which keyDto shows as null.
    const created: WorkflowAction = {
      accountId,
      name: '',
      primaryKey: newKey(),
      secondaryKey: newKey(),
      message: '',
      media: [],
      signatureId: 0,
    };
    actions.push(created);
    return keyDto(user, created);
  });
  router.on('PUT', 'webservices/integrations/zoho/workflow-key', ({ user, body }) => {
    const { primaryKey, name, ...sender } = read(body, { primaryKey: text, name: text, ...senderChecks });
    const action = actionOf(user, primaryKey);
    // The sender is worked out before anything is assigned, so if that throws, the action keeps
    // its old name too. Assigning changes the record in the list itself.
    Object.assign(action, { name }, senderOf(parts, user, sender, action));
    return keyDto(user, action);
  });
  router.on('PUT', 'webservices/integrations/zoho/workflow-key/:key', ({ user, path }) => {
    const action = actionOf(user, path.key);
    // Only the primary key changes. A workflow that sends the secondary one goes on working, while
    // the old primary key is refused from now on.
    action.primaryKey = newKey();
    return keyDto(user, action);
  });
  router.on(
    'POST',
    'api/zoho/workflow',
    ({ body }) => {
      const { key, message } = read(body, { key: text, message: text });
      const person = readPerson(body);
      // Searches the actions of all accounts, as there is no user to narrow them down. The account
      // of the action found is then the one whose connection has to be active.
      const action = actions.find(({ primaryKey, secondaryKey }) => [primaryKey, secondaryKey].includes(key));
      if (!action || !providers.isActive(action.accountId, zoho)) throw new HttpError(403, 'This key is not valid.');
      // The workflow's message takes the place of the stored one in a copy, so the action itself
      // stays as it was set.
      sendAutomated(parts, { ...action, message }, person);
    },
    { open: true },
  );
}
