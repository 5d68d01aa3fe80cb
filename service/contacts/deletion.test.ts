/*
 * Checks that a contact can be deleted even with a scheduled text pending and its conversation
 * locked over the hub. The request that schedules the text also yields both ids: `contactId` for
 * the deletion and `customerId` for the lock.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { HttpTransportType } from '@microsoft/signalr';
import { connectToHub, openService } from '../testing.ts';

test('a contact can be deleted while a text to it is due and somebody writes to it', async (t) => {
  const { address, request, signIn } = await openService(t);
  const token = await signIn('ada');
  const ws = (method: string, path: string, body?: object) => request(method, `webservices/${path}`, body, token);
  // A minute ahead keeps the text queued while the test runs.
  const ScheduleDateTime = new Date(Date.now() + 60_000).toISOString();
  const scheduled = { message: 'Hello', locationId: 101, toPhoneNumber: '907-555-0000', ScheduleDateTime };
  const { contactId, customerId } = (await ws('POST', 'messages', scheduled)).body;
  const ada = await connectToHub(t, address, token, HttpTransportType.WebSockets);
  await ada.invoke('lockConversation', customerId);

  const path = `functions/contacts-mass-action/webservices/contact/${contactId}`;
  assert.equal((await request('DELETE', path, undefined, token)).status, 200);
  await ada.stop();
  // The due text must leave the queue together with its contact.
  assert.deepEqual((await ws('GET', 'queue/scheduled-messages?locationId=101')).body, { items: null, totalCount: 0 });
});
