import type { IncomingHttpHeaders } from 'node:http';
import type { User } from '../business/records.ts';

export type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

export interface UploadedFile {
  filename: string;
  mimeType: string;
  data: Buffer;
}

/** A request as a resource sees it. */
export interface Call<Names extends string = never> {
  /** The parts of the path that the route names. */
  path: Record<Names, string>;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  /** The network address that it came from. */
  from: string;
  /** The JSON or text body, else undefined. */
  body: unknown;
  /** The fields of a form body. */
  form: URLSearchParams;
  files: UploadedFile[];
  /** Who asks; a route that is not open to everybody runs only for a signed-in user. */
  user: User;
}

/** An answer with more than a JSON body and status 200. A body with a Content-Type of its own is sent as it is. */
export class Reply {
  readonly body: unknown;
  readonly headers: Record<string, string>;
  readonly status: number;

  constructor(body: unknown, headers: Record<string, string> = {}, status = 200) {
    this.body = body;
    this.headers = headers;
    this.status = status;
  }
}

/** A refusal; the client reads `message` and `status` in the answer's body, and shows the message to the user. */
export class HttpError extends Error {
  readonly status: number;

  constructor(status: number, message: string) {
    super(message);
    this.status = status;
  }
}

/** What a path such as "contacts/:id" names. */
type NamesIn<Path extends string> = Path extends `${string}:${infer Name}/${infer Rest}`
  ? Name | NamesIn<Rest>
  : Path extends `${string}:${infer Name}`
    ? Name
    : never;

/** What a resource answers: a JSON value, nothing for an empty answer, or a `Reply`. */
type Handler<Names extends string> = (call: Call<Names>) => unknown;

interface Route {
  method: Method;
  pattern: RegExp;
  names: string[];
  open: boolean;
  /** So many bytes may be sent to it. */
  largest: number;
  handler: Handler<string>;
}

const rootOf = (path: string) => path.split('/')[1]?.toLowerCase() ?? '';

/** The requests that the service knows. A path such as "contacts/:id" names its variable parts. */
export class Router {
  private readonly routes: Route[] = [];
  /** The first parts of all paths, such as "webservices". */
  private readonly roots = new Set<string>();

  on<Path extends string>(
    method: Method,
    path: Path,
    handler: Handler<NamesIn<Path>>,
    { open = false, largest = 50 * 1024 * 1024 } = {},
  ): void {
    this.roots.add(rootOf(`/${path}`));
    const names: string[] = [];
    const pattern = path.replace(/:(\w+)/g, (_, name: string) => {
      names.push(name);
      return '([^/]+)';
    });
    this.routes.push({ method, pattern: new RegExp(`^/${pattern}/?$`, 'i'), names, open, largest, handler });
  }

  /** Whether an address belongs to the service, also when there is nothing at it. */
  owns(path: string): boolean {
    return this.roots.has(rootOf(path));
  }

  find(method: string, path: string): { route: Route; path: Record<string, string> } | undefined {
    for (const route of this.routes) {
      const match = route.method === method && route.pattern.exec(path);
      if (!match) continue;
      return {
        route,
        path: Object.fromEntries(route.names.map((name, i) => [name, decodeURIComponent(match[i + 1] ?? '')])),
      };
    }
    return undefined;
  }
}
