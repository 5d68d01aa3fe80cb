import type { SortDirection } from '../sort/sort-option';
import type { TableColumn, TableRow } from './table-column';

export function cellValue(record: object, field?: string): unknown {
  return field && (record as Record<string, unknown>)[field];
}

/** The rows that hold the text in one of the searched columns; without such columns they all do. */
export function search(rows: readonly TableRow[], columns: readonly TableColumn[], text: string): TableRow[] {
  const searched = columns.filter(({ filter }) => filter);
  if (!text || !searched.length) return [...rows];
  const sought = text.toUpperCase();
  const digits = text.replace(/\D/g, '');
  return rows.filter(({ dataItem }) =>
    searched.some(({ field, filter }) => {
      const value = String(cellValue(dataItem, field) ?? '').toUpperCase();
      return value.includes(sought) || (filter === 'phoneNumber' && digits !== '' && value.includes(digits));
    }),
  );
}

/** Equal values keep their order, or turn it for "desc"; records without a value come last in ascending order. */
export function sort(rows: readonly TableRow[], field: string | undefined, direction: SortDirection): TableRow[] {
  // Read once a row, not once a comparison.
  const keyed = rows.map((row) => ({ row, ...sortKey(cellValue(row.dataItem, field)) }));
  keyed.sort((a, b) => a.rank - b.rank || (a.key < b.key ? -1 : a.key > b.key ? 1 : 0));
  const sorted = keyed.map(({ row }) => row);
  return direction === 'desc' ? sorted.reverse() : sorted;
}

/** What a value is sorted by, after all of a lower rank. */
export function sortKey(value: unknown): { rank: number; key: string | number } {
  const key = value instanceof Date ? value.getTime() : value;
  if (key === null) return { rank: 1, key: 0 };
  // An unreadable number or date would compare as neither less nor more and leave the rest unsorted.
  if (key === undefined || Number.isNaN(key)) return { rank: 2, key: 0 };
  return { rank: 0, key: key as string | number };
}
