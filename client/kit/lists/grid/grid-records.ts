import type { SortDirection } from '../sort/sort-option';

/** How a grid's screen has sorted and paged the records; pages count from 1. */
export interface GridState {
  field: string;
  sort?: SortDirection;
  page: number;
  pageSize: number;
}

export interface GridRowClick {
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- a grid shows any record; its screen knows which
  dataItem: any;
  /** The row's place on the page, from 0. */
  rowIndex: number;
  /** The column's place among all that the screen declares, hidden ones included. */
  columnIndex: number;
}
