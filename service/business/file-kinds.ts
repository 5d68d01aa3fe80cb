import { randomUUID } from 'node:crypto';
import { HttpError } from '../http/router.ts';
import type { StoredFile } from './records.ts';

/** What a text can carry, with the endings by which the client tells the kinds apart. */
const endings: Record<string, string> = {
  'image/png': '.png',
  'image/jpeg': '.jpg',
  'image/gif': '.gif',
  'video/mp4': '.mp4',
  'application/pdf': '.pdf',
};

/** An uploaded file as it is kept, under an id of its own. */
export function fileFor({ mimeType, data }: Pick<StoredFile, 'mimeType' | 'data'>): StoredFile {
  const ending = endings[mimeType];
  if (!ending) throw new HttpError(400, 'Only pictures, mp4 videos and PDF documents can be attached.');
  return { id: randomUUID() + ending, mimeType, data };
}
