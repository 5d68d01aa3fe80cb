import { signal } from '@angular/core';

/** Which rows of a list show their details on a narrow screen, also after the list was loaded anew. */
export function openedRows(): { has(id: number): boolean; toggleRow(id: number): void } {
  const opened = signal<ReadonlySet<number>>(new Set());
  return {
    has: (id) => opened().has(id),
    toggleRow: (id) =>
      opened.update((ids) => new Set(ids.has(id) ? [...ids].filter((other) => other !== id) : [...ids, id])),
  };
}
