import type { ContactUpdateDto } from '../business/contacts/contact-dto';

/** What has a column under another name. */
type Renamed = 'isActive' | 'isBlocked' | 'isSuppressed' | 'tagIds' | 'groupIds';

/** All that a user can change of a contact, such as its "FirstName". */
type Changeable =
  | Capitalize<Exclude<keyof ContactUpdateDto, Renamed>>
  | 'Archived'
  | 'Blocked'
  | 'Suppressed'
  | 'ContactTags'
  | 'GroupMemberships';

/** A column of contacts in a file, besides their numbers, as the server names it. */
export type ContactColumn =
  | Changeable
  | 'OptOutDate'
  | 'FirstContacted'
  | 'LastMessageSent'
  | 'LastMessageReceived'
  | 'TotalSent'
  | 'TotalReceived';

/** A column that an import takes over by itself. Custom fields go by their ids there. */
export type ImportedColumn =
  Exclude<Changeable, 'ContactTags' | 'CustomFields' | 'GroupMemberships' | 'Notes'> | 'OptOutDate';
