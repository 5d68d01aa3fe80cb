/** What a component of the service belongs to. */
export const AppComponentArea = { CoreFunctionality: 1, Integrations: 2, CoreConnectivity: 3 } as const;
export type AppComponentArea = (typeof AppComponentArea)[keyof typeof AppComponentArea];

/** The areas in the order in which they are shown. */
export const areas = [
  { id: AppComponentArea.CoreFunctionality, name: 'Core Functionality' },
  { id: AppComponentArea.Integrations, name: 'Integrations' },
  { id: AppComponentArea.CoreConnectivity, name: 'Core Connectivity' },
];

export const AppStatusLevel = { Resolved: 1, Warning: 2, Critical: 3 } as const;
export type AppStatusLevel = (typeof AppStatusLevel)[keyof typeof AppStatusLevel];

/** How grave an incident is, until it is over. */
export interface AppIncidentStatus {
  id: AppStatusLevel;
  name: string;
}

const critical: AppIncidentStatus = { id: AppStatusLevel.Critical, name: 'Critical' };
const statuses: readonly AppIncidentStatus[] = [
  critical,
  { id: AppStatusLevel.Warning, name: 'Warning' },
  { id: AppStatusLevel.Resolved, name: 'Resolved' },
];

export const AppIncidentStatus = {
  statuses,
  /** That of a new incident. */
  critical,
  fromId: (id: number | null | undefined) => statuses.find((status) => status.id === id),
};

export interface AppComponent {
  id: number;
  name: string;
  area: AppComponentArea;
}

/** It is resolved as long as neither of the other two holds. */
export interface AppComponentStatus {
  appComponent: AppComponent;
  hasCritical: boolean;
  hasWarning: boolean;
  hasResolved: boolean;
}

export interface AppIncidentUpdate {
  /** 0 until it is stored. */
  id: number;
  /** Names a new one, so that it is not stored twice when an answer is lost. */
  requestUid?: string;
  text: string;
  timestamp: Date;
}

export interface AppIncident {
  /** 0 until it is stored. */
  id: number;
  /** As that of an update. */
  requestUid?: string;
  title: string;
  description: string;
  date: Date;
  status?: AppIncidentStatus;
  components: AppComponentStatus[];
  /** The oldest first. */
  updates: AppIncidentUpdate[];
}

export interface AppIncidents {
  totalCount: number;
  incidents: AppIncident[];
}

export interface AppStatusDetails {
  componentStatuses: AppComponentStatus[];
  activeIncidents: AppIncident[];
  hasCriticals: boolean;
  hasWarnings: boolean;
}

/** The worst that holds for some components. */
export function levelOf(components: readonly AppComponentStatus[]): AppStatusLevel {
  if (components.some(({ hasCritical }) => hasCritical)) return AppStatusLevel.Critical;
  return components.some(({ hasWarning }) => hasWarning) ? AppStatusLevel.Warning : AppStatusLevel.Resolved;
}

export function componentsOf(area: AppComponentArea, components: readonly AppComponentStatus[]): AppComponentStatus[] {
  return components
    .filter(({ appComponent }) => appComponent.area === area)
    .sort((a, b) => a.appComponent.name.localeCompare(b.appComponent.name, 'en'));
}
