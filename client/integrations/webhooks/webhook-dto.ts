import type { IdNameRecord } from '../../core/id-name-record';

export interface WebHookDto {
  id: number;
  event: IdNameRecord;
  httpVerb: string;
  uri: string;
  createdDate: string;
  createdBy: string;
  isUserDefined: boolean;
  isActive: boolean;
}

export interface WebHookRequestDto {
  locationId: LocationId;
  eventId: number;
  httpVerb: string;
  uri: string;
}

export interface WebHookDebugRequestDto {
  page: number;
  pageSize: number;
  statuses: number[];
  start?: string;
  end?: string;
}

/** Its rows are not called "data": the client would take them for the whole answer. */
export interface WebHookDebugDto {
  webHook: WebHookDto;
  invocations: { url: string; httpResponseCode: number; timestamp: string; response: string }[];
  totalCount: number;
}
