import { readFile } from 'node:fs/promises';
import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { createServer } from 'node:http';
import { extname, join, normalize } from 'node:path';
import type { User } from '../business/records.ts';
import type { Faults } from './faults.ts';
import { readBody } from './body.ts';
import type { Call, Router } from './router.ts';
import { HttpError, Reply } from './router.ts';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.gif': 'image/gif',
  '.txt': 'text/plain; charset=utf-8',
  '.woff2': 'font/woff2',
};

export interface ServerParts {
  router: Router;
  faults: Faults;
  /** Whose access token the request carries. */
  userOf(request: IncomingMessage): User | undefined;
  /** The folder of a built client to serve as well. */
  pages?: string;
}

function send(response: ServerResponse, reply: Reply): void {
  const { body, status, headers } = reply;
  if (body === undefined && status === 200) {
    response.writeHead(204, headers).end();
    return;
  }
  const content = 'Content-Type' in headers ? body : JSON.stringify(body ?? null);
  response.writeHead(status, { 'Content-Type': 'application/json', ...headers }).end(content);
}

/** A file of the built client; any other address is one of its screens and gets the page. */
async function pageAt(pages: string, path: string): Promise<Reply> {
  // Rooted first, so that no ".." leads out of the folder.
  const wanted = join(pages, normalize(decodeURIComponent(path)));
  for (const file of extname(path) ? [wanted] : [wanted, join(pages, 'index.html')]) {
    // Any file can be missing for a moment, while the client is built anew.
    const data = await readFile(file).catch(() => undefined);
    if (!data) continue;
    const isHashed = /-[\w-]{8}\./.test(file);
    return new Reply(data, {
      'Content-Type': types[extname(file)] ?? 'application/octet-stream',
      'Cache-Control': isHashed ? 'public, max-age=31536000, immutable' : 'no-cache',
    });
  }
  throw new HttpError(404, 'Not found');
}

/** The HTTP side of the service: finds the resource, checks who asks, and answers in JSON. */
export function createHttpServer({ router, faults, userOf, pages }: ServerParts): Server {
  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const url = URL.parse(request.url ?? '', 'http://localhost');
    if (!url) throw new HttpError(400, 'The address is malformed.');
    const found = router.find(request.method ?? 'GET', url.pathname);
    if (!found) {
      if (!pages || request.method !== 'GET' || router.owns(url.pathname)) throw new HttpError(404, 'Not found');
      send(response, await pageAt(pages, url.pathname));
      return;
    }
    await faults.apply(url.pathname);
    const user = userOf(request);
    if (!user && !found.route.open) throw new HttpError(401, 'Authorization has been denied for this request.');
    const body = await readBody(request);
    const call = { path: found.path, query: url.searchParams, headers: request.headers, user, ...body } as Call;
    const result: unknown = await found.route.handler(call);
    send(response, result instanceof Reply ? result : new Reply(result));
  }

  return createServer((request, response) => {
    // The desktop page is a local file, so its requests come from elsewhere.
    const origin = request.headers.origin;
    if (origin) {
      response.setHeader('Access-Control-Allow-Origin', origin);
      response.setHeader('Access-Control-Allow-Headers', request.headers['access-control-request-headers'] ?? '*');
      response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, PATCH, DELETE');
      response.setHeader('Access-Control-Allow-Credentials', 'true');
      response.setHeader('Access-Control-Expose-Headers', 'Link, Content-Disposition, x-filename');
    }
    if (request.method === 'OPTIONS') {
      response.writeHead(204).end();
      return;
    }
    answer(request, response).catch((thrown: unknown) => {
      const error = thrown instanceof URIError ? new HttpError(400, 'The address is malformed.') : thrown;
      if (!(error instanceof HttpError)) console.error(error);
      const { status, message } = error instanceof HttpError ? error : new HttpError(500, 'Unexpected error');
      send(response, new Reply({ status, message }, {}, status));
    });
  });
}
