import { parentPort, workerData } from 'node:worker_threads';
import type { CellValue } from 'read-excel-file/node';
import { readSheet } from 'read-excel-file/node';
import { cellText, csvRows } from '../http/csv.ts';

function excelText(cell: CellValue | null): string {
  // As dates are written where the telephone numbers have ten digits. Excel's know no time zone.
  if (cell instanceof Date) return cell.toLocaleDateString('en-US', { timeZone: 'UTC' });
  return String(cell ?? '');
}

function textIn(data: Buffer): string {
  const isWide = data[0] === 0xff && data[1] === 0xfe;
  const encodings = isWide ? ['utf-16le'] : ['utf-8', 'windows-1252'];
  for (const encoding of encodings) {
    try {
      const text = new TextDecoder(encoding, { fatal: true }).decode(data);
      if (!text.includes('\0')) return text;
    } catch {
      // Older programs write their own country's letters.
    }
  }
  throw new Error('This is no text.');
}

const { buffer, byteOffset, length } = workerData as Uint8Array<ArrayBuffer>;
const data = Buffer.from(buffer, byteOffset, length);
const isZip = data.toString('latin1', 0, 4) === 'PK\u0003\u0004';
const rows = isZip ? (await readSheet(data)).map((row) => row.map(excelText)) : csvRows(textIn(data));
const filled = rows.map((row) => {
  const cells = row.map((cell) => cellText(cell.trim()));
  // Spreadsheet programs also store columns that were filled once.
  return cells.slice(0, cells.findLastIndex(Boolean) + 1);
});
parentPort!.postMessage(filled.filter((row) => row.length));
