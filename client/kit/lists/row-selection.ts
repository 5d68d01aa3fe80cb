import type { Signal } from '@angular/core';
import { computed, linkedSignal } from '@angular/core';

export interface RowSelection<T> {
  /** The selected rows, as they are now. */
  readonly rows: Signal<readonly T[]>;
  readonly isAll: Signal<boolean>;
  /** Some rows are selected, but not all. */
  readonly isPartial: Signal<boolean>;
  has(row: T): boolean;
  toggle(row: T): void;
  /** Selects every row on show, or none. */
  selectAll(isSelected: boolean): void;
}

/** Which of the rows on show are selected. Who leaves the list leaves the selection. */
export function rowSelection<T extends { id: unknown }>(shown: Signal<readonly T[]>): RowSelection<T> {
  const ids = linkedSignal<readonly T[], ReadonlySet<unknown>>({
    source: shown,
    computation: (rows, before) => new Set(rows.map(({ id }) => id).filter((id) => before?.value.has(id))),
  });
  const count = computed(() => ids().size);
  return {
    rows: computed(() => shown().filter(({ id }) => ids().has(id))),
    isAll: computed(() => count() > 0 && count() === shown().length),
    isPartial: computed(() => count() > 0 && count() < shown().length),
    has: ({ id }) => ids().has(id),
    toggle: ({ id }) =>
      ids.update((before) => new Set(before.has(id) ? [...before].filter((other) => other !== id) : [...before, id])),
    selectAll: (isSelected) => ids.set(new Set(isSelected ? shown().map(({ id }) => id) : [])),
  };
}
