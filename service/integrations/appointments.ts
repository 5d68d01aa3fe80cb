/*
 * Holds the appointment texts of each account per provider and sends them when an appointment is
 * created, rescheduled or cancelled, and once more as a reminder before it starts. A provider has
 * to be added before texts can be set for it. A simulated appointment enters through play, which
 * announces the event at once, withdraws the earlier reminder and schedules a new one. Both kinds
 * of text end in announce, which reads the settings at the moment of sending.
 */
import type { AppointmentTexts } from '../../client/integrations/text/appointment-texts.ts';
import type { User } from '../business/records.ts';
import { timeZones } from '../business/time-zones.ts';
import { number, oneOf, optional, read, text, time, whole } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import { at } from '../later.ts';
import type { Parts } from '../parts.ts';
import { nameValues, readPerson, sendAutomated, sendingDashboard } from './automated-texts.ts';
import type { Person } from './lists.ts';
import type { Provider, Providers } from './providers.ts';

const minute = 60_000;

interface Appointment {
  person: Person;
  title: string;
  start: string;
  end: string;
  description: string;
  venue: string;
}

/**
 * Leads from the event in the request to the field that holds its text. The reminder is not among
 * them, because no request asks for it.
 */
const messages = {
  created: 'eventCreatedMessage',
  rescheduled: 'eventRescheduledMessage',
  cancelled: 'eventCanceledMessage',
} as const;

/** The calendars of the providers: whom they text about appointments, which `/simulate/appointment` brings. */
export class Appointments {
  private readonly parts: Parts;
  private readonly providers: Providers;
  /** Of each provider, by the account's id. */
  private readonly calendars = new Map<Provider, Map<number, AppointmentTexts>>();
  /** Takes back the reminder of an appointment. */
  private readonly reminders = new Map<string, () => void>();

  constructor(parts: Parts, providers: Providers) {
    this.parts = parts;
    this.providers = providers;
    parts.router.on('POST', 'simulate/appointment', ({ body }) => this.play(body), { open: true });
  }

  /**
   * Gives the provider its own empty map. It must run before set, which relies on that map being
   * there, and it also makes the provider known to play.
   */
  add(provider: Provider): void {
    const calendars = new Map<number, AppointmentTexts>();
    this.calendars.set(provider, calendars);
    this.providers.onDisconnected(provider, (accountId) => calendars.delete(accountId));
  }

  of({ accountId }: User, provider: Provider): AppointmentTexts | undefined {
    return this.calendars.get(provider)?.get(accountId);
  }

  /**
   * Replaces all the texts of the account. A field left out of the body does not keep its stored
   * value but gets the default, for example 60 for minutesBefore.
   */
  set(user: User, provider: Provider, body: unknown): void {
    this.providers.get(user, provider);
    const texts = read(body, {
      calendarLocationId: optional(number),
      minutesBefore: optional(whole(0, 1499), 60),
      reminderMessage: optional(text, ''),
      eventCreatedMessage: optional(text, ''),
      eventRescheduledMessage: optional(text, ''),
      eventCanceledMessage: optional(text, ''),
    });
    // Read before the new texts overwrite it: a user who may not open the stored dashboard can
    // still save other changes as long as the id stays the same.
    const stored = this.of(user, provider)?.calendarLocationId;
    // Called only for its check of the choice; the result is not used, since the id is stored as
    // it came.
    sendingDashboard(this.parts.business, user, texts.calendarLocationId, stored);
    this.calendars.get(provider)!.set(user.accountId, texts);
  }

  /** Nobody is texted about appointments any more; the texts stay. */
  stop(user: User, provider: Provider): void {
    // The stored texts are sent through set again with just the dashboard removed. If nothing was
    // stored yet, the spread adds nothing and the defaults are saved.
    this.set(user, provider, { ...this.of(user, provider), calendarLocationId: null });
  }

