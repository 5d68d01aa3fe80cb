import { Component } from '@angular/core';
import { VlmPopper } from '../../popups/vlm-popper';
import { ExpandSortBase } from './expand-sort-base';
import type { SortChoice, SortDirection, SortOption } from './sort-option';

const IMAGES = '/vlm-assets/images/admin/mobile-sort-arrows';

/** For the grids of the staff portal: choosing an option again goes from ascending to descending to unsorted. */
@Component({
  selector: 'vlm-expand-sort-black',
  imports: [VlmPopper],
  template: `
    <div
      class="vlm-expand-sort-black"
      [class.selector-opened]="isSelectorOpened()"
      [class.has-selected]="chosen() !== undefined"
    >
      <button
        type="button"
        class="expand-sort__toggler"
        placement="bottom-start"
        [attr.aria-label]="label"
        [vlmPopper]="list"
        [popperId]="popoverId"
        (onPopperShow)="toggleSelector($event)"
      >
        <span class="expand-sort__hint">Sort by:</span>
        <img class="sort-icon" alt="" [src]="image" />
      </button>
      <div #list class="expand-sort__list">
        @for (option of items(); track option) {
          <button
            type="button"
            class="vlm-menu-item expand-sort__row"
            [class.row-selected]="isChosen(option)"
            [attr.aria-current]="isChosen(option) || null"
            (click)="select(option)"
          >
            {{ option.description }}
          </button>
        }
      </div>
    </div>
  `,
  styleUrl: './expand-sort.scss',
})
export class VlmExpandSortBlack extends ExpandSortBase {
  override readonly popoverId = this.vlmPopperService.createRandomId('vlmExpandSortBlack');

  protected get image(): string {
    const { sort } = this.chosen() ?? {};
    return `${IMAGES}${sort ? { asc: '-up', desc: '-down' }[sort] : ''}.svg`;
  }

  protected override turn(_option: SortOption, { sort }: SortChoice): SortDirection | undefined {
    if (sort === 'asc') return 'desc';
    return sort === 'desc' ? undefined : 'asc';
  }
}
