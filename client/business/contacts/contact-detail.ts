import type { IdNameRecord } from '../../core/id-name-record';
import type { Members } from '../../core/members';
import type { ContactLookup } from './contact-lookup';
import type { ContactTag } from './contact-tag';
import { StringUtilService } from '../../core/text/string-util-service';

/** A contact's value of one of the dashboard's custom fields. */
export interface ContactCustomFieldValue {
  /** The custom field's own id. */
  id: number;
  fieldLabel: string;
  fieldValue: string;
}

/** A contact as its form loads, edits and saves it. */
export class ContactDetail {
  id!: ContactId;
  /** The contact's dashboard. */
  locationId!: LocationId;
  displayName!: string;
  firstName!: string;
  lastName!: string;
  phoneNumber!: string;
  /** False for an archived contact. */
  isActive!: boolean;
  isBlocked!: boolean;
  isSuppressed!: boolean;
  optedOutUTC!: Date | null;
  lastMsgSentUTC!: Date | null;
  notes!: string | null;
  customFields!: ContactCustomFieldValue[];
  tags!: ContactTag[];
  groups!: IdNameRecord[];
  messagesFrom!: number;
  messagesTo!: number;
  /** The tags shown as chips, and how many there are besides; right after `recalcTags`. */
  firstTags!: ContactTag[];
  remainedTagsNum!: number;

  constructor(members: Members<ContactDetail, 'firstTags' | 'remainedTagsNum'>) {
    Object.assign(this, members);
    this.recalcTags();
  }

  /** A copy with some changes. */
  with(changes: Partial<ContactDetail>): ContactDetail {
    return new ContactDetail({ ...this, ...changes });
  }

  recalcTags(): void {
    this.firstTags = this.tags.slice(0, 8);
    this.remainedTagsNum = this.tags.length - this.firstTags.length;
  }

  mapToContactLookup(): ContactLookup {
    return {
      contactId: this.id,
      friendlyName: this.displayName,
      isSuppressed: this.isSuppressed,
      optedOutUTC: this.optedOutUTC,
      phoneNumber: this.phoneNumber,
      displayPhoneNumber: new StringUtilService().prettyFormatPhoneNumber(this.phoneNumber),
    };
  }
}
