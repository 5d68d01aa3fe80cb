/*
 * Holds the client's record of a message just sent or scheduled, and the event that announces it
 * to open screens. The mapping service builds a MessageSendResult from a server answer, and
 * mapToIMessageSentEvent then turns it into a plain object under the event's own field names.
 */
import type { Members } from '../../core/members';
import type { MediaItem } from '../media/media-item';
import type { MessageDeliveryStatus } from './message-delivery-status';

/** Tells the open screens that this client has sent or scheduled a message. */
export interface IMessageSentEvent {
  id: number;
  locationId: LocationId;
  contactId: ContactId;
  customerId: CustomerId;
  customerDisplayName: string;
  message: string;
  phoneNumber: string;
  messageTimestamp: Date | null;
  /** None for a message sent at once. */
  scheduledTime: Date | null;
  medias: MediaItem[];
  /** Finds the message again in the server's later events. */
  messageUniqueIdentifier: string;
  firstName: string;
  lastName: string;
  profileImageUrl: string;
  isGeolocationRequest: boolean;
  isRecurring: boolean;
}

/** A message that has just been sent or scheduled. */
export class MessageSendResult {
  messageId!: number;
  messageUid!: string;
  locationId!: LocationId;
  phoneNumber!: string;
  message!: string;
  contactId!: ContactId;
  customerId!: CustomerId;
  customerDisplayName!: string;
  /**
   * For a scheduled message the mapping service puts the scheduled time here as well.
   */
  messageTimestamp!: Date | null;
  scheduledTimeUtc!: Date | null;
  senderFirstName!: string;
  senderLastName!: string;
  senderImageUrl!: string;
  status!: MessageDeliveryStatus;
  isGeolocationRequest!: boolean;
  isRecurring!: boolean;
  medias!: MediaItem[];

  /**
   * The fields have no initial values; this copy fills them, which is why they carry the "!" mark.
   */
  constructor(members: Members<MessageSendResult>) {
    Object.assign(this, members);
  }

  /**
   * Renames the identifier, the scheduled time and the sender's fields, and leaves out the status.
   * The event shares the medias array with this object, so a change to one shows in the other.
   */
  mapToIMessageSentEvent(): IMessageSentEvent {
    return {
      id: this.messageId,
      locationId: this.locationId,
      contactId: this.contactId,
      customerId: this.customerId,
      customerDisplayName: this.customerDisplayName,
      message: this.message,
      phoneNumber: this.phoneNumber,
      messageTimestamp: this.messageTimestamp,
      scheduledTime: this.scheduledTimeUtc,
      medias: this.medias,
      messageUniqueIdentifier: this.messageUid,
      firstName: this.senderFirstName,
      lastName: this.senderLastName,
      profileImageUrl: this.senderImageUrl,
      isGeolocationRequest: this.isGeolocationRequest,
      isRecurring: this.isRecurring,
    };
  }
}
