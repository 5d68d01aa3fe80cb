import { once } from 'node:events';
import { Worker } from 'node:worker_threads';
import type { UploadedDetailedImportColumnDto } from '../../client/contacts/import/api/contacts-import-dto.ts';
import { tenDigits } from '../business/phone-number.ts';
import { HttpError } from '../http/router.ts';

/** A line of a sheet, with the number of the contact that it is about. */
export interface Line {
  phoneNumber: string;
  cells: string[];
}

/** The filled rows of a CSV, Excel or text file. A big one takes seconds, so that is done in a thread of its own. */
export async function readTable(data: Buffer): Promise<string[][]> {
  const thread = new Worker(new URL('sheet-thread.ts', import.meta.url), { workerData: data });
  const [rows] = await once(thread, 'message').catch(() => {
    throw new HttpError(400, 'This file cannot be read. Please save it as .csv, .xlsx or .txt, and try again.');
  });
  return rows as string[][];
}

const between = String.raw`[^\S\n]?[().\/\u2010-\u2015-]?[^\S\n]?`;
const numbers = new RegExp(String.raw`(?<!\d)(1${between})?\d{3}${between}\d{3}${between}\d{4}(?!\d)`, 'g');

/**
 * The beginning of another country's number, whose rest is too short to pass for a number of its own. Many write "011"
 * or "00" for the "+"; behind a point or a colon that is the end of a price or a time.
 */
const foreign = /(?:\+[^\w+\n]*[02-9]|(?<![\w.:])0(?:0|11)[ .-]?[2-9])(?:[^\w+\n]*\d){5}/g;

/** The telephone numbers in a text, in any spelling, each once. */
export function numbersIn(text: string): string[] {
  return [...new Set(Array.from(text.replace(foreign, 'x').matchAll(numbers), ([number]) => tenDigits(number)!))];
}

export function widthOf(table: string[][]): number {
  return table.reduce((widest, { length }) => Math.max(widest, length), 0);
}

/** The column with the most telephone numbers. */
export function phoneColumnOf(table: string[][]): number {
  const counts = Array.from({ length: widthOf(table) }, (_, i) => table.filter((cells) => tenDigits(cells[i])).length);
  const most = Math.max(0, ...counts);
  if (most === 0) throw new HttpError(400, 'No column of this file holds telephone numbers.');
  return counts.indexOf(most);
}

/** Takes the column with the most telephone numbers for the contacts' own, and describes the others, to be chosen from. */
export function linesOf(
  table: string[][],
  headers: string[] | undefined,
): { columns: UploadedDetailedImportColumnDto[]; lines: Line[] } {
  const phoneIndex = phoneColumnOf(table);
  const lines = table.flatMap((cells) => {
    const phoneNumber = tenDigits(cells[phoneIndex]);
    return phoneNumber ? [{ phoneNumber, cells }] : [];
  });
  const columns = Array.from({ length: widthOf(table) }, (_, index) => ({
    index,
    header: headers?.[index] || `Column ${index + 1}`,
    value: table.find((cells) => cells[index])?.[index] ?? '',
  }));
  return { lines, columns: columns.filter(({ index, value }) => index !== phoneIndex && value) };
}
