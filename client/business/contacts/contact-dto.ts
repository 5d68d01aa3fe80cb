import type { IdNameRecord } from '../../core/id-name-record';
import type { ContactCustomFieldValue } from './contact-detail';
import type { CustomField } from './custom-field';

/** A contact as the server tells it, with all that its form shows. */
export interface ContactDetailDto {
  id: ContactId;
  displayName: string;
  firstName: string;
  lastName: string;
  phoneNumber: string;
  isActive: boolean;
  isBlocked: boolean;
  isSuppressed: boolean;
  optedOutUTC: string | null;
  lastMsgSentUTC: string | null;
  notes: string | null;
  /** One for each custom field of the dashboard, also where the contact has no value. */
  customFields: ContactCustomFieldValue[];
  tags: ContactTagDto[];
  groups: IdNameRecord[];
  messagesFrom: number;
  messagesTo: number;
}

export interface ContactCreateResultDto {
  contact: ContactDetailDto;
  /** The number belonged to a contact already. */
  isExisting: boolean;
}

/** What a user can change of a contact. */
export interface ContactUpdateDto {
  displayName: string;
  firstName: string;
  lastName: string;
  isActive: boolean;
  isBlocked: boolean;
  isSuppressed: boolean;
  notes: string | null;
  customFields: { id: number; fieldValue: string }[];
  tagIds: number[];
  groupIds: number[];
}

export interface ContactLookupDto {
  contactId: ContactId;
  customerId: CustomerId;
  friendlyName: string;
  isSuppressed: boolean;
  /** In UTC, like every date-time of these records. */
  optedOutUTC: string | null;
  phoneNumber: string;
}

export interface ContactGroupDto {
  id: number;
  name: string;
  isKeyword: boolean;
  lastMessageSentUTC: string | null;
  dateCreatedUTC: string;
  lastEditedUTC: string | null;
}

/** A group as a scheduled group message names it. */
export interface LocationGroupDto {
  id: number;
  name: string;
  groupMembersCount: number;
}

export interface ContactTagDto {
  id: number;
  tag: string;
  tagColor: string;
}

/** It travels as the client holds it. */
export type CustomFieldDto = CustomField;
