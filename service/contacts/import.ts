/*
 * Takes contacts in by two steps: an upload is parsed and stored under a `blobId`, then a start
 * request claims it and a job turns its lines into contacts. The quick route collects every number
 * it finds, while the detailed one keeps the cells so that columns can be mapped to fields. Both
 * go through `store`, which drops repeated numbers and reports what was left out. The job updates
 * an entry in the shared `imports` list, from which the history routes answer.
 */
import { randomUUID } from 'node:crypto';
import type {
  ContactsImportHistoryDataDto,
  ContactsImportHistoryDetailDto,
  ContactsImportHistoryDto,
  LeftOutRowsDto,
  StartImportDto,
  UploadedDetailedImportDto,
  UploadedQuickImportDto,
} from '../../client/contacts/import/api/contacts-import-dto.ts';
import type { ContactsBatchUploadCompleted } from '../../client/session/events/server-event-records.ts';
import { finder, managedDashboardFor } from '../business/access.ts';
import type { Contact } from '../business/records.ts';
import { flag, listOf, number, optional, read, record, text } from '../http/checks.ts';
import { addition } from '../http/dialect.ts';
import { numberIn, pageOf } from '../http/lists.ts';
import { HttpError } from '../http/router.ts';
import { startJob } from '../jobs.ts';
import { inPortions, later } from '../later.ts';
import { isEligible } from '../lookups.ts';
import type { Parts } from '../parts.ts';
import { fillContact, standardField } from './import-fields.ts';
import { join } from './membership.ts';
import type { Line } from './sheet.ts';
import { linesOf, numbersIn, readTable, withoutCodes } from './sheet.ts';

const hour = 3_600_000;

/** What was uploaded and waits for its import. */
interface Upload {
  locationId: number;
  /** One for each number: the first. */
  lines: Line[];
}

/**
 * One record serves both the history list and the report of a single import; the routes pick their
 * fields from it, and `locationId` ties it to a dashboard.
 */
type Import = ContactsImportHistoryDto & ContactsImportHistoryDetailDto & { locationId: number };

