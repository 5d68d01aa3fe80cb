/*
 * Drives autoresponders through the HTTP interface of a service that openService starts for each
 * test. The first test moves a faked clock and reads the contact's thread to see whether a
 * simulated text was answered, so its steps depend on the times and answers before them. The
 * second saves autoresponses as multipart forms and follows one file through copying and removal.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

test('the first autoresponse that is due by the dashboard’s clocks answers, and rests before it does so again', async (t) => {
  // This is 17:00 on a Monday on the east coast, an hour before the office closes.
  t.mock.timers.enable({ apis: ['Date'], now: Date.parse('2027-01-04T22:00:00Z') });
  // The clock ends up ten hours further on, and the same token has to last until then.
  const { signIn, request } = await openService(t, { tokenLifetime: 86_400 });
  const token = await signIn('max');
  const send = (method: string, path: string, body?: object) => request(method, `webservices/${path}`, body, token);
  const list = async () =>
    (await send('GET', 'autoresponders/101')).body.map(
      ({ autoresponder }: { autoresponder: { id: number; name: string } }) => autoresponder,
    );
  const [afterHours, holidays] = await list();
  const switchOn = ({ id }: { id: number }) => send('PUT', `autoresponder/${id}/enabled`, { isEnabled: true });
  await switchOn(afterHours);

  const [{ contactId }] = (await send('GET', 'lookup/contacts?locationId=101&search=2025550131')).body;
  /** What a text at this time is answered. */
  const answerAt = async (time: string) => {
    t.mock.timers.setTime(Date.parse(`2027-01-${time}:00Z`));
    await request('POST', 'simulate/text', { from: '2025550131', to: '2025550142', text: 'Hello' });
    // The thread has its newest message first. Without an answer that is the contact's own text,
    // so the result is undefined.
    const [{ messageDirection, message }] = (await send('GET', `thread/${contactId}`)).body.messages;
    return messageDirection === 'S' ? message.slice(0, 5) : undefined;
  };
  // The office on the east coast is open until 18:00.
  assert.equal(await answerAt('04T23:00'), undefined);
  // 23:01 UTC is 18:01 at the office, the first minute after the last one that counts as open.
  assert.equal(await answerAt('04T23:01'), 'Thank');
  // Only 59 minutes have passed since the last answer, so it still rests. The next text comes 61
  // minutes after it.
  assert.equal(await answerAt('05T00:00'), undefined);
  assert.equal(await answerAt('05T00:02'), 'Thank');

  // Holidays now stands first but is still switched off, so the search passes over it and the
  // after-hours answer is sent again.
  await send('PUT', 'autoresponders/101/order', { ids: [holidays.id, afterHours.id] });
  assert.equal(await answerAt('05T02:00'), 'Thank');
  await switchOn(holidays);
  // The after-hours answer went out a minute ago, but each autoresponse rests by itself, so this
  // one is free to answer.
  assert.equal(await answerAt('05T02:01'), 'Happy');
  // Holidays is still the first that is due. While it rests, no later autoresponse steps in for
  // it.
  assert.equal(await answerAt('05T02:02'), undefined);

  // An empty list means that no office hours are known, so the after-hours answer is not due even
  // at 03:00 office time.
  await send('PUT', 'autoresponders/101/office-hours', { officeHours: [] });
  await send('PUT', `autoresponder/${holidays.id}/enabled`, { isEnabled: false });
  assert.equal(await answerAt('05T08:00'), undefined);
});

test('a duplicate has copies of the files that it was made from', async (t) => {
  const { signIn, request } = await openService(t);
  const token = await signIn('max');
  const save = (autoresponder: object, fields: Record<string, string | Blob>) => {
    const form = new FormData();
    const record = { locationId: 101, message: 'Hi', autoresponderType: 'Manual', isEnabled: false, schedule: [] };
    form.append('autoresponder', JSON.stringify({ ...record, ...autoresponder }));
    for (const [name, value] of Object.entries(fields)) form.append(name, value);
    return request('PUT', 'webservices/autoresponder', form, token);
  };
  const last = async () => (await request('GET', 'webservices/autoresponders/101', undefined, token)).body.at(-1);
  await save({ name: 'Map' }, { attachments: new File(['x'], 'map.png', { type: 'image/png' }) });
  const original = await last();
  // No id is sent, so this makes a new autoresponse, and the ids name files of the first one to
  // take over.
  await save({ name: 'Map (copy)' }, { copiedAttachmentIds: String(original.attachments[0].id) });
  const copy = await last();
  // The same address shows that both attachments share one stored file.
  assert.equal(copy.attachments[0].mediaUrl, original.attachments[0].mediaUrl);

  // Removing the file from the copy must leave the original's attachment in place, which the two
  // lengths below verify.
  await save({ id: copy.autoresponder.id, name: 'Way' }, { removingAttachmentIds: String(copy.attachments[0].id) });
  const { body } = await request('GET', 'webservices/autoresponders/101', undefined, token);
  assert.deepEqual(
    body.slice(-2).map(({ attachments }: { attachments: object[] | null }) => attachments?.length),
    [1, undefined],
  );
});
