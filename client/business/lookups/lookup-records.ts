/** An id of 0 stands for no signature. */
export interface AutoSignature {
  id: number;
  signature: string;
  isDefault: boolean;
  userId: number;
}

export interface LookupUser {
  id: number;
  fullName: string;
  /** What a typed search is matched against. */
  userSearch: string;
}

export interface TimeZone {
  /** A Windows time-zone id, as dashboards carry it. */
  id: string;
  name: string;
}

export interface LookupDashboard {
  id: LocationId;
  description: string;
  phoneNumber: string;
  formattedPhoneNumber: string;
  dateCreated: Date;
  timeZoneId: string;
}

/** How one dashboard answers by itself. */
export interface LocationSettings {
  autoresponderMessage: string;
  isAutoResolveEscalatedMessages: boolean;
  /** The name announced when calls are forwarded. */
  callLocationName: string;
  callNumber: string;
  callType: number;
  escalationPhoneNumber: string;
  locationId: LocationId;
  locationName: string;
  minutesUntilEscalation: number;
  useAutoResponder: boolean;
  useEscalation: boolean;
}

export interface DuplicateCheckRequest {
  dashboardId: LocationId;
  individualPhoneNumbers: string[];
  selectedGroupIds: number[];
  toAllEligibleContacts: boolean;
}

export interface DuplicateCheckResult {
  containsDuplicates?: boolean;
}
