import type { PagedList } from './paged-list';

/** Shows a new record below the others, also when a list that was loaded anew has it already. */
export function addRow<T extends { id: unknown }>(list: Pick<PagedList<T>, 'change'>, added: T): void {
  list.change((rows) => [...rows.filter(({ id }) => id !== added.id), added]);
}

/** Takes out a record that is gone. The total counts it also when its row stands on another page. */
export function removeRow<T extends { id: unknown }>(list: Pick<PagedList<T>, 'change'>, id: T['id']): void {
  list.change((rows) => rows.filter((row) => row.id !== id), -1);
}

/** Shows what has changed of a record, if its row is on show. */
export function updateRow<T extends { id: unknown }>(
  list: Pick<PagedList<T>, 'change'>,
  id: T['id'],
  changed: Partial<T>,
): void {
  list.change((rows) => rows.map((row) => (row.id === id ? { ...row, ...changed } : row)));
}
