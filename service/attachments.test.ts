/*
 * Tests attachments over HTTP against a service opened for each test: upload, opening by address,
 * expiry, renewal and taking back. The helper upload posts a file as a form and returns status and
 * body; the tests then fetch the MediaURL without a token, since the address itself carries the
 * permission. Two tests mock Date to let addresses expire without waiting.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Answer } from './testing.ts';
import { openService } from './testing.ts';

const picture = new Blob(['GIF89a'], { type: 'image/gif' });

async function upload(address: string, token: string, file: Blob, name: string): Promise<Answer> {
  const body = new FormData();
  body.append('file', file, name);
  // No Content-Type is set, because fetch has to add the one with the form's boundary itself.
  const headers = { Authorization: `Bearer ${token}` };
  const response = await fetch(`${address}/webservices/attachments`, { method: 'POST', headers, body });
  return { status: response.status, body: await response.json() };
}

test('an attachment opens by its address alone, until that expires and is renewed', async (t) => {
  // Just Date is mocked, so real timers go on running and the requests are not held up.
  t.mock.timers.enable({ apis: ['Date'], now: Date.now() });
  const { address, signIn, request } = await openService(t, { tokenLifetime: 1e6 });
  const token = await signIn('cleo');
  const { MediaURL: url, ...rest } = (await upload(address, token, picture, 'smile.gif')).body.MMSMedia;
  assert.deepEqual(rest, { MimeType: 'image/gif', ShouldBeCopied: false, Size: 6 });
  const opened = await fetch(url);
  assert.equal(opened.headers.get('Content-Type'), 'image/gif');
  assert.equal(await opened.text(), 'GIF89a');
  // Both ends of a range count: of GIF89a, bytes 3 and 4 are 8 and 9.
  const part = await fetch(url, { headers: { Range: 'bytes=3-4' } });
  assert.deepEqual([part.status, part.headers.get('Content-Range'), await part.text()], [206, 'bytes 3-4/6', '89']);

  // A later expiry or another file id makes the address invalid. The answer is 403 rather than
  // 404, as the address is tested before the file is looked up.
  const later = new URL(url);
  later.searchParams.set('se', '2099-01-01T00:00:00.000Z');
  assert.equal((await fetch(later)).status, 403);
  assert.equal((await fetch(url.replace(/media\/[^?]+/, 'media/x-ray.svg'))).status, 403);

  // At the very instant of se the address is closed already.
  t.mock.timers.setTime(Date.parse(new URL(url).searchParams.get('se')!));
  assert.equal((await fetch(url)).status, 403);
  const urls = ['data:image/png;base64,AA==', url, String(later)];
  const renewed = await request('POST', 'webservices/attachments/renew-urls', { locationId: 101, urls }, token);
  // Renewal keeps the order. The data URL and the altered address come back as they were; the
  // expired one between them is replaced.
  assert.deepEqual([renewed.body[0], renewed.body[2]], [urls[0], urls[2]]);
  assert.equal((await fetch(renewed.body[1])).status, 200);
});

test('an expired address opens again only for who may open a dashboard on which the file is seen', async (t) => {
  t.mock.timers.enable({ apis: ['Date'], now: Date.now() });
  const { address, signIn, request } = await openService(t, { tokenLifetime: 1e6 });
  const ada = await signIn('ada');
  const { MediaURL } = (await upload(address, ada, picture, 'smile.gif')).body.MMSMedia;
  const send = async (token: string, locationId: number) => {
    const text = { locationId, toPhoneNumber: '202-555-0177', MMSMedias: [{ MediaURL }] };
    return (await request('POST', 'webservices/messages', text, token)).status;
  };
  assert.equal(await send(ada, 103), 200);
  // Two hours in milliseconds, enough for the address to expire.
  t.mock.timers.tick(7_200_000);
  const cases: [name: string, locationId: number, isRenewed: boolean][] = [
    ['max', 103, true],
    ['cleo', 102, false],
    ['ivy', 105, false],
  ];
  for (const [name, locationId, isRenewed] of cases) {
    const token = await signIn(name);
    const renewal = { locationId, urls: [MediaURL] };
    const [url] = (await request('POST', 'webservices/attachments/renew-urls', renewal, token)).body;
    // A refused renewal is no error: the old address comes back and still answers 403.
    assert.equal((await fetch(url)).status, isRenewed ? 200 : 403, name);
    // An attachment is answered with a new address, too.
    assert.equal(await send(token, locationId), isRenewed ? 200 : 400, name);
  }
});

test('only who added an attachment takes it back, and only what a text can carry is taken', async (t) => {
  const { address, signIn, request } = await openService(t);
  const [cleo, max] = [await signIn('cleo'), await signIn('max')];
  const { MediaURL: url } = (await upload(address, cleo, picture, 'smile.gif')).body.MMSMedia;
  const path = `webservices/attachments?${new URLSearchParams({ url })}`;
  // Has to come before the deletion, after which the missing file would give 404 to max as well.
  assert.equal((await request('DELETE', path, undefined, max)).status, 403);
  assert.equal((await request('DELETE', path, undefined, cleo)).status, 200);
  // The address has not expired, so it is the missing file that gives 404.
  assert.equal((await fetch(url)).status, 404);
  assert.equal((await request('DELETE', path, undefined, cleo)).status, 404);

  // A name ending in .gif does not get an HTML file through.
  const page = await upload(address, cleo, new Blob(['<script>'], { type: 'text/html' }), 'page.gif');
  assert.deepEqual(page, {
    status: 400,
    body: { status: 400, message: 'Only pictures, mp4 videos and PDF documents can be attached.' },
  });
});
