/*
 * Carries the requests about components and incidents, and leaves the conversion to the map
 * service in both directions: answers become records with dates and flags, and an incident to be
 * stored becomes a DTO first. Paths are kept in one table. Nothing is cached, so a second read of
 * an incident asks the server again, on which the dialog relies when it merges changes before a
 * save.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '@client/core/api/answered';
import { AuthApiService } from '@client/core/api/auth-api-service';
import { DateTimeService } from '@client/core/time/date-time-service';
import type { ListQuery } from '@client/kit/lists/paged-list';
import type { AppComponent, AppIncident, AppIncidents, AppIncidentStatus, AppStatusDetails } from '../app-status';
import type { AppComponentDto, AppIncidentDto, AppIncidentsDto, AppStatusDetailsDto } from './admin-app-status-dto';
import { AdminAppStatusMapService } from './admin-app-status-map-service';

/**
 * Reading and storing an incident share a path: the read is a GET with the id appended, the store
 * a PUT without it.
 */
const paths = {
  getComponents: 'adminportal/appstatus/components',
  getIncident: 'adminportal/appstatus/incident',
  getAppStatusDetails: 'adminportal/appstatus/details',
  getIncidents: 'adminportal/appstatus/incidents',
  upsertIncident: 'adminportal/appstatus/incident',
} as const;

/** Which incidents are wanted; without a start or end those of all times. */
export interface IncidentFilter {
  start?: Date;
  end?: Date;
  /**
   * Only the ids are sent.
   */
  statuses: readonly AppIncidentStatus[];
}

/** What works, what does not, and the log of incidents. */
@Service()
export class AdminAppStatusApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly adminAppStatusMapService = inject(AdminAppStatusMapService);
  private readonly dateTimeService = inject(DateTimeService);

  async getAppComponents(): Promise<AppComponent[]> {
    return this.adminAppStatusMapService.mapAppComponents(
      await this.authApiService.get<AppComponentDto[]>(paths.getComponents),
    );
  }

  /**
   * The array is the path followed by the id, so incident 7 is asked for at 'incident/7'.
   */
  async getAppIncident(id: number): Promise<AppIncident> {
    return this.adminAppStatusMapService.mapAppIncident(
      await this.authApiService.get<AppIncidentDto>([paths.getIncident, id]),
    );
  }

  async getAppStatusDetails(): Promise<AppStatusDetails> {
    return this.adminAppStatusMapService.mapAppStatusDetails(
      await this.authApiService.get<AppStatusDetailsDto>(paths.getAppStatusDetails),
    );
  }

  /**
   * Sends the filter and the page wanted. The three statuses of the log go out as '3,2,1', and a
   * sort of 'desc' sets the flag to true. A search text in the query is not passed on.
   */
  async getIncidents({ start, end, statuses }: IncidentFilter, query: ListQuery): Promise<AppIncidents> {
    const { page, pageSize, field, sort } = query;
    const request = this.authApiService.createGetRequest(this.authApiService.url(paths.getIncidents), {
      start: this.dateTimeService.convertToDtoDateTimeString(start),
      end: this.dateTimeService.convertToDtoDateTimeString(end),
      statuses: statuses.map(({ id }) => id).join(','),
      page,
      pageSize,
      orderBy: field,
      isOrderDesc: sort === 'desc',
    });
    request.autoContentType = true;
    // This call gives the body inside data, whereas get above returns what is mapped directly.
    const { data } = await this.authApiService.request<Answered<AppIncidentsDto>>(request);
    return this.adminAppStatusMapService.mapAppIncidents(data);
  }

  /** Adds an incident or changes a stored one; answers it as it is stored. */
  async upsertAppIncident(incident: AppIncident): Promise<AppIncident> {
    return this.adminAppStatusMapService.mapAppIncident(
      await this.authApiService.put<AppIncidentDto>(
        paths.upsertIncident,
        this.adminAppStatusMapService.mapAppIncidentDto(incident),
      ),
    );
  }
}
