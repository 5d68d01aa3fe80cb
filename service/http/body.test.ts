import assert from 'node:assert/strict';
import type { IncomingMessage } from 'node:http';
import { Readable } from 'node:stream';
import { test } from 'node:test';
import { readBody } from './body.ts';

test('a form arrives as it was sent, whatever its names and files hold, and half of one is refused', async () => {
  const form = new FormData();
  form.append('empty', '');
  form.append('ü"x', 'é\r\n--no');
  const bytes = Buffer.from([0, 255, 13, 10, 13, 10, 45, 45]);
  form.append('file', new File([bytes], 'a "b"; name="c".csv', { type: 'text/csv' }));
  const request = new Request('http://localhost', { method: 'POST', body: form });
  const sent = Buffer.from(await request.arrayBuffer());
  const headers = { 'content-type': request.headers.get('content-type') };
  const read = (data: Buffer) =>
    readBody(Object.assign(Readable.from([data]), { headers }) as unknown as IncomingMessage, 10_000);

  const { form: fields, files } = await read(sent);
  assert.deepEqual(Array.from(fields), [
    ['empty', ''],
    ['ü"x', 'é\r\n--no'],
  ]);
  assert.deepEqual(files, [{ filename: 'a "b"; name="c".csv', mimeType: 'text/csv', data: bytes }]);
  for (const length of [20, 100, sent.length - 20]) {
    await assert.rejects(read(sent.subarray(0, length)), { status: 400 });
  }
});
