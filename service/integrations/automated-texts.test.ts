/*
 * Runs the automated texts of the providers end to end: each test opens a service, connects or
 * registers a provider over HTTP, plays an event and reads the resulting thread. Most of them
 * build on connected, which signs in Ada and returns helpers bound to her token. Steps within a
 * test depend on each other, as later ones reuse the stored settings. Where an event is repeated
 * to show that nothing is sent, it mostly uses a fresh phone number, so that earlier texts cannot
 * be mistaken for new ones.
 */
import assert from 'node:assert/strict';
import type { TestContext } from 'node:test';
import { test } from 'node:test';
import { openService } from '../testing.ts';

/** An account that has connected a provider, and whoever it texts. */
async function connected(t: TestContext, path: string, query = '') {
  // The token has to outlast the reminder test, which moves the clock on by four and a half hours
  // in all.
  const { request, signIn, address } = await openService(t, { tokenLifetime: 86_400 });
  const token = await signIn('ada');
  const send = async (method: string, rest: string, body?: object) => {
    const answer = await request(method, `webservices/${rest}`, body, token);
    // Fails at once with the answer in the message, so a broken step of the preparation is not
    // mistaken for a missing text. Tests that expect an error use request instead.
    assert.ok(answer.status < 300, `${method} ${rest}: ${JSON.stringify(answer.body)}`);
    return answer.body;
  };
  // The first POST answers with an address, and a POST to that address completes the connection.
  // It is returned as well, so that a test can connect again after a disconnection.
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
    textsTo: async (
      phoneNumber: string,
      locationId = 102,
    ): Promise<{ message: string; mmsAttachments?: unknown[] }[]> => {
      const contacts = await send('GET', `lookup/contacts?locationId=${locationId}&search=${phoneNumber}`);
      const contact = contacts?.[0];
      // Sending is what makes a number a contact, so an unknown number has been texted nothing and
      // gives an empty list rather than an error.
      return contact ? ((await send('GET', `thread/${contact.contactId}`)).messages ?? []) : [];
    },
  };
}

const messagesOf = (texts: { message: string }[]) => texts.map(({ message }) => message);

test('whoever joins an email list is texted from its dashboard, and nobody once it is unlinked or refused', async (t) => {
  const path = 'integrations/mailchimp/integration';
  const { request, send, connect, textsTo } = await connected(t, path, '?url=harbor.example');
  const [list] = await send('GET', `${path}/triggers`);
  // The listed trigger is sent back whole with changes, and a null dashboard unlinks it.
  const save = (locationId: number | null) =>
    send('POST', `${path}/triggers`, { ...list, locationId, messageText: 'Welcome [FIRST NAME]' });
  const join = async (phoneNumber: string) => {
    const joining = { user: 'ada@harbor.example', list: list.name, name: 'Xenia Moor', phoneNumber };
    await request('POST', 'simulate/subscriber', joining);
    // Leaves the service a moment to send the text after it has answered the request.
    await new Promise((resolve) => setTimeout(resolve, 20));
    return messagesOf(await textsTo(phoneNumber));
  };
  await save(102);
  assert.deepEqual(await join('9145550191'), ['Welcome Xenia']);
  await save(null);
  assert.deepEqual(await join('9145550192'), []);
  await save(102);
  // A refusal stops the texts but keeps the trigger: after connecting again the next subscriber is
  // welcomed without another save.
  await request('POST', 'simulate/refusal', { user: 'ada@harbor.example', platform: 'mailChimp' });
  assert.deepEqual(await join('9145550193'), []);
  await connect();
  assert.deepEqual(await join('9145550194'), ['Welcome Xenia']);
  // Disconnecting, unlike a refusal, also ends the link of the list, so connecting again brings no
  // texts back.
  await send('DELETE', path);
  await connect();
  assert.deepEqual(await join('9145550195'), []);
});

