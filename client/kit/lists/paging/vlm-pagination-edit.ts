import { Component, computed, input, signal } from '@angular/core';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { optionalNumber } from '../../inputs/control/input-transforms';
import { ValueAccessorBase } from '../../inputs/control/value-accessor-base';

/** The pager under a list: its value is the page, from 1, which can also be typed. */
@Component({
  selector: 'vlm-pagination-edit',
  imports: [NumberPipe],
  template: `
    <nav class="vlm-pagination-edit" aria-label="Pages">
      <button
        type="button"
        class="pagination-button left"
        title="Previous page"
        [class.disabled]="!canPrev()"
        [attr.aria-disabled]="!canPrev() || null"
        (click)="selectPrevious()"
      >
        <i class="fal fa-angle-left"></i>
      </button>
      @if (pages() > 0) {
        <input
          #box
          class="pagination-edit"
          type="number"
          min="1"
          aria-label="Page"
          [value]="pageNew()"
          (input)="pageNew.set(read(box))"
          (keydown.enter)="enter(box)"
          (blur)="leave(box)"
        />
      } @else {
        <input class="pagination-edit" type="number" min="0" value="0" aria-label="Page" readonly />
      }
      <span
        >&ngsp;of <span class="pages-total">{{ pages() | vlmNumber }}</span></span
      >
      <button
        type="button"
        class="pagination-button right"
        title="Next page"
        [class.disabled]="!canNext()"
        [attr.aria-disabled]="!canNext() || null"
        (click)="selectPage(page + 1)"
      >
        <i class="fal fa-angle-right"></i>
      </button>
    </nav>
  `,
  styleUrl: './vlm-pagination-edit.scss',
  host: { class: 'vlm-toast-floor' },
})
export class VlmPaginationEdit extends ValueAccessorBase<number> {
  /** Entries in the whole list. */
  readonly total = input(undefined, { transform: optionalNumber });
  readonly pageSize = input(undefined, { transform: optionalNumber });

  readonly pages = computed(() => {
    const [total, pageSize] = [this.total(), this.pageSize()];
    return !pageSize || total === undefined ? 1 : Math.ceil(total / pageSize);
  });
  readonly canPrev = computed(() => this.page > 1);
  readonly canNext = computed(() => this.page * (this.pageSize() ?? NaN) < (this.total() ?? NaN));
  /** The number in the box, ahead of the page while it is typed. */
  readonly pageNew = signal<number | null>(null);

  get page(): number {
    return this.innerValue;
  }

  override writeValue(page: number): void {
    super.writeValue(page);
    this.pageNew.set(page);
  }

  /** Reports a page that exists, also the one that is shown already. */
  selectPage(page: number): void {
    if (!(page > 0 && page <= this.pages())) return;
    this.writeValue(page);
    this.valueChanged();
  }

  /** Leads back to the last page when the list has become shorter than the page that is shown. */
  protected selectPrevious(): void {
    this.selectPage(Math.min(this.page - 1, this.pages()));
  }

  protected read(box: HTMLInputElement): number | null {
    return box.value === '' ? null : box.valueAsNumber;
  }

  /** Whoever only leaves the box asks for nothing: the page would load anew and move away under their click. */
  protected leave(box: HTMLInputElement): void {
    if (this.pageNew() !== this.page) this.enter(box);
  }

  protected enter(box: HTMLInputElement): void {
    const page = this.pageNew();
    if (Number.isInteger(page)) {
      this.selectPage(page as number);
      return;
    }
    this.pageNew.set(this.page);
    // The view may never have shown what was typed, and so sees no change.
    box.value = String(this.page);
  }
}
