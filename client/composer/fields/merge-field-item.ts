/** What a field stands for. The ids of the built-in ones are texts. */
export interface MergeFieldDefinition {
  id: number | string;
  fieldName: string;
  sortIndex: number;
}

/** Each of these the server fills in, too: those of the contact, and those of the user who writes. */
export type BuiltInFieldId =
  `static.${'displayName' | 'firstName' | 'lastName'}` | `static.${'userFirstName' | 'userLastName' | 'userEmail'}`;

/** A field that every message can have. Its value is a property of the contact's or the user's record. */
export interface BuiltInField<P extends string = string> extends MergeFieldDefinition {
  id: BuiltInFieldId;
  property: P;
}

export interface MergeFieldValue {
  id: number | string;
  /** What editors show above the value. */
  fieldLabel?: string;
  fieldValue?: string | null;
}

/** What happens to recipients without a value. */
export const MergeFieldMissingBehavior = { ReplacementText: 1, Skip: 2, ExcludeContacts: 3 } as const;
export type MergeFieldMissingBehavior = (typeof MergeFieldMissingBehavior)[keyof typeof MergeFieldMissingBehavior];

/** A field that a composer offers. */
export interface MergeFieldItem {
  customField: MergeFieldDefinition;
  /** None until a value is known. */
  field?: MergeFieldValue;
  missingBehavior?: MergeFieldMissingBehavior;
  replacementText?: string;
}

/** Fields to be given a value. */
export interface MergeFieldsEditRequest {
  fields: {
    origin: MergeFieldItem;
    field: MergeFieldValue;
    missingBehavior?: MergeFieldMissingBehavior;
    replacementText?: string;
  }[];
  /** The contact on whose record the values can be saved. */
  contactId?: ContactId;
}

export interface MergeFieldsEditResult {
  request: MergeFieldsEditRequest;
  /** The values are for the contact's record, too. */
  updateContact: boolean;
}
