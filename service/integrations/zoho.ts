import { randomUUID } from 'node:crypto';
import type { ZohoCalendar, ZohoIntegration, ZohoWorkflowKey } from '../../client/integrations/zoho/zoho-dto.ts';
import { timeZones } from '../business/time-zones.ts';
import { dashboardFor } from '../business/access.ts';
import type { User } from '../business/records.ts';
import { number, oneOf, optional, read, text, time, whole } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import { at } from '../later.ts';
import type { Parts } from '../parts.ts';
import type { AutomatedText } from './automated-texts.ts';
import { filesOf, nameValues, readPerson, senderChecks, senderOf, sendAutomated } from './automated-texts.ts';
import type { Person } from './lists.ts';
import { bringPeople, dashboardsOf, newsletter } from './lists.ts';
import type { Provider, Providers } from './providers.ts';
import { chosenDashboards } from './providers.ts';

const zoho: Provider = { platform: 'zoho', name: 'Zoho CRM', completion: 'zoho-oauth-complete' };
const root = 'webservices/integrations/zoho';
const minute = 60_000;

/** An action of Zoho's workflows, which bring their own message. */
interface WorkflowAction extends AutomatedText {
  accountId: number;
  name: string;
  primaryKey: string;
  secondaryKey: string;
}

interface Appointment {
  person: Person;
  title: string;
  start: string;
  end: string;
  description: string;
  venue: string;
}

const newKey = (): string => randomUUID().replaceAll('-', '');

