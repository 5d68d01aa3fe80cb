/*
 * Runs both pagers side by side on one screen, the way a list would use them. They share the page,
 * the total and the page size, and whatever would make the screen load is noted in `loads`. The
 * tests click and type in the real elements, under fake timers, then compare what the pagers show
 * with what was asked for.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { VlmMobilePagination } from './vlm-mobile-pagination';
import { VlmPaginationEdit } from './vlm-pagination-edit';

/**
 * Page turns from either pager go through `turn`; a new size comes through the two-way binding,
 * and its load only with `pageSizeChanged`.
 */
@Component({
  imports: [FormsModule, VlmMobilePagination, VlmPaginationEdit],
  template: `
    <vlm-mobile-pagination
      [total]="total()"
      [(pageSize)]="pageSize"
      [ngModel]="page()"
      (ngModelChange)="turn($event)"
      (pageSizeChanged)="loads.push([page(), pageSize()])"
    />
    <vlm-pagination-edit [total]="total()" [pageSize]="pageSize()" [ngModel]="page()" (ngModelChange)="turn($event)" />
  `,
})
class Screen {
  readonly total = signal(60);
  readonly pageSize = signal(25);
  readonly page = signal(1);
  /**
   * Pairs of page and page size, one for each load asked for.
   */
  readonly loads: number[][] = [];
  turn(page: number): void {
    this.page.set(page);
    this.loads.push([page, this.pageSize()]);
  }
}

async function show() {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(Screen);
  const page = fixture.nativeElement as HTMLElement;
  // As long as the compact pager holds back `pageSizeChanged`, so a click that picks a size has
  // had its load by the end.
  const settle = () => vi.advanceTimersByTimeAsync(50);
  await settle();
  return {
    fixture,
    screen: fixture.componentInstance,
    settle,
    text: (selector: string) => page.querySelector(selector)!.textContent.trim(),
    click: async (selector: string) => {
      page.querySelector<HTMLElement>(selector)!.click();
      await settle();
    },
    /** Types a page, presses Enter, and tells what the box then shows. */
    enter: async (typed: string) => {
      const box = page.querySelector<HTMLInputElement>('.pagination-edit')!;
      box.value = typed;
      box.dispatchEvent(new Event('input'));
      box.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
      await settle();
      // Leaving after Enter must not ask for the same page again.
      box.dispatchEvent(new Event('blur'));
      await settle();
      return box.value;
    },
  };
}

describe('pagers', () => {
  afterEach(() => vi.useRealTimers());

  it('tell the entries in sight, and stop at both ends', async () => {
    const { screen, settle, text, click } = await show();
    const range = () => text('.page-size__selected');
    // The arrows are only marked as disabled and still take clicks, so the pager itself has to
    // refuse.
    await click('vlm-mobile-pagination .left');
    expect(range()).toBe('1–25');
    // Two of the four clicks count: on page 3, 3 × 25 = 75 is past the 60 entries.
    for (let i = 0; i < 4; i++) await click('vlm-mobile-pagination .right');
    expect([range(), screen.loads]).toEqual([
      '51–60',
      [
        [2, 25],
        [3, 25],
      ],
    ]);
    // Records have gone, and with them the page: the last one that is left is a click away.
    screen.total.set(20);
    await settle();
    // The arrow of the pager below: from page 3 it goes to min(2, 1) = 1, the only page that 20
    // entries fill.
    await click('.pagination-button.left');
    expect([range(), screen.page()]).toEqual(['1–20', 1]);
    screen.total.set(0);
    await settle();
    expect([range(), text('.total'), text('.pages-total')]).toEqual(['0–0', 'of\u00a0\u00a00', '0']);
  });

  it('ask for a new page size once the screen has it', async () => {
    const { fixture, screen, click } = await show();
    await click('.page-size__selected');
    await click('.mobile-pagination__selector-row:last-child');
    // The pair already holds 100, so the load was asked for after the screen had the new size.
    expect(screen.loads).toEqual([[1, 100]]);
    await click('.page-size__selected');
    // The screen may close before it is asked.
    (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('.mobile-pagination__selector-row')!.click();
    fixture.destroy();
    // Twice the delay, so a load still on its way would have been noted by now.
    await vi.advanceTimersByTimeAsync(100);
    expect(screen.loads).toHaveLength(1);
  });

  it('take a typed page only when there is one', async () => {
    const { screen, enter } = await show();
    // There are ceil(60 / 25) = 3 pages. A whole number without a page, 4 or 0, stays in the box
    // but asks for nothing; 1.5 and an empty box go back to page 3.
    expect([await enter('3'), await enter('4'), await enter('0'), await enter('1.5'), await enter('')]).toEqual([
      '3',
      '4',
      '0',
      '3',
      '3',
    ]);
    expect(screen.loads).toEqual([[3, 25]]);
  });
});