test('who may not open the dashboard that sends a text can change the text alone, and it keeps its signature', async (t) => {
  const path = 'integrations/mailchimp/integration';
  const { request, send, signIn, textsTo } = await connected(t, path, '?url=harbor.example');
  const [list] = await send('GET', `${path}/triggers`);
  const [signature] = await send('GET', 'lookup/signatures');
  // Ada chooses dashboard 101 and her own signature, neither of which Gus could choose himself.
  await send('POST', `${path}/triggers`, { ...list, locationId: 101, messageText: 'Hi', signatureId: signature.id });

  const gus = await signIn('gus');
  const [seen] = (await request('GET', `webservices/${path}/triggers`, undefined, gus)).body;
  assert.equal(seen.signatureOwner, 'Ada Lindqvist');
  // What Gus has read is sent back with his changes on top, so the dashboard and the signature
  // stay as stored unless a test names another. It returns the status, because refusals are
  // expected too.
  const save = async (changes: object) =>
    (await request('POST', `webservices/${path}/triggers`, { ...seen, ...changes }, gus)).status;
  assert.equal(await save({ messageText: 'Welcome' }), 200);
  // 103 differs from the stored 101, so it counts as a new choice and is checked against what Gus
  // may open.
  assert.equal(await save({ locationId: 103 }), 403);
  const joining = { user: 'ada@harbor.example', list: list.name, name: 'Xenia Moor', phoneNumber: '9145550191' };
  await request('POST', 'simulate/subscriber', joining);
  await new Promise((resolve) => setTimeout(resolve, 20));
  // The new words are followed by a space and Ada's signature, though Gus was the last to save.
  assert.deepEqual(messagesOf(await textsTo('9145550191', 101)), [`Welcome ${signature.signature}`]);
  // The order matters: once Gus has removed the signature, it is no longer the stored one, and
  // putting it back is refused as choosing somebody else's.
  assert.equal(await save({ signatureId: 0 }), 200);
  assert.equal(await save({ signatureId: signature.id }), 403);
});

test('the leads of SharpSpring and of FranConnect are texted, each by its own address', async (t) => {
  const { send, textsTo } = await connected(t, 'integrations/mailchimp/integration', '?url=harbor.example');
  const credentials = { sharpSpringAccountId: 'harbor', sharpSpringSecretKey: 'key' };
  // SharpSpring is connected by its credentials alone, whereas FranConnect answers with an address
  // that has to be followed as well.
  await send('POST', 'integrations/sharpspring/integration', credentials);
  const keys = { companyCode: 'harbor', clientId: 'id', clientSecret: 'secret' };
  await fetch(await send('POST', 'integrations/franconnect/integration', keys), { method: 'POST' });
  // SharpSpring needs an automation to be created first. FranConnect has one to offer without
  // that, as the loop below finds it in its list.
  await send('POST', 'integrations/sharpspring/webhooks', { name: 'Offer', message: '', locationId: 102 });
  for (const [platform, phoneNumber] of [
    ['sharpspring', '9145550186'],
    ['franconnect', '9145550187'],
  ]) {
    const [webhook] = await send('GET', `integrations/${platform}/webhooks`);
    await send('POST', `integrations/${platform}/webhooks`, { ...webhook, locationId: 102, message: `By ${platform}` });
    const body = JSON.stringify({ name: 'Nora Vale', phoneNumber });
    // Sent without a token: the address of the webhook alone tells the service which automation
    // the lead belongs to.
    await fetch(webhook.url, { method: 'POST', headers: { 'Content-Type': 'application/json' }, body });
    assert.deepEqual(messagesOf(await textsTo(phoneNumber)), [`By ${platform}`]);
  }
});

