import { Reply } from './router.ts';

// A cell that begins like a formula would run as one. An apostrophe keeps it a text.
const cell = (text: string) => `"${text.replace(/^'*[=+\-@\t\r]/, "'$&").replaceAll('"', '""')}"`;

/** The text of such a cell, also when a spreadsheet program has stored it since. */
export const cellText = (cell: string) => cell.replace(/^'(?='*[=+\-@\t\r])/, '');

/** A table as spreadsheet programs open it; its first row names the columns. */
export function csvText(rows: string[][]): string {
  return `\ufeff${rows.map((row) => `${row.map(cell).join(',')}\r\n`).join('')}`;
}

/** The same as a download, which the client saves under the given name. */
export function csvFile(name: string, rows: string[][]): Reply {
  return new Reply(csvText(rows), { 'Content-Type': 'text/csv; charset=utf-8', 'x-filename': name });
}

/** The cells of such a table; programs separate them in different ways. */
export function csvRows(file: string): string[][] {
  // Some files begin with a line for Excel alone, others with a title, which shares no separator with the next line.
  const text = file.replace(/^sep=.[\r\n]+/i, '');
  const line = /^.*[,;\t|].*$/gm;
  const [first, second] = [line.exec(text), line.exec(text)].map((found) => found?.[0] ?? '');
  const separators = [',', ';', '\t', '|'];
  const isShared = separators.some((each) => first.includes(each) && second.includes(each));
  const names = isShared ? first : first + second;
  const separator = separators.reduce((a, b) => (names.split(b).length > names.split(a).length ? b : a));
  const plain = `[^${separator}\\r\\n]*`;
  const cells = new RegExp(`(?:"([^"]*(?:""[^"]*)*)"|(${plain}))([${separator}]|\\r?\\n|\\r|$)`, 'gy');
  const rows: string[][] = [[]];
  for (const [whole, quoted, bare, end] of text.matchAll(cells)) {
    if (!whole && rows.at(-1)!.length === 0) break;
    rows.at(-1)!.push(quoted?.replaceAll('""', '"') ?? bare ?? '');
    if (end !== separator) rows.push([]);
  }
  return rows.filter((row) => row.length > 0);
}
