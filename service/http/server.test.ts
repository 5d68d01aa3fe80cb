/*
 * Each test registers handlers on a fresh router, starts a real server on a loopback port and
 * checks what comes back over HTTP. Together they cover failing handlers, the form of answers, the
 * origin check with its CORS headers, and the pages of a built client. All requests go through the
 * `ask` function that `openServer` returns, and the server closes when its test ends.
 */
import assert from 'node:assert/strict';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { request } from 'node:http';
import type { IncomingHttpHeaders } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { TestContext } from 'node:test';
import { test } from 'node:test';
import { gunzipSync } from 'node:zlib';
import { addition } from './dialect.ts';
import { Faults } from './faults.ts';
import type { Method } from './router.ts';
import { Reply, Router } from './router.ts';
import { createHttpServer } from './server.ts';

interface Answer {
  status?: number;
  headers: IncomingHttpHeaders;
  body: Buffer;
}

/** Starts a server with some routes and pages, and answers what asks it as a browser does, header by header. */
async function openServer(t: TestContext, router: Router, pages?: string) {
  // No request has a user here, so a route without `open: true` would answer 401 before its
  // handler ran.
  const server = createHttpServer({ router, faults: new Faults(), userOf: () => undefined, pages });
  // Port 0 lets the system choose a free port, which can be read only once the server listens.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  t.after(() => server.close());
  const { port } = server.address() as AddressInfo;
  // Plain `request` sends the path as written and leaves the body compressed, and both matter
  // below: `/../secret.txt` must reach the server unresolved, and gzip must be seen as gzip.
  const ask = (method: string, path: string, headers: Record<string, string> = {}) =>
    new Promise<Answer>((resolve, reject) => {
      const sent = request({ port, host: '127.0.0.1', method, path, headers }, async (response) => {
        const body = Buffer.concat(await response.toArray());
        resolve({ status: response.statusCode, headers: response.headers, body });
      });
      sent.on('error', reject).end();
    });
  return { port, ask };
}

test('a fault in one resource ends neither the service nor the others', async (t) => {
  // The server logs whatever is not an `HttpError`, so the three failures would otherwise fill the
  // test's output.
  t.mock.method(console, 'error', () => undefined);
  const router = new Router();
  const on = (name: string, handler: () => unknown) => router.on('GET', `api/${name}`, handler, { open: true });
  // This throws before there is a promise; the async `answer` in the server turns it into a
  // rejection like the next one.
  on('thrown', () => undefined!['member']);
  on('rejected', () => Promise.reject(new Error('No')));
  // The handler succeeds, but a header cannot hold this letter, so `writeHead` throws while the
  // reply is being sent. Only a catch that stands after the sending can still make a 500 of it.
  on('impossible', () => new Reply('', { 'Content-Type': 'text/plain', 'x-filename': 'ж.csv' }));
  on('sound', () => 'still here');
  const { ask } = await openServer(t, router);
  for (const name of ['thrown', 'rejected', 'impossible']) assert.equal((await ask('GET', `/api/${name}`)).status, 500);
  assert.equal(String((await ask('GET', '/api/sound')).body), 'still here');
});

test('answers are no kinder to the client than those of other servers', async (t) => {
  const router = new Router();
  // A GET without a result becomes 204, while other methods say OK. A status other than 200 is
  // kept even without a body, as 202 shows. Strings go out unquoted; in JSON, the time loses its Z
  // and empty lists become null.
  const cases: [method: Method, answer: unknown, status: number, body: string][] = [
    ['GET', undefined, 204, ''],
    ['PUT', undefined, 200, 'OK'],
    ['PUT', new Reply(undefined, {}, 202), 202, ''],
    ['POST', 'https://sign.example', 200, 'https://sign.example'],
    ['GET', { sent: '2024-03-05T14:07:12.5Z', tags: [] }, 200, '{"sent":"2024-03-05T14:07:12.5","tags":null}'],
    ['GET', [{ id: 7, ...addition({ lockedBy: [] }) }], 200, '[{"id":7,"lockedBy":null}]'],
  ];
  cases.forEach(([method, answer], i) => router.on(method, `api/${i}`, () => answer, { open: true }));
  const { ask } = await openServer(t, router);
  // The index is also the path under which the case was registered. The pattern skips the answer
  // and leaves status and body as `expected`.
  for (const [i, [method, , ...expected]] of cases.entries()) {
    const { status, body } = await ask(method, `/api/${i}`);
    assert.deepEqual([status, String(body)], expected);
  }
});

