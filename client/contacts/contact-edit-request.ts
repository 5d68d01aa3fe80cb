import type { ContactDetail } from '../business/contacts/contact-detail';

/** What the contact's form is opened with. */
export interface ContactEditRequest {
  /** The dashboard; the current one when it is not given. */
  locationId?: LocationId;
  /** None to add a contact. */
  contactId?: ContactId;
  /** Names the contact by its conversation instead. */
  customerId?: CustomerId;
  /** Opens the form empty, for a contact's number. */
  addMode?: boolean;
  /** The group that an added contact joins. */
  addToGroup?: { id: number };
  /** The form stands in a side panel. */
  slideMode?: boolean;
}

/** What a closed form answers: the contact as saved, or null when it was not. */
export interface ContactEditAnswer {
  data: ContactEditRequest;
  result?: ContactDetail | null;
}
