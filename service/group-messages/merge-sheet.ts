/*
 * Turns an uploaded table into merge columns, rows of values by telephone number, and a list of
 * errors. Faults in the first row stop the reading, as values couldn't be tied to names; faults in
 * a single row are only reported. A separate function works out average lengths from the columns
 * and rows.
 */
import type { MergeDataErrorType } from '../../client/business/group-messages/group-message-records.ts';
import type { UploadedMergeDataDto } from '../../client/group-messages/api/group-messages-dto.ts';
import { formatted } from '../business/phone-number.ts';
import type { MergeSheet } from '../business/records.ts';
import { numberAt, widthOf, withoutCodes } from '../contacts/sheet.ts';

const failure: MergeDataErrorType = 0;
const invalidPhoneNumber: MergeDataErrorType = 1;
const missingValue: MergeDataErrorType = 2;

/** Nobody reads more errors of a kind. */
const maxErrors = 200;

type Errors = UploadedMergeDataDto['Errors'];

function errorsOf(ErrorType: MergeDataErrorType, messages: string[]): Errors {
  // 203 messages become the first 200 and a line that tells of 3 more.
  const rest = messages.length - maxErrors;
  const shown = rest > 0 ? [...messages.slice(0, maxErrors), `There are ${rest} more like these.`] : messages;
  return shown.map((Message) => ({ Message, ErrorType }));
}

function failuresOf(header: string[], width: number): string[] {
  if (numberAt(header, 0)) return ['The first row holds a telephone number where the names of the columns belong.'];
  // Runs to the full width of the table, so a column that has values but no header cell shows up
  // as nameless. The first column, which holds the numbers, needs no name.
  const names = Array.from({ length: width - 1 }, (_, i) => header[i + 1] ?? '');
  const twice = names.filter((name, i) => name && names.indexOf(name) < i);
  // The names start at the second column, hence i + 2. The set reports a name once, even if three
  // columns bear it.
  return [
    ...names.flatMap((name, i) => (name ? [] : `Column ${i + 2} has no name.`)),
    ...[...new Set(twice)].map((name) => `More than one column is named "${name}".`),
  ];
}

/** Reads a table whose first row names the columns, and whose first column holds telephone numbers. */
export function readMergeSheet(table: string[][]): Pick<MergeSheet, 'columns' | 'rows'> & { errors: Errors } {
  // Brackets mark a column in the text, and can't stand in its name.
  const [header = [], ...lines] = table.map((cells, i) =>
    i ? cells : cells.map((cell) => cell.replace(/[[\]]/g, '')),
  );
  const width = widthOf(table);
  const columns = header.slice(1, width);
  const rows = new Map<string, string[]>();
  const failures = failuresOf(header, width);
  // Used only to find the numbers; the messages quote the cells as uploaded. The first row is
  // dropped so that phones and lines share their index.
  const [, ...phones] = withoutCodes(table);
  const invalid: string[] = [];
  const missing: string[] = [];
  for (const [i, line] of (failures.length ? [] : lines).entries()) {
    const phoneNumber = numberAt(phones[i], 0);
    const [first = '', ...cells] = line;
    if (!phoneNumber)
      invalid.push(first ? `"${first}" is not a telephone number.` : `No telephone number: ${cells.join(', ')}`);
    else if (rows.has(phoneNumber))
      invalid.push(`${formatted(phoneNumber)} stands in more than one row. Only the first one counts.`);
    else {
      // Short rows are filled up, so each row has as many values as there are columns, which
      // mergeFieldsOf relies on.
      const values = columns.map((_, i) => cells[i] ?? '');
      rows.set(phoneNumber, values);
      // A row with gaps is kept and reported all the same.
      const empty = columns.filter((_, i) => !values[i]);
      if (empty.length) missing.push(`${formatted(phoneNumber)}: ${empty.join(', ')}`);
    }
  }
  // Comes on top of the errors of the single rows: a sheet with one bad number gives two errors.
  if (!failures.length && !rows.size) failures.push('The first column holds no telephone numbers.');
  const errors = [
    ...errorsOf(failure, failures),
    ...errorsOf(invalidPhoneNumber, invalid),
    ...errorsOf(missingValue, missing),
  ];
  return { columns, rows, errors };
}

/** The columns as their length counts in a text. */
export function mergeFieldsOf({ columns, rows }: Pick<MergeSheet, 'columns' | 'rows'>) {
  return columns.map((fieldName, i) => {
    let length = 0;
    for (const cells of rows.values()) length += cells[i].length;
    return { fieldName, averageLength: length / rows.size };
  });
}
