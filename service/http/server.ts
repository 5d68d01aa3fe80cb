import { createReadStream, existsSync, statSync } from 'node:fs';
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
  /** The folder of a built client; every address without a file of its own gets its page. */
  pages?: string;
}

function send(response: ServerResponse, reply: Reply): void {
  const { body, status, headers } = reply;
  if (body === undefined && status === 200) {
    response.writeHead(204, headers).end();
    return;
  }
  const isRaw = typeof body === 'string' || Buffer.isBuffer(body);
  const type = typeof body === 'string' ? 'text/plain; charset=utf-8' : 'application/json';
  response.writeHead(status, { 'Content-Type': type, ...headers }).end(isRaw ? body : JSON.stringify(body ?? null));
}

function sendPage(response: ServerResponse, pages: string, path: string): void {
  const file = join(pages, normalize(decodeURIComponent(path)));
  const isFile = file.startsWith(pages) && existsSync(file) && statSync(file).isFile();
  if (!isFile && extname(path)) {
    send(response, new Reply({ message: 'Not found' }, {}, 404));
    return;
  }
  const found = isFile ? file : join(pages, 'index.html');
  const isHashed = /-[A-Z\d]{8}\./.test(found);
  response.writeHead(200, {
    'Content-Type': types[extname(found)] ?? 'application/octet-stream',
    'Cache-Control': isHashed ? 'public, max-age=31536000, immutable' : 'no-cache',
  });
  createReadStream(found).pipe(response);
}

/** The HTTP side of the service: finds the resource, checks who asks, and answers in JSON. */
export function createHttpServer({ router, faults, userOf, pages }: ServerParts): Server {
  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const url = new URL(request.url ?? '/', 'http://localhost');
    const found = router.find(request.method ?? 'GET', url.pathname);
    if (!found) {
      if (pages && request.method === 'GET') sendPage(response, pages, url.pathname);
      else send(response, new Reply({ message: 'Not found' }, {}, 404));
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
      const isRefusal = error instanceof HttpError;
      if (!isRefusal) console.error(error);
      send(
        response,
        new Reply({ message: isRefusal ? error.message : 'Unexpected error' }, {}, isRefusal ? error.status : 500),
      );
    });
  });
}
