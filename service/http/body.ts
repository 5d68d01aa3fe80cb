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
    const parts = await new Response(new Uint8Array(data), { headers: { 'Content-Type': type } })
      .formData()
      .catch(() => {
        throw new HttpError(400, 'The form is malformed.');
      });
    for (const [name, value] of parts) {
      if (typeof value === 'string') result.form.append(name, value);
      else {
        result.files.push({ filename: value.name, mimeType: value.type, data: Buffer.from(await value.arrayBuffer()) });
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
