import type { ContactTagDto } from '../lookups/lookups-dto';
import type { ContactCustomFieldValue } from './contact-detail';

/** A contact as the server tells it, with all that its form shows. */
export interface ContactDetailDto {
  id: number;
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
  groups: { id: number; name: string }[];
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
