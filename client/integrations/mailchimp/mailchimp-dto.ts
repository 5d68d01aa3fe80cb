import type { AttachmentDto } from '../../business/media/media-dto';
import type { IntegrationLocation } from '../integration-records';

/** An account's connection with Mailchimp. */
export interface MailchimpIntegration {
  /** Set once Mailchimp refuses the access that it gave. */
  unauthorizedDateTime?: string | null;
  isEnabledForAllLocations?: boolean | null;
  locations?: IntegrationLocation[] | null;
}

/** An email list, and the text to whoever joins it. */
export interface MailchimpTriggerDto {
  /** Without one nothing is sent. */
  locationId?: number | null;
  signatureId?: number | null;
  mailChimpListId: string;
  messageText?: string | null;
  name: string;
  /** Minutes between the joining and the text. */
  delay?: number | null;
  MMSMedias?: AttachmentDto[] | null;
}
