import type { IdNameRecord } from '../../core/id-name-record';

/** An address that the service calls whenever something happens on a dashboard. */
export interface WebHook {
  id: number;
  eventId: IdNameRecord['id'];
  eventName: string;
  httpVerb: { id: string; name: string };
  uri: string;
  createdDate: Date;
  createdBy: string;
  /** Made here, and not through the public API. */
  isUserDefined: boolean;
  /** False once the service has given it up. */
  isActive: boolean;
}

export interface NewWebHook {
  event?: IdNameRecord;
  uri: string;
}

export interface WebHookInvocation {
  url: string;
  httpResponseCode: number;
  timestamp: Date;
  /** What the address has answered. */
  response: string;
}

export interface WebHookDebugData {
  webhook: WebHook;
  data: WebHookInvocation[];
  totalCount: number;
}

export interface WebHookDebugRequest {
  page: number;
  pageSize: number;
  /** The first digits of the answers' codes; none means all. */
  statuses: readonly number[];
  /** Neither for all times. */
  start?: Date;
  end?: Date;
}

/** What can happen, by the ids of the service. */
export const webhookEvents: readonly IdNameRecord[] = [
  { id: 1, name: 'Message received' },
  { id: 2, name: 'Message sent' },
];

export const creatorOf = ({ isUserDefined, createdBy }: WebHook): string => (isUserDefined ? createdBy : 'API call');
