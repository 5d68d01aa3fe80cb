import { NgTemplateOutlet } from '@angular/common';
import type { OnChanges, SimpleChanges } from '@angular/core';
import {
  booleanAttribute,
  Component,
  computed,
  contentChild,
  contentChildren,
  inject,
  input,
  output,
} from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';
import type { SortDirection } from '../sort/sort-option';
import { sortNames } from '../sort/sort-option';
import type { GridRowClick, GridState } from './grid-records';
import { VlmGridDetailsTemplate, VlmGridEmptyTemplate } from './grid-templates';
import { VlmGridCell } from './vlm-grid-cell';
import { VlmGridColumn } from './vlm-grid-column';
import { VlmGridExpandCell } from './vlm-grid-expand-cell';
import { VlmGridService } from './vlm-grid-service';

/** One page of records in the columns that its screen declares. The screen sorts and pages them. */
@Component({
  selector: 'vlm-grid',
  imports: [NgTemplateOutlet, VlmGridCell, VlmGridExpandCell],
  templateUrl: './vlm-grid.html',
  styleUrl: './vlm-grid.scss',
  providers: [VlmGridService],
})
export class VlmGrid<T extends object> implements OnChanges {
  readonly data = input<readonly T[]>();
  readonly state = input<GridState>({ field: '', page: 1, pageSize: 25 });
  /** The fields after which a row's buttons are named, such as "firstName lastName". */
  readonly rowName = input('');
  /** The screen sizes with a header row, such as "lg xl". */
  readonly headerMedia = input<string>();
  readonly expandOnRowClick = input(false, { transform: booleanAttribute });
  /** A header asks for another order, from the first page on. A state that the screen gives is not reported back. */
  readonly gridStateChanged = output<GridState>();

  protected readonly vlmGridService = inject(VlmGridService);
  private readonly rowClicks = new Subject<GridRowClick>();
  readonly rowClick = outputFromObservable(this.rowClicks);

  protected readonly detailsTemplate = contentChild(VlmGridDetailsTemplate);
  protected readonly emptyTemplate = contentChild(VlmGridEmptyTemplate);
  protected readonly shownColumns = computed(() =>
    this.columns()
      .map((column, columnIndex) => ({ column, columnIndex }))
      .filter(({ column }) => column.isVisible()),
  );
  /** The column with the button that does for the keyboard what a click on the row does. */
  protected readonly opener = computed(() => {
    const isExpander = ({ column }: { column: VlmGridColumn }) => column.columnType() === 'expandColumn';
    const columns = this.shownColumns();
    return this.expandOnRowClick() && columns.some(isExpander) ? undefined : columns.find((each) => !isExpander(each));
  });
  private readonly columns = contentChildren(VlmGridColumn);

  ngOnChanges({ data }: SimpleChanges<VlmGrid<T>>): void {
    // The places now belong to other records.
    if (data) this.vlmGridService.expandedRows.set(new Map());
  }

  toggleSort(column: VlmGridColumn): void {
    if (!column.isSortable()) return;
    const sort = this.direction(column) === 'asc' ? 'desc' : 'asc';
    this.gridStateChanged.emit({ ...this.state(), field: column.field() ?? '', sort, page: 1 });
  }

  onRowClick(dataItem: T, rowIndex: number, columnIndex: number): void {
    const click = { dataItem, rowIndex, columnIndex };
    this.vlmGridService.onRowClick(click);
    this.rowClicks.next(click);
    if (this.expandOnRowClick()) this.vlmGridService.toggleRow(rowIndex);
  }

  protected nameOf(record: T): string {
    const values = record as Record<string, unknown>;
    return this.rowName()
      .split(' ')
      .map((field) => values[field])
      .join(' ');
  }

  protected isClickable(): boolean {
    return this.expandOnRowClick() || this.rowClicks.observed;
  }

  protected direction(column: VlmGridColumn): SortDirection | undefined {
    const { field, sort } = this.state();
    return column.isSortable() && column.field() === field ? sort : undefined;
  }

  protected ariaSort(column: VlmGridColumn): string | null {
    if (!column.isSortable()) return null;
    const direction = this.direction(column);
    return direction ? sortNames[direction] : 'none';
  }
}
