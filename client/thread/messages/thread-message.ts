import type { Members } from '../../core/members';
import type { MessageTag } from '../../business/messages/message-tag';
import type { MediaItem } from '../../business/media/media-item';
import type { MessageDeliveryStatus } from '../../business/messages/message-delivery-status';
import type { MessageSender } from '../../business/messages/messaging-records';
import type { TaggableMessage } from '../../messaging';

/** Who took a message's content away, and when. */
export interface MessageRedaction {
  redactedByUserId: number;
  redactedByUserName: string;
  redactedDateUtc: Date | null;
}

/** What the conversation on show marks by itself. */
type Marks = 'isStartConversation' | 'isDateChanged' | 'isLastMessage' | 'isCancelling';

/** One message of a conversation. */
export class ThreadMessage implements TaggableMessage {
  /** None before the server has told it. */
  messageId!: number;
  /** Finds a sent message that has no id yet. */
  messageUniqueIdentifier!: string;
  /** "R" received from the contact, "S" sent by the business. */
  messageDirection!: 'R' | 'S';
  /** For a redacted message what stands in its place. */
  message!: string;
  /** For a scheduled message the time at which it will go out, with the parts that the dashboard's clocks show. */
  messageTimestampUTC!: Date | null;
  deliveryStatus!: MessageDeliveryStatus;
  deliveryError!: string | null | undefined;
  elapsedTime?: string;
  isScheduled!: boolean;
  isRecurring!: boolean;
  /** It asked the contact for the location. */
  isGeolocationRequest!: boolean;
  latitude!: number | null | undefined;
  longitude!: number | null | undefined;
  /** Documents first. */
  mmsAttachments!: MediaItem[];
  /** The user who sent the message. */
  sender!: MessageSender | null;
  redaction!: MessageRedaction | null;
  customerId!: CustomerId;
  /** What the tag menu offers. */
  tags: MessageTag[] = [];
  readonly messageTagsIsLazy = true;

  /** The oldest message of the whole conversation. */
  isStartConversation = false;
  /** It begins a day. */
  isDateChanged = false;
  /** The newest message. */
  isLastMessage = false;
  /** A scheduled message that is being called off. */
  isCancelling = false;

  constructor(members: Members<ThreadMessage, Marks | 'tags' | 'messageTagsIsLazy' | 'isGeolocationResponse'>) {
    Object.assign(this, members);
  }

  /** The contact has answered a request for the location. */
  get isGeolocationResponse(): boolean {
    return this.messageDirection === 'R' && typeof this.latitude === 'number' && typeof this.longitude === 'number';
  }

  /** The same message with some of it changed. */
  with(changes: Partial<ThreadMessage>): ThreadMessage {
    return new ThreadMessage({ ...this, ...changes });
  }
}
