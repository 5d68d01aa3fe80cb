import { once } from 'node:events';
import { Worker } from 'node:worker_threads';
import { tenDigits } from '../business/phone-number.ts';
import { HttpError } from '../http/router.ts';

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

/** The telephone numbers in a text, in any spelling, each once. */
export function numbersIn(text: string): string[] {
  return [...new Set(Array.from(text.matchAll(numbers), ([number]) => tenDigits(number)!))];
}
