import { computed, inject, Service } from '@angular/core';
import { DateTimeService } from '../../core/time/date-time-service';
import { PermissionsService } from '../permissions/permissions-service';

/** Knows what the clocks of the current dashboard show, and reads what the server tells by those of any. */
@Service()
export class DashboardClock {
  private readonly permissionsService = inject(PermissionsService);
  private readonly dateTimeService = inject(DateTimeService);
  private readonly zoneId = computed(() => this.permissionsService.currentLocation?.timeZoneId);
  /** The name of the current dashboard's time zone; none when no browser knows it. */
  readonly zone = computed(() => this.check(this.zoneId()));

  /** Reads a time that the server tells as the clocks of a dashboard show it, without a zone. */
  parse(text: string | null | undefined, locationId: LocationId): Date | null {
    return this.dateTimeService.convertFromZonedDateTimeDTO(text, this.zoneOf(locationId));
  }

  /** Reads when a text has just come or gone, which servers tell by those clocks or in UTC. */
  parseRecent(text: string | null | undefined, locationId: LocationId): Date | null {
    return this.dateTimeService.convertFromRecentDateTimeDTO(text, this.zoneOf(locationId));
  }

  /** The same instant, whose parts and format are those of the dashboard's clocks. A template that asks follows them. */
  here(date: Date): Date {
    return this.dateTimeService.inZone(date, this.zone());
  }

  private zoneOf(locationId: LocationId): string | undefined {
    return this.permissionsService.getLocationById(locationId)?.timeZoneId;
  }

  private check(id: string | undefined): string | undefined {
    if (!id) return undefined;
    const timeZone = this.dateTimeService.toZoneName(id) ?? id;
    try {
      return new Intl.DateTimeFormat('en-US', { timeZone }).resolvedOptions().timeZone;
    } catch (error) {
      console.error('Invalid timezone', id, error);
      return undefined;
    }
  }
}
