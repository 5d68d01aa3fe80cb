import { readFile, stat } from 'node:fs/promises';
import type { IncomingHttpHeaders } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import { HttpError, Reply } from './router.ts';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.gif': 'image/gif',
  '.woff2': 'font/woff2',
};
const isText = (type: string) => /^text|json$|xml$/.test(type);

/** What the build names by its content: its own scripts, styles and fonts, not the pictures that it copies. */
const namedByContent = /^[\\/](media[\\/])?[^\\/]+-[\w-]{8}\.\w+$/;

/** The files of a built client; any other address is one of its screens and gets the page. */
export class Pages {
  private readonly folder: string;
  private readonly compressed = new Map<string, { version: string; data: Promise<Buffer> }>();

  constructor(folder: string) {
    this.folder = folder;
  }

  async answer(path: string, headers: IncomingHttpHeaders): Promise<Reply> {
    // Rooted, so that no ".." leads out of the folder.
    const wanted = normalize(decodeURIComponent(path));
    for (const name of extname(wanted) ? [wanted] : [wanted, '/index.html']) {
      // Any file can be missing for a moment, while the client is built anew.
      const reply = await this.read(name, headers).catch(() => undefined);
      if (reply) return reply;
    }
    throw new HttpError(404, 'Not found');
  }

  private async read(name: string, headers: IncomingHttpHeaders): Promise<Reply> {
    const file = join(this.folder, name);
    const { mtimeMs, size } = await stat(file);
    const version = `W/"${Math.floor(mtimeMs).toString(36)}-${size.toString(36)}"`;
    const caching = {
      ETag: version,
      'Cache-Control': namedByContent.test(name) ? 'public, max-age=31536000, immutable' : 'no-cache',
      Vary: 'Accept-Encoding',
    };
    if (headers['if-none-match']?.includes(version)) return new Reply(undefined, caching, 304);
    const type = types[extname(name)] ?? 'application/octet-stream';
    const all = { ...caching, 'Content-Type': type };
    if (!isText(type) || !headers['accept-encoding']?.includes('gzip')) return new Reply(await readFile(file), all);
    return new Reply(await this.compress(file, version), { ...all, 'Content-Encoding': 'gzip' });
  }

  private compress(file: string, version: string): Promise<Buffer> {
    let found = this.compressed.get(file);
    if (found?.version !== version) {
      found = { version, data: readFile(file).then((data) => promisify(gzip)(data)) };
      this.compressed.set(file, found);
    }
    return found.data;
  }
}
