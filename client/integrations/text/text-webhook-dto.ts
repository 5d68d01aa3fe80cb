import type { AttachmentDto } from '../../business/media/media-dto';

/** A text that goes out whenever the other system calls its address. */
export interface TextWebhookDto {
  id?: number;
  /** By which the server knows a new one again whose answer was lost. */
  requestUid?: string;
  name: string;
  message: string;
  /** Given by the server. */
  url?: string;
  locationId?: LocationId | null;
  MMSMedias?: AttachmentDto[] | null;
}
