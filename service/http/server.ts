import type { IncomingHttpHeaders, IncomingMessage, Server, ServerResponse } from 'node:http';
import { createServer } from 'node:http';
import type { User } from '../business/records.ts';
import { inDialect } from './dialect.ts';
import type { Faults } from './faults.ts';
import { readBody } from './body.ts';
import { Pages } from './pages.ts';
import type { Call, Router } from './router.ts';
import { HttpError, Reply } from './router.ts';
import { note, page } from './stand-in-page.ts';

/** As the desktop program's page is a local file, this is the origin that it names. */
const desktopOrigin = 'file://';

const textOnly = { 'Content-Type': 'text/plain; charset=utf-8' };

export interface ServerParts {
  router: Router;
  faults: Faults;
  /** Whose access token the request carries. */
  userOf(request: IncomingMessage): User | undefined;
  /** Whether the account of a signed-in user is locked for requests to this path. */
  isLocked?(user: User, path: string): boolean;
  /** The folder of a built client to serve as well. */
  pages?: string;
}

/** Whether this is the origin of pages that lie elsewhere: the desktop program's, or one that VELMORA_PAGES names. */
function isAdmitted(origin: string): boolean {
  const named = process.env['VELMORA_PAGES']?.match(/https?:\/\/[^/,\s]+/g) ?? [];
  return [desktopOrigin, ...named].includes(origin);
}

/** Whether a request comes from a page of the client, or from a program that is no browser and names no origin. */
export function isOwnRequest({ headers: { origin, host } }: IncomingMessage): boolean {
  return !origin || isAdmitted(origin) || URL.parse(origin)?.host === host;
}

function send(response: ServerResponse, { body, status, headers }: Reply): void {
  if (body === undefined) {
    response.writeHead(status === 200 ? 204 : status, headers).end();
    return;
  }
  const content = 'Content-Type' in headers ? (body as string | Buffer) : JSON.stringify(inDialect(body));
  const length = Buffer.byteLength(content);
  response.writeHead(status, { 'Content-Type': 'application/json', 'Content-Length': length, ...headers }).end(content);
}

/** The HTTP side of the service: finds the resource, checks who asks, and answers in JSON. */
export function createHttpServer({ router, faults, userOf, isLocked, pages: folder }: ServerParts): Server {
  const pages = folder ? new Pages(folder) : undefined;

  async function answer(request: IncomingMessage): Promise<Reply> {
    if (!isOwnRequest(request)) throw new HttpError(403, 'Only pages of the client may ask here.');
    if (request.method === 'OPTIONS') return new Reply(undefined);
    const url = URL.parse(request.url ?? '', 'http://localhost');
    if (!url) throw new HttpError(400, 'The address is malformed.');
    // Node sends no body to who wants only the head.
    const method = request.method === 'HEAD' ? 'GET' : (request.method ?? '');
    const found = router.find(method, url.pathname);
    if (!found) {
      if (!pages || method !== 'GET' || router.owns(url.pathname)) throw new HttpError(404, 'Not found');
      return pages.answer(url.pathname, request.headers);
    }
    await faults.apply(url.pathname);
    const user = userOf(request);
    if (!found.route.open) {
      if (!user) throw new HttpError(401, 'Authorization has been denied for this request.');
      if (isLocked?.(user, url.pathname)) throw new HttpError(403, 'This account is locked.');
    }
    const body = await readBody(request, found.route.largest);
    const call = {
      path: found.path,
      query: url.searchParams,
      headers: request.headers,
      from: request.socket.remoteAddress ?? '',
      user,
      ...body,
    } as Call;
    const result: unknown = await found.route.handler(call);
    if (result instanceof Reply) return result;
    if (typeof result === 'string') return new Reply(result, textOnly);
    return result === undefined && method !== 'GET' ? new Reply('OK', textOnly) : new Reply(result);
  }

  function refusal(thrown: unknown, { accept }: IncomingHttpHeaders): Reply {
    const error = thrown instanceof URIError ? new HttpError(400, 'The address is malformed.') : thrown;
    if (!(error instanceof HttpError)) console.error(error);
    const { status, message } = error instanceof HttpError ? error : new HttpError(500, 'Unexpected error');
    if (!accept?.includes('text/html')) return new Reply({ status, message }, {}, status);
    // Somebody has opened an address, such as a contact the link in a text.
    const { body, headers } = page('Velmora', note(message), null);
    return new Reply(body, headers, status);
  }

  return createServer((request, response) => {
    const { origin, 'access-control-request-headers': wanted } = request.headers;
    // Else a page that is to read a picture would get the copy that the browser has shown, without the headers for it.
    response.setHeader('Vary', 'Origin');
    if (origin && isAdmitted(origin)) {
      response.setHeader('Access-Control-Allow-Origin', origin);
      response.setHeader('Access-Control-Allow-Headers', wanted ?? '*');
      response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, PATCH, DELETE');
      response.setHeader('Access-Control-Allow-Credentials', 'true');
      response.setHeader('Access-Control-Expose-Headers', 'Link, Content-Disposition, x-filename');
    }
    answer(request)
      .then((reply) => send(response, reply))
      // Also what a resource answers can be impossible to send.
      .catch((error: unknown) => send(response, refusal(error, request.headers)));
  });
}
