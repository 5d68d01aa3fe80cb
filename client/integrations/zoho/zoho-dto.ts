import type { AttachmentDto } from '../../business/media/media-dto';
import type { IntegrationLocation } from '../integration-records';
import type { AppointmentTexts } from '../text/appointment-texts';
import type { StoredSignature } from '../text/stored-signature';

/** An account's connection with Zoho CRM. */
export interface ZohoIntegration extends AppointmentTexts {
  /** Set once Zoho refuses the access that it gave. */
  lastUnauthorizedAccess?: string | null;
  isEnabledForAllLocations?: boolean | null;
  locations?: IntegrationLocation[] | null;
  keys?: ZohoWorkflowKey[] | null;
}

/** A workflow action; its keys let Zoho's workflows text. */
export interface ZohoWorkflowKey extends StoredSignature {
  name: string;
  /** Without one it is switched off. */
  locationId?: LocationId | null;
  primaryKey: string;
  secondaryKey: string;
  MMSMedias?: AttachmentDto[] | null;
}
