/*
 * Uploads files of past messages to a running service and checks through its routes what became of
 * them.
 */
import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { test } from 'node:test';
import { setTimeout as pause } from 'node:timers/promises';
import type { ZipwhipUploadResults } from '../../client/integrations/zipwhip/zipwhip-dto.ts';
import { openService } from '../testing.ts';

const path = 'webservices/integrations/zipwhip/file-import';

test('messages of the past join a conversation below what is there, each once', async (t) => {
  const { request, signIn } = await openService(t);
  const token = await signIn('ada');
  const upload = async (content: string) => {
    const form = new FormData();
    form.append('phoneId', '102');
    form.append('file', new Blob([content]), 'past.csv');
    const answer = await request('POST', path, form, token);
    // The import goes on after the answer to the upload, so its state is asked for until no kind
    // is running. A refused file starts nothing, and the loop then ends at the first look.
    for (;;) {
      const { body } = await request('GET', `${path}?locationId=102`, undefined, token);
      const { contacts, groups, messages } = body as ZipwhipUploadResults;
      if ([contacts, groups, messages].every(({ status }) => status !== 'running')) return { answer, messages };
      await pause(20);
    }
  };
  const [contact] = (await request('GET', 'webservices/lookup/contacts?locationId=102&search=a', undefined, token))
    .body;
  const thread = async (): Promise<string[]> => {
    const { body } = await request('GET', `webservices/thread/${contact.contactId}`, undefined, token);
    return body.messages.map(({ message }: { message: string }) => message);
  };

  const before = await thread();
  const sample = await readFile(new URL('samples/messages.csv', import.meta.url), 'utf8');
  const file = `${sample.split('\n')[0]}\n${contact.phoneNumber},Incoming,2019-01-02T10:00:00Z,"Long ago, really"\n`;
  // The count is of lines gone through, not of messages added, so the second upload of the same
  // file also reports 1 while the thread gains nothing more.
  for (let i = 0; i < 2; i++) assert.equal((await upload(file)).messages.currentMigratedRecords, 1);
  assert.deepEqual(await thread(), [...before, 'Long ago, really']);

  // Neither column can hold a telephone number, so the file is refused as a whole before any
  // import is recorded.
  const { answer } = await upload('Name,Town\nHugo,Boston\n');
  assert.deepEqual(
    [answer.status, answer.body.message],
    [400, 'The first line of this file names no column with telephone numbers.'],
  );
});
