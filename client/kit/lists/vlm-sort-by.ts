import { Component, computed, inject, input } from '@angular/core';
import type { SortDirection } from './sort/sort-option';
import { sortNames } from './sort/sort-option';
import { VlmListTable } from './vlm-list-table';

/**
 * The head of a column that sorts the list, and turns its order when it does so already. Small screens, which leave out
 * most heads, offer the order by the `sortItems` of `vlm-list-frame`.
 */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector -- only a head may stand in a head row
  selector: 'th[vlmSortBy]',
  template: `
    <button type="button" (click)="sort()">
      <ng-content /><span class="column__sort" [class]="direction()"
        >&nbsp;<i class="fas" [class]="(direction() ?? first()) === 'desc' ? 'fa-caret-down' : 'fa-caret-up'"></i
      ></span>
    </button>
  `,
  host: { class: 'sortable', scope: 'col', '[attr.aria-sort]': 'ariaSort()' },
})
export class VlmSortBy {
  readonly field = input.required<string>({ alias: 'vlmSortBy' });
  /** The direction of the first click; dates mostly begin with the latest. */
  readonly first = input<SortDirection>('asc');

  private readonly table = inject(VlmListTable);
  protected readonly direction = computed(() => {
    const { field, sort } = this.table.list().query();
    return field === this.field() ? sort : undefined;
  });
  protected readonly ariaSort = computed(() => {
    const direction = this.direction();
    return direction ? sortNames[direction] : 'none';
  });

  protected sort(): void {
    const direction = this.direction();
    const sort = direction ? (direction === 'asc' ? 'desc' : 'asc') : this.first();
    this.table.list().ask({ field: this.field(), sort });
  }
}
