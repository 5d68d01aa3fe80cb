import assert from 'node:assert/strict';
import { createECDH, randomBytes } from 'node:crypto';
import { createRequire, syncBuiltinESMExports } from 'node:module';
import { duplexPair } from 'node:stream';
import { once } from 'node:events';
import { test } from 'node:test';
import tls from 'node:tls';
import { FcmPushClient } from './fcm-push-client.ts';

// The push client's own package for the encryption of messages.
const { encrypt } = createRequire(import.meta.url)('http_ece');

const project = { applicationId: 'app', projectId: 'project', apiKey: 'key', vapidKey: 'vapid' };

/** A field of a protocol-buffer message: a text, bytes, or a small number. */
function field(id: number, value: string | Buffer | number): Buffer {
  if (typeof value === 'number') return Buffer.from([id << 3, value]);
  return Buffer.concat([varint((id << 3) | 2), varint(value.length), Buffer.from(value)]);
}

function varint(value: number): Buffer {
  return value < 0x80 ? Buffer.from([value]) : Buffer.concat([Buffer.from([value | 0x80]), varint(value >> 7)]);
}

const frame = (tag: number, ...fields: Buffer[]) => {
  const content = Buffer.concat(fields);
  return Buffer.concat([Buffer.from([tag]), varint(content.length), content]);
};

/** What the service's requests are answered with, by the end of their path. */
const answers: Record<string, [type: string, body: string | Buffer]> = {
  // The id and the secret of the device, each of 8 bytes.
  checkin: [
    'application/x-protobuf',
    Buffer.concat([field(1, 1), Buffer.from('39ffffffffffffff7f41feffffffffffffff', 'hex')]),
  ],
  register3: ['text/plain', 'token=device'],
  installations: ['application/json', '{"authToken":{"token":"installation"}}'],
  registrations: ['application/json', '{"token":"address"}'],
};

test('messages arrive whole over a checked connection, and its end is told', async (t) => {
  t.mock.method(console, 'error', () => undefined);
  let registration = '';
  t.mock.method(globalThis, 'fetch', async (address: string, { body }: RequestInit) => {
    const name = address.split('/').at(-1) ?? '';
    if (name === 'registrations') registration = String(body);
    const [type, content] = answers[name] ?? ['text/plain', ''];
    return new Response(content, { headers: { 'Content-Type': type } });
  });
  const [near, far] = duplexPair();
  Object.assign(near, { setKeepAlive: () => near, setTimeout: () => near });
  const connect = t.mock.method(tls, 'connect', () => near as unknown as tls.TLSSocket);
  syncBuiltinESMExports();
  t.after(() => {
    t.mock.reset();
    syncBuiltinESMExports();
  });

  const { credentials, connect: open } = await new FcmPushClient().register(project);
  assert.deepEqual(credentials, {
    token: 'address',
    acg: { id: '9223372036854775807', securityToken: '18446744073709551614' },
  });

  const received: string[] = [];
  const lost = Promise.withResolvers<Error>();
  const opening = open((message) => received.push((message as { data: { text: string } }).data.text), lost.resolve);
  while (connect.mock.callCount() === 0) await new Promise((resolve) => setImmediate(resolve));
  assert.equal(
    (connect.mock.calls[0]?.arguments as unknown[]).find((each) => typeof each === 'object')?.[
      'rejectUnauthorized' as never
    ],
    true,
  );
  near.emit('ready');
  await once(far, 'data');
  far.write(Buffer.concat([Buffer.from([41]), frame(3, field(1, 'login'), field(6, 1))]));
  await opening;

  const { web } = JSON.parse(registration) as { web: { auth: string; p256dh: string } };
  const message = (text: string) => {
    const keys = createECDH('prime256v1');
    keys.generateKeys();
    const salt = randomBytes(16).toString('base64url');
    const data = encrypt(Buffer.from(JSON.stringify({ data: { text } })), {
      version: 'aesgcm',
      privateKey: keys,
      dh: web.p256dh,
      authSecret: web.auth,
      salt,
    });
    const header = (key: string, value: string) => field(7, Buffer.concat([field(1, key), field(2, value)]));
    return frame(
      8,
      field(3, 'sender'),
      field(5, 'category'),
      header('crypto-key', `dh=${keys.getPublicKey('base64url')}`),
      header('encryption', `salt=${salt}`),
      field(21, data),
    );
  };
  const stream = Buffer.concat(['One', 'Two', 'Three'].map(message));
  far.write(stream.subarray(0, -100));
  far.write(stream.subarray(-100));
  while (received.length < 3) await new Promise((resolve) => setImmediate(resolve));
  assert.deepEqual(received, ['One', 'Two', 'Three']);
  near.destroy(new Error('Network changed'));
  assert.equal((await lost.promise).message, 'Network changed');
});
