import type { AppComponent, AppStatusLevel } from '../app-status';

export type AppComponentDto = AppComponent;

export interface AppComponentStatusDto {
  appComponent: AppComponentDto;
  /** None for a component that works. */
  statuses: AppStatusLevel[];
}

export interface AppIncidentUpdateDto {
  id: number;
  requestUid?: string;
  text: string;
  /** UTC from the server; what goes there names its offset, as all times below. */
  timestamp: string;
}

export interface AppIncidentDto {
  id: number;
  requestUid?: string;
  title: string;
  description: string;
  date: string;
  /** The id of the status. */
  status: number | null;
  components: AppComponentStatusDto[];
  updates: AppIncidentUpdateDto[];
}

export interface AppIncidentsDto {
  totalCount: number;
  incidents: AppIncidentDto[];
}

export interface AppStatusDetailsDto {
  componentStatuses: AppComponentStatusDto[];
  activeIncidents: AppIncidentDto[];
  hasCriticals: boolean;
  hasWarnings: boolean;
}
