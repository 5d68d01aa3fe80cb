import assert from 'node:assert/strict';
import type { TestContext } from 'node:test';
import { test } from 'node:test';
import { openService } from '../testing.ts';

/** An account that has connected a provider, and whoever it texts. */
async function connected(t: TestContext, path: string, query = '') {
  const { request, signIn, address } = await openService(t, { tokenLifetime: 86_400 });
  const token = await signIn('ada');
  const send = async (method: string, rest: string, body?: object) => {
    const answer = await request(method, `webservices/${rest}`, body, token);
    assert.ok(answer.status < 300, `${method} ${rest}: ${JSON.stringify(answer.body)}`);
    return answer.body;
  };
  const connect = async () => fetch(await send('POST', path + query), { method: 'POST' });
  await connect();
  return {
    address,
    token,
    signIn,
    request,
    send,
    connect,
    /** What a number has been texted from a dashboard, the latest first. */
    textsTo: async (phoneNumber: string, locationId = 102): Promise<{ message: string; mmsMedias?: unknown[] }[]> => {
      const [contact] = await send('GET', `lookup/contacts?locationId=${locationId}&search=${phoneNumber}`);
      return contact ? (await send('GET', `thread/${contact.contactId}`)).messages : [];
    },
  };
}

const messagesOf = (texts: { message: string }[]) => texts.map(({ message }) => message);

test('whoever joins an email list is texted from its dashboard, and nobody once it is unlinked or refused', async (t) => {
  const path = 'integrations/mailchimp/integration';
  const { request, send, connect, textsTo } = await connected(t, path, '?url=harbor.example');
  const [list] = await send('GET', `${path}/triggers`);
  const save = (locationId: number | null) =>
    send('POST', `${path}/triggers`, { ...list, locationId, messageText: 'Welcome [FIRST NAME]' });
  const join = async (phoneNumber: string) => {
    const joining = { user: 'ada@harbor.example', list: list.name, name: 'Xenia Moor', phoneNumber };
    await request('POST', 'simulate/subscriber', joining);
    await new Promise((resolve) => setTimeout(resolve, 20));
    return messagesOf(await textsTo(phoneNumber));
  };
  await save(102);
  assert.deepEqual(await join('9145550191'), ['Welcome Xenia']);
  await save(null);
  assert.deepEqual(await join('9145550192'), []);
  await save(102);
  await request('POST', 'simulate/refusal', { user: 'ada@harbor.example', platform: 'mailChimp' });
  assert.deepEqual(await join('9145550193'), []);
  await connect();
  assert.deepEqual(await join('9145550194'), ['Welcome Xenia']);
  await send('DELETE', path);
  await connect();
  assert.deepEqual(await join('9145550195'), []);
});

test('the reminder of an appointment moves with it, and goes when it is cancelled', async (t) => {
  t.mock.timers.enable({ apis: ['Date', 'setTimeout'], now: Date.parse('2027-01-04T15:00:00Z') });
  const path = 'integrations/zoho';
  const { request, send, textsTo } = await connected(t, `${path}/integration`);
  await send('PUT', `${path}/integrationCalendar`, {
    calendarLocationId: 102,
    minutesBefore: 30,
    reminderMessage: 'Soon: [START TIME]',
    eventCreatedMessage: 'New: [TITLE]',
    eventRescheduledMessage: 'Moved',
    eventCanceledMessage: 'Off',
  });
  const tell = (event: string, start: string) =>
    request('POST', 'simulate/appointment', {
      user: 'ada@harbor.example',
      event,
      title: 'Check-up',
      start: `2027-01-04T${start}:00Z`,
      name: 'Zoe Hart',
      phoneNumber: '9145550197',
    });
  const texts = async () => messagesOf(await textsTo('9145550197')).reverse();
  await tell('created', '16:00');
  await tell('rescheduled', '17:00');
  t.mock.timers.tick(60 * 60_000);
  assert.deepEqual(await texts(), ['New: Check-up', 'Moved']);
  t.mock.timers.tick(30 * 60_000);
  assert.match((await texts())[2] ?? '', /^Soon: Jan 4, 2027, 12:00\sPM$/);
  await tell('rescheduled', '18:00');
  await tell('cancelled', '18:00');
  t.mock.timers.tick(3 * 60 * 60_000);
  assert.deepEqual((await texts()).slice(3), ['Moved', 'Off']);
});

test('a workflow texts with either key; its files can be exchanged after they went out', async (t) => {
  const path = 'integrations/zoho';
  const { address, request, send, textsTo, token } = await connected(t, `${path}/integration`);
  const body = new FormData();
  body.append('file', new Blob(['GIF89a'], { type: 'image/gif' }), 'smile.gif');
  const headers = { Authorization: `Bearer ${token}` };
  const uploaded = await fetch(`${address}/webservices/attachments`, { method: 'POST', headers, body });
  const { MMSMedia } = (await uploaded.json()) as { MMSMedia: { MediaURL: string } };

  const created = await send('POST', `${path}/workflow-key`);
  const wanted = { ...created, name: 'Offer', locationId: 102, MMSMedias: [MMSMedia] };
  await send('PUT', `${path}/workflow-key`, wanted);
  const run = async (key: string) => {
    const lead = { key, message: 'Your offer', name: 'Zack Lund', phoneNumber: '9145550196' };
    return (await request('POST', 'api/zoho/workflow', lead)).status;
  };
  assert.equal(await run(created.secondaryKey), 204);
  await send('DELETE', `attachments?url=${encodeURIComponent(MMSMedia.MediaURL)}`);
  const [stored] = (await send('GET', `${path}/integration`)).keys;
  assert.deepEqual(stored.MMSMedias, []);
  const [text] = await textsTo('9145550196');
  assert.equal(text?.message, 'Your offer');

  const renewed = await send('PUT', `${path}/workflow-key/${created.primaryKey}`);
  assert.deepEqual([await run(created.primaryKey), await run(renewed.primaryKey)], [403, 204]);
  await send('PUT', `${path}/workflow-key`, { ...renewed, locationId: null });
  await run(renewed.primaryKey);
  assert.equal((await textsTo('9145550196')).length, 2);
});
