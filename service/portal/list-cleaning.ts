/*
 * Takes uploaded lists of telephone numbers, looks each number up in a background job and offers
 * the outcome as a CSV file. An upload is read in full before anything is recorded; then each new
 * list gets a record and a job of its own. The job fills in the record that the listing shows, and
 * the download finds its rows there. Records and the identifiers already taken are held in memory,
 * so they last as long as the process.
 */
import type {
  AdminListCleaningDto,
  AdminListCleaningPageDto,
} from '../../admin/list-cleaning/api/admin-list-cleaning-dto.ts';
import { formatted } from '../business/phone-number.ts';
import { numberAt, phoneColumnOf, readTable, widthOf } from '../contacts/sheet.ts';
import { csvFile } from '../http/csv.ts';
import { numberIn, pageOf } from '../http/lists.ts';
import type { UploadedFile } from '../http/router.ts';
import { requestUid } from '../http/request-uid.ts';
import { HttpError } from '../http/router.ts';
import { startJob } from '../jobs.ts';
import { inPortions, pause } from '../later.ts';
import { carrierLookup } from './carriers.ts';
import type { PortalParts } from './portal.ts';

/**
 * The position in the array is the number the portal receives: 2 stands for complete.
 */
const [created, inProgress, complete, failed] = [0, 1, 2, 3];
/** So long the carriers take to answer, in milliseconds. */
const carriersTake = 1500;

interface Cleaning extends AdminListCleaningDto {
  /** The cleaned list, once there is one. */
  result?: string[][];
}

/** What a file holds, and which column of it the telephone numbers are. */
async function listIn({ filename, data }: UploadedFile) {
  // Several files can come in one request, so a refusal names the file it is about. Errors that
  // are no HttpError pass through unchanged.
  try {
    const rows = await readTable(data);
    return { filename, rows, phoneColumn: phoneColumnOf(rows) };
  } catch (error) {
    throw error instanceof HttpError ? new HttpError(error.status, `${filename}: ${error.message}`) : error;
  }
}

/**
 * Lists of telephone numbers, which staff have looked up at the carriers: each record comes back with its number in the
 * usual notation and what is known of it.
 */
export function addListCleaning({ router, staff, directory, client: { faults } }: PortalParts): void {
  /** The latest first. */
  const cleanings: Cleaning[] = [];
  /** The lists that were taken, by their identifiers. */
  const taken = new Set<string>();

  // Works on the very object that the history holds, so a change of status or count shows in the
  // next listing.
  async function clean(cleaning: Cleaning, { rows, phoneColumn }: Awaited<ReturnType<typeof listIn>>): Promise<void> {
    cleaning.status = inProgress;
    await pause(carriersTake);
    const lookUp = carrierLookup(directory);
    const width = widthOf(rows);
    // Pads a row to the width of the list before adding the outcome: with a width of 2, a row of
    // just "Ed" gets one empty cell first. Array() throws on a negative length, so no row may be
    // wider than `width`.
    const filled = (cells: string[], rest: string[]) => [...cells, ...Array(width - cells.length).fill(''), ...rest];
    // Such as "Phone 1".
    const hasHeader = !numberAt(rows[0], phoneColumn) && !/^\P{L}*\d/u.test(rows[0][phoneColumn] ?? '');
    // The first row is data if its phone cell holds a number or has a digit before any letter:
    // "555-01" is data, "Phone 1" a heading. Without a heading the columns are called "Column 1",
    // "Column 2" and so on, and the first row is cleaned like the rest.
    const header = hasHeader ? rows[0] : Array.from({ length: width }, (_, i) => `Column ${i + 1}`);
    const result = [filled(header, ['Result', 'Type', 'Carrier'])];
    await inPortions(hasHeader ? rows.slice(1) : rows, (cells) => {
      const phoneNumber = numberAt(cells, phoneColumn);
      // A cell without a usable number is looked up as empty text, which comes back as invalid, so
      // it is still counted and listed.
      const found = lookUp(phoneNumber ?? '');
      cleaning.totalRecordsNumber += 1;
      // The order matters: invalid is asked first, then not found. Each record adds to just one of
      // the three, so together they make up the total.
      if (found.numberInvalid) cleaning.invalidRecordsNumber += 1;
      else if (found.numberNotFound) cleaning.notFoundRecordsNumber += 1;
      else cleaning.updatedRecordsNumber += 1;
      const outcome = found.numberInvalid ? 'Invalid' : found.numberNotFound ? 'Not found' : 'Updated';
      const record = filled(cells, [outcome, found.phoneNumberType, found.carrier]);
      // Changes the copy that `filled` made, not the uploaded row. Where no number could be read,
      // the cell stays as it was sent.
      if (phoneNumber) record[phoneColumn] = formatted(phoneNumber);
      result.push(record);
    });
    // Set after the last record, so a download cannot get half a list; until then it is answered
    // with 404.
    cleaning.result = result;
  }

  router.on('GET', 'webservices/adminportal/listcleanings', ({ query }): AdminListCleaningPageDto => {
    const { items, totalCount } = pageOf(cleanings, numberIn(query, 'page', 0), numberIn(query, 'pageSize', 25, 1));
    // Leaves out the cleaned rows, which can be large and are to be had from the download.
    return { count: totalCount, collection: items.map(({ result: _, ...cleaning }) => cleaning) };
  });

  router.on(
    'POST',
    'webservices/adminportal/listcleanings',
    async ({ files, form, user }) => {
      if (!files.length) throw new HttpError(400, 'No list has been sent.');
      const uids = form.getAll('requestUid');
      // All files are read before the first is recorded, so one unreadable file refuses the
      // request without leaving some of its lists behind.
      for (const [i, list] of (await Promise.all(files.map(listIn))).entries()) {
        const uid = requestUid(uids[i], 'requestUid');
        // A repeat is passed over in silence and the request still succeeds, which is what a
        // sender who lost the answer needs. Nothing is awaited between this question and the next
        // line, so two requests at once cannot both take an identifier.
        if (taken.has(uid)) continue;
        taken.add(uid);
        const cleaning: Cleaning = {
          id: staff.newId(),
          userId: user.id,
          userName: `${user.firstName} ${user.lastName}`,
          createdAtUtc: new Date().toISOString(),
          filename: list.filename,
          status: created,
          totalRecordsNumber: 0,
          updatedRecordsNumber: 0,
          notFoundRecordsNumber: 0,
          invalidRecordsNumber: 0,
        };
        cleanings.unshift(cleaning);
        // Not awaited: the answer goes out while the job runs.
        startJob(
          faults,
          'jobs/list-cleaning',
          () => clean(cleaning, list),
          (outcome) => {
            // Whatever is not a success counts as failed, and either way the time of the end is
            // set.
            cleaning.status = outcome === 'success' ? complete : failed;
            cleaning.completeAtUtc = new Date().toISOString();
          },
        );
      }
    },
    { largest: 200 * 1024 * 1024 },
  );

  router.on('GET', 'webservices/adminportal/listcleanings/download/:id', (call) => {
    // The path gives text and the ids are numbers. Text that is no number becomes NaN, which
    // equals no id, and so ends in 404.
    const cleaning = cleanings.find(({ id }) => id === Number(call.path.id));
    if (!cleaning?.result) throw new HttpError(404, 'There is no such cleaned list.');
    // A header takes no other letters.
    const name = cleaning.filename.replace(/\.[^.]*$/, '').replace(/[^ -~]/g, '_');
    // "Märchen 家.csv" is offered as "M_rchen _-cleaned.csv".
    return csvFile(`${name}-cleaned.csv`, cleaning.result);
  });
}
