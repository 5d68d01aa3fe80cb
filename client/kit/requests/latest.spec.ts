/*
 * Checks how a user's edits are put on top of what the server has by now, for single fields, for
 * lists and for the order of rows. Except for the first test, which sends through `attempt` to see
 * the toast, these are plain calls with three states of the same data: as opened, as edited and
 * the latest.
 */
import { TestBed } from '@angular/core/testing';
import { ApiResponse } from '../../core/api/api-messages';
import { attempt } from './attempt';
import { changesOf, mergeRows, readLatest, reorder, withChanges } from './latest';

const failure = (status: number) => Promise.reject(new ApiResponse(status, {}));

it('saves nothing, and tells why, when a record is gone or cannot be read', async () => {
  const saving = TestBed.runInInjectionContext(() => attempt());
  const send = vi.fn(async (_record: object) => undefined);
  // Reading happens inside the request, so a failed read becomes a failed attempt and `send` is
  // never reached.
  const save = (reading: Promise<object | undefined>) =>
    saving.run('Not saved.', async () => send(await readLatest(reading)));
  const cases: [reading: Promise<object | undefined>, text: string][] = [
    [Promise.resolve(undefined), 'deleted meanwhile'],
    [failure(404), 'deleted meanwhile'],
    [failure(0), 'try again'],
  ];
  for (const [reading, text] of cases) {
    expect(await save(reading)).toBe(false);
    TestBed.tick();
    expect(document.querySelector('vlm-notification:last-child')?.textContent).toContain(text);
  }
  expect(send).not.toHaveBeenCalled();
  expect(await save(Promise.resolve({ id: 1 }))).toBe(true);
  expect(send).toHaveBeenCalledExactlyOnceWith({ id: 1 });
});

it('finds what a user has changed, with the fields that belong to it', () => {
  const opened = { name: 'Hours', notes: null as string | null, type: 1, from: 8 as number | undefined, to: 17 };
  const change = (edited: Partial<typeof opened>) =>
    changesOf(opened, { ...opened, ...edited }, ['type', 'from', 'to']);
  // Null and an empty string count as the same, so clearing an empty field sends nothing.
  expect(change({ notes: '' })).toEqual({});
  expect(change({ name: 'Opening hours' })).toEqual({ name: 'Opening hours' });
  // `from` belongs to the group, so `type` and `to` go along with their unchanged values.
  expect(change({ from: undefined })).toEqual({ type: 1, from: undefined, to: 17 });
});

it('changes a list that others have changed, too', () => {
  const row = (id: number, name = '', color = '') => ({ id, name, color });
  const opened = [row(1), row(2), row(3), row(4)];
  const edited = [row(4), row(1, 'A'), row(3, 'C'), row(7)];
  const latest = [row(1, '', 'red'), row(2), row(4), row(5)];
  const merged = mergeRows(opened, edited, latest, ({ id }) => id);
  // Row 1 gets the user's name and keeps the others' red. Row 2 was taken out by the user. Row 3
  // was edited but is gone from the server, so it stays gone. Row 5 is the others' addition, and
  // the user's new row 7 goes to the end.
  expect(merged).toEqual([row(1, 'A', 'red'), row(4), row(5), row(7)]);
});

it('takes the rows of a list for fields of their own, in the order of whoever has changed them alone', () => {
  const field = (name: string, isRequired = false) => ({ name, isRequired });
  const opened = { title: 'Chat', ids: [1, null, 2], fields: [field('Pet'), field('Age')] };
  const edited = { ...opened, ids: [1, 2, 3], fields: [field('Animal'), field('Age', true)] };
  const merge = (latest: typeof opened) =>
    withChanges(opened, edited, latest, { rows: { ids: (id) => id, fields: ({ name }) => name } });
  // The others changed only the title, so both lists are taken as the user left them, order
  // included.
  expect(merge({ ...opened, title: 'Text us' })).toEqual({ ...edited, title: 'Text us' });
  // Here the lists changed on both sides, so they merge in the server's order: of 4, 2 and null,
  // the user's removal drops null, 3 is added at the end, and 1 doesn't come back.
  expect(merge({ ...opened, ids: [4, 2, null], fields: [field('Age'), field('Size')] })).toEqual({
    ...edited,
    ids: [4, 2, 3],
    fields: [field('Age', true), field('Size'), field('Animal')],
  });
});

it('moves a row within a list that others have changed, too', () => {
  const rows = (...ids: number[]) => ids.map((id) => ({ id }));
  const latest = rows(5, 3, 2, 1);
  // In turn: 1 goes below 3; row 4 above it is gone, so the next one up, 3, counts; nothing is
  // above it, so it comes first, even before the unknown 5; the moved row itself is gone, so
  // nothing changes.
  const cases: [order: number[], moved: number, stored: number[]][] = [
    [[3, 1, 2, 4], 1, [5, 3, 1, 2]],
    [[3, 4, 1, 2], 1, [5, 3, 1, 2]],
    [[1, 2, 3, 4], 1, [1, 5, 3, 2]],
    [[4, 1, 2, 3], 4, [5, 3, 2, 1]],
  ];
  for (const [order, moved, stored] of cases) expect(reorder(latest, rows(...order), moved)).toEqual(rows(...stored));
});
