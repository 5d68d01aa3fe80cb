import type { Signal, WritableSignal } from '@angular/core';
import { computed, linkedSignal } from '@angular/core';
import { changesOf, readLatest, withChanges } from './latest';

export interface EditedRecord<T> {
  /** As it stands on the screen; none until it has been loaded. */
  readonly value: WritableSignal<T | undefined>;
  readonly hasChanges: Signal<boolean>;
  /** Sends what the server has by now with the user's changes on top. What is changed meanwhile is still to be saved. */
  save(read: () => Promise<T | undefined>, send: (record: T) => Promise<unknown>): Promise<void>;
}

/**
 * A record that its user is changing, as others may, too:
 *
 *     protected readonly contacts = editedRecord(this.loading.value);
 *
 *     const save = () => this.contacts.save(
 *       () => this.api.getContacts(),
 *       (contacts) => this.api.saveContacts(contacts),
 *     );
 *     await this.saving.run('There was an error saving the contacts.', save);
 */
export function editedRecord<T extends object>(
  loaded: () => T | undefined,
  merge: (opened: T, edited: T, latest: T) => T = withChanges,
): EditedRecord<T> {
  const stored = linkedSignal(loaded);
  const value = linkedSignal(loaded);
  return {
    value,
    hasChanges: computed(() => {
      const [opened, edited] = [stored(), value()];
      return !!opened && !!edited && Object.keys(changesOf(opened, edited)).length > 0;
    }),
    async save(read, send) {
      const [opened, edited] = [stored(), value()];
      if (!opened || !edited) throw new Error('There is nothing on the screen to save.');
      const saved = merge(opened, edited, await readLatest(read()));
      await send(saved);
      // The screen may have gone on to another one.
      if (stored() !== opened) return;
      stored.set(saved);
      value.update((now) => now && merge(edited, now, saved));
    },
  };
}
