/** A contact in short: whom to write to. A number typed by hand has nothing else. */
export interface ContactLookup {
  contactId?: ContactId;
  /** The key of the contact's conversation. */
  customerId?: CustomerId;
  friendlyName?: string;
  isSuppressed?: boolean;
  optedOutUTC?: Date | null;
  phoneNumber: string;
  displayPhoneNumber?: string;
  /** What a typed search is matched against. */
  search?: string;
}
