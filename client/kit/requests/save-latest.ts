import { inject, signal } from '@angular/core';
import { inTime } from '../../core/api/in-time';
import { VlmNotificationService } from '../dialogs/toasts/vlm-notification-service';

export interface SaveLatestOptions<K, T> {
  send: (key: K, state: T) => Promise<unknown>;
  /** The headline of the toast when a state could not be saved, and no newer one follows. */
  failure: string;
  /** The newest state is stored. */
  saved?: (key: K, state: T) => void;
  /** The newest state was refused. */
  failed?: (key: K, state: T) => void;
}

export interface SaveLatest<K, T> {
  /** Whether a save is under way; with a key, whether it is for that record. */
  busy(key?: K): boolean;
  /** Saves a record's state as soon as an earlier save of the same record has ended; only the newest state waits. */
  save(key: K, state: T): void;
  /** Waits for the saves of a record that are under way: until then the server may still answer its former state. */
  settled(key: K): Promise<void>;
}

/** For records that are saved with each change, without a button: one request at a time for each of them. */
export function saveLatest<K, T>({ send, failure, saved, failed }: SaveLatestOptions<K, T>): SaveLatest<K, T> {
  const vlmNotificationService = inject(VlmNotificationService);
  const running = signal<readonly K[]>([]);
  const waiting = new Map<K, T>();
  const ends = new Map<K, Promise<void>>();

  async function sendAll(key: K): Promise<void> {
    while (waiting.has(key)) {
      const state = waiting.get(key) as T;
      waiting.delete(key);
      const error = await inTime(send(key, state)).then(
        () => undefined,
        (reason: unknown) => ({ reason }),
      );
      if (waiting.has(key)) continue;
      if (error) vlmNotificationService.showFailure(failure, error.reason);
      (error ? failed : saved)?.(key, state);
    }
  }

  return {
    busy: (key) => (key === undefined ? running().length > 0 : running().includes(key)),
    save(key, state) {
      waiting.set(key, state);
      if (running().includes(key)) return;
      running.update((keys) => [...keys, key]);
      const end = sendAll(key).finally(() => running.update((keys) => keys.filter((other) => other !== key)));
      ends.set(key, end);
    },
    settled: async (key) => ends.get(key),
  };
}
