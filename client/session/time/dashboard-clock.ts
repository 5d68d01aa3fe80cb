import { inject, Service } from '@angular/core';
import { isValid } from 'date-fns';
import { DateTimeService } from '../../core/time/date-time-service';
import { PermissionsService } from '../permissions/permissions-service';

interface ZoneFormats {
  date: Intl.DateTimeFormat;
  time: Intl.DateTimeFormat;
}

/** Knows how dates and times read in the current dashboard's time zone. */
@Service()
export class DashboardClock {
  private readonly permissionsService = inject(PermissionsService);
  private readonly dateTimeService = inject(DateTimeService);
  /** By zone, since making a formatter costs far more than using it; none for a zone that was refused. */
  private readonly known = new Map<string, ZoneFormats | undefined>();

  /** Nothing without a date, or without a zone that the formatter accepts. A template that asks follows the dashboard. */
  read(date: Date | null | undefined, part: keyof ZoneFormats): string | undefined {
    if (!date || !isValid(date)) return undefined;
    // Some browsers put a narrow blank before "PM", which would differ from the times shown in the local zone.
    return this.formats()?.[part].format(date).replace('\u202f', ' ');
  }

  /** Reads a time that the server tells as the clocks of a dashboard show it, without a zone. */
  parse(text: string | null | undefined, locationId: LocationId): Date | null {
    return this.dateTimeService.convertFromZonedDateTimeDTO(text, this.zoneOf(locationId));
  }

  /** Reads when a text has just come or gone, which servers tell by those clocks or in UTC. */
  parseRecent(text: string | null | undefined, locationId: LocationId): Date | null {
    return this.dateTimeService.convertFromRecentDateTimeDTO(text, this.zoneOf(locationId));
  }

  /** The same instant, whose parts and format are those of the dashboard's clocks. */
  here(date: Date): Date {
    return this.dateTimeService.inZone(date, this.permissionsService.currentLocation?.timeZoneId);
  }

  private zoneOf(locationId: LocationId): string | undefined {
    return this.permissionsService.getLocationById(locationId)?.timeZoneId;
  }

  private formats(): ZoneFormats | undefined {
    const id = this.permissionsService.currentLocation?.timeZoneId;
    if (!id) return undefined;
    if (!this.known.has(id)) this.known.set(id, this.create(this.dateTimeService.toZoneName(id) ?? id));
    return this.known.get(id);
  }

  private create(timeZone: string): ZoneFormats | undefined {
    try {
      return {
        date: new Intl.DateTimeFormat('en-US', { timeZone, month: 'short', day: 'numeric', year: 'numeric' }),
        time: new Intl.DateTimeFormat('en-US', { timeZone, hour: 'numeric', minute: '2-digit', hour12: true }),
      };
    } catch (error) {
      console.error('Invalid timezone', timeZone, error);
      return undefined;
    }
  }
}
