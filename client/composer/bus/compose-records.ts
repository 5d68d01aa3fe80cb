import type { MessageRecurrence } from '../../business/messages/message-recurrence';
import type { MediaItem } from '../../business/media/media-item';
import type { MergeFieldType, MergeTag } from '../../kit/inputs/tagify/merge-tag';
import type { AttachmentChanges } from '../../kit/media/attachment-records';
import type { MessageSchedule } from '../schedule/message-schedule';
import type { SentPart } from '../sending/sent-part';

/** A message as it is to be sent. */
export interface ComposeMessage {
  /** The text, with its tokens. */
  MessageToSend: string;
  /** 0 for no signature. */
  autosignatureId: number;
  mmsMedias: MediaItem[];
  /** None to send at once. */
  scheduledTime: Date | null;
  schedule?: MessageSchedule;
  isGeolocationRequested: boolean;
}

/** A checked message, for the host to send. */
export interface ComposeSendRequest extends ComposeMessage {
  part: SentPart;
}

/** What the composer holds after a change. */
export interface ComposeMessageChange {
  message: string | null;
  medaChanges?: AttachmentChanges;
  autosignatureId?: number;
  scheduledTime?: Date;
  schedule?: MessageSchedule;
  isGeolocationRequested: boolean;
}

/** What a composer starts with: a draft, a template or a scheduled message under edit. */
export interface ComposeInitialMessage {
  message: string | null;
  mmsAttachments?: MediaItem[];
  signatureId?: number;
  scheduledDateTime?: Date | null;
  isRecurring?: boolean;
  recurrence?: MessageRecurrence | null;
  /** It was left some time ago: its files may have gone since. */
  isDraft?: boolean;
  /** What was sent of a draft already, but for an answer. */
  parts?: SentPart[];
}

/** The chips that one kind of field offers. */
export interface ComposeTags {
  type: MergeFieldType;
  tags: MergeTag[];
}

export interface ComposeValidationRequest {
  /** The user wants to send, or has changed a merge field or a review request. */
  source: 'submit' | 'mergeFields' | 'reviews';
}

export interface ComposeValidationResult {
  isValid: boolean;
  req: ComposeValidationRequest;
  /** The check that failed. */
  type?: typeof MergeFieldType.mergeField;
  /** What the send button says instead. */
  text?: string;
}

/** A condition for sending. */
export interface ComposeValidator {
  validate(req: ComposeValidationRequest): Promise<ComposeValidationResult>;
}
