import { Service } from '@angular/core';
import { tz, TZDate } from '@date-fns/tz';
import { addMinutes, closestTo, format, formatISO, isToday, isValid, parseISO, startOfToday } from 'date-fns';
import { zoneNames } from './zone-names';

const MS_PER_DAY = 86_400_000;

/** The local date and time as a number that no clock change bends. */
function wallClock(date: Date): number {
  return Date.UTC(
    date.getFullYear(),
    date.getMonth(),
    date.getDate(),
    date.getHours(),
    date.getMinutes(),
    date.getSeconds(),
  );
}

function isReadable(date: Date | null | undefined): date is Date {
  return isValid(date);
}

/** What the server sends by the thousand, and browsers read many times quicker. */
const completeText = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(\.\d+)?(Z|[+-]\d\d:\d\d)?$/;

function read(text: string): Date | null {
  const date = completeText.test(text) ? new Date(text) : parseISO(text);
  return isReadable(date) ? date : null;
}

const namesZone = /(Z|[+-]\d\d:?\d\d)$/;

const HALF_HOUR = 1_800_000;

/** Turns the server's date-time texts into dates and back; what is empty or can't be read gives null. */
@Service()
export class DateTimeService {
  convertFromDateTimeDTO(text: string): Date;
  convertFromDateTimeDTO(text: string | null | undefined): Date | null;
  convertFromDateTimeDTO(text: string | null | undefined): Date | null {
    return text ? read(text) : null;
  }

  /** Reads a UTC text, also one that does not say so. */
  convertFromUtcDateTimeDTO(text: string): Date;
  convertFromUtcDateTimeDTO(text: string | null | undefined): Date | null;
  convertFromUtcDateTimeDTO(text: string | null | undefined): Date | null {
    return text ? read(text.endsWith('Z') ? text : `${text}Z`) : null;
  }

  /** Reads a text that names no zone as clocks in this one show it. An unknown zone is the local one. */
  convertFromZonedDateTimeDTO(text: string | null | undefined, zone: string | null | undefined): Date | null {
    const date = text ? parseISO(text, { in: tz(this.toZoneName(zone) ?? zone ?? '') }) : null;
    return isReadable(date) ? new Date(date.getTime()) : this.convertFromDateTimeDTO(text);
  }

  /**
   * Reads when something has happened that is told soon after. A text that names no zone is in UTC or by the clocks in
   * this one, whichever is nearer to now. Those of an unknown zone are whole half hours from UTC.
   */
  convertFromRecentDateTimeDTO(text: string | null | undefined, zone?: string | null): Date | null {
    const inUtc = this.convertFromUtcDateTimeDTO(text);
    if (!inUtc || namesZone.test(text ?? '')) return this.convertFromDateTimeDTO(text);
    const now = new Date();
    // As the clocks go now: an hour that they show twice is the later one.
    const behind = zone
      ? this.inZone(now, zone).getTimezoneOffset()
      : 30 * Math.round((now.getTime() - inUtc.getTime()) / HALF_HOUR);
    return closestTo(now, [inUtc, addMinutes(inUtc, behind)]) ?? null;
  }

  /** Moves a date so that its UTC reading is the argument's local reading. */
  convertToUtcDateTime(date: Date): Date;
  convertToUtcDateTime(date: Date | null | undefined): Date | null;
  convertToUtcDateTime(date: Date | null | undefined): Date | null {
    return isReadable(date) ? new Date(date.getTime() - date.getTimezoneOffset() * 60_000) : null;
  }

  convertToDtoDateTimeString(date: Date): string;
  convertToDtoDateTimeString(date: Date | null | undefined): string | null;
  convertToDtoDateTimeString(date: Date | null | undefined): string | null {
    return isReadable(date) ? formatISO(date) : null;
  }

  /** Date and time, as the server takes it also where it needs the date alone. */
  convertToDtoDateString(date: Date): string;
  convertToDtoDateString(date: Date | null | undefined): string | null;
  convertToDtoDateString(date: Date | null | undefined): string | null {
    return this.convertToDtoDateTimeString(date);
  }

  /** The local reading with a literal "Z" behind it, which the server expects although it is not UTC. */
  convertToDtoUtcDateString(date: Date): string;
  convertToDtoUtcDateString(date: Date | null | undefined): string | null;
  convertToDtoUtcDateString(date: Date | null | undefined): string | null {
    return isReadable(date) ? format(date, "yyyy-MM-dd'T'HH:mm:ss'Z'") : null;
  }

  convertToDtoDateTimeStringNTZ(date: Date): string;
  convertToDtoDateTimeStringNTZ(date: Date | null | undefined): string | null;
  convertToDtoDateTimeStringNTZ(date: Date | null | undefined): string | null {
    return isReadable(date) ? format(date, "yyyy-MM-dd'T'HH:mm:ss") : null;
  }

  convertToTimeDTO(date: Date): string;
  convertToTimeDTO(date: Date | null | undefined): string | null;
  convertToTimeDTO(date: Date | null | undefined): string | null {
    return isReadable(date) ? format(date, 'HH:mm:ss') : null;
  }

  /** A time of day, on a fixed day; null unless hours, minutes and seconds are there. */
  convertFromTimeDTO(text: string | null | undefined): Date | null {
    const [hours, minutes, seconds] = text?.split(':').map(Number) ?? [];
    const date = new Date(2000, 1, 1, hours, minutes);
    return seconds !== undefined && isReadable(date) ? date : null;
  }

  /** "Today", "1 day ago" and so on up to 5 days; null for what lies further back. */
  getDaysStringFromToday(date: Date | null | undefined): string | null {
    if (!isReadable(date)) return null;
    if (isToday(date)) return 'Today';
    const days = Math.ceil(Math.abs(wallClock(startOfToday()) - wallClock(date)) / MS_PER_DAY);
    if (days > 5) return null;
    return days === 1 ? '1 day ago' : `${days} days ago`;
  }

  /** The zone-database name of a dashboard's time zone, such as "America/New_York". */
  toZoneName(timeZoneId: string | null | undefined): string | undefined {
    return timeZoneId ? zoneNames[timeZoneId] : undefined;
  }

  /** The same instant, whose parts and format are those of clocks in the zone. An unknown zone is the local one. */
  inZone(date: Date, zone: string | null | undefined): Date {
    const there = new TZDate(date.getTime(), this.toZoneName(zone) ?? zone ?? undefined);
    return isReadable(there) ? there : new Date(date);
  }

  /**
   * The instant at which clocks in the zone show this time on this day; of the one date only the day counts, of the
   * other only the time. An unknown zone is the local one.
   */
  fromZonedTime(day: Date, time: Date, zone: string | null | undefined): Date {
    // Never put together as a local date: on some days local clocks skip an hour that others have.
    const there = new TZDate(
      day.getFullYear(),
      day.getMonth(),
      day.getDate(),
      time.getHours(),
      time.getMinutes(),
      this.toZoneName(zone) ?? zone ?? undefined,
    );
    if (isReadable(there)) return new Date(there.getTime());
    return new Date(day.getFullYear(), day.getMonth(), day.getDate(), time.getHours(), time.getMinutes());
  }
}
