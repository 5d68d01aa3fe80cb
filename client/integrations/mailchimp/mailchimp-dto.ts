import type { AttachmentDto } from '../../business/media/media-dto';
import type { IntegrationLocation } from '../integration-records';
import type { StoredSignature } from '../text/stored-signature';

/** An account's connection with Mailchimp. */
export interface MailchimpIntegration {
  /** Set once Mailchimp refuses the access that it gave. */
  unauthorizedDateTime?: string | null;
  isEnabledForAllLocations?: boolean | null;
  locations?: IntegrationLocation[] | null;
}

/** An email list, and the text to whoever joins it. */
export interface MailchimpTriggerDto extends StoredSignature {
  /** Without one nothing is sent. */
  locationId?: LocationId | null;
  mailChimpListId: string;
  messageText?: string | null;
  name: string;
  /** Minutes between the joining and the text. */
  delay?: number | null;
  MMSMedias?: AttachmentDto[] | null;
}