test('an automation is created once, although the first answer was lost', async (t) => {
  const { send } = await connected(t, 'integrations/mailchimp/integration', '?url=harbor.example');
  await send('POST', 'integrations/sharpspring/integration', { sharpSpringAccountId: 'a', sharpSpringSecretKey: 'b' });
  for (const name of ['Offer', 'New offer']) {
    // Both requests carry the same requestUid, as a repeated attempt would. The second one updates
    // the automation of the first, so one remains, under the later name.
    await send('POST', 'integrations/sharpspring/webhooks', { name, message: 'Hello', requestUid: 'a' });
  }
  const stored: { name: string }[] = await send('GET', 'integrations/sharpspring/webhooks');
  assert.deepEqual(
    stored.map(({ name }) => name),
    ['New offer'],
  );
});

test('the reminder of an appointment moves with it, and goes when it is cancelled', async (t) => {
  // Comes before the service starts, so that its clock and timers are mocked too. From here on a
  // real wait would never end, and time passes only through tick.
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
  // The thread has the latest text first; reversed, a text keeps its index when others follow.
  const texts = async () => messagesOf(await textsTo('9145550197')).reverse();
  await tell('created', '16:00');
  await tell('rescheduled', '17:00');
  // It is now 16:00. The reminder for the first start was due at 15:30, so its absence shows that
  // rescheduling withdrew it.
  t.mock.timers.tick(60 * 60_000);
  assert.deepEqual(await texts(), ['New: Check-up', 'Moved']);
  // At 16:30, thirty minutes before the new start at 17:00, the reminder goes out.
  t.mock.timers.tick(30 * 60_000);
  // 17:00Z is noon at the dashboard. The space before "PM" is matched by \s, since some versions
  // of Node.js write a narrow no-break space there.
  assert.match((await texts())[2] ?? '', /^Soon: Jan 4, 2027, 12:00\sPM$/);
  await tell('rescheduled', '18:00');
  await tell('cancelled', '18:00');
  // Moves on to 19:30, past 17:30, when the reminder of the cancelled appointment would have been
  // due.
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
  // The answer to the creation already contains both keys, and they have to go back with the
  // settings to say which workflow is meant.
  const wanted = { ...created, name: 'Offer', locationId: 102, MMSMedias: [MMSMedia] };
  await send('PUT', `${path}/workflow-key`, wanted);
  const run = async (key: string) => {
    const lead = { key, message: 'Your offer', name: 'Zack Lund', phoneNumber: '9145550196' };
    return (await request('POST', 'api/zoho/workflow', lead)).status;
  };
  assert.equal(await run(created.secondaryKey), 200);
  // The file is deleted only after a text has used it. The stored workflow then lists no media,
  // while the text that went out is still in the thread.
  await send('DELETE', `attachments?url=${encodeURIComponent(MMSMedia.MediaURL)}`);
  const [stored] = (await send('GET', `${path}/integration`)).keys;
  assert.equal(stored.MMSMedias, null);
  const [text] = await textsTo('9145550196');
  assert.equal(text?.message, 'Your offer');

  const renewed = await send('PUT', `${path}/workflow-key/${created.primaryKey}`);
  // Renewing replaces the primary key: the old one is refused with 403 and sends nothing, the new
  // one works.
  assert.deepEqual([await run(created.primaryKey), await run(renewed.primaryKey)], [403, 200]);
  await send('PUT', `${path}/workflow-key`, { ...renewed, locationId: null });
  await run(renewed.primaryKey);
  // The two texts are those run with the secondary key and with the renewed primary key. The last
  // run adds none, because the workflow has no dashboard any more.
  assert.equal((await textsTo('9145550196')).length, 2);
});

/**
 * A row for each provider whose events are texted. "link" and "unlink" are a method and a path,
 * "settings" is the body for linking, and "message" is an extra path for the provider that takes
 * its text in the query. That query is percent-encoded, to show that a percent sign, a plus, a
 * line break and an emoji arrive unchanged. "text" and "files" are what the recipient should get.
 */
