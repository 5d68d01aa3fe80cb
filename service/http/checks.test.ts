import assert from 'node:assert/strict';
import { test } from 'node:test';
import { flag, listOf, number, oneOf, optional, read, record, text, time, whole } from './checks.ts';

const checks = {
  name: text,
  kind: oneOf(1, 2),
  color: optional(text, 'red'),
  rows: listOf(record({ id: number, isNew: optional(flag) })),
  start: optional(time),
  count: optional(whole(1, 9)),
};
const right = { name: 'SMILE', kind: 2, color: null, rows: [{ id: 1 }] };

test('a body gives its known members, with a default for what is missing', () => {
  assert.deepEqual(read({ ...right, isAdministrator: true }, checks), {
    ...{ name: 'SMILE', kind: 2, color: 'red', rows: [{ id: 1, isNew: undefined }] },
    ...{ start: undefined, count: undefined },
  });
});

test('a refusal says what is wrong and where', () => {
  const cases: [body: unknown, message: string][] = [
    [undefined, 'The body must be a record.'],
    [[right], 'The body must be a record.'],
    [{ ...right, name: undefined }, '"name" must be a text.'],
    [{ ...right, kind: '2' }, '"kind" must be one of 1, 2.'],
    [{ ...right, rows: null }, '"rows" must be a list.'],
    [{ ...right, rows: [{ id: 1 }, { id: '2' }] }, '"rows[1].id" must be a number.'],
    [{ ...right, start: 'soon' }, '"start" must be a time.'],
    [{ ...right, start: '+275760-09-13T00:00:00Z' }, '"start" must be a time.'],
    [{ ...right, count: 1.5 }, '"count" must be a whole number from 1 to 9.'],
  ];
  for (const [body, message] of cases) assert.throws(() => read(body, checks), { status: 400, message });
});
