import { Component, input, ViewEncapsulation } from '@angular/core';
import type { PagedList } from './paged-list';

/**
 * The looks of a list's table, for rows that their page writes itself. Their classes: `vlm-wide` is left out on small
 * screens and `vlm-narrow` on all others, `vlm-figure` sets numbers to the right, `vlm-selected` marks a row,
 * `vlm-row-link` is the button that opens its record, `vlm-opens` a row whose whole surface does so, and
 * `vlm-row-tool` a button that is its icon. A native checkbox selects a row. In a table of the class `vlm-captioned`
 * small screens show the cells of a row one below the other, each beside its `data-caption`.
 */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector -- only a table may hold rows
  selector: 'table[vlmListTable]',
  template: '<ng-content />',
  styleUrl: './vlm-list-table.scss',
  // Its rows and cells belong to the page.
  encapsulation: ViewEncapsulation.None,
  host: { class: 'vlm-list-table' },
})
export class VlmListTable {
  /** The list that the heads sort. */
  readonly list = input.required<Pick<PagedList<unknown>, 'ask' | 'query'>>({ alias: 'vlmListTable' });
}
