/*
 * Stores uploaded files for texts and serves them under addresses that expire. An upload is marked
 * with draftOf, which later helps decide who may delete it. The client gets an address, from which
 * addresses.fileOf leads back to the file for deleting and renewing, while addresses.isOpen
 * decides whether the file is served.
 */
import type { AttachMmsResultDto, RenewUrlsRequest } from '../client/business/media/media-dto.ts';
import { dashboardFor, mayOpenFile } from './business/access.ts';
import { fileFor } from './business/file-kinds.ts';
import { listOf, number, read, text } from './http/checks.ts';
import { HttpError, Reply } from './http/router.ts';
import type { Parts } from './parts.ts';

/** A file, or the part that a browser asks for while it plays a video. */
function partOf(data: Buffer, range: string | undefined, headers: Record<string, string>): Reply {
  // Takes one range with a start, such as bytes=3- or bytes=3-4. For other forms start stays
  // undefined, and the whole file is sent.
  const [, start, end] = /^bytes=(\d+)-(\d*)$/.exec(range ?? '') ?? [];
  // The end of a range is inclusive, that of subarray is not, hence the 1: bytes=3-4 of 6 bytes
  // gives subarray(3, 5) and the span 3-4/6. An end beyond the data is cut off there.
  const part = data.subarray(Number(start ?? 0), end ? Number(end) + 1 : undefined);
  // A start beyond the data gives an empty part and is answered with the whole file, too.
  if (start === undefined || part.length === 0) return new Reply(data, { ...headers, 'Accept-Ranges': 'bytes' });
  const span = `bytes ${start}-${Number(start) + part.length - 1}/${data.length}`;
  return new Reply(part, { ...headers, 'Content-Range': span }, 206);
}

/** Files for texts: adding and taking back, fresh addresses, and the files themselves. */
export function addAttachments({ router, business, addresses }: Parts): void {
  router.on('POST', 'webservices/attachments', ({ files: [file], user }): AttachMmsResultDto => {
    if (!file) throw new HttpError(400, 'The file is missing.');
    const { id, mimeType, data } = fileFor(file);
    business.files.set(id, { id, mimeType, data, draftOf: user.id });
    return {
      MMSMedia: { MediaURL: addresses.of(id), MimeType: mimeType, ShouldBeCopied: false, Size: data.length },
    };
  });

  router.on('DELETE', 'webservices/attachments', ({ query, user }) => {
    const file = business.files.get(addresses.fileOf(query.get('url') ?? '') ?? '');
    if (!file) throw new HttpError(404, 'There is no such attachment.');
    const isOwn = file.draftOf === user.id || file.automatedFor === user.accountId;
    if (!isOwn) throw new HttpError(403, 'This attachment belongs to a message.');
    business.files.delete(file.id);
  });

  router.on('POST', 'webservices/attachments/renew-urls', ({ body, user }): string[] => {
    const { locationId, urls } = read<RenewUrlsRequest>(body, { locationId: number, urls: listOf(text) });
    // Called for its check; the dashboard itself is not used.
    dashboardFor(business, user, locationId);
    // Pictures that were never stored here stand among the others and keep their addresses.
    return urls.map((url) => {
      const file = business.files.get(addresses.fileOf(url) ?? '');
      return file && mayOpenFile(business, user, file) ? addresses.of(file.id) : url;
    });
  });

  router.on(
    'GET',
    // Not "media": the client's own fonts lie there.
    'webservices/media/:id',
    ({ path, query, headers }) => {
      // Comes before the lookup, so an invalid address gives 403 whether or not the file exists.
      if (!addresses.isOpen(path.id, query)) throw new HttpError(403, 'This address is not valid any more.');
      const file = business.files.get(path.id);
      if (!file) throw new HttpError(404, 'The file is gone.');
      return partOf(file.data, headers.range, {
        'Content-Type': file.mimeType,
        'X-Content-Type-Options': 'nosniff',
        'Cache-Control': 'private, max-age=3600',
        ...(file.name ? { 'Content-Disposition': `attachment; filename="${file.name}"` } : {}),
      });
    },
    { open: true },
  );
}
