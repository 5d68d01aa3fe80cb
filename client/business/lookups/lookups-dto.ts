/*
 * Describes the records that the lookup endpoints exchange with the client, before
 * LookupMapService renames and converts them. Keys are spelled as they travel, some in PascalCase
 * and some in camelCase, so renaming one here breaks the mapping. Dates are still strings at this
 * stage. Being types only, these declarations check nothing at run time.
 */
import type { IdNameRecord } from '../../core/id-name-record';
import type { MmsMediaDto } from '../media/media-dto';
import type { AutoSignature, TimeZone } from './lookup-records';

/** One page of a list. Not called "data", which the API client would take for the whole answer. */
export interface PageDto<T> {
  items: T[];
  totalCount: number;
}

export interface PresetResponseDto {
  Id: number;
  LocationId: LocationId;
  Name: string;
  Response: string;
  /**
   * Null for a template in no folder; the client's record has undefined instead.
   */
  TemplateFolderId: number | null;
  SortKey: number;
  Attachments: MmsMediaDto[];
}

export interface TemplateFolderDto {
  id: number;
  name: string;
  locationId: LocationId;
  sortInd: number;
}

export interface LookupUserDto {
  id: number;
  firstName: string;
  lastName: string;
  userName: string;
}

export interface LookupDashboardDto {
  id: LocationId;
  description: string;
  phoneNumber: string;
  dateCreated: string;
  timeZoneId: string;
}

export interface LocationSettingsDto {
  AutoresponderMessage: string;
  /**
   * The one setting that may be absent; the mapper then takes false.
   */
  IsAutoResolveEscalatedMessages?: boolean;
  CallLocationName: string;
  CallNumber: string;
  CallType: number;
  EscalationPhoneNumber: string;
  LocationId: LocationId;
  LocationName: string;
  MinutesUntilEscalation: number;
  UseAutoResponder: boolean;
  UseEscalation: boolean;
}

/** These travel as the client holds them. */
export type AutoSignatureDto = AutoSignature;
export type ReviewsCampaignLookupDto = IdNameRecord;
export type TimeZoneDto = TimeZone;