/** Contacts from sheets and lists of numbers: stored first, then taken over by a job. */
export function addImports({ router, business, hub, faults }: Parts): void {
  const uploads = new Map<string, Upload>();
  /** The latest first. */
  const imports: Import[] = [];
  // The finder is given this array once, so entries must be put into it in place.
  const importOf = finder(business, imports, 'import', managedDashboardFor);
  const groupOf = finder(business, business.groups, 'group', managedDashboardFor);
  const tagOf = finder(business, business.contactTags, 'contact tag', managedDashboardFor);
  const fieldOf = finder(business, business.customFields, 'custom field', managedDashboardFor);

  /** Of the upload's rows, `unread` hold no number. */
  function store(
    locationId: number,
    lines: Line[],
    unread: number,
  ): UploadedQuickImportDto & { existContactCount: number } {
    const blobId = randomUUID();
    const first = new Map<string, Line>();
    // The first row with a number wins, and the map keeps the order of the rows. Three lines with
    // the numbers A, B, A leave two, and 3 - 2 = 1 is reported as a repetition.
    for (const line of lines) if (!first.has(line.phoneNumber)) first.set(line.phoneNumber, line);
    uploads.set(blobId, { locationId, lines: [...first.values()] });
    // An upload that nobody starts is dropped after an hour; if an import has claimed it by then,
    // deleting it again does nothing.
    later(hour, () => uploads.delete(blobId));
    // This count only informs the user before the start; the job looks each number up again.
    const known = [...first.keys()].filter((phoneNumber) => business.contactByPhone(locationId, phoneNumber));
    const leftOut: LeftOutRowsDto[] = [
      { count: unread, reason: 'no valid 10-digit phone number' },
      { count: lines.length - first.size, reason: 'the same phone number as another row' },
    ];
    return {
      blobId,
      contactCount: first.size,
      existContactCount: known.length,
      ...addition({ leftOut: leftOut.filter(({ count }) => count) }),
    };
  }

  router.on('POST', 'webservices/contacts/quick-import', async (call): Promise<UploadedQuickImportDto> => {
    const { id } = managedDashboardFor(business, call.user, call.form.get('phoneId'));
    const [file] = call.files;
    // Pasted text goes through the same reader as a file, and if neither was sent, an empty buffer
    // does.
    const table = await readTable(file?.data ?? Buffer.from(call.form.get('rawText') ?? ''));
    // One row can hold several numbers, so each row gives a list. The tab keeps the cells of a row
    // apart.
    const found = withoutCodes(table).map((cells) => numbersIn(cells.join('\t')));
    // Headings are no contact.
    if (!/\d/.test(String(table[0]))) found.shift();
    // Without mapped columns there is nothing to fill in, hence no cells.
    const lines = found.flat().map((phoneNumber) => ({ phoneNumber, cells: [] }));
    // Rows without a number are counted by their empty lists, because the number of lines says
    // nothing about them: one row with two numbers and one with none also make two lines.
    const { blobId, contactCount, leftOut } = store(id, lines, found.filter((numbers) => !numbers.length).length);
    return { blobId, contactCount, leftOut };
  });

  router.on('POST', 'webservices/contacts/detailed-import', async (call): Promise<UploadedDetailedImportDto> => {
    const { id } = managedDashboardFor(business, call.user, call.form.get('phoneId'));
    const [file] = call.files;
    if (!file) throw new HttpError(400, 'The file is missing.');
    const table = await readTable(file.data);
    // `shift` takes the headings out of the table, so they are neither read as a contact nor
    // counted among the unread rows below.
    const headers = call.form.get('firstRowContainsHeader') === 'true' ? table.shift() : undefined;
    const { columns, lines } = linesOf(table, headers);
    return { ...store(id, lines, table.length - lines.length), columns };
  });

  router.on('POST', 'webservices/contacts/start-import', ({ user, body }) => {
    const request = read<StartImportDto>(body, {
      phoneId: number,
      blobId: text,
      groupsToAdd: listOf(number),
      tagsToAdd: listOf(number),
      columnMappings: listOf(
        record({
          columnIndex: number,
          customFieldId: optional(number, null),
          standardField: optional(standardField, null),
        }),
      ),
      updateDuplicates: flag,
    });
    const dashboard = managedDashboardFor(business, user, request.phoneId);
    const { id: locationId } = dashboard;
    // Groups, tags and fields are all looked up before the upload is claimed, so a request refused
    // for one of them can be corrected and sent again with the same `blobId`.
    const groups = request.groupsToAdd.map((id) => groupOf(user, id, locationId));
    const tagIds = request.tagsToAdd.map((id) => tagOf(user, id, locationId).id);
    // Called for its check alone; the mappings go on using the id.
    for (const { customFieldId } of request.columnMappings) if (customFieldId) fieldOf(user, customFieldId, locationId);
    const upload = uploads.get(request.blobId);
    // A missing upload gives undefined here and so fails the comparison too: unknown, expired and
    // foreign uploads get the same answer.
    if (upload?.locationId !== locationId)
      throw new HttpError(404, 'The upload is gone. Please choose the file again.');
    // Claimed before the job starts, so a second request cannot import the same lines again.
    uploads.delete(request.blobId);

    const taken: Contact[] = [];
    const entry: Import = {
      id: business.newId(),
      locationId,
      importStartedUTC: new Date().toISOString(),
      importStatus: 'In progress',
      contactsCount: upload.lines.length,
      contactsCreated: 0,
      contactsAlreadyExist: 0,
      doNotContact: 0,
    };
    // The entry is listed at once as "In progress", and the job counts on in the same object.
    imports.unshift(entry);

    function take({ phoneNumber, cells }: Line): void {
      // Looked up now rather than at the upload, so a contact added in between counts as existing.
      const known = business.contactByPhone(locationId, phoneNumber);
      const contact = known ?? business.newContact(locationId, phoneNumber);
      if (known) entry.contactsAlreadyExist += 1;
      else entry.contactsCreated += 1;
      taken.push(contact);
      // Leaving known contacts as they are concerns their fields only: they still join the groups
      // and get the tags below.
      if (!known || request.updateDuplicates) fillContact(contact, dashboard, request.columnMappings, cells);
      for (const group of groups) join(group, [contact]);
      // The set keeps a tag from being added twice: [1, 2] and [2, 3] become [1, 2, 3].
      contact.tagIds = [...new Set([...contact.tagIds, ...tagIds])];
    }

    startJob(
      faults,
      'jobs/contacts-import',
      async () => {
        await inPortions(upload.lines, take);
        // Counted when all lines are done, because the cells themselves can block, suppress or opt
        // out a contact. Known contacts count as well as new ones.
        entry.doNotContact = taken.filter((contact) => !isEligible(contact)).length;
      },
      (status) => {
        // The status is final before the event goes out, so whoever asks for the report on hearing
        // it gets the finished one.
        entry.importStatus = status === 'success' ? 'Complete' : 'Failed';
        const event: ContactsBatchUploadCompleted = { status, importId: entry.id };
        hub.send(`contactsbatchupload_user_${user.id}`, 'contactsBatchUploadCompleted', event);
      },
    );
  });

  router.on('GET', 'webservices/contacts/import-history', ({ user, query }): ContactsImportHistoryDataDto => {
    const { id: locationId } = managedDashboardFor(business, user, query.get('phoneId'));
    const [currentPage, pageSize] = [numberIn(query, 'pageNum', 0), numberIn(query, 'pageSize', 50, 1)];
    // Filtered before paging, so `totalCount` and the pages cover this dashboard alone.
    const own = imports.filter((each) => each.locationId === locationId);
    const { items, totalCount } = pageOf(own, currentPage, pageSize);
    return {
      currentPage,
      pageSize,
      totalCount,
      imports: items.map(({ id, importStartedUTC, importStatus, contactsCount }) => {
        // Picks the fields of the list; the figures of the outcome are left to the route for a
        // single import.
        return { id, importStartedUTC, importStatus, contactsCount };
      }),
    };
  });

  router.on('GET', 'webservices/contacts/import-history/:id', ({ user, path }): ContactsImportHistoryDetailDto => {
    const { id, contactsCreated, contactsAlreadyExist, doNotContact } = importOf(user, path.id);
    return { id, contactsCreated, contactsAlreadyExist, doNotContact };
  });
}
