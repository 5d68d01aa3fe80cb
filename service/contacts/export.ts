/*
 * Starts CSV exports of selected contacts and pages through a dashboard's past ones. The POST
 * route checks the request, puts an entry at the front of the shared `exports` list and leaves the
 * slow part to a job. The job changes that same entry in place, first the file id and then the
 * status, and the user's hub group hears how it ended. The GET route reads the list and turns file
 * ids into addresses.
 */
import { randomUUID } from 'node:crypto';
import type { ContactColumn } from '../../client/contacts/contact-column.ts';
import type {
  ContactsExportHistoryDataDto,
  ContactsExportHistoryDto,
  ContactsExportRequestDto,
} from '../../client/contacts/export/api/contacts-export-dto.ts';
import type { ContactsExportStateChanged } from '../../client/session/events/server-event-records.ts';
import { managedDashboardFor, ownRecords } from '../business/access.ts';
import type { Dashboard, User } from '../business/records.ts';
import type { Check } from '../http/checks.ts';
import { listOf, number, read, text } from '../http/checks.ts';
import { csvText } from '../http/csv.ts';
import { numberIn, pageOf } from '../http/lists.ts';
import { startJob } from '../jobs.ts';
import { inPortions } from '../later.ts';
import type { Parts } from '../parts.ts';
import { exportColumns } from './export-columns.ts';
import type { ContactsSelection } from './list.ts';
import { selectContacts, selectionChecks } from './list.ts';

const roles = { admin: 3, manager: 2 };

/**
 * `locationId` decides in which dashboard's history the entry shows; both extra fields are taken
 * out before a row is sent.
 */
interface Export extends ContactsExportHistoryDto {
  locationId: number;
  /** The id of the finished file. */
  file?: string;
}

/**
 * The order here is the order of the words in `statusFilters`: with both flags set, it reads
 * "Active, Archived".
 */
const statusNames: [keyof ContactsSelection, string][] = [
  ['active', 'Active'],
  ['archived', 'Archived'],
  ['hasMessageHistory', 'Has message history'],
  ['hasNoMessageHistory', 'Has no message history'],
  ['blocked', 'Blocked'],
  ['suppressed', 'Suppressed'],
  ['optedOut', 'Opted out'],
];

/** Files of a dashboard's contacts, made by a job and kept for download. */
export function addExports({ router, business, hub, faults, addresses }: Parts): void {
  /** The latest first. */
  const exports: Export[] = [];

  // Writes the filters down as text, so the history keeps the names that groups and tags had when
  // the export was requested. A null `exportStatus` means that the job has not ended yet.
  function entryFor({ id: locationId }: Dashboard, user: User, wanted: ContactsSelection): Export {
    const { id, firstName, lastName, userName, isAdministrator } = user;
    const groups = ownRecords(business.groups, locationId, wanted.groupMembership);
    const tags = ownRecords(business.contactTags, locationId, wanted.tags);
    return {
      locationId,
      filename: '',
      createdAtUTC: new Date().toISOString(),
      statusFilters: statusNames.flatMap(([name, status]) => (wanted[name] ? [status] : [])).join(', '),
      groupFilters: groups.map(({ name }) => name).join(', '),
      tagFilters: tags.map(({ tag }) => tag).join(', '),
      searchFilter: wanted.nameOrPhone ?? '',
      totalContacts: 0,
      exportStatus: null,
      createdBy: { id, firstName, lastName, userName, roleId: isAdministrator ? roles.admin : roles.manager },
    };
  }

  router.on('POST', 'functions/contacts-export/webservices/contacts/export2', ({ user, body }) => {
    const { locationId, exportContactsOptions, ...wanted } = read<ContactsExportRequestDto>(body, {
      ...selectionChecks,
      locationId: number,
      // What is none of them is refused below, where they are described.
      exportContactsOptions: listOf(text) as Check<ContactColumn[]>,
    });
    const dashboard = managedDashboardFor(business, user, locationId);
    // An unknown column throws here, before there is an entry, so a refused request leaves nothing
    // in the history.
    const columns = exportColumns(business, dashboard, exportContactsOptions);
    const entry = entryFor(dashboard, user, wanted);
    // Who is exported is settled now, but the cells are read when the job gets to each contact.
    const contacts = selectContacts(business, dashboard.id, wanted);
    entry.totalContacts = contacts.length;
    // Listed before the job starts, so that the history can already show the export as pending.
    exports.unshift(entry);

    startJob(
      faults,
      'jobs/contacts-export',
      async () => {
        const rows = [columns.map(({ header }) => header)];
        await inPortions(contacts, (contact) => rows.push(columns.map(({ value }) => value(contact))));
        const id = `${randomUUID()}.csv`;
        // The day is that of UTC: 2024-03-04T07:00:00.000Z gives contacts-2024-03-04.csv.
        const name = `contacts-${entry.createdAtUTC.slice(0, 10)}.csv`;
        business.files.set(id, { id, name, mimeType: 'text/csv; charset=utf-8', data: Buffer.from(csvText(rows)) });
        // Set only once the file is stored; if the job fails earlier, the history shows an empty
        // filename.
        entry.file = id;
      },
      (status) => {
        // The entry changes before the event goes out, so a client that reloads the history on
        // hearing it finds the final status.
        entry.exportStatus = status === 'success' ? 'S' : 'F';
        const event: ContactsExportStateChanged = { status };
        hub.send(`contactsexport_user_${user.id}`, 'contactsExportStateChanged', event);
      },
    );
  });

  router.on('GET', 'webservices/contacts/export/history', ({ user, query }): ContactsExportHistoryDataDto => {
    const { id } = managedDashboardFor(business, user, query.get('phoneId'));
    const [currentPage, pageSize] = [numberIn(query, 'pageNum', 0), numberIn(query, 'pageSize', 50, 1)];
    // The filter keeps the order of `exports`, so the first page holds the latest.
    const own = exports.filter(({ locationId }) => locationId === id);
    const { items, totalCount } = pageOf(own, currentPage, pageSize);
    return {
      currentPage,
      pageSize,
      totalCount,
      // A link has no header for a token, so the address itself opens the file for a while.
      exports: items.map(({ locationId: _, file, ...row }) => ({ ...row, filename: file ? addresses.of(file) : '' })),
    };
  });
}
