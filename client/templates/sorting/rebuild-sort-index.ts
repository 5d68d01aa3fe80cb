/** The records with sort keys that rise with their order. */
export function rebuildSortIndex<T extends { sortKey: number }>(items: readonly T[]): T[] {
  return items.map((item, sortKey) => ({ ...item, sortKey }));
}
