import { Component, input, linkedSignal, signal, untracked } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import { pageSizeOption } from '@client/kit/lists/paging/page-size-option';
import { VlmMobilePagination } from '@client/kit/lists/paging/vlm-mobile-pagination';
import { VlmPaginationEdit } from '@client/kit/lists/paging/vlm-pagination-edit';
import { VlmBlackSearch } from '@client/kit/lists/search/vlm-black-search';
import type { SortChoice } from '@client/kit/lists/sort/sort-option';
import { VlmExpandSortBlack } from '@client/kit/lists/sort/vlm-expand-sort-black';
import { VlmListFrame } from '@client/kit/lists/vlm-list-frame';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';

/**
 * All that stands around the grid of a list in the portal: search, order and pages.
 *
 *     <vlm-admin-list searchPlaceholder="Search users" [list]="users" [sortItems]="sortItems">
 *       <vlm-button vlmListTools>…</vlm-button>
 *       <vlm-grid [data]="users.rows()" [state]="users.query()" (gridStateChanged)="users.ask($event)">…</vlm-grid>
 *     </vlm-admin-list>
 */
@Component({
  selector: 'vlm-admin-list',
  imports: [
    FormsModule,
    VlmBlackSearch,
    VlmContentSpinner,
    VlmExpandSortBlack,
    VlmLoadFailed,
    VlmMobilePagination,
    VlmPaginationEdit,
  ],
  templateUrl: './vlm-admin-list.html',
  styleUrl: './vlm-admin-list.scss',
})
export class VlmAdminList extends VlmListFrame {
  /** What stands in the place of the rows when there are none. */
  readonly emptyText = input('No Rows');

  /** It follows the way back to another search, but stays as typed when a search has failed. */
  protected readonly searchText = linkedSignal<string, string>({
    source: () => this.list().query().search,
    computation: (search, before) => (before && untracked(this.list().hasFailed) ? before.value : search),
  });
  protected override readonly sizeOptions = signal([10, 25, 50].map(pageSizeOption));

  /** Another order keeps the page. What is no longer sorted is sorted upwards. */
  protected sort({ id, sort = 'asc' }: SortChoice): void {
    this.list().ask({ field: id, sort, page: this.list().page() });
  }
}
