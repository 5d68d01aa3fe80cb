import { moveItemInArray } from '@angular/cdk/drag-drop';
import { saveLatest } from '../requests/save-latest';
import type { WholeList } from './whole-list';

interface RowOrderOptions<T, O> {
  /** Whose list it is, such as the id of the dashboard. */
  owner: () => O | undefined;
  save: (owner: O, rows: readonly T[]) => Promise<unknown>;
  /** The headline of the toast when the order could not be saved. */
  failure: string;
  saved?: () => void;
}

export interface RowOrder {
  busy(): boolean;
  /** Puts a row at another place. */
  move(from: number, to: number): void;
}

/** Rows that users put in order. Each move shows at once; after a refusal the rows lie again as they are stored. */
export function rowOrder<T extends { id: number }, O>(list: WholeList<T>, options: RowOrderOptions<T, O>): RowOrder {
  const { owner, save, failure, saved } = options;
  /** The ids as the server has them, of each list whose order is on its way. */
  const stored = new Map<O, readonly number[]>();
  const idsOf = (rows: readonly T[]) => rows.map(({ id }) => id);

  const saving = saveLatest<O, readonly T[]>({
    failure,
    send: async (of, rows) => {
      await save(of, rows);
      stored.set(of, idsOf(rows));
    },
    saved: (of) => {
      stored.delete(of);
      saved?.();
    },
    failed: (of) => {
      const ids = stored.get(of) ?? [];
      stored.delete(of);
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
      const rows = [...before];
      moveItemInArray(rows, from, to);
      list.change(() => rows);
      saving.save(of, rows);
    },
  };
}