const notices = [
  {
    platform: 'clio',
    kind: 'bill',
    path: 'integrations/clio/integration',
    link: ['PUT', 'integrations/clio/integration/billing'],
    settings: {
      billingLocationId: 102,
      billSentNotificationMessage: 'Hi [FIRST NAME]: [INVOICE TOTAL]',
      billRenderedShouldBeAttached: true,
      billLawPayShouldBeAttached: true,
    },
    unlink: ['DELETE', 'integrations/clio/integration/billing'],
    text: 'Hi Nora: $180.00 https://pay.clio.example/1042',
    files: 1,
  },
  {
    platform: 'quickBooks',
    kind: 'receipt',
    path: 'integrations/quickbooks/integration',
    link: ['PUT', 'integrations/quickbooks/integration'],
    settings: { receiptLocationId: 102, receiptMessage: 'Thanks, [FULL NAME]', receiptMessageAttachPdf: true },
    unlink: ['PUT', 'integrations/quickbooks/integration'],
    text: 'Thanks, Nora Vale',
    files: 1,
  },
  {
    platform: 'threeDCart',
    kind: 'order',
    path: 'integrations/Cart3D/integration',
    link: ['PUT', 'integrations/Cart3D/integration/location?locationId=102'],
    message:
      'integrations/Cart3D/integration/notification-message?notificationMessage=50%25%20%2B%20%231%0D%0A%F0%9F%99%82',
    unlink: ['PUT', 'integrations/Cart3D/integration/location'],
    text: '50% + #1\r\n🙂',
    files: 0,
  },
];

for (const { platform, kind, path, link, settings, message, unlink, text, files } of notices) {
  test(`${platform} texts whom the ${kind} is for, and nobody once it is unlinked or disconnected`, async (t) => {
    const { request, send, connect, textsTo } = await connected(t, path, '?siteUrl=shop.example');
    const happen = async (phoneNumber: string) => {
      const event = { user: 'ada@harbor.example', platform, kind, name: 'Nora Vale', phoneNumber };
      const { status } = await request('POST', 'simulate/event', event);
      // Reduces each text to its words and the number of its attachments, next to the status of
      // the event itself.
      return [status, (await textsTo(phoneNumber)).map((each) => [each.message, each.mmsAttachments?.length ?? 0])];
    };
    if (message) await send('PUT', message);
    await send(link[0], link[1], settings);
    assert.deepEqual(await happen('9145550181'), [200, [[text, files]]]);
    // An unlinking PUT needs a body, and an empty one leaves out the dashboard; a DELETE goes
    // without.
    await send(unlink[0], unlink[1], unlink[0] === 'PUT' ? {} : undefined);
    assert.deepEqual(await happen('9145550182'), [200, []]);
    // Linked again first, so that what follows is due to the disconnection and not to the
    // unlinking before.
    await send(link[0], link[1], settings);
    await send('DELETE', path);
    // An event is refused with 400 while disconnected, whereas a connected but unlinked provider
    // accepts it with 200 and sends nothing.
    assert.deepEqual(await happen('9145550183'), [400, []]);
    await connect();
    // Connecting again does not restore the link, so the settings went with the disconnection.
    assert.deepEqual(await happen('9145550184'), [200, []]);
  });
}

test('the first lead of Angi shows that it is connected, and no visit of the page before', async (t) => {
  const { request, signIn } = await openService(t);
  const token = await signIn('ada');
  const path = 'webservices/integrations/angi/integration';
  const state = async () => {
    const { body } = await request('GET', 'webservices/integrations', undefined, token);
    return body.find(({ platform }: { platform: string }) => platform === 'angi').state;
  };
  const lead = {
    user: 'ada@harbor.example',
    platform: 'angi',
    kind: 'lead',
    name: 'Nora Vale',
    phoneNumber: '9145550185',
  };
  // Before registration a lead is refused, and it must not connect the account either.
  assert.equal((await request('POST', 'simulate/event', lead)).status, 400);
  await request('POST', path, undefined, token);
  // Registering alone leaves the state at "available"; the accepted lead below makes it "active".
  assert.equal(await state(), 'available');
  assert.equal((await request('POST', 'simulate/event', lead)).status, 200);
  assert.equal(await state(), 'active');
});
