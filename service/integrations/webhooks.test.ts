/*
 * Takes one webhook through its life against a real HTTP endpoint on a free local port. The
 * endpoint answers with a fixed row of status codes and keeps the bodies it gets, while texts are
 * simulated one at a time and the log is polled until each call shows up. The webhook has to stay
 * active through the fourth call, be given up at the fifth, and hear texts again once it is made
 * active.
 */
import assert from 'node:assert/strict';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { test } from 'node:test';
import { setTimeout as pause } from 'node:timers/promises';
import { openService } from '../testing.ts';

test(
  'a webhook is called and its calls are logged, until it has failed three times in a row',
  { timeout: 10_000 },
  async (t) => {
    const { request, signIn } = await openService(t);
    const token = await signIn('ada');
    // The 200 ends the first run of failures. After the fourth text three calls have failed, but
    // just two in a row, so the webhook is still active then.
    const codes = [500, 200, 500, 500, 500];
    const bodies: string[] = [];
    const endpoint = createServer((call, reply) => {
      call.on('data', (part) => bodies.push(String(part)));
      call.on('end', () => reply.writeHead(codes[bodies.length - 1] ?? 200).end('<b>Thanks</b>'));
    }).listen(0);
    t.after(() => endpoint.close());
    const uri = `http://localhost:${(endpoint.address() as AddressInfo).port}/hook`;
    const webHook = { locationId: 101, eventId: 1, httpVerb: 'POST', uri };
    const { body: created } = await request('POST', 'webservices/WebHooks/Create', webHook, token);
    const log = async (statuses: number[]) => {
      const path = `webservices/webhooks/${created.id}/invocations`;
      return (await request('POST', path, { page: 1, pageSize: 2, statuses }, token)).body;
    };
    const text = (content: string) =>
      request('POST', 'simulate/text', { from: '202-555-0131', to: '202-555-0142', text: content });
    // The calls are made beside the requests, so a text may be answered before its call is logged.
    // Hence the polling.
    const logged = async (count: number) => {
      while ((await log([])).totalCount < count) await pause(5);
      return (await log([])).webHook;
    };

    for (let i = 1; i <= codes.length; i++) {
      await text(`Text ${i}`);
      assert.equal((await logged(i)).isActive, i < codes.length);
    }
    assert.equal(JSON.parse(bodies[0]).text, 'Text 1');
    const { invocations, totalCount } = await log([5]);
    // Class 5 fits four of the five calls, and the page holds two of them.
    assert.deepEqual([invocations.length, totalCount], [2, 4]);
    assert.deepEqual([invocations[0].httpResponseCode, invocations[0].response], [500, '<b>Thanks</b>']);

    await text('Unheard');
    await request('PUT', `webservices/webhooks/${created.id}/state/active`, undefined, token);
    await text('Heard again');
    await logged(codes.length + 1);
    assert.deepEqual(
      bodies.slice(codes.length).map((body) => JSON.parse(body).text),
      ['Heard again'],
    );
  },
);
