import { InjectionToken } from '@angular/core';
import type { ContactDetail } from './contact-detail';

/** What the contact's form is opened with. */
export interface ContactEditRequest {
  /** The dashboard; the current one when it is not given. */
  locationId?: number;
  /** None to add a contact. */
  contactId?: number;
  /** Names the contact by its conversation instead. */
  customerId?: number;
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

/** The contact's form for screens that do not belong to the contacts. */
export interface ContactEditor {
  editContact(request?: ContactEditRequest): Promise<ContactEditAnswer>;
  editContactByCustomerId(locationId: number, customerId: number): Promise<ContactEditAnswer>;
}

export const CONTACT_SERVICE = new InjectionToken<ContactEditor>('CONTACT_SERVICE');
