import assert from 'node:assert/strict';
import { test } from 'node:test';
import { harborDental } from './sample/harbor-dental.ts';

test('the sample business is the same every time, and its conversations are found by key, newest first', () => {
  const now = Date.now();
  const business = harborDental(now);
  assert.deepEqual(harborDental(now), business);

  const [north] = business.dashboards;
  const contacts = [...business.contacts.values()];
  assert.equal(contacts.length, 2400);
  assert.equal(contacts.filter(({ locationId }) => locationId === north.id).length, 2100);
  assert.equal(Math.max(...contacts.map(({ id }) => business.thread(id).length)), 5000);

  const latest = () => business.queue(north.id).map(({ id }) => business.thread(id).at(-1)!.timeUTC);
  assert.deepEqual(latest(), latest().toSorted().reverse());
  assert.ok(latest()[0] <= new Date(now).toISOString());

  const last = business.queue(north.id).at(-1)!;
  assert.notEqual(last.phoneNumber, '2025550131');
  const dana = business.contactByPhone(north.id, '2025550131')!;
  for (const contact of [last, dana]) {
    business.addMessage({
      id: business.newId(),
      contactId: contact.id,
      uniqueIdentifier: '',
      direction: 'R',
      text: 'Hello',
      timeUTC: new Date(now).toISOString(),
      status: 'delivered',
    });
  }
  assert.deepEqual(business.queue(north.id).slice(0, 2), [dana, last]);
  assert.equal(business.queue(north.id).filter((contact) => contact === last).length, 1);
});
