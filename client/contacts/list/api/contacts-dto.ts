/** The filter as requests carry it: groups and tags by their ids. */
export interface ContactsFilterDto {
  active: boolean;
  archived: boolean;
  hasMessageHistory: boolean;
  hasNoMessageHistory: boolean;
  blocked: boolean;
  suppressed: boolean;
  optedOut: boolean;
  groupMembership: number[];
  tags: number[];
}

export interface ContactsOrderDto {
  orderBy: string;
  IsOrderDesc: boolean;
  nameOrPhone: string | null;
}

export interface ContactsListRequestDto extends ContactsFilterDto, ContactsOrderDto {
  /** Counted from 0. */
  pageNum: number;
  pageSize: number;
}

export interface ContactListItemDto {
  id: ContactId;
  displayName: string;
  phoneNumber: string;
  isActive: boolean;
  isBlocked: boolean;
  isSuppressed: boolean;
  lastMsgSentUTC: string | null;
  optedOutUTC: string | null;
}

/** What the list can be sorted by: all but the id and the members that make up the status. */
export type ContactsColumn = Exclude<
  keyof ContactListItemDto,
  'id' | 'isActive' | 'isBlocked' | 'isSuppressed' | 'optedOutUTC'
>;

export interface ContactsListResultDto {
  orderBy: string;
  pageNum: number;
  pageSize: number;
  totalCount: number;
  contacts: ContactListItemDto[];
}

/** The contacts that a mass action is for. */
export interface ContactsActionDto {
  locationId: LocationId;
  contacts: ContactId[];
}

export interface ContactGroupsActionDto extends ContactsActionDto {
  groups: number[];
}

export interface ContactTagsActionDto extends ContactsActionDto {
  tags: number[];
}