test('pages of other origins are refused, but for those that are named', async (t) => {
  process.env['VELMORA_PAGES'] = 'https://pages.example,http://localhost:8080/';
  t.after(() => delete process.env['VELMORA_PAGES']);
  const router = new Router();
  router.on('POST', 'api/change', () => undefined, { open: true });
  const { ask, port } = await openServer(t, router);
  const cases: [origin: string | undefined, host: string, status: number][] = [
    [undefined, `localhost:${port}`, 200],
    [`http://localhost:${port}`, `localhost:${port}`, 200],
    // The development server stands in front, and the desktop program's page is a file.
    ['http://localhost:3000', 'localhost:3000', 200],
    ['file://', `localhost:${port}`, 200],
    ['https://pages.example', `localhost:${port}`, 200],
    ['http://localhost:8080', `localhost:${port}`, 200],
    ['http://pages.example', `localhost:${port}`, 403],
    ['https://outside.example', `localhost:${port}`, 403],
    [`http://localhost:${port + 1}`, `localhost:${port}`, 403],
    ['null', `localhost:${port}`, 403],
  ];
  for (const [origin, host, status] of cases) {
    // Node refuses a header whose value is undefined, so Origin is left out altogether.
    const headers = { Host: host, ...(origin ? { Origin: origin } : {}) };
    assert.equal((await ask('POST', '/api/change', headers)).status, status, origin);
  }

  // Browsers ask first, and keep from a page even the errors that don't name it.
  const Origin = 'https://pages.example';
  // OPTIONS is answered before any route is looked up, which is why 204 comes although only POST
  // is registered. The headers asked for are echoed.
  const asked = await ask('OPTIONS', '/api/change', { Origin, 'Access-Control-Request-Headers': 'authorization' });
  assert.deepEqual([asked.status, asked.headers['access-control-allow-headers']], [204, 'authorization']);
  // The CORS headers are set before the answer is worked out, so a 404 has them too.
  for (const { headers } of [asked, await ask('GET', '/api/missing', { Origin })]) {
    assert.equal(headers['access-control-allow-origin'], Origin);
    assert.equal(headers['access-control-allow-credentials'], 'true');
  }
  // Vary must be there even when the request names no origin, as a cache may keep that answer as
  // well.
  assert.equal((await ask('GET', '/api/missing')).headers['vary'], 'Origin');
  const refused = await ask('OPTIONS', '/api/change', { Origin: 'https://outside.example' });
  assert.equal(refused.headers['access-control-allow-origin'], undefined);
});

test('a built client is sent compressed and kept by browsers as long as it may be', async (t) => {
  const folder = mkdtempSync(join(tmpdir(), 'velmora-'));
  t.after(() => rmSync(folder, { recursive: true }));
  const pages = join(folder, 'pages');
  // The order matters: `mkdirSync` makes one level at a time, so `pages` must exist before its
  // subfolders.
  for (const each of ['pages', 'pages/media', 'pages/vlm-assets']) mkdirSync(join(folder, each));
  // The first file lands beside the served folder, as bait for the paths at the end. `no-contacts`
  // ends in a dash and eight characters just like `lato-W7754I4D`, yet only the latter may be
  // cached for good, so the length of the ending cannot decide.
  const files = {
    '../secret.txt': 'secret',
    'index.html': '<title>One</title>',
    'chunk-0-rVoUnv.js': 'run()',
    'media/lato-W7754I4D.woff2': 'font',
    'vlm-assets/no-contacts.svg': '<svg/>',
  };
  for (const [name, content] of Object.entries(files)) writeFileSync(join(pages, name), content);
  const { ask } = await openServer(t, new Router(), pages);
  const get = (path: string, headers = {}) => ask('GET', path, { 'Accept-Encoding': 'gzip, br', ...headers });

  const immutable = 'public, max-age=31536000, immutable';
  // No file matches `/app/thread/7`, so it gets the index page, whose own script then reads the
  // address.
  const cases: [path: string, type: string, caching: string, text: string][] = [
    ['/app/thread/7', 'text/html; charset=utf-8', 'no-cache', '<title>One</title>'],
    ['/chunk-0-rVoUnv.js', 'text/javascript; charset=utf-8', immutable, 'run()'],
    ['/media/lato-W7754I4D.woff2', 'font/woff2', immutable, 'font'],
    ['/vlm-assets/no-contacts.svg', 'image/svg+xml', 'no-cache', '<svg/>'],
  ];
  for (const [path, type, caching, text] of cases) {
    const { headers, body } = await get(path);
    assert.deepEqual([headers['content-type'], headers['cache-control']], [type, caching]);
    // Compression is optional in this loop; only the text has to be right. An answer in Brotli
    // would fail, although the request offers it.
    assert.equal(String(headers['content-encoding'] === 'gzip' ? gunzipSync(body) : body), text);
  }

  const { headers } = await get('/');
  assert.equal(headers['content-encoding'], 'gzip');
  // HEAD must announce the length of the compressed body that GET sends, without sending it.
  const head = await ask('HEAD', '/', { 'Accept-Encoding': 'gzip' });
  assert.deepEqual([head.headers['content-length'], head.body.length], [headers['content-length'], 0]);
  assert.equal((await get('/', { 'If-None-Match': headers.etag })).status, 304);
  // The file changes while the server runs, so the old ETag must no longer give 304.
  writeFileSync(join(pages, 'index.html'), '<title>Another</title>');
  const anew = await get('/', { 'If-None-Match': headers.etag });
  assert.equal(String(gunzipSync(anew.body)), '<title>Another</title>');
  // A missing script must not fall back to the index page, or the browser would run HTML as
  // JavaScript. Both dotted paths aim at the file outside the folder, one of them encoded, and a
  // null byte has to end in 404 rather than 500.
  for (const path of ['/chunk-gone1234.js', '/../secret.txt', '/%2e%2e/secret.txt', '/%00.js']) {
    assert.equal((await get(path)).status, 404, path);
  }
});
