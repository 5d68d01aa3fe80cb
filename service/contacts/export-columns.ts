/*
 * Turns the column names of an export request into pairs of a heading and a function that reads
 * one cell from a contact. The lookups for groups, tags and custom fields are prepared once per
 * call and limited to the dashboard's own records; the cell functions close over them. Message
 * threads are read only when a cell is computed, so the caller can apply the columns to its
 * contacts later.
 */
import type { ContactColumn } from '../../client/contacts/contact-column.ts';
import type { Business } from '../business/business.ts';
import { formatted } from '../business/phone-number.ts';
import type { Contact, Dashboard } from '../business/records.ts';
import { timeZones } from '../business/time-zones.ts';
import { HttpError } from '../http/router.ts';

interface Column {
  header: string;
  value(contact: Contact): string;
}

const yesOrNo = (value: boolean) => (value ? 'Yes' : 'No');

/** The chosen columns of a dashboard's export, behind the telephone number. */
export function exportColumns(business: Business, dashboard: Dashboard, options: ContactColumn[]): Column[] {
  const { id: locationId, timeZoneId } = dashboard;
  const own = <T extends { locationId: number }>(list: T[]) => list.filter((each) => each.locationId === locationId);
  // The Swedish format gives times such as 2024-03-04 00:00, in the dashboard's zone, or in UTC if
  // the zone id is unknown.
  const clock = new Intl.DateTimeFormat('sv-SE', {
    dateStyle: 'short',
    timeStyle: 'short',
    timeZone: timeZones[timeZoneId]?.zone ?? 'UTC',
  });
  const time = (timeUTC?: string) => (timeUTC ? clock.format(new Date(timeUTC)) : '');
  const named = (list: [id: number, name: string][]) => {
    const names = new Map(list);
    // Ids without a name drop out: with names for 1 and 2, the ids [1, 9, 2] give two names joined
    // by a semicolon.
    return (ids: number[]) => ids.flatMap((id) => names.get(id) ?? []).join('; ');
  };
  const groupNames = named(own(business.groups).map(({ id, name }) => [id, name]));
  const tagNames = named(own(business.contactTags).map(({ id, tag }) => [id, tag]));
  const messages = ({ id }: Contact, wanted: 'R' | 'S') =>
    business.thread(id).filter(({ direction }) => direction === wanted);

  // An entry may be a list, since the one option CustomFields stands for as many columns as the
  // dashboard has fields.
  const columns: Record<ContactColumn, Column | Column[]> = {
    FirstName: { header: 'First Name', value: ({ firstName }) => firstName },
    LastName: { header: 'Last Name', value: ({ lastName }) => lastName },
    DisplayName: { header: 'Display Name', value: ({ displayName }) => displayName },
    GroupMemberships: { header: 'Group Memberships', value: ({ groupIds }) => groupNames(groupIds) },
    ContactTags: { header: 'Contact Tags', value: ({ tagIds }) => tagNames(tagIds) },
    CustomFields: own(business.customFields).map(({ id, fieldName }) => ({
      header: fieldName,
      // A contact without this field still needs a cell, or its later cells would shift to the
      // left.
      value: ({ customFields }) => customFields[id] ?? '',
    })),
    Notes: { header: 'Notes', value: ({ notes }) => notes },
    FirstContacted: { header: 'First Contacted', value: (contact) => time(messages(contact, 'S')[0]?.timeUTC) },
    LastMessageSent: { header: 'Last Message Sent', value: ({ lastMsgSentUTC }) => time(lastMsgSentUTC) },
    LastMessageReceived: {
      header: 'Last Message Received',
      // Whoever never wrote has no last message, and `time` makes that an empty cell.
      value: (contact) => time(messages(contact, 'R').at(-1)?.timeUTC),
    },
    TotalSent: { header: 'Total Sent', value: (contact) => String(messages(contact, 'S').length) },
    TotalReceived: { header: 'Total Received', value: (contact) => String(messages(contact, 'R').length) },
    Suppressed: { header: 'Suppressed', value: ({ isSuppressed }) => yesOrNo(isSuppressed) },
    Archived: { header: 'Archived', value: ({ isActive }) => yesOrNo(!isActive) },
    Blocked: { header: 'Blocked', value: ({ isBlocked }) => yesOrNo(isBlocked) },
    OptOutDate: { header: 'Opt Out', value: ({ optedOutUTC }) => time(optedOutUTC) },
  };
  return [
    { header: 'Phone', value: ({ phoneNumber }) => formatted(phoneNumber) },
    ...options.flatMap((option) => {
      // Only own keys count: `toString` would otherwise find the inherited method and pass as a
      // column.
      if (!Object.hasOwn(columns, option)) throw new HttpError(400, `There is no column "${option}".`);
      return columns[option];
    }),
  ];
}
