import type { ApiResponse } from '../../core/api/api-messages';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { isSame, withChanges } from './latest';
import type { SaveLatest, SaveLatestOptions } from './save-latest';
import { saveLatest } from './save-latest';

interface Versions<T> {
  before: T;
  after: T;
}

export interface SaveChangesOptions<K, T> extends Pick<SaveLatestOptions<K, T>, 'failure'> {
  /** As the server has it by now. */
  read: (key: K) => Promise<T>;
  send: (key: K, record: T) => Promise<unknown>;
  /** Called with each change, and with what the server has after each save, under what has been changed since. */
  show: (key: K, record: T) => void;
  /** All is stored. */
  saved?: () => void;
  merge?: (opened: T, edited: T, latest: T) => T;
}

interface SaveChanges<K, T> extends Pick<SaveLatest<K, T>, 'busy' | 'settled'> {
  /** Saves what is changed of a record that stands on the screen. The same once more tries again what has failed. */
  change(key: K, shown: T, changes: Partial<T>): void;
  /** Saves what could not be saved before, as when something beside the records is changed. */
  retry(): void;
  /** What could not be saved is not on the screen any more. */
  forget(): void;
}

/**
 * For records whose fields are saved with each change, without a button, while others change them, too. What could not
 * be saved goes along with the next change, unless the server has it by then or somebody has changed the same since.
 */
export function saveChanges<K, T extends object>(options: SaveChangesOptions<K, T>): SaveChanges<K, T> {
  const { read, send, show, saved, failure } = options;
  const merge = options.merge ?? withChanges<T>;
  /** What has not been sent yet. */
  const made = new Map<K, Versions<T>>();
  /** What was sent without an answer so far, and what the server had before it. */
  const tried = new Map<K, Versions<T>>();

  const saving = saveLatest<K, undefined>({
    failure,
    saved,
    send: async (key) => {
      const own = made.get(key);
      if (!own) return;
      made.delete(key);
      const { before, after } = tried.get(key) ?? { before: own.before, after: own.before };
      tried.set(key, { before, after: merge(own.before, own.after, after) });
      const latest = await read(key).catch((error: unknown) => {
        // There is nothing left to be changed.
        if ((error as Partial<ApiResponse>).status === HttpStatusCode.notFound) tried.delete(key);
        throw error;
      });
      // Ada has changed two texts, which could not be saved, and Max has changed the second one since: her first and his
      // second go along with what she changes now.
      const record = merge(own.before, own.after, merge(before, latest, after));
      tried.set(key, { before: latest, after: record });
      await send(key, record);
      const newer = made.get(key);
      // The next reading may still answer the former state.
      if (!newer) tried.delete(key);
      show(key, newer ? merge(newer.before, newer.after, record) : record);
    },
  });

  function tryAgain(key: K): void {
    const after = tried.get(key)?.after;
    // What is under way has not failed.
    if (!after || saving.busy(key)) return;
    made.set(key, { before: after, after });
    saving.save(key, undefined);
  }

  return {
    busy: saving.busy,
    settled: saving.settled,
    retry: () => [...tried.keys()].forEach(tryAgain),
    change(key, shown, changes) {
      const { before, after } = made.get(key) ?? { before: shown, after: shown };
      const edited: T = { ...shown, ...changes };
      if (isSame(edited, shown)) return tryAgain(key);
      const changed = merge(shown, edited, after);
      made.set(key, { before, after: changed });
      show(key, changed);
      saving.save(key, undefined);
    },
    forget: () => tried.clear(),
  };
}
