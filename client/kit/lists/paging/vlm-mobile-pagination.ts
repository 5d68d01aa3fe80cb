/*
 * Shows which entries of a list are in sight, turns its pages and lets the user pick a page size.
 * The page is the form value kept by the base class, while the page size is a two-way binding; the
 * component loads nothing itself. An arrow goes through `turnTo`, which stores the page and
 * reports it. A picked size is written first and announced by `pageSizeChanged` only after
 * `SIZE_BOUND` milliseconds, so that the host then loads with the new size.
 */
import { Component, computed, inject, input, linkedSignal, model, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { delay, Subject } from 'rxjs';
import { VlmOneStop } from '../../../core/dom/vlm-one-stop';
import { moveThroughMenu } from '../../popups/menu-keys';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { VlmPopper } from '../../popups/vlm-popper';
import { VlmPopperService } from '../../popups/vlm-popper-service';
import { optionalNumber } from '../../inputs/control/input-transforms';
import { ValueAccessorBase } from '../../inputs/control/value-accessor-base';
import type { PageSizeOption } from './page-size-option';
import { pageSizeOption } from './page-size-option';

/** By then a screen that binds the page size has taken the new one. */
const SIZE_BOUND = 50;

/** The compact pager over a list: its value is the page, from 1; the range that it shows opens the page sizes. */
@Component({
  selector: 'vlm-mobile-pagination',
  imports: [NumberPipe, VlmPopper],
  template: `
    <div class="vlm-mobile-pagination" [class.selector-opened]="isSelectorOpened()">
      <div class="mobile-pagination__selector">
        <button
          type="button"
          class="page-size__selected"
          placement="bottom-start"
          title="Entries per page"
          [vlmPopper]="sizes"
          [popperId]="popperId"
          (onPopperShow)="toggleSelector($event)"
        >
          {{ getSelectorName() }} <i class="fas fa-caret-down"></i>
        </button>
        <span class="total">of&nbsp;&nbsp;{{ total() ?? 0 | vlmNumber }}</span>
        <ng-template #sizes>
          <div class="mobile-pagination__sizes">
            @for (option of sizeOptions(); track option.size) {
              <button
                type="button"
                class="vlm-menu-item mobile-pagination__selector-row"
                [class.row-selected]="option.size === selectedPageSize()?.size"
                [attr.aria-current]="option.size === selectedPageSize()?.size || null"
                (click)="selectSize(option)"
              >
                {{ option.description }}
              </button>
            }
          </div>
        </ng-template>
      </div>
      <div class="mobile-pagination__paging">
        <button
          type="button"
          class="left"
          title="Previous page"
          [class.disabled]="!canPrev()"
          [attr.aria-disabled]="!canPrev() || null"
          (click)="prev()"
        >
          <i class="fal fa-angle-left"></i>
        </button>
        <button
          type="button"
          class="right"
          title="Next page"
          [class.disabled]="!canNext()"
          [attr.aria-disabled]="!canNext() || null"
          (click)="next()"
        >
          <i class="fal fa-angle-right"></i>
        </button>
      </div>
    </div>
  `,
  styleUrl: './vlm-mobile-pagination.scss',
  host: {
    role: 'toolbar',
    'aria-label': 'Pages',
    class: 'vlm-toast-floor',
    '(keydown)': 'moveThroughMenu($event)',
  },
  hostDirectives: [VlmOneStop],
})
export class VlmMobilePagination extends ValueAccessorBase<number> {
  /** Entries in the whole list. */
  readonly total = input(undefined, { transform: optionalNumber });
  /**
   * Also the size that the range and the arrows count with when the host binds none.
   */
  readonly pageSize = model(25);
  readonly pageSizes = input<readonly PageSizeOption[]>();
  /** Tells to load again, once the new page size is in place. */
  readonly pageSizeChanged = output<void>();

  /**
   * Follows the popper's show event and only sets a class; writing it does not open or close the
   * list.
   */
  readonly isSelectorOpened = signal(false);
  readonly canPrev = computed(() => this.page > 1);
  /**
   * With 60 entries at 25 a page, page 2 can go on (50 < 60) and page 3 cannot (75 < 60 fails). An
   * unknown total becomes NaN, which makes the comparison false.
   */
  readonly canNext = computed(() => this.page * this.pageSize() < (this.total() ?? NaN));
  /**
   * The entry marked in the list. When the page size is none of the options, the last one that
   * matched stays marked; before a first match there is none.
   */
  readonly selectedPageSize = linkedSignal<PageSizeOption | undefined, PageSizeOption | undefined>({
    source: () => this.sizeOptions().find(({ size }) => size === this.pageSize()),
    computation: (option, previous) => option ?? previous?.value,
  });
  /**
   * The host's sizes if it gives some, else those it gave before, else 25, 50 and 100.
   */
  protected readonly sizeOptions = linkedSignal<readonly PageSizeOption[] | undefined, readonly PageSizeOption[]>({
    source: this.pageSizes,
    computation: (options, previous) => options ?? previous?.value ?? [25, 50, 100].map(pageSizeOption),
  });
  /** All compact pagers of a page share it; a screen has one in view. */
  protected readonly popperId = 'selectSizeSection';
  /**
   * A template reaches only members of its class, so the imported function is made one.
   */
  protected readonly moveThroughMenu = moveThroughMenu;
  private readonly numberPipe = new NumberPipe();
  private readonly vlmPopperService = inject(VlmPopperService);
  /**
   * Stands between the pick and `pageSizeChanged`, to give the delay something to work on.
   */
  private readonly sizeChosen = new Subject<void>();

  constructor() {
    super();
    // The end on destroy comes after the delay, so it also drops a pick that is still waiting; the
    // other way round that one would be emitted from a destroyed component. Two quick picks are
    // each announced, as `delay` merges nothing. `takeUntilDestroyed` without an argument needs
    // the injection context of the constructor.
    this.sizeChosen.pipe(delay(SIZE_BOUND), takeUntilDestroyed()).subscribe(() => this.pageSizeChanged.emit());
  }

  get page(): number {
    return this.innerValue;
  }

  prev(): void {
    // The check is needed here because the button is only marked as disabled and its clicks still
    // arrive.
    if (this.canPrev()) this.turnTo(this.page - 1);
  }

  next(): void {
    if (this.canNext()) this.turnTo(this.page + 1);
  }

  /**
   * Leaves the page as it is: on page 3, going from 25 to 100 stays on page 3, and going elsewhere
   * is up to the host. Picking the current size again is announced too.
   */
  selectSize(option: PageSizeOption): void {
    this.vlmPopperService.showPopper(this.popperId, false);
    // Has to come before the announcement, whose listeners read the size.
    this.pageSize.set(option.size);
    this.sizeChosen.next();
  }

  toggleSelector(isOpened: boolean): void {
    this.isSelectorOpened.set(isOpened);
  }

  /** The entries in sight, as "26–50". */
  getSelectorName(): string {
    // An unknown total does not limit the range: page 2 at 25 then shows 26–50.
    const last = Math.min(this.page * this.pageSize(), this.total() ?? Infinity);
    // Held down to `last`, so an empty list reads 0–0 and not 1–0. On page 3 of 60 entries it is
    // min(51, 60) = 51, next to a `last` of 60.
    const first = Math.min((this.page - 1) * this.pageSize() + 1, last);
    // An undefined page makes both ends NaN, which shows as 0.
    return [first, last].map((place) => this.numberPipe.transform(place || 0)).join('–');
  }

  /**
   * Checks no bounds; `prev` and `next` do so before they call it. The value is set first, so that
   * the report that follows is about the new page.
   */
  private turnTo(page: number): void {
    this.innerValue = page;
    this.valueChanged();
  }
}
