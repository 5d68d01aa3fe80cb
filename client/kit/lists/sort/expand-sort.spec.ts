/*
 * Runs one series of clicks through three sort selectors and compares the directions they emit.
 * The selectors share ExpandSortBase and differ in turn(), so each case lists what its own rule
 * makes of the same clicks.
 */
import type { Type } from '@angular/core';
import { inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { SortOption } from './sort-option';
import { VlmExpandSort } from './vlm-expand-sort';
import { VlmExpandSort2 } from './vlm-expand-sort2';
import { VlmExpandSortBlack } from './vlm-expand-sort-black';

it.each<{ name: string; selector: Type<unknown>; selected?: SortOption; directions: string }>([
  { name: 'VlmExpandSort', selector: VlmExpandSort, directions: 'name asc, name asc, date desc, name asc, name asc' },
  {
    name: 'VlmExpandSort2',
    selector: VlmExpandSort2,
    directions: 'name asc, name desc, date desc, name desc, name asc',
  },
  {
    name: 'VlmExpandSortBlack',
    selector: VlmExpandSortBlack,
    // A header of the grid has turned the order, which the option does not know.
    selected: { id: 'name', description: '', sort: 'desc' },
    directions: 'name none, name asc, date desc, name asc, name desc',
  },
])('$name turns the direction of the option that is chosen already', async (test) => {
  // Built anew for each case, since select() writes the direction into these objects.
  const items: SortOption[] = [
    { id: 'name', description: 'Name', sort: 'asc' },
    { id: 'date', description: 'Date', sort: 'desc' },
  ];
  // Kept as text at the moment of the event, because the emitted option is the same object that
  // later clicks change.
  const chosen: string[] = [];
  const bindings = [
    inputBinding('items', () => items),
    outputBinding<SortOption>('selectedChanged', ({ id, sort }) => chosen.push(`${id} ${sort ?? 'none'}`)),
  ];
  if (test.selected) bindings.push(inputBinding('selected', () => test.selected));
  const fixture = TestBed.createComponent(test.selector, { bindings });
  await fixture.whenStable();
  const rows = (fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('.expand-sort__row');
  // The fourth click returns to the name after the date and shows that its option kept its
  // direction: VlmExpandSort2 had turned it to "desc" and emits "desc" again. The fifth turns it
  // once more.
  for (const row of [0, 0, 1, 0, 0]) rows[row].click();
  expect(chosen.join(', ')).toBe(test.directions);
});
