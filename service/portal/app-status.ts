/*
 * Keeps the log of incidents in memory and lets staff read, filter, create and change them. A
 * component's levels are not stored: each request for the details works them out from the
 * incidents that are not resolved. A save is checked first, then given its ids, and then replaces
 * the whole incident in the map. The maps and the counter belong to one call of addAppStatus, so a
 * new call starts from the samples again.
 */
import type {
  AppComponentDto,
  AppComponentStatusDto,
  AppIncidentDto,
  AppIncidentsDto,
  AppStatusDetailsDto,
} from '../../admin/system-status/api/admin-app-status-dto.ts';
import type { AppStatusLevel } from '../../admin/system-status/app-status.ts';
import { listOf, number, oneOf, optional, read, record, text, time } from '../http/checks.ts';
import { numberIn, pageOf, sorted } from '../http/lists.ts';
import { requestUid } from '../http/request-uid.ts';
import { HttpError } from '../http/router.ts';
import type { PortalParts } from './portal.ts';
import { components, critical, resolved, sampleIncidents, warning } from './sample/incidents.ts';

/**
 * Only the incident itself can be resolved; a component within it takes just the two levels of
 * trouble.
 */
const incidentChecks = {
  id: optional(number),
  requestUid,
  title: text,
  description: text,
  date: time,
  status: oneOf(resolved, warning, critical),
  components: listOf(record({ appComponent: record({ id: number }), statuses: listOf(oneOf(warning, critical)) })),
  updates: listOf(record({ id: optional(number), requestUid, text, timestamp: time })),
};

/**
 * The stored component is the one from the list, so whatever else the request says about it, such
 * as another name, has no effect.
 */
function componentOf(id: number): AppComponentDto {
  const component = components.find((each) => each.id === id);
  if (!component) throw new HttpError(400, 'There is no such component.');
  return component;
}

/**
 * '2026-05-01T08:00:00-04:00' becomes '2026-05-01T12:00:00.000Z'. With one form for all, times
 * compare alike whatever zone they were sent in.
 */
const inUTC = (text: string) => new Date(text).toISOString();

/** The log of incidents. How the components are follows from those that still go on. */
export function addAppStatus({ router }: PortalParts): void {
  const incidents = new Map(sampleIncidents(Date.now()).map((incident) => [incident.id, incident]));
  // Incidents and updates draw from the same count, and the first new id is 1001.
  let lastId = 1000;
  /** The ids of incidents and updates, by what the request named them. */
  const made = new Map<string, number>();

  // An id that was sent goes first, then the one given earlier to the same requestUid, then a new
  // one. So a repeated request finds its first id again: an update made as 1003 stays 1003 whether
  // it returns by id or by requestUid. An id of 0 counts as none.
  function idOf({ id, requestUid }: { id?: number | undefined; requestUid: string }): number {
    const known = id || made.get(requestUid) || ++lastId;
    made.set(requestUid, known);
    return known;
  }

  const active = () => [...incidents.values()].filter(({ status }) => status !== resolved);

  function statusOf(appComponent: AppComponentDto): AppComponentStatusDto {
    const levels = active().flatMap((incident) =>
      incident.components
        .filter((each) => each.appComponent.id === appComponent.id)
        .flatMap(({ statuses }) => statuses),
    );
    // Filtering the fixed pair drops duplicates and puts critical first, however many incidents
    // name the component.
    return { appComponent, statuses: [critical, warning].filter((level) => levels.includes(level)) };
  }

  router.on('GET', 'webservices/adminportal/appstatus/components', () => components);

  router.on('GET', 'webservices/adminportal/appstatus/details', (): AppStatusDetailsDto => {
    const componentStatuses = components.map(statusOf);
    const activeIncidents = active();
    // The level may come from an incident or from a component in it: a warning with a critical
    // component sets both flags.
    const has = (level: AppStatusLevel) =>
      activeIncidents.some(({ status }) => status === level) ||
      componentStatuses.some(({ statuses }) => statuses.includes(level));
    return { componentStatuses, activeIncidents, hasCriticals: has(critical), hasWarnings: has(warning) };
  });

  router.on('GET', 'webservices/adminportal/appstatus/incidents', ({ query }): AppIncidentsDto => {
    // Empty parts go before the conversion, since Number('') is 0 and would ask for status 0. '3,'
    // gives just 3, and no statuses means no filter.
    const statuses = (query.get('statuses') ?? '').split(',').filter(Boolean).map(Number);
    // A missing bound stays empty and one that can't be parsed becomes NaN; the filter ignores
    // both. Incidents exactly at a bound are found.
    const [start, end] = [query.get('start'), query.get('end')].map((time) => time && Date.parse(time));
    const found = [...incidents.values()].filter(({ date, status }) => {
      const began = Date.parse(date);
      return (!statuses.length || statuses.includes(status!)) && (!start || began >= start) && (!end || began <= end);
    });
    const order = sorted(found, query.get('orderBy') ?? 'date', query.get('isOrderDesc') === 'true');
    const { items, totalCount } = pageOf(order, numberIn(query, 'page', 0), numberIn(query, 'pageSize', 10));
    return { incidents: items, totalCount };
  });

  router.on('GET', 'webservices/adminportal/appstatus/incident/:id', ({ path }): AppIncidentDto => {
    const incident = incidents.get(Number(path.id));
    if (!incident) throw new HttpError(404, 'There is no such incident.');
    return incident;
  });

  router.on('PUT', 'webservices/adminportal/appstatus/incident', ({ body }): AppIncidentDto => {
    const { requestUid, ...wanted } = read(body, incidentChecks);
    // This has to come before idOf, which takes any id other than 0 as it stands.
    if (wanted.id && !incidents.has(wanted.id)) throw new HttpError(404, 'There is no such incident.');
    if (!wanted.title.trim()) throw new HttpError(400, 'An incident needs a title.');
    // The map of updates keeps one for each id: the later one's text at the earlier one's place.
    // An unknown component throws while this object is built, so the log stays unchanged.
    const incident = {
      ...wanted,
      id: idOf({ id: wanted.id, requestUid }),
      date: inUTC(wanted.date),
      components: wanted.components.map(({ appComponent, statuses }) => ({
        appComponent: componentOf(appComponent.id),
        statuses,
      })),
      updates: [...new Map(wanted.updates.map((update) => [idOf(update), update]))].map(
        ([id, { text, timestamp }]) => ({
          id,
          text,
          timestamp: inUTC(timestamp),
        }),
      ),
    };
    // Nothing is merged with the stored incident: updates and components that are not in the
    // request's lists are gone.
    incidents.set(incident.id, incident);
    return incident;
  });
}