  private play(body: unknown): void {
    const {
      user: name,
      platform,
      event,
      ...told
    } = read(body, {
      user: text,
      platform: optional(text, 'zoho'),
      event: oneOf('created', 'rescheduled', 'cancelled'),
      title: optional(text, 'Appointment'),
      start: time,
      end: optional(time),
      description: optional(text, ''),
      venue: optional(text, ''),
    });
    const user = this.parts.business.userByName(name);
    if (!user) throw new HttpError(400, '"user" must be somebody who can sign in.');
    // Only providers that were passed to add are found here, so another platform is answered with
    // 400 even if it exists.
    const provider = [...this.calendars.keys()].find((each) => each.platform === platform);
    if (!provider) throw new HttpError(400, '"platform" must be one with a calendar.');
    const { accountId } = user;
    if (!this.providers.isActive(accountId, provider)) throw new HttpError(400, `${provider.name} is not connected.`);
    // An appointment without an end is taken to end when it starts, so "[END TIME]" still has a
    // value.
    const appointment = { ...told, end: told.end ?? told.start, person: readPerson(body) };
    this.announce(accountId, provider, messages[event], appointment);
    // The start is left out on purpose of matching: a rescheduled appointment must find the
    // reminder of its old time. For account 7 the key could be "7:zoho:9145550197:Check-up".
    // Another title or number makes it a different appointment.
    const key = `${accountId}:${platform}:${appointment.person[1]}:${appointment.title}`;
    // Withdrawn for every event, before the return for cancelled ones. Otherwise a moved
    // appointment would be reminded of twice and a cancelled one still once.
    this.reminders.get(key)?.();
    if (event === 'cancelled') return;
    const minutesBefore = this.of(user, provider)?.minutesBefore ?? 60;
    // With a start of 17:00Z and 30 minutes before, the reminder is due at 16:30Z.
    const due = new Date(Date.parse(appointment.start) - minutesBefore * minute).toISOString();
    // The lead time is fixed now, but announce looks up the text and the dashboard when the
    // reminder fires. Changing the message later therefore affects waiting reminders, while
    // changing minutesBefore does not.
    this.reminders.set(
      key,
      at(due, () => this.announce(accountId, provider, 'reminderMessage', appointment)),
    );
  }

  private announce(
    accountId: number,
    provider: Provider,
    message: keyof AppointmentTexts,
    appointment: Appointment,
  ): void {
    const texts = this.calendars.get(provider)?.get(accountId);
    const dashboard = this.parts.business.dashboards.find(({ id }) => id === texts?.calendarLocationId);
    // Stays silent instead of throwing, because a reminder may fire after the account has unlinked
    // its dashboard or disconnected.
    if (!texts || !dashboard || !this.providers.isActive(accountId, provider)) return;
    const { person, title, start, end, description, venue } = appointment;
    // Times are told in the zone of the sending dashboard, or in UTC if its zone is not in the
    // table.
    const timeOf = (value: string) =>
      new Date(value).toLocaleString('en-US', {
        timeZone: timeZones[dashboard.timeZoneId]?.zone ?? 'UTC',
        dateStyle: 'medium',
        timeStyle: 'short',
      });
    const automated = {
      locationId: dashboard.id,
      message: String(texts[message] ?? ''),
      media: [],
      signatureId: 0,
    };
    // Several tokens share a value: "[TIME/DATE]" is the start and "[LOCATION]" the venue, and the
    // prefix adds names such as "[CUSTOMER FIRST NAME]".
    sendAutomated(this.parts, automated, person, {
      ...nameValues(person),
      ...nameValues(person, 'CUSTOMER '),
      '[START TIME]': timeOf(start),
      '[TIME/DATE]': timeOf(start),
      '[END TIME]': timeOf(end),
      '[TITLE]': title,
      '[DESCRIPTION]': description,
      '[VENUE]': venue,
      '[LOCATION]': venue,
    });
  }
}
