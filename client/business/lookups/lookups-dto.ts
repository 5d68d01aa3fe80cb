import type { IdNameRecord } from '../../core/id-name-record';
import type { MmsMediaDto } from '../media/media-dto';
import type { AutoSignature, CustomField, TimeZone } from './lookup-records';
import type { MessageRepeatMode, MonthDayMode, RepeatStopMode } from './repeat-modes';

/** One page of a list. Not called "data", which the API client would take for the whole answer. */
export interface PageDto<T> {
  items: T[];
  totalCount: number;
}

export interface ContactLookupDto {
  contactId: number;
  customerId: number;
  friendlyName: string;
  isSuppressed: boolean;
  /** In UTC, like every date-time of these records. */
  optedOutUTC: string | null;
  phoneNumber: string;
}

export interface ContactGroupDto {
  id: number;
  name: string;
  isKeyword: boolean;
  lastMessageSentUTC: string | null;
  dateCreatedUTC: string;
  lastEditedUTC: string | null;
}

/** A group as a scheduled group message names it. */
export interface LocationGroupDto {
  id: number;
  name: string;
  groupMembersCount: number;
}

export interface ContactTagDto {
  id: number;
  tag: string;
  tagColor: string;
}

export interface MessageTagDto {
  id: number;
  locationId: number;
  name: string;
  sortKey: number;
}

export interface PresetResponseDto {
  Id: number;
  LocationId: number;
  Name: string;
  Response: string;
  TemplateFolderId: number | null;
  SortKey: number;
  Attachments: MmsMediaDto[];
}

export interface TemplateFolderDto {
  id: number;
  name: string;
  locationId: number;
  sortInd: number;
}

export interface LookupUserDto {
  id: number;
  firstName: string;
  lastName: string;
  userName: string;
}

export interface LookupDashboardDto {
  id: number;
  description: string;
  phoneNumber: string;
  dateCreated: string;
  timeZoneId: string;
}

export interface LocationSettingsDto {
  AutoresponderMessage: string;
  IsAutoResolveEscalatedMessages?: boolean;
  CallLocationName: string;
  CallNumber: string;
  CallType: number;
  EscalationPhoneNumber: string;
  LocationId: number;
  LocationName: string;
  MinutesUntilEscalation: number;
  UseAutoResponder: boolean;
  UseEscalation: boolean;
}

/** A recurrence in answers whose names begin with a small letter; the fields are those of `MessageRecurrence`. */
export interface MessageRecurrenceDtoVm {
  repeatMode: MessageRepeatMode;
  repeatInDays: number;
  repeatInWeeks: number;
  repeatInWeekdaysMask: number;
  repeatInMonths: number;
  repeatInMonthsMode: MonthDayMode;
  repeatInMonthsKind: number;
  repeatInYears: number;
  repeatStopMode: RepeatStopMode;
  /** Local time. */
  repeatStopDate: string | null;
  repeatStopAfter: number;
}

export type MessageRecurrenceDto = {
  [Field in keyof MessageRecurrenceDtoVm as Capitalize<Field>]: MessageRecurrenceDtoVm[Field];
};

/** These travel as the client holds them. */
export type AutoSignatureDto = AutoSignature;
export type CustomFieldDto = CustomField;
export type ReviewsCampaignLookupDto = IdNameRecord;
export type TimeZoneDto = TimeZone;
