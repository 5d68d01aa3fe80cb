import { ContactDetail } from '../business/contacts/contact-detail';

/** A contact as its form loads it, with what a spec wants otherwise. */
export const sampleContact = (members: Partial<ContactDetail> = {}): ContactDetail =>
  new ContactDetail({
    id: 1,
    locationId: 1,
    displayName: '',
    firstName: '',
    lastName: '',
    phoneNumber: '2025550131',
    isActive: true,
    isBlocked: false,
    isSuppressed: false,
    optedOutUTC: null,
    lastMsgSentUTC: null,
    notes: null,
    customFields: [],
    tags: [],
    groups: [],
    messagesFrom: 0,
    messagesTo: 0,
    ...members,
  });
