import { Component, computed, signal } from '@angular/core';
import { VlmPopper } from '../../../popups/vlm-popper';
import { ExpandSortBase } from './expand-sort-base';
import type { SortChoice, SortDirection, SortOption } from './sort-option';

/** Shows the direction on its button, and turns it when an option is chosen again. */
@Component({
  selector: 'vlm-expand-sort2',
  imports: [VlmPopper],
  template: `
    <div
      class="vlm-expand-sort2"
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
        @if (chosen()) {
          <i class="fas fa-sort-up" [class.sort-up]="arrow() === 'up'"></i>
          <i class="fas fa-sort-down" [class.sort-down]="arrow() === 'down'"></i>
        } @else {
          <i class="fas fa-sort"></i>
        }
      </button>
      <div #list class="expand-sort__list">
        <div class="expand-sort__header">
          <span class="header-sort">
            @if (chosen()) {
              <i class="fas fa-sort-up"></i>
              <i class="fas fa-sort-down"></i>
            } @else {
              <i class="fas fa-sort"></i>
            }
          </span>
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
export class VlmExpandSort2 extends ExpandSortBase {
  override readonly popoverId = this.vlmPopperService.createRandomId('vlmExpandSort2');
  protected override readonly chosen = signal<SortChoice | undefined>(undefined);
  protected readonly arrow = computed(() => {
    const { sort, reverseIcon = false } = this.chosen() ?? {};
    return sort && ((sort === 'desc') === reverseIcon ? 'down' : 'up');
  });

  protected override turn(option: SortOption): SortDirection {
    return option.sort === 'asc' ? 'desc' : 'asc';
  }
}
