/*
 * Takes records through a chain of signals: takeIn() wraps them in rows, search() narrows these to
 * filteredRows, sort() orders them into sortedRows, and pageChanged() cuts out pagedRows. A change
 * enters at its own step and runs on to the end, so a click on a header does not search again. The
 * direction of sorting lives in the column objects themselves, which the table changes in place,
 * while lastSortColumn remembers which of them applies.
 */
import type { OnChanges, SimpleChanges } from '@angular/core';
import { booleanAttribute, Component, computed, input, linkedSignal, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { SanitizeSimplePipe } from '../../../core/text/pipes/sanitize-simple-pipe';
import { UsePipe } from '../../../core/text/pipes/use-pipe';
import { rowsOn } from '../paged-list';
import type { PageSizeOption } from '../paging/page-size-option';
import { pageSizeOption } from '../paging/page-size-option';
import { VlmMobilePagination } from '../paging/vlm-mobile-pagination';
import { VlmPaginationEdit } from '../paging/vlm-pagination-edit';
import { VlmSearch } from '../search/vlm-search';
import type { SortDirection, SortOption } from '../sort/sort-option';
import { sortNames } from '../sort/sort-option';
import { VlmExpandSort2 } from '../sort/vlm-expand-sort2';
import type { TableColumn, TableRow } from './table-column';
import { cellValue, search, sort } from './table-order';

/** Searches, sorts and pages a whole list in the browser. On small screens a responsive one folds its rows. */
@Component({
  selector: 'vlm-table',
  imports: [
    FormsModule,
    SanitizeSimplePipe,
    UsePipe,
    VlmExpandSort2,
    VlmMobilePagination,
    VlmPaginationEdit,
    VlmSearch,
  ],
  templateUrl: './vlm-table.html',
  styleUrl: './vlm-table.scss',
})
export class VlmTable<T extends object> implements OnChanges {
  /** To be given no later than the data, which take their first order from them. */
  readonly columns = input<readonly TableColumn<T>[]>();
  readonly data = input<readonly T[]>();
  readonly responsive = input(false, { transform: booleanAttribute });
  readonly paginationEnabled = input(false, { transform: booleanAttribute });
  readonly searchEnabled = input(false, { transform: booleanAttribute });
  readonly searchPlaceholder = input<string>();
  /** The bar with the search, the sort menu and the compact pager. */
  readonly showHeader = input(false, { transform: booleanAttribute });
  readonly pageSize = input(10);
  /** The `field` of the column that sorts the first data. */
  readonly defaultSort = input<string>();
  readonly defaultSortDir = input<SortDirection | ''>('asc');
  readonly rowClass = input<(row: TableRow<T>) => string>(() => '');
  readonly pageSizes = input<readonly PageSizeOption[]>([10, 25, 50, 100].map(pageSizeOption));

  readonly rows = signal<TableRow<T>[]>([]);
  readonly filteredRows = signal<TableRow<T>[]>([]);
  readonly sortedRows = signal<TableRow<T>[]>([]);
  /** What the table shows. */
  readonly pagedRows = signal<TableRow<T>[]>([]);
  readonly currentPage = signal(1);
  readonly searchFilter = signal('');

  /**
   * Can be set apart from the input, and takes the input's value again when that changes.
   */
  protected readonly rowsPerPage = linkedSignal(() => this.pageSize());
  /**
   * Worked out again when `columns` changes, not when toggleSort() writes a direction into a
   * column, since that is no signal.
   */
  protected readonly sortItems = computed(() =>
    (this.columns() ?? [])
      .filter(({ sortable }) => sortable)
      .map(({ field = '', header, sort }): SortOption => ({ id: field, description: header, sort: sort || undefined })),
  );
  protected readonly cellValue = cellValue;
  private lastSortColumn?: TableColumn<T>;
  /**
   * Once true, later data keep the sorting that the user has left, even if that is none.
   */
  private firstSorted = false;

  ngOnChanges({ data, pageSize, paginationEnabled }: SimpleChanges<VlmTable<T>>): void {
    // New data run the whole chain, paging included, so page settings that change with them need
    // no call of their own.
    if (data) this.takeIn(this.data() ?? []);
    else if (pageSize || paginationEnabled) this.pageChanged();
  }

  /**
   * The text is read from searchFilter, which must be set before. The page goes back to 1 because
   * a shorter result may lack the present one: of five rows, two to a page, page 3 is gone when
   * two rows are found.
   */
  applySearch(_text?: string): void {
    this.currentPage.set(1);
    this.search();
  }

  clearSearch(): void {
    this.searchFilter.set('');
    this.applySearch();
  }

  search(): void {
    const columns = this.columns() ?? [];
    this.filteredRows.set(search(this.rows(), columns, this.searchFilter()));
    if (this.defaultSort() && !this.firstSorted) {
      this.firstSorted = true;
      this.lastSortColumn = columns.find(({ field }) => field === this.defaultSort());
      // Written before sort() runs, which reads the direction from the column. An empty default
      // direction counts as "asc".
      if (this.lastSortColumn) this.lastSortColumn.sort = this.defaultSortDir() || 'asc';
    }
    this.sort(this.lastSortColumn);
  }

  toggleSort(column: TableColumn<T>): void {
    // An ordinary column goes from "asc" to "desc" to unsorted; one with isOppositeSort goes from
    // unsorted to "desc" and back.
    const next = column.sort === 'asc' ? 'desc' : column.sort ? '' : column.isOppositeSort ? 'desc' : 'asc';
    // Columns of one field move together.
    for (const other of this.columns() ?? []) other.sort = other.field === column.field ? next : '';
    this.sort(column);
  }

  /** A choice in the menu is a click on the column's header, and the menu shows the direction that comes of it. */
  mobileSort(option: SortOption): void {
    const column = this.columns()?.find(({ field }) => field === option.id);
    if (!column) return;
    this.toggleSort(column);
    // ExpandSortBase.select() copies the option only after its event, so a direction written
    // during the event reaches the menu. The column's empty string becomes undefined, which is how
    // an option says unsorted.
    option.sort = column.sort || undefined;
  }

  sort(column?: TableColumn<T>): void {
    this.lastSortColumn = column;
    const rows = this.filteredRows();
    // search() leaves filteredRows in the order of the data, so a column without a direction
    // brings that order back.
    this.sortedRows.set(column?.sort ? sort(rows, column.sortField || column.field, column.sort) : [...rows]);
    this.pageChanged();
  }

  pageChanged(): void {
    const page = { page: this.currentPage(), pageSize: this.rowsPerPage() };
    this.pagedRows.set(this.paginationEnabled() ? rowsOn(page, this.sortedRows()) : [...this.sortedRows()]);
  }

  toggleRowExpanded(row: TableRow<T>): void {
    row.expanded = !row.expanded;
    // The row is changed in place, which the signal cannot notice; a new array makes it report.
    // The other lists hold the same row object, so it stays open through sorting and paging.
    this.pagedRows.update((rows) => [...rows]);
  }

  cellClick(column: TableColumn<T>, row: TableRow<T>): void {
    column.cellClick?.(column, row);
  }

  /**
   * "none" marks a column that could be sorted but is not; null is for one that cannot.
   */
  protected ariaSort({ sortable, sort }: TableColumn<T>): string | null {
    if (!sortable) return null;
    return sort ? sortNames[sort] : 'none';
  }

  private takeIn(data: readonly T[]): void {
    // New row objects each time, so details that stood open are closed when data arrive. The index
    // is the place in the data, whatever the sorting.
    this.rows.set(data.map((dataItem, index) => ({ dataItem, index })));
    // Empty data skip search() and so do not use up the default sort: a list that starts empty
    // while it loads is still sorted when its first records come.
    if (data.length) {
      this.search();
      return;
    }
    for (const rows of [this.filteredRows, this.sortedRows, this.pagedRows]) rows.set([]);
  }
}
