/*
 * Runs `editedRecord` with callbacks in place of a server, and makes edits or a new load happen
 * inside `send`, while the save is under way. What is checked is the record left on the screen,
 * and whether it still counts as changed.
 */
import { signal } from '@angular/core';
import { editedRecord } from './edited-record';

const opened = { name: 'Hours', notes: '', isActive: false };

it('keeps what is changed during a save, also back to what it was, for the next', async () => {
  const { value, hasChanges, save } = editedRecord(signal(opened));
  const change = (part: Partial<typeof opened>) => value.update((record) => record && { ...record, ...part });
  const sent: object[] = [];
  change({ isActive: true });
  await save(
    async () => ({ ...opened, notes: 'By a colleague' }),
    async (record) => {
      sent.push(record);
      // The value is back to what was first loaded, but the record just sent has `isActive` true,
      // so false is a change again and `hasChanges` stays true.
      change({ isActive: false });
    },
  );
  expect(value()).toEqual({ name: 'Hours', notes: 'By a colleague', isActive: false });
  expect(hasChanges()).toBe(true);
  // Only `isActive` differs from the last record sent, so the colleague's new name and emptied
  // notes are kept and false goes on top.
  await save(
    async () => ({ name: 'Opening hours', notes: '', isActive: true }),
    async (record) => sent.push(record),
  );
  expect(hasChanges()).toBe(false);
  expect(sent).toEqual([
    { name: 'Hours', notes: 'By a colleague', isActive: true },
    { name: 'Opening hours', notes: '', isActive: false },
  ]);
});

it('leaves the record alone that has come to the screen meanwhile', async () => {
  const loaded = signal(opened);
  const { value, hasChanges, save } = editedRecord(loaded);
  value.set({ ...opened, name: 'Opening hours' });
  await save(
    async () => opened,
    async () => loaded.set({ ...opened, name: 'Another' }),
  );
  expect(value()?.name).toBe('Another');
  expect(hasChanges()).toBe(false);
});
