import { Component, signal } from '@angular/core';
import { VlmPopper } from '../../../popups/vlm-popper';
import { ExpandSortBase } from './expand-sort-base';
import type { SortChoice, SortOption } from './sort-option';

/** Sorts by an option in the direction that the option brings with it. */
@Component({
  selector: 'vlm-expand-sort',
  imports: [VlmPopper],
  template: `
    <div
      class="vlm-expand-sort"
      [class.selector-opened]="isSelectorOpened()"
      [class.has-selected]="chosen() !== undefined"
    >
      <button
        type="button"
        class="expand-sort__toggler"
        placement="bottom-start"
        [title]="label"
        [vlmPopper]="list"
        [popperId]="popoverId"
        (onPopperShow)="toggleSelector($event)"
      >
        <i class="fas fa-sort"></i>
      </button>
      <div #list class="expand-sort__list">
        <div class="expand-sort__header">
          <i class="fas fa-sort"></i>
          <span class="expand-sort__hint">Sort by:</span>
        </div>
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
export class VlmExpandSort extends ExpandSortBase {
  override readonly popoverId = this.vlmPopperService.createRandomId('vlmExpandSort');
  protected override readonly chosen = signal<SortChoice | undefined>(undefined);

  protected override turn(option: SortOption): SortOption['sort'] {
    return option.sort;
  }

  /** Two options may sort by one field, in either direction. */
  protected override isChosen(option: SortOption): boolean {
    return super.isChosen(option) && this.chosen()?.sort === option.sort;
  }
}
