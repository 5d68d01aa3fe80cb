import { Reply } from './router.ts';

// A cell that begins like a formula would run as one.
const cell = (text: string) => `"${text.replace(/^[=+\-@\t\r]/, "'$&").replaceAll('"', '""')}"`;

/** A table for spreadsheet programs, which the client saves under the given name; its first row names the columns. */
export function csvFile(name: string, rows: string[][]): Reply {
  const lines = rows.map((row) => `${row.map(cell).join(',')}\r\n`);
  return new Reply(`\ufeff${lines.join('')}`, { 'Content-Type': 'text/csv; charset=utf-8', 'x-filename': name });
}
