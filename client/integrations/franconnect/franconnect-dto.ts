import type { IntegrationLocation } from '../integration-records';

/** An account's connection with FranConnect. */
export interface FranconnectIntegration {
  /** Set once FranConnect refuses the access that it gave. */
  lastUnauthorizedAccess?: string | null;
  /** The dashboards whose conversations go to FranConnect. */
  isEnabledForAllLocations?: boolean | null;
  locations?: IntegrationLocation[] | null;
  /** The dashboards that receive its contacts, each with the franchises whose contacts they are. */
  isCRMContactSyncEnabledForAllLocations?: boolean | null;
  crmContactSyncLocations?: FranconnectContactSyncLocationDto[] | null;
  /** Contacts are grouped by their franchise and tagged by their status. */
  isCRMContactFranchiseSync?: boolean | null;
  /** The dashboards that receive its sales leads. */
  isSalesContactSyncEnabledForAllLocations?: boolean | null;
  salesContactSyncLocations?: IntegrationLocation[] | null;
  companyCode?: string | null;
}

export interface FranconnectContactSyncLocationDto {
  Id: LocationId;
  Name?: string;
  PhoneNumber?: string;
  /** Null stands for the contacts that belong to no franchise. */
  FranchiseIds?: (number | null)[] | null;
}

export interface FranconnectFranchise {
  franchiseId: number | null;
  franchiseName: string;
}

export interface FranconnectCredentials {
  companyCode: string;
  clientId: string;
  clientSecret: string;
}

/** What the mapping of franchises has changed. */
export interface FranconnectMappingChange {
  isEnabledForAllLocations: boolean;
  isCRMContactFranchiseSync: boolean;
  locationsToChange: { locationId: LocationId; franchiseIds: (number | null)[] }[];
}

/** The two features that take a plain choice of dashboards. */
export type FranconnectSync = 'conversations' | 'sales-leads';
