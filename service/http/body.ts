import type { IncomingMessage } from 'node:http';
import type { Call, UploadedFile } from './router.ts';
import { HttpError } from './router.ts';

async function bytesOf(request: IncomingMessage, largest: number): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    if (size > largest) throw new HttpError(413, 'The request is too large.');
    chunks.push(chunk);
  }
  return Buffer.concat(chunks);
}

/** The parts of a multipart form as views on its bytes: each copy of a big file would take as much memory again. */
function* partsOf(data: Buffer, type: string): Generator<{ head: string; content: Buffer }> {
  const boundary = `--${/boundary="?([^";]+)/i.exec(type)?.[1]}`;
  let at = data.indexOf(boundary) + boundary.length;
  while (data.toString('latin1', at, at + 2) !== '--') {
    const start = data.indexOf('\r\n\r\n', at);
    const end = start < 0 ? -1 : data.indexOf(`\r\n${boundary}`, start + 4);
    if (end < 0) throw new HttpError(400, 'The form is malformed.');
    yield { head: data.toString('utf8', at, start), content: data.subarray(start + 4, end) };
    at = end + 2 + boundary.length;
  }
}

/** What a part's head names; browsers write quotes and line breaks in it as in an address. */
function fieldOf(head: string, key: string): string | undefined {
  const text = new RegExp(`; *${key}="([^"]*)"`, 'i').exec(head)?.[1];
  return text?.replace(/%(22|0D|0A)/gi, (code) => decodeURIComponent(code));
}

/** Reads a request's body: JSON, plain text, a form, or a multipart form with files. */
export async function readBody(
  request: IncomingMessage,
  largest: number,
): Promise<Pick<Call, 'body' | 'form' | 'files'>> {
  const type = request.headers['content-type'] ?? '';
  const data = await bytesOf(request, largest);
  const result = { body: undefined, form: new URLSearchParams(), files: [] as UploadedFile[] };
  if (data.length === 0) return result;
  if (type.startsWith('application/x-www-form-urlencoded')) {
    return { ...result, form: new URLSearchParams(data.toString()) };
  }
  if (type.startsWith('text/plain')) return { ...result, body: data.toString() };
  if (type.startsWith('multipart/form-data')) {
    for (const { head, content } of partsOf(data, type)) {
      const [name = '', filename] = ['name', 'filename'].map((key) => fieldOf(head, key));
      if (filename === undefined) result.form.append(name, content.toString());
      else {
        const mimeType = /^content-type:(.*)$/im.exec(head)?.[1].trim().toLowerCase() ?? '';
        result.files.push({ filename, mimeType, data: content });
      }
    }
    return result;
  }
  try {
    return { ...result, body: JSON.parse(data.toString()) };
  } catch {
    throw new HttpError(400, 'The body is no JSON.');
  }
}
