import type { ImportedColumn } from '../../client/contacts/contact-column.ts';
import type { ColumnMappingDto } from '../../client/contacts/import/api/contacts-import-dto.ts';
import type { Contact, Dashboard } from '../business/records.ts';
import { timeIn, timeZones } from '../business/time-zones.ts';
import { keyOf } from '../http/checks.ts';

/** People tick a cell in many ways, but say no in few. */
const isYes = (text: string) => !/^(no?|false|0|none|n\/a|-)$/i.test(text);

function optOut(contact: Contact, text: string, zone: string): void {
  if (!isYes(text)) return;
  // Whoever has opted out is not texted, even when the day can't be read.
  contact.optedOutUTC = new Date(timeIn(zone, text) || Date.now()).toISOString();
}

const fields: Record<ImportedColumn, (contact: Contact, text: string, zone: string) => void> = {
  Blocked: (contact, text) => (contact.isBlocked = isYes(text)),
  Archived: (contact, text) => (contact.isActive = !isYes(text)),
  Suppressed: (contact, text) => (contact.isSuppressed = isYes(text)),
  OptOutDate: optOut,
  DisplayName: (contact, text) => (contact.displayName = text),
  FirstName: (contact, text) => (contact.firstName = text),
  LastName: (contact, text) => (contact.lastName = text),
};

/** What a column can be besides a custom field. */
export const standardField = keyOf(fields);

/** Writes the cells of a sheet into a contact of a dashboard; an empty cell changes nothing. */
export function fillContact(
  contact: Contact,
  { timeZoneId }: Dashboard,
  mappings: readonly ColumnMappingDto[],
  cells: readonly string[],
): void {
  const zone = timeZones[timeZoneId]?.zone ?? 'UTC';
  for (const { columnIndex, customFieldId, standardField } of mappings) {
    const text = cells[columnIndex];
    if (!text) continue;
    if (customFieldId) contact.customFields[customFieldId] = text;
    else if (standardField) fields[standardField](contact, text, zone);
  }
  contact.displayName ||= `${contact.firstName} ${contact.lastName}`.trim();
}
