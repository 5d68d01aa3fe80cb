import { once } from 'node:events';
import { Worker } from 'node:worker_threads';
import type { UploadedDetailedImportColumnDto } from '../../client/contacts/import/api/contacts-import-dto.ts';
import { phoneNumbersIn } from '../../client/core/text/phone-numbers-in.ts';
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

/** The telephone numbers in a text, in any spelling, each once. Here a cell also ends at a comma or behind a label. */
export function numbersIn(text: string): string[] {
  const cells = text
    .replace(/["'<>[\]{}!?*•\p{Pi}\p{Pf}\p{So}]/gu, ' ')
    // A label may touch a number in groups, as in "(C)202-555-0188" and "202-555-0188ext12". Codes are written in one.
    .replace(/(?<=\p{L}[).#-]{0,2})(?=(?:\+?1[\s.-]?)?(?:\(\d{3}\)\s?\d{3}[\s.-]|\d{3}([\s.-])\d{3}\1)\d{4})/gu, ' ')
    .replace(/(?<=\D\d{3}[\s.-]\d{4})(?=\p{L})/gu, ' ')
    .replace(/[,;|]|(?<=\p{L}|\d{4}):|(?<=\d{4})(?:\/|-(?!\d))/gu, '\t');
  return [...new Set(Array.from(phoneNumbersIn(cells), (number) => tenDigits(number)!))];
}

/** The same in the whole of a table. */
export function numbersInTable(table: string[][]): string[] {
  return numbersIn(
    withoutCodes(table)
      .map((cells) => cells.join('\t'))
      .join('\n'),
  );
}

/** The telephone number in a cell. A country's code may stand in the one before it. */
export function numberAt(cells: string[], index: number): string | undefined {
  const [code = ''] = /^\+\d{1,3}$/.exec(cells[index - 1] ?? '') ?? [];
  return numbersIn(`${code} ${cells[index] ?? ''}`)[0];
}

export function widthOf(table: string[][]): number {
  return table.reduce((widest, { length }) => Math.max(widest, length), 0);
}

const whose =
  'best|prefer\\w*|home|work|office|business|main|primary|second\\w*|day\\w*|evening|other|alt\\w*|contact|text|sms';
/** "Home #" names telephone numbers, "Phone ID" codes. */
const phoneName = new RegExp(
  String.raw`(?:phone|mobile|cell(?![aei])|(?<![a-z])(?:(?:tel|ph)\b|(?:${whose})\W*(?:number|no\b|#)))(?!.*(?:\b|_)id\b)`,
  'i',
);
const numbered =
  'patient|case|member\\w*|policy|ticket|claim|licen[cs]e|file|loan|conf\\w*|fax|student|employee|serial|tracking|' +
  'receipt|transaction|insurance|registration|card|booking|rx';
const codeName = new RegExp(
  String.raw`record|account|acct|chart|\b(?:mrn|npi)|code|\bref|order|invoice|id\b|(?:${numbered})[\W_]*(?:number|no\b|#)`,
  'i',
);
const isPhoneName = (header = '') => phoneName.test(header);

/** The names of the columns, where one may be for telephone numbers. Titles may stand above them, which fill few cells. */
function headersOf(table: string[][]): string[] {
  const width = widthOf(table);
  const isFull = (cells: string[]) => cells.filter(Boolean).length > Math.max(1, width / 2);
  const isHeader = (cells: string[]) => cells.some((cell) => isPhoneName(cell) || /^(?:number|#)$/i.test(cell));
  const hasNumber = (cells: string[]) => numbersIn(cells.join('\t')).length > 0;
  return table.slice(0, 5).find((cells) => isFull(cells) && isHeader(cells) && !hasNumber(cells)) ?? [];
}

/** The table without the codes that look like telephone numbers: ten bare digits in a column that is named for codes. */
export function withoutCodes(table: string[][]): string[][] {
  const isCode = headersOf(table).map((header) => !isPhoneName(header) && codeName.test(header));
  return table.map((cells) => cells.map((cell, i) => (isCode[i] && /^1?\d{10}(?:\.0?)?$/.test(cell) ? '' : cell)));
}

/** The column with the most telephone numbers: of those that are named for them, else of those that are not for codes. */
export function phoneColumnOf(table: string[][], headers = headersOf(table)): number {
  const counts = Array.from({ length: widthOf(table) }, (_, i) => table.filter((cells) => numberAt(cells, i)).length);
  const among = (isWanted: (header?: string) => boolean) =>
    counts.map((count, i) => (isWanted(headers[i]) ? count : 0));
  const candidates =
    [among(isPhoneName), among((header = '') => !codeName.test(header))].find((some) => some.some(Boolean)) ?? counts;
  const most = Math.max(0, ...candidates);
  if (most === 0) throw new HttpError(400, 'No column of this file holds telephone numbers.');
  return candidates.indexOf(most);
}

/** Takes the column with the most telephone numbers for the contacts' own, and describes the others, to be chosen from. */
export function linesOf(
  table: string[][],
  headers: string[] | undefined,
): { columns: UploadedDetailedImportColumnDto[]; lines: Line[] } {
  const phoneIndex = phoneColumnOf(table, headersOf([headers ?? [], ...table]));
  const lines = table.flatMap((cells) => {
    const phoneNumber = numberAt(cells, phoneIndex);
    return phoneNumber ? [{ phoneNumber, cells }] : [];
  });
  const columns = Array.from({ length: widthOf(table) }, (_, index) => ({
    index,
    header: headers?.[index] || `Column ${index + 1}`,
    value: table.find((cells) => cells[index])?.[index] ?? '',
  }));
  return { lines, columns: columns.filter(({ index, value }) => index !== phoneIndex && value) };
}
