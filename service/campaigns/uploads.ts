/*
 * Takes in a file of recipients, reads it in the background and lets the user who sent it ask how
 * far it is. The POST route puts a job into the shared `jobs` map and answers at once with the
 * addresses to poll and to terminate. Meanwhile `read` turns the file into rows, stores them in
 * `business.mergeSheets` under the job's id and replaces the job's status, where that id appears
 * as `blobId`. Jobs live in memory and leave the map only through the terminate route, which does
 * not touch a sheet already stored.
 */
import { randomUUID } from 'node:crypto';
import type {
  P2pCampaignUploadJob,
  P2pCampaignUploadKind,
  P2pCampaignUploadStatus,
} from '../../client/campaigns/campaign-records.ts';
import { managedDashboardFor } from '../business/access.ts';
import type { MergeSheet } from '../business/records.ts';
import { linesOf, numbersInTable, readTable } from '../contacts/sheet.ts';
import { mergeFieldsOf, readMergeSheet } from '../group-messages/merge-sheet.ts';
import { oneOf } from '../http/checks.ts';
import type { Call } from '../http/router.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';

type Sheet = Pick<MergeSheet, 'columns' | 'rows'>;

interface Job {
  userId: number;
  status: P2pCampaignUploadStatus;
}

const kindOf = oneOf<P2pCampaignUploadKind>('phones', 'names', 'merge');

/** The columns that say they hold names, else the first one beside the numbers. */
function readNames(table: string[][]): Sheet {
  const [header = []] = table;
  // A first row that itself holds a telephone number is data, so no header is handed on and no
  // column can then be chosen by its title.
  const { columns, lines } = linesOf(table, numbersInTable([header]).length ? undefined : header);
  const named = columns.filter(({ header: title }) => /name/i.test(title));
  const chosen = named.length ? named : columns.slice(0, 1);
  // Empty cells go before the joining, so "Ann", "" and "Lee" give "Ann Lee" with a single space.
  const nameIn = (cells: string[]) => chosen.map(({ index }) => cells[index]).filter(Boolean);
  return {
    columns: [],
    rows: new Map(lines.map(({ phoneNumber, cells }) => [phoneNumber, [nameIn(cells).join(' ')]])),
  };
}

function readSheet(table: string[][], kind: P2pCampaignUploadKind): Sheet {
  if (kind === 'names') return readNames(table);
  // The map keeps one row for each number, so a number listed twice counts once in `contactCount`.
  if (kind === 'phones') return { columns: [], rows: new Map(numbersInTable(table).map((n) => [n, []])) };
  const { errors, ...sheet } = readMergeSheet(table);
  // Relies on `readMergeSheet` reporting at least one error whenever it yields no rows.
  if (!sheet.rows.size) throw new HttpError(400, errors[0].Message);
  return sheet;
}

/** Files of recipients, read in jobs whose users ask how they go on. Without columns, a row holds at most a name. */
export function addUploads({ router, business, faults, address }: Parts): void {
  const jobs = new Map<string, Job>();

  // An unknown id and another user's job get the same 404, so the answer does not tell whether the
  // job exists.
  function jobFor({ user, path }: Call<'id'>): Job {
    const job = jobs.get(path.id);
    if (job?.userId !== user.id) throw new HttpError(404, 'This upload has ended.');
    return job;
  }

  // Nobody awaits this, so failures must end in the job's status and not in a rejected promise.
  async function read(id: string, job: Job, accountId: number, data: Buffer, kind: P2pCampaignUploadKind) {
    try {
      await faults.apply('jobs/campaign-upload');
      const sheet = readSheet(await readTable(data), kind);
      if (!sheet.rows.size) throw new HttpError(400, 'This file holds no telephone numbers.');
      // The job may have been terminated during the awaits above. Nothing is awaited from here to
      // the new status, so no termination can slip in between.
      if (!jobs.has(id)) return;
      business.mergeSheets.set(id, { id, accountId, ...sheet });
      const mergeFields = mergeFieldsOf(sheet);
      job.status = { status: 'success', blobId: id, contactCount: sheet.rows.size, mergeFields };
    } catch (error) {
      // An `HttpError` carries a text meant for the user. Other errors are logged, and the user
      // gets a general sentence.
      if (!(error instanceof HttpError)) console.error(error);
      const text = error instanceof HttpError ? error.message : 'The file could not be read.';
      job.status = { ...job.status, status: 'error', error: text };
    }
  }

  router.on(
    'POST',
    'functions/upload-campaign/campaign-upload',
    ({ user, form, files: [file] }): P2pCampaignUploadJob => {
      // Called for its check alone, as the dashboard it returns is not used.
      managedDashboardFor(business, user, form.get('locationId'));
      const kind = kindOf(form.get('kind'), 'kind');
      if (!file) throw new HttpError(400, 'The file is missing.');
      const id = randomUUID();
      const job: Job = { userId: user.id, status: { status: 'running', blobId: '', contactCount: 0 } };
      jobs.set(id, job);
      // Not awaited, so the reply leaves while the status is still "running".
      void read(id, job, user.accountId, file.data, kind);
      const statusQueryGetUri = `${address}/functions/upload-campaign/jobs/${id}`;
      return { statusQueryGetUri, terminatePostUri: `${statusQueryGetUri}/terminate` };
    },
  );
  router.on('GET', 'functions/upload-campaign/jobs/:id', (call) => jobFor(call).status);
  router.on('POST', 'functions/upload-campaign/jobs/:id/terminate', (call) => {
    // Checks the owner before the deletion. A second terminate request finds no job and gets the
    // 404.
    jobFor(call);
    jobs.delete(call.path.id);
  });
}
