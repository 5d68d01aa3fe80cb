import { LiveAnnouncer } from '@angular/cdk/a11y';
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, contentChild, effect, ElementRef, inject, input, TemplateRef } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmContentSpinner } from '../dialogs/spinners/vlm-content-spinner';
import { VlmItemsSlot2 } from '../popups/vlm-items-slot2';
import { VlmLoadFailed } from '../requests/vlm-load-failed';
import type { PagedList } from './paged-list';
import { pageSizeOption } from './paging/page-size-option';
import { VlmMobilePagination } from './paging/vlm-mobile-pagination';
import { VlmPaginationEdit } from './paging/vlm-pagination-edit';
import { VlmSearch } from './search/vlm-search';
import type { SortOption } from './sort/sort-option';
import { VlmExpandSort } from './sort/vlm-expand-sort';
import { VlmNoItems } from './vlm-no-items';

/**
 * All that stands around the rows of a paged list: search, order and pages, and what takes the place of the rows when
 * there are none.
 *
 *     <vlm-list-frame searchPlaceholder="Search groups" [list]="groups">
 *       <vlm-button2 vlmListTools>…</vlm-button2>
 *       <table [vlmListTable]="groups">…</table>
 *       <ng-template #empty>No groups have been added yet.</ng-template>
 *     </vlm-list-frame>
 *
 * A template `#notFound` says that the search has found nothing, where that needs words of its own. An element marked
 * `vlmListEmpty` takes the place of both texts and their picture.
 */
@Component({
  selector: 'vlm-list-frame',
  imports: [
    FormsModule,
    NgTemplateOutlet,
    VlmContentSpinner,
    VlmExpandSort,
    VlmItemsSlot2,
    VlmLoadFailed,
    VlmMobilePagination,
    VlmNoItems,
    VlmPaginationEdit,
    VlmSearch,
  ],
  templateUrl: './vlm-list-frame.html',
  styleUrl: './vlm-list-frame.scss',
})
export class VlmListFrame {
  readonly list = input.required<Omit<PagedList<unknown>, 'change'>>();
  /** Without one there is no search. */
  readonly searchPlaceholder = input<string>();
  /** The order, for screens too narrow for the columns' heads. */
  readonly sortItems = input<readonly SortOption[]>([]);
  readonly pageSizes = input<readonly number[]>();

  protected readonly empty = contentChild('empty', { read: TemplateRef });
  protected readonly notFound = contentChild('notFound', { read: TemplateRef });
  protected readonly sizeOptions = computed(() => this.pageSizes()?.map(pageSizeOption));
  protected readonly hasPages = computed(() => this.list().total() > 0 && this.list().query().pageSize !== Infinity);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const announcer = inject(LiveAnnouncer);
    let known: readonly unknown[] | undefined;
    // The focus stays in the search, the filter or the pager. Rows that come or go by themselves are no answer to these.
    effect(() => {
      const { filter, isLoaded, isLoading, page, searched, total } = this.list();
      if (isLoading()) return;
      const asked = isLoaded() ? [filter(), searched(), page()] : undefined;
      const isAnswer = known && asked?.some((each, index) => each !== known?.[index]);
      known = asked;
      if (!isAnswer) return;
      const results = `${total()} result${total() === 1 ? '' : 's'}`;
      const news = `${results}${searched() && ` for ${searched()}`}${page() > 1 ? `, page ${page()}` : ''}`;
      const nothing = this.element.querySelector('vlm-no-items')?.textContent.trim() ?? '';
      void announcer.announce(total() ? news : nothing);
    });
  }

  /** The pager under the list would lead to the end of the next page otherwise. */
  protected turnFromBelow(page: number): void {
    this.list().ask({ page });
    this.element.scrollIntoView();
  }
}
