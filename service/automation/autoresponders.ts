/*
 * Keeps the autoresponses of each dashboard, with the office hours, cooldown and other settings
 * they share, and picks the one that answers a received text. The routes read and change the
 * records in business. The function that addAutoresponders returns goes through the same records
 * for every text it is given: it takes the first enabled one in sortKey order whose kind is due,
 * then checks escalation, eligibility and cooldown before it sends. When each answer was last
 * given is held in memory only, so a restart forgets it.
 */
import { TZDate } from '@date-fns/tz';
import { format } from 'date-fns/format';
import type {
  AutoresponderDto,
  AutoresponderItemDto,
  AutoresponderSettingsDto,
} from '../../client/automation/autoresponders/api/autoresponder-dto.ts';
import type { AutoresponderType } from '../../client/automation/autoresponders/autoresponder-type.ts';
import type { SchedulePeriodDto } from '../../client/automation/schedule/schedule-dto.ts';
import { dashboardFor, finder } from '../business/access.ts';
import { attachmentDtos, savedAttachments } from '../business/form-attachments.ts';
import { freeName } from '../business/names.ts';
import type { Autoresponse, Contact, Dashboard, User } from '../business/records.ts';
import { timeZones } from '../business/time-zones.ts';
import type { Check } from '../http/checks.ts';
import { flag, keyOf, listOf, number, oneOf, optional, read, record, text, whole } from '../http/checks.ts';
import { sorted } from '../http/lists.ts';
import { HttpError } from '../http/router.ts';
import { isEligible } from '../lookups.ts';
import type { Parts } from '../parts.ts';

const minute = 60_000;

/**
 * Hours run from 00 to 23 with two digits and seconds are required, so 24:00:00 and 9:00 are both
 * refused. The two digits matter because isWithin compares times as text.
 */
const timeOfDay: Check<string> = (value, name) => {
  if (/^([01]\d|2[0-3]):[0-5]\d:[0-5]\d$/.test(text(value, name))) return String(value);
  throw new HttpError(400, `"${name}" must be a time such as 17:30:00.`);
};
/**
 * Days count from 0 for Sunday, as getDay does, which isWithin compares them with.
 */
const schedule = listOf(
  record<SchedulePeriodDto>({
    dayNumber: whole(0, 6),
    periodStart: timeOfDay,
    periodEnd: timeOfDay,
    seq: optional(number),
  }),
);
/**
 * Positions in the list replace whatever seq the client sent, so the stored numbers are 0, 1, 2
 * without gaps or duplicates.
 */
const numbered = (periods: SchedulePeriodDto[]) => periods.map((period, seq) => ({ ...period, seq }));

/** Whether one of the periods has begun and not ended, by the dashboard's clocks. The last minute belongs to it. */
function isWithin(periods: SchedulePeriodDto[], { timeZoneId }: Dashboard): boolean {
  // A TZDate makes both getDay and format use the dashboard's zone. At 02:00 UTC on a Tuesday it
  // is still Monday 21:00 on the east coast in winter, so the day would be wrong without it. A
  // zone that is not in the table counts as UTC.
  const now = new TZDate(Date.now(), timeZones[timeZoneId]?.zone ?? 'UTC');
  const time = format(now, 'HH:mm');
  // Seconds are cut off and HH:mm texts compare in the order of time. A period that ends at
  // 18:00:00 thus still holds at 18:00:59 and no longer at 18:01. Start and end belong to the same
  // day, so a night needs one period before midnight and one after it.
  return periods.some(
    ({ dayNumber, periodStart, periodEnd }) =>
      dayNumber === now.getDay() && periodStart.slice(0, 5) <= time && time <= periodEnd.slice(0, 5),
  );
}