/** Zoho CRM, whose contacts are synced, whose appointments are announced, and whose workflows text. */
export function addZoho(parts: Parts, providers: Providers): void {
  const { router, business } = parts;
  providers.add(zoho);
  const actions: WorkflowAction[] = [];
  /** By the account's id. */
  const calendars = new Map<number, ZohoCalendar>();
  /** Takes back the reminders of an appointment, by its contact and title. */
  const reminders = new Map<string, () => void>();
  providers.onDisconnected(zoho, (accountId) => {
    calendars.delete(accountId);
    actions.splice(0, actions.length, ...actions.filter((action) => action.accountId !== accountId));
  });

  const keyDto = (action: WorkflowAction): ZohoWorkflowKey => ({
    name: action.name,
    locationId: action.locationId ?? null,
    signatureId: action.signatureId,
    primaryKey: action.primaryKey,
    secondaryKey: action.secondaryKey,
    MMSMedias: filesOf(parts, action),
  });
  const actionOf = (user: User, primaryKey: string): WorkflowAction => {
    providers.get(user, zoho);
    const found = actions.find((each) => each.accountId === user.accountId && each.primaryKey === primaryKey);
    if (!found) throw new HttpError(404, 'There is no such workflow action.');
    return found;
  };

  router.on('GET', `${root}/integration`, ({ user }): ZohoIntegration | undefined => {
    const connection = providers.find(user, zoho);
    return (
      connection && {
        ...calendars.get(user.accountId),
        ...chosenDashboards(connection),
        lastUnauthorizedAccess: connection.refusedUTC ?? null,
        keys: actions.filter(({ accountId }) => accountId === user.accountId).map(keyDto),
      }
    );
  });
  router.on('POST', `${root}/integration`, ({ user }) => providers.ask(user, zoho));
  router.on('DELETE', `${root}/integration`, ({ user }) => providers.disconnect(user, zoho));
  router.on('PUT', `${root}/enable-for-all`, ({ user, query }) => {
    const isForAll = query.get('isEnabledForAllLocations');
    if (isForAll === null) {
      providers.setDashboard(user, zoho, query.get('locationId'), query.get('isActive') === 'true');
    } else providers.get(user, zoho).isForAll = isForAll === 'true';
    for (const id of dashboardsOf(business, providers.get(user, zoho))) bringPeople(business, id, newsletter);
  });

  router.on('PUT', `${root}/integrationCalendar`, ({ user, body }) => {
    providers.get(user, zoho);
    const calendar = read(body, {
      calendarLocationId: optional(number),
      minutesBefore: optional(whole(0, 1499), 60),
      reminderMessage: optional(text, ''),
      eventCreatedMessage: optional(text, ''),
      eventRescheduledMessage: optional(text, ''),
      eventCanceledMessage: optional(text, ''),
    });
    if (calendar.calendarLocationId) dashboardFor(business, user, calendar.calendarLocationId);
    calendars.set(user.accountId, calendar);
  });

  router.on('POST', `${root}/workflow-key`, ({ user }) => {
    const { accountId } = providers.get(user, zoho);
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
    return keyDto(created);
  });
  router.on('PUT', `${root}/workflow-key`, ({ user, body }) => {
    const { primaryKey, name, ...sender } = read(body, { primaryKey: text, name: text, ...senderChecks });
    const action = actionOf(user, primaryKey);
    Object.assign(action, { name }, senderOf(parts, user, sender));
    return keyDto(action);
  });
  router.on('PUT', `${root}/workflow-key/:key`, ({ user, path }) => {
    const action = actionOf(user, path.key);
    action.primaryKey = newKey();
    return keyDto(action);
  });
  router.on(
    'POST',
    'api/zoho/workflow',
    ({ body }) => {
      const { key, message } = read(body, { key: text, message: text });
      const person = readPerson(body);
      const action = actions.find(({ primaryKey, secondaryKey }) => [primaryKey, secondaryKey].includes(key));
      if (!action || !providers.isActive(action.accountId, zoho)) throw new HttpError(403, 'This key is not valid.');
      sendAutomated(parts, { ...action, message }, person);
    },
    { open: true },
  );

  function announce(accountId: number, message: keyof ZohoCalendar, appointment: Appointment): void {
    const calendar = calendars.get(accountId);
    const { calendarLocationId: locationId } = calendar ?? {};
    const dashboard = business.dashboards.find(({ id }) => id === locationId);
    if (!calendar || !dashboard || !providers.isActive(accountId, zoho)) return;
    const { person, title, start, end, description, venue } = appointment;
    const timeOf = (value: string) =>
      new Date(value).toLocaleString('en-US', {
        timeZone: timeZones[dashboard.timeZoneId]?.zone ?? 'UTC',
        dateStyle: 'medium',
        timeStyle: 'short',
      });
    sendAutomated(parts, { locationId, message: String(calendar[message] ?? ''), media: [], signatureId: 0 }, person, {
      ...nameValues(person, 'CUSTOMER '),
      '[START TIME]': timeOf(start),
      '[END TIME]': timeOf(end),
      '[TITLE]': title,
      '[DESCRIPTION]': description,
      '[VENUE]': venue,
    });
  }
  const messages = {
    created: 'eventCreatedMessage',
    rescheduled: 'eventRescheduledMessage',
    cancelled: 'eventCanceledMessage',
  } as const;
  router.on(
    'POST',
    'simulate/appointment',
    ({ body }) => {
      const {
        user: name,
        event,
        ...told
      } = read(body, {
        user: text,
        event: oneOf('created', 'rescheduled', 'cancelled'),
        title: optional(text, 'Appointment'),
        start: time,
        end: optional(time),
        description: optional(text, ''),
        venue: optional(text, ''),
      });
      const user = business.userByName(name);
      if (!user) throw new HttpError(400, '"user" must be somebody who can sign in.');
      const { accountId } = user;
      const appointment = { ...told, end: told.end ?? told.start, person: readPerson(body) };
      announce(accountId, messages[event], appointment);
      const key = `${accountId}:${appointment.person[1]}:${appointment.title}`;
      reminders.get(key)?.();
      if (event === 'cancelled') return;
      const minutesBefore = calendars.get(accountId)?.minutesBefore ?? 60;
      const due = new Date(Date.parse(appointment.start) - minutesBefore * minute).toISOString();
      reminders.set(
        key,
        at(due, () => announce(accountId, 'reminderMessage', appointment)),
      );
    },
    { open: true },
  );
}
