import assert from 'node:assert/strict';
import type { TestContext } from 'node:test';
import { test } from 'node:test';
import { PushBridge } from './push-bridge.ts';
import type { PushClient, PushConnection, PushCredentials } from './push-client.ts';

const project = { applicationId: 'app', projectId: 'project', apiKey: 'key', vapidKey: 'vapid' };

/** A push service on which each registration waits until it is let go or refused. */
function openBridge(t: TestContext) {
  t.mock.method(console, 'error', () => undefined);
  const sent: unknown[][] = [];
  const registrations: PromiseWithResolvers<void>[] = [];
  const connections: (PushConnection & { isOpen: boolean; receive(data: unknown): void; lose(): void })[] = [];
  const client: PushClient = {
    register: async () => {
      const token = `token ${registrations.push(Promise.withResolvers())}`;
      await registrations.at(-1)?.promise;
      return {
        credentials: { token },
        connect: async (receive, onLost) => {
          const lose = () => onLost(new Error('Lost'));
          const connection = { isOpen: true, receive, lose, close: () => void (connection.isOpen = false) };
          connections.push(connection);
          return connection;
        },
      };
    },
  };
  let secret: PushCredentials | undefined;
  const store = {
    set: () => undefined,
    setSecret: async (_key: string, value: PushCredentials) => void (secret = value),
    getSecret: async () => secret,
  };
  const send = (...message: unknown[]) => void sent.push(message);
  const bridge = new PushBridge(client, store, { info: () => undefined }, send);
  return { bridge, sent: () => sent.splice(0), registrations, connections };
}

const settled = () => new Promise((resolve) => setImmediate(resolve));

test('of overlapping starts the last one delivers, and each message once', async (t) => {
  const { bridge, sent, registrations, connections } = openBridge(t);
  const starts = [bridge.start(project, false), bridge.start(project, true)];
  await settled();
  registrations[1]?.resolve();
  await settled();
  registrations[0]?.resolve();
  await Promise.all(starts);
  for (const { isOpen, receive } of connections) if (isOpen) receive('Hello');
  assert.deepEqual(sent(), [
    ['TOKEN_UPDATED', 'token 2'],
    ['NOTIFICATION_SERVICE_STARTED', 'token 2'],
    ['NOTIFICATION_RECEIVED', 'Hello'],
  ]);

  await bridge.start(project, false);
  assert.deepEqual(sent(), [['NOTIFICATION_SERVICE_STARTED', 'token 2']]);
  assert.deepEqual(
    connections.map(({ isOpen }) => isOpen),
    [true],
  );
  const forced = bridge.start(project, true);
  await settled();
  registrations[2]?.resolve();
  await forced;
  assert.deepEqual(
    connections.map(({ isOpen }) => isOpen),
    [false, true],
  );
});

test('after a failure or a lost connection the next start registers anew', async (t) => {
  const { bridge, sent, registrations, connections } = openBridge(t);
  const failing = bridge.start(project, false);
  await settled();
  registrations[0]?.reject(new Error('Offline'));
  await failing;
  assert.deepEqual(sent(), [['NOTIFICATION_SERVICE_ERROR', new Error('Offline')]]);
  for (const index of [1, 2]) {
    const start = bridge.start(project, false);
    await settled();
    registrations[index]?.resolve();
    await start;
    assert.deepEqual(sent().at(-1), ['NOTIFICATION_SERVICE_STARTED', `token ${index + 1}`]);
    connections.at(-1)?.lose();
    assert.deepEqual(sent(), [['NOTIFICATION_SERVICE_ERROR', new Error('Lost')]]);
  }
});
