import type { AttachmentDto } from '../../business/media/media-dto';
import type { IntegrationLocation } from '../integration-records';

/** An account's connection with Zoho CRM. */
export interface ZohoIntegration extends ZohoCalendar {
  /** Set once Zoho refuses the access that it gave. */
  lastUnauthorizedAccess?: string | null;
  isEnabledForAllLocations?: boolean | null;
  locations?: IntegrationLocation[] | null;
  keys?: ZohoWorkflowKey[] | null;
}

/** The texts about appointments. */
export interface ZohoCalendar {
  /** Without one nothing is sent. */
  calendarLocationId?: number | null;
  minutesBefore?: number | null;
  reminderMessage?: string | null;
  eventCreatedMessage?: string | null;
  eventRescheduledMessage?: string | null;
  eventCanceledMessage?: string | null;
}

/** A workflow action; its keys let Zoho's workflows text. */
export interface ZohoWorkflowKey {
  name: string;
  /** Without one it is switched off. */
  locationId?: number | null;
  signatureId?: number | null;
  primaryKey: string;
  secondaryKey: string;
  MMSMedias?: AttachmentDto[] | null;
}
