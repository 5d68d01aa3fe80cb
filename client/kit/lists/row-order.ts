import { moveItemInArray } from '@angular/cdk/drag-drop';
import { readLatest, reorder } from '../requests/latest';
import { saveLatest } from '../requests/save-latest';
import type { WholeList } from './whole-list';

interface RowOrderOptions<T, O> {
  /** Whose list it is, such as the id of the dashboard. */
  owner: () => O | undefined;
  /** The rows as the server has them, which others may have changed. */
  load: (owner: O) => Promise<readonly T[]>;
  save: (owner: O, rows: readonly T[]) => Promise<unknown>;
  /** The headline of the toast when the order could not be saved. */
  failure: string;
  saved?: () => void;
}

interface Move<T> {
  id: number;
  /** The rows on show after it. */
  order: readonly T[];
}

export interface RowOrder {
  busy(): boolean;
  /** Puts a row at another place. */
  move(from: number, to: number): void;
}

/** Rows that users put in order. Each move shows at once; after a refusal the rows lie again as they are stored. */
export function rowOrder<T extends { id: number }, O>(
  list: Pick<WholeList<T>, 'all' | 'change'>,
  options: RowOrderOptions<T, O>,
): RowOrder {
  const { owner, load, save, failure, saved } = options;
  /** The ids as the server has them, of each list whose order is on its way. */
  const stored = new Map<O, readonly number[]>();
  /** What is not stored yet. */
  const unsaved = new Map<O, readonly Move<T>[]>();
  const idsOf = (rows: readonly T[]) => rows.map(({ id }) => id);
  const settle = (of: O) => {
    stored.delete(of);
    unsaved.delete(of);
  };

  const saving = saveLatest<O, readonly Move<T>[]>({
    failure,
    send: async (of, moves) => {
      const latest = await readLatest(load(of));
      stored.set(of, idsOf(latest));
      const rows = moves.reduce<readonly T[]>((all, { id, order }) => reorder(all, order, id), latest);
      // What its user does to a row meanwhile is newer there than here.
      const show = (shown: readonly T[]) => rows.map((row) => shown.find(({ id }) => id === row.id) ?? row);
      if (of === owner() && moves === unsaved.get(of)) list.change(show);
      await save(of, rows);
      stored.set(of, idsOf(rows));
    },
    saved: (of) => {
      settle(of);
      saved?.();
    },
    failed: (of) => {
      const ids = stored.get(of) ?? [];
      settle(of);
      // Rows that have come meanwhile are unknown there, and stay on top.
      if (of === owner()) list.change((rows) => rows.toSorted((a, b) => ids.indexOf(a.id) - ids.indexOf(b.id)));
    },
  });

  return {
    busy: saving.busy,
    move(from, to) {
      const [of, before] = [owner(), list.all()];
      if (of === undefined || from === to || to < 0 || to >= before.length) return;
      if (!stored.has(of)) stored.set(of, idsOf(before));
      const order = [...before];
      moveItemInArray(order, from, to);
      list.change(() => order);
      const moves = [...(unsaved.get(of) ?? []), { id: before[from].id, order }];
      unsaved.set(of, moves);
      saving.save(of, moves);
    },
  };
}
