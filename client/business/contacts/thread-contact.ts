import type { Members } from '../../core/members';
import type { ContactLookup } from './contact-lookup';
import type { ContactTag } from './contact-tag';

/** The contact of an open conversation. */
export class ThreadContact {
  id!: ContactId;
  /** The key of the conversation: replies, drafts and locks go by it. */
  customerDetailsId!: CustomerId;
  displayName!: string;
  isResolved!: boolean;
  isSuppressed!: boolean;
  optedOutUTC!: Date | null;
  phoneNumber!: string;
  displayPhoneNumber!: string;
  lastResolvedByUserId!: number | null | undefined;
  lastResolvedByUserName!: string | undefined;
  lastResolvedUtc!: Date | null;
  /** Another user who was writing to the contact when the server was asked. */
  lockedBy!: { firstName: string; lastName: string } | null | undefined;
  tags!: ContactTag[];
  /** The tags shown as chips, and how many there are besides; right after `recalcTags`. */
  firstTags!: ContactTag[];
  remainedTagsNum!: number;

  constructor(members: Members<ThreadContact, 'firstTags' | 'remainedTagsNum'>) {
    Object.assign(this, members);
    this.recalcTags();
  }

  recalcTags(): void {
    this.firstTags = this.tags.slice(0, 5);
    this.remainedTagsNum = this.tags.length - this.firstTags.length;
  }

  mapToContactLookup(): ContactLookup {
    return {
      contactId: this.id,
      customerId: this.customerDetailsId,
      friendlyName: this.displayName,
      isSuppressed: this.isSuppressed,
      optedOutUTC: this.optedOutUTC,
      phoneNumber: this.phoneNumber,
      displayPhoneNumber: this.displayPhoneNumber,
    };
  }
}
