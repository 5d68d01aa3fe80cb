/** A contact in short: whom to write to. A number typed by hand has nothing else. */
export interface ContactLookup {
  contactId?: number;
  /** The key of the contact's conversation. */
  customerId?: number;
  friendlyName?: string;
  isSuppressed?: boolean;
  optedOutUTC?: Date | null;
  phoneNumber: string;
  displayPhoneNumber?: string;
  /** What a typed search is matched against. */
  search?: string;
}

export interface ContactGroup {
  id: number;
  name: string;
  /** Whether the group collects a keyword's subscribers. */
  isKeyword?: boolean;
  notes?: string | null;
  lastMessageSentUTC?: Date | null;
  dateCreatedUTC?: Date | null;
  lastEditedUTC?: Date | null;
  /** Such as "Today" and "1 day ago". */
  lastMessageText?: string | null;
  lastEditedText?: string | null;
  /** None while it has not been counted. */
  groupMembersCount?: number;
  /** Marks the client's own group of all eligible contacts. */
  isAllContacts?: boolean;
}

export interface ContactTag {
  id: number;
  tagName: string;
  tagColor: string;
  /** A text colour readable on the tag's own. */
  contrastColor: string;
}

/** A label that a dashboard's users put on single messages. */
export interface MessageTag {
  id: number;
  locationId: number;
  name: string;
  sortKey: number;
  isSelected: boolean;
}

export interface CustomField {
  id: number;
  fieldName: string;
  sortIndex: number;
  locationId: number;
  accountId: number;
}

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
  id: number;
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
  locationId: number;
  locationName: string;
  minutesUntilEscalation: number;
  useAutoResponder: boolean;
  useEscalation: boolean;
}

export interface DuplicateCheckRequest {
  dashboardId: number;
  individualPhoneNumbers: string[];
  selectedGroupIds: number[];
  toAllEligibleContacts: boolean;
}

export interface DuplicateCheckResult {
  containsDuplicates?: boolean;
}
