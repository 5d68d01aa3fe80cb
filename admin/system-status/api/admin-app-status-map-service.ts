/*
 * Converts between the server's form of incidents and the one the screens use. Inwards, lists that
 * are null become empty, times are read as UTC, and the levels of a component become flags.
 * Outwards the flags become levels again and dates become strings. The methods build on each other
 * from component to incident to details, so a change to a component's mapping reaches the log, the
 * details and the saved incident alike.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '@client/core/api/answered';
import { DateTimeService } from '@client/core/time/date-time-service';
import type {
  AppComponent,
  AppComponentStatus,
  AppIncident,
  AppIncidents,
  AppIncidentUpdate,
  AppStatusDetails,
} from '../app-status';
import { AppIncidentStatus, AppStatusLevel } from '../app-status';
import type {
  AppComponentDto,
  AppComponentStatusDto,
  AppIncidentDto,
  AppIncidentsDto,
  AppIncidentUpdateDto,
  AppStatusDetailsDto,
} from './admin-app-status-dto';

@Service()
export class AdminAppStatusMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapAppComponents(items: Answered<AppComponentDto[]>): AppComponent[] {
    return (items ?? []).map((item) => this.mapAppComponent(item));
  }

  mapAppComponent({ id, name, area }: AppComponentDto): AppComponent {
    return { id, name, area };
  }

  /**
   * Resolved is derived and not read: an empty or missing list gives it, and so does [1]. With [2,
   * 3] both other flags are set and resolved is false.
   */
  mapAppComponentStatus({ appComponent, statuses }: Answered<AppComponentStatusDto>): AppComponentStatus {
    const hasCritical = Boolean(statuses?.includes(AppStatusLevel.Critical));
    const hasWarning = Boolean(statuses?.includes(AppStatusLevel.Warning));
    return {
      appComponent: this.mapAppComponent(appComponent),
      hasCritical,
      hasWarning,
      hasResolved: !hasCritical && !hasWarning,
    };
  }

  /**
   * The server's time may come without a zone, so it must be converted as UTC; read as local time
   * it would shift by the offset of the browser.
   */
  mapAppIncidentUpdate({ id, text, timestamp }: AppIncidentUpdateDto): AppIncidentUpdate {
    return { id, text, timestamp: this.dateTimeService.convertFromUtcDateTimeDTO(timestamp) };
  }

  /**
   * The total is passed through as the server counts it, as the list holds just one page.
   */
  mapAppIncidents({ totalCount, incidents }: Answered<AppIncidentsDto>): AppIncidents {
    return { totalCount, incidents: (incidents ?? []).map((incident) => this.mapAppIncident(incident)) };
  }

  /**
   * An unknown or missing status id leaves the status undefined. The updates are sorted oldest
   * first, whatever order they come in; map has made a new array, so sorting in place leaves the
   * answer untouched.
   */
  mapAppIncident(dto: Answered<AppIncidentDto>): AppIncident {
    return {
      id: dto.id,
      title: dto.title,
      description: dto.description,
      date: this.dateTimeService.convertFromUtcDateTimeDTO(dto.date),
      status: AppIncidentStatus.fromId(dto.status),
      components: (dto.components ?? []).map((component) => this.mapAppComponentStatus(component)),
      updates: (dto.updates ?? [])
        .map((update) => this.mapAppIncidentUpdate(update))
        .sort((a, b) => a.timestamp.getTime() - b.timestamp.getTime()),
    };
  }

  /**
   * The two overall flags are the server's own and are not worked out from the components here.
   */
  mapAppStatusDetails(dto: Answered<AppStatusDetailsDto>): AppStatusDetails {
    return {
      componentStatuses: (dto.componentStatuses ?? []).map((status) => this.mapAppComponentStatus(status)),
      activeIncidents: (dto.activeIncidents ?? []).map((incident) => this.mapAppIncident(incident)),
      hasCriticals: dto.hasCriticals,
      hasWarnings: dto.hasWarnings,
    };
  }

  mapAppComponentDto({ id, name, area }: AppComponent): AppComponentDto {
    return { id, name, area };
  }

  /**
   * A component that works is sent with an empty list, never with the resolved level. Having both
   * flags gives [3, 2], critical first.
   */
  mapAppComponentStatusDto({ appComponent, hasCritical, hasWarning }: AppComponentStatus): AppComponentStatusDto {
    return {
      appComponent: this.mapAppComponentDto(appComponent),
      statuses: [...(hasCritical ? [AppStatusLevel.Critical] : []), ...(hasWarning ? [AppStatusLevel.Warning] : [])],
    };
  }

  /**
   * The rest carries the id, the text and the requestUid. A new update goes out with id 0, so its
   * requestUid has to stay in.
   */
  mapAppIncidentUpdateDto({ timestamp, ...update }: AppIncidentUpdate): AppIncidentUpdateDto {
    return { ...update, timestamp: this.dateTimeService.convertToDtoDateTimeString(timestamp) };
  }

  /**
   * Id, requestUid, title and description go out as they are. A status that is not set is sent as
   * null, since JSON would drop an undefined member.
   */
  mapAppIncidentDto({ date, status, components, updates, ...incident }: AppIncident): AppIncidentDto {
    return {
      ...incident,
      date: this.dateTimeService.convertToDtoDateTimeString(date),
      status: status?.id ?? null,
      components: components.map((component) => this.mapAppComponentStatusDto(component)),
      updates: updates.map((update) => this.mapAppIncidentUpdateDto(update)),
    };
  }
}
