import type { ContactTag } from '../business/contacts/contact-tag';
import type { Members } from '../core/members';
import type { MessageTag } from '../business/messages/message-tag';
import type { MediaItem } from '../business/media/media-item';
import type { MessageDeliveryStatus } from '../business/messages/message-delivery-status';
import type { MessageSender } from '../business/messages/messaging-records';
import type { TaggableMessage } from '../messaging';

/** So many tags and attachments show in a row; the rest are counted. */
const shownItems = 4;

type Derived = `first${string}` | `remained${string}` | 'timestampText' | 'isGeolocationResponse' | 'rowKey';
type SetLater = 'tags' | 'messageTagsIsLazy' | 'isLast' | 'moves';
export type QueueMessageMembers = Members<QueueMessage, Derived | SetLater>;

/** One conversation of the queue, with its latest message. */
export class QueueMessage implements TaggableMessage {
  messageId!: number;
  /** "R" received from the contact, "S" sent by the business. */
  messageDirection!: 'R' | 'S';
  message!: string;
  messageTimestampUTC!: Date | null;
  /** "Today", "1 day ago" and so on; none for older messages. */
  timestampText: string | null = null;
  deliveryStatus!: MessageDeliveryStatus;
  deliveryError!: string | null | undefined;
  /** The key of the conversation; the queue lists each once. */
  customerId!: CustomerId;
  contactId!: ContactId;
  displayName!: string;
  phoneNumber!: string;
  contactTags!: ContactTag[];
  firstTags: ContactTag[] = [];
  remainedTagsNum = 0;
  mmsAttachments!: MediaItem[];
  firstAttachments: MediaItem[] = [];
  remainedAttachmentsNum = 0;
  isResolved!: boolean;
  lastResolvedByUserId!: number | null | undefined;
  lastResolvedByUserName!: string;
  lastResolvedUtc!: Date | null;
  isSuppressed!: boolean;
  optedOutUTC!: Date | null;
  latitude!: number | null | undefined;
  longitude!: number | null | undefined;
  isGeolocationRequest!: boolean;
  /** The user who sent the message. */
  sender!: MessageSender | null;
  /** What the tag menu offers: the dashboard's tags, a copy for this row. */
  tags: MessageTag[] = [];
  readonly messageTagsIsLazy = false;
  /** Another user who is writing to the contact. */
  lockConversationInfo?: { firstName: string; lastName: string };
  isLast = false;
  /** So often has the conversation moved to the top. */
  moves = 0;
  private readonly carried: { tags: MessageTag[] } = { tags: [] };

  constructor(members: QueueMessageMembers) {
    Object.assign(this, members);
  }

  /** What the message carries. Copies of a row share this, since a tag menu changes the one that it was opened on. */
  get messageTags(): MessageTag[] {
    return this.carried.tags;
  }

  set messageTags(tags: MessageTag[]) {
    this.carried.tags = tags;
  }

  /**
   * What lists know the row by. Where it has moved to the top it is drawn anew: otherwise the browser would take out
   * and put back the rows that it passes, and close what is open there.
   */
  get rowKey(): string {
    return `${this.customerId}-${this.moves}`;
  }

  /** The contact has answered a request for the location. */
  get isGeolocationResponse(): boolean {
    return this.messageDirection === 'R' && typeof this.latitude === 'number' && typeof this.longitude === 'number';
  }

  recalcAttachments(): void {
    this.firstAttachments = this.mmsAttachments.slice(0, shownItems);
    this.remainedAttachmentsNum = this.mmsAttachments.length - this.firstAttachments.length;
  }

  recalcTags(): void {
    this.firstTags = this.contactTags.slice(0, shownItems);
    this.remainedTagsNum = this.contactTags.length - this.firstTags.length;
  }
}
