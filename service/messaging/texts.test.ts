/*
 * Runs Texts against the sample business on faked timers, so that deliveries and sendings days
 * ahead fall due within a tick. One test listens as a follower of the hub and checks what is told
 * and in which order. The other two schedule a text, change the business while it waits and read
 * the outcome from the contact's thread. Each test builds its own business and hub and closes the
 * hub afterwards.
 */
import assert from 'node:assert/strict';
import { mock, test } from 'node:test';
import type { MessageRecurrenceDtoVm } from '../../client/business/messages/messaging-dto.ts';
import { harborDental } from '../business/sample/harbor-dental.ts';
import { Hub } from '../hub/hub.ts';
import { MediaAddresses } from '../media-addresses.ts';
import { Texts } from './texts.ts';

test('a sent text is on top of the queue at once and delivered after a moment', (t) => {
  mock.timers.enable({ apis: ['setTimeout'] });
  const business = harborDental();
  const hub = new Hub();
  t.after(() => {
    hub.close();
    mock.timers.reset();
  });
  const heard: unknown[] = [];
  // The hub ends each message with a separator character, which has to go before the rest parses
  // as JSON. The status is noted as it was when the message was told, so a later change to the
  // text does not alter it.
  const send = (text: string) => {
    const { target, arguments: records } = JSON.parse(text.slice(0, -1));
    heard.push([target, records[0].Id, records[0].Status]);
  };
  const follower = hub.connect(business.users[0], { send, close: () => undefined });
  follower.isGreeted = true;
  follower.groups.add('loc_102');

  // The last contact of the queue is taken, so that finding it first after the sending proves that
  // it moved.
  const contact = business.queue(102).at(-1)!;
  const sent = new Texts(business, hub, new MediaAddresses('')).send(contact, business.users[1], {
    text: 'Hello',
    media: [],
    signatureId: 0,
    isLocationRequest: false,
  });
  assert.equal(business.queue(102)[0], contact);
  // This is longer than the 1200 ms that a text is on its way, so the change of status is told
  // within this tick.
  mock.timers.tick(5000);
  assert.deepEqual(heard, [
    ['newMessage', sent!.id, 'sent'],
    ['messageStatusUpdated', sent!.id, 'delivered'],
  ]);
});

test('a scheduled text goes out under its own name with the contact’s values, and the next one is put in its place', (t) => {
  mock.timers.enable({ apis: ['setTimeout', 'Date'], now: Date.UTC(2027, 0, 4, 14) });
  const business = harborDental();
  const hub = new Hub();
  t.after(() => {
    hub.close();
    mock.timers.reset();
  });
  const texts = new Texts(business, hub, new MediaAddresses(''));
  const contact = business.contactByPhone(101, '2025550131')!;
  const [user] = business.users;
  const signatureId = business.signatures.find(({ userId }) => userId === user.id)!.id;
  const draft = { text: 'Hi $[MF_static.firstName], see you![LocationRequest]', media: [], signatureId };
  const timeUTC = '2027-01-05T14:00:00.000Z';
  const recurrence = { repeatMode: 1, repeatInDays: 7, repeatStopMode: 3, repeatStopAfter: 2 } as const;
  const when = { timeUTC, recurrence: recurrence as unknown as MessageRecurrenceDtoVm };
  const name = { id: 7, uniqueIdentifier: 'see-you' };
  texts.schedule(contact, user, { ...draft, isLocationRequest: true }, when, name);

  // Exactly the day between the faked start and timeUTC: the text goes out, while its delivery
  // 1200 ms later is still pending.
  mock.timers.tick(86_400_000);
  const sent = business.thread(contact.id).at(-1)!;
  assert.deepEqual([sent.id, sent.uniqueIdentifier, sent.timeUTC], [name.id, name.uniqueIdentifier, timeUTC]);
  assert.equal(sent.text, 'Hi Dana, see you! Ada, Harbor Dental');
  assert.deepEqual(
    [...business.scheduled.values()].map((next) => next.timeUTC),
    ['2027-01-12T14:00:00.000Z'],
  );
  // With the account locked, send still returns a message, though an undelivered one. It therefore
  // counts as the second sending, and repeatStopAfter of 2 leaves nothing scheduled.
  business.accounts[0].lockedReasonId = 2;
  mock.timers.tick(7 * 86_400_000);
  assert.equal(business.scheduled.size, 0);
  const { timeUTC: due, status } = business.thread(contact.id).at(-1)!;
  assert.deepEqual([due, status], ['2027-01-12T14:00:00.000Z', 'undelivered'], 'as the account is locked by then');
});

test('a scheduled text of which nothing is left by then stays behind as one that was not sent', (t) => {
  // The timers mocked through the test's own context are restored when it ends, so only the hub
  // needs closing here.
  t.mock.timers.enable({ apis: ['setTimeout', 'Date'], now: Date.UTC(2027, 0, 4, 14) });
  const business = harborDental();
  const hub = new Hub();
  t.after(() => hub.close());
  const texts = new Texts(business, hub, new MediaAddresses(''));
  const contact = business.contactByPhone(101, '2025550131')!;
  const campaign = business.reviewCampaigns.find(({ locationId }) => locationId === 101)!;
  const draft = { text: `[review:${campaign.id}]`, media: [], signatureId: 0, isLocationRequest: false };
  const when = { timeUTC: '2027-01-05T14:00:00.000Z', recurrence: null };
  texts.schedule(contact, business.users[0], draft, when, { id: 7, uniqueIdentifier: 'a' });
  // A draft is filled in when it falls due, not when it is scheduled, so archiving its only
  // campaign in between leaves it empty.
  campaign.dateArchivedUTC = '2027-01-04T15:00:00.000Z';
  t.mock.timers.tick(86_400_000);
  const { id, text, status } = business.thread(contact.id).at(-1)!;
  assert.deepEqual([id, text, status], [7, draft.text, 'error']);
});
