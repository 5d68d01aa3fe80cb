import type { SortDirection } from '../sort/sort-option';

/** A record in the table, which knows its place in the data and whether its details stand open. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- a table shows any record; its screen knows which
export interface TableRow<T = any> {
  dataItem: T;
  index: number;
  expanded?: boolean;
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- a table shows any record; its screen knows which
export interface TableColumn<T = any> {
  /** The record's property in the cells; a column of icons has none. */
  field?: string;
  header: string;
  sortable?: boolean;
  /** Sorts by another property than the one shown. */
  sortField?: string;
  /** The first click on the header sorts descending. */
  isOppositeSort?: boolean;
  /** The present direction, kept by the table. */
  sort?: SortDirection | '';
  /** The search looks into this column; with "phoneNumber" it also compares the digits alone. */
  filter?: boolean | 'phoneNumber';
  /** A pipe's name, as the screen provides it. */
  format?: string;
  formatOptions?: unknown;
  /** Markup in place of the value. What it takes from the record must be escaped. */
  renderFunction?: (record: T) => string;
  /** Classes of an icon at the end of the cell. */
  icon?: string;
  cellClick?: (column: TableColumn<T>, row: TableRow<T>) => void;
  headerClass?: string;
  cellClass?: string;
  headerStyle?: Record<string, string>;
  cellStyle?: Record<string, string>;
}
