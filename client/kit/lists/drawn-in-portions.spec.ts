/*
 * Renders 100 rows through drawnInPortions and counts the paragraphs after each change of the
 * list. The count grows 30, 60, 90, 120, and from 100 on the whole list is shown.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { drawnInPortions } from './drawn-in-portions';

@Component({ template: '@for (row of drawn(); track row) {<p>{{ row }}</p>}' })
class LongList {
  readonly rows = signal(Array.from({ length: 100 }, (_, i) => i));
  readonly drawn = drawnInPortions(this.rows);
}

it('draws the first rows at once and soon all, takes none back, and begins anew after a short list', async () => {
  const fixture = TestBed.createComponent(LongList);
  const { rows } = fixture.componentInstance;
  const count = () => (fixture.nativeElement as HTMLElement).querySelectorAll('p').length;
  // Renders at once, because the linked count is recomputed only when read.
  const change = (changed: number[]) => {
    rows.set(changed);
    fixture.detectChanges();
    return count();
  };
  const all = rows();
  fixture.detectChanges();
  expect(count()).toBeLessThan(all.length);
  await vi.waitFor(() => expect(count()).toBe(all.length));
  expect(change(all.toReversed())).toBe(all.length);
  // One row brings the count down to its minimum of 30, so the next long list starts there.
  expect(change([1])).toBe(1);
  expect(change(all)).toBeLessThan(all.length);
  await vi.waitFor(() => expect(count()).toBe(all.length));
});