/** When each kind answers. */
const isDue: Record<AutoresponderType, (dashboard: Dashboard, own: SchedulePeriodDto[]) => boolean> = {
  // The keys of this record are also the kinds that a saved autoresponse may have, because the PUT
  // route checks against them with keyOf.
  OfficeOpen: (dashboard) => isWithin(dashboard.autoresponder.officeHours, dashboard),
  // Without office hours nobody has said when the office is closed.
  OfficeClosed: (dashboard) =>
    dashboard.autoresponder.officeHours.length > 0 && !isWithin(dashboard.autoresponder.officeHours, dashboard),
  CustomSchedule: (dashboard, own) => isWithin(own, dashboard),
  Manual: () => true,
};

/** Autoresponses and what they go by. Answers a contact with the first that is due. */
export function addAutoresponders({ router, business, addresses, texts }: Parts): (contact: Contact) => void {
  const autoresponseOf = finder(business, business.autoresponses, 'autoresponse');
  /** When each contact last got an answer. */
  const answered = new Map<string, number>();

  // The order is more than display: the first due entry of this list is the one that answers.
  const listFor = (locationId: number) =>
    sorted(
      business.autoresponses.filter((each) => each.locationId === locationId),
      'sortKey',
    );

  function dto({ type, isEnabled, ...each }: Autoresponse, { autoresponder }: Dashboard): AutoresponderItemDto {
    const { id, locationId, name, message, attachments } = each;
    // Kinds that go by the office show the dashboard's shared hours. Their own schedule stays
    // stored but is not sent to the client.
    const isByOffice = type === 'OfficeOpen' || type === 'OfficeClosed';
    return {
      autoresponder: {
        id,
        locationId,
        name,
        message,
        autoresponderType: type,
        isEnabled,
        schedule: isByOffice ? autoresponder.officeHours : each.schedule,
      },
      attachments: attachmentDtos(business, addresses, attachments),
    };
  }

  router.on('GET', 'webservices/autoresponders/:locationId', ({ user, path }) => {
    const dashboard = dashboardFor(business, user, path.locationId);
    return listFor(dashboard.id).map((each) => dto(each, dashboard));
  });
  router.on(
    'GET',
    'webservices/autoresponders/:locationId/settings',
    ({ user, path }): AutoresponderSettingsDto => dashboardFor(business, user, path.locationId).autoresponder,
  );

  /** Changes a setting of the dashboard that the path names. */
  const onSetting = (
    address: `webservices/autoresponders/:locationId/${string}`,
    change: (settings: AutoresponderSettingsDto, body: unknown) => void,
  ) =>
    router.on('PUT', address, ({ user, path, body }) =>
      change(dashboardFor(business, user, path.locationId).autoresponder, body),
    );
  onSetting('webservices/autoresponders/:locationId/cooldown-timer', (settings, body) => {
    settings.cooldownTimerInMinutes = read(body, { minutes: oneOf(30, 60, 120, 360, 720, 1440) }).minutes;
  });
  onSetting('webservices/autoresponders/:locationId/ignore-escalated', (settings, body) => {
    settings.isIgnoreEscalatedMessages = read(body, { isIgnored: flag }).isIgnored;
  });
  onSetting('webservices/autoresponders/:locationId/office-hours', (settings, body) => {
    settings.officeHours = numbered(read(body, { officeHours: schedule }).officeHours);
  });

  router.on('PUT', 'webservices/autoresponders/:locationId/order', ({ user, path, body }) => {
    const { id: locationId } = dashboardFor(business, user, path.locationId);
    const ids = read(body, { ids: listOf(number) }).ids;
    // Every id is looked up before the first sortKey changes, so a lookup that throws leaves the
    // old order whole. Autoresponses that the list leaves out keep their sortKey.
    const found = ids.map((id) => autoresponseOf(user, id, locationId));
    found.forEach((each, sortKey) => (each.sortKey = sortKey));
  });

  /** Copies of files that other autoresponses have. */
  function copied(user: User, ids: string) {
    const dashboards = business.dashboardsOf(user).map(({ id }) => id);
    // Only dashboards of this user are searched, so an id from elsewhere finds nothing and cannot
    // bring in a foreign file.
    const all = business.autoresponses.flatMap((each) =>
      dashboards.includes(each.locationId) ? each.attachments : [],
    );
    // Each match gets an id of its own but shares the file, so removing one attachment later does
    // not touch the other. Ids without a match are skipped silently.
    return ids.split(',').flatMap((id) => {
      const file = all.find((each) => each.id === Number(id))?.file;
      return file ? [{ id: business.newId(), file }] : [];
    });
  }

  // One route both creates and changes: a record without an id is new. It comes as JSON in a form
  // field because files travel in the same form.
  router.on('PUT', 'webservices/autoresponder', (call) => {
    let sent: unknown;
    try {
      // A missing field fails to parse too, and so gets the same 400 as malformed JSON.
      sent = JSON.parse(call.form.get('autoresponder') ?? '');
    } catch {
      throw new HttpError(400, '"autoresponder" must be a record.');
    }
    const wanted = read<AutoresponderDto>(sent, {
      id: optional(number),
      locationId: number,
      name: text,
      message: text,
      autoresponderType: keyOf(isDue),
      isEnabled: flag,
      schedule,
    });
    const { id: locationId } = dashboardFor(business, call.user, wanted.locationId);
    const known = wanted.id === undefined ? undefined : autoresponseOf(call.user, wanted.id, locationId);
    // The record itself is left out, or saving it under its present name would clash with itself.
    const others = listFor(locationId).filter((each) => each !== known);
    const name = freeName(
      'autoresponse',
      wanted.name,
      others.map((each) => each.name),
    );
    // The ids to copy count only for a new autoresponse. A known one starts from the attachments
    // it has, and savedAttachments then applies the form's changes to either.
    const before = known?.attachments ?? copied(call.user, call.form.get('copiedAttachmentIds') ?? '');
    const changed = {
      name,
      message: wanted.message,
      type: wanted.autoresponderType,
      isEnabled: wanted.isEnabled,
      schedule: numbered(wanted.schedule),
      attachments: savedAttachments(business, locationId, before, call),
    };
    // Everything that can be refused has been worked out by now, so a failed save changes no
    // record. A known one keeps its id, dashboard and sortKey. A new one goes to the end: beside
    // three others with keys 0 to 2 it gets 3.
    if (known) Object.assign(known, changed);
    else business.autoresponses.push({ ...changed, id: business.newId(), locationId, sortKey: others.length });
  });

  router.on('DELETE', 'webservices/autoresponder/:id', ({ user, path }) => {
    business.autoresponses.splice(business.autoresponses.indexOf(autoresponseOf(user, path.id)), 1);
  });
  router.on('PUT', 'webservices/autoresponder/:id/enabled', ({ user, path, body }) => {
    autoresponseOf(user, path.id).isEnabled = read(body, { isEnabled: flag }).isEnabled;
  });

  return (contact) => {
    const dashboard = business.dashboards.find(({ id }) => id === contact.locationId)!;
    // The choice is made before the cooldown is looked at. If this one rests, the contact gets no
    // answer, even if a later one is due as well.
    const due = listFor(dashboard.id).find((each) => each.isEnabled && isDue[each.type](dashboard, each.schedule));
    const isIgnored = dashboard.autoresponder.isIgnoreEscalatedMessages && contact.isEscalated;
    if (!due || isIgnored || !isEligible(contact)) return;
    // The cooldown runs per autoresponse and contact, so a different autoresponse may answer the
    // same contact at once.
    const key = `${due.id}:${contact.id}`;
    const rest = dashboard.autoresponder.cooldownTimerInMinutes * minute;
    // With a cooldown of 60 minutes, an answer at 23:01 silences texts until 00:01, when the next
    // may be answered. Texts in between do not prolong it. The -Infinity lets a first answer
    // through.
    if (Date.now() < (answered.get(key) ?? -Infinity) + rest) return;
    answered.set(key, Date.now());
    const { message, attachments } = due;
    texts.send(contact, undefined, {
      text: message,
      media: attachments.map(({ file }) => file),
      signatureId: 0,
      isLocationRequest: message.includes('[LocationRequest]'),
    });
  };
}
