import assert from 'node:assert/strict';
import { mock, test } from 'node:test';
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
  const send = (text: string) => {
    const { target, arguments: records } = JSON.parse(text.slice(0, -1));
    heard.push([target, records[0].Id, records[0].Status]);
  };
  const follower = hub.connect(business.users[0], { send, close: () => undefined });
  follower.isGreeted = true;
  follower.groups.add('loc_102');

  const contact = business.queue(102).at(-1)!;
  const { id } = new Texts(business, hub, new MediaAddresses('')).send(contact, business.users[1], 'Hello');
  assert.equal(business.queue(102)[0], contact);
  mock.timers.tick(5000);
  assert.deepEqual(heard, [
    ['newMessage', id, 'sent'],
    ['messageStatusUpdated', id, 'delivered'],
  ]);
});
