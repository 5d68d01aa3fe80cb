import type { AttachMmsResultDto } from '../client/business/media/media-dto.ts';
import { dashboardFor } from './business/access.ts';
import type { Business } from './business/business.ts';
import { fileFor } from './business/file-kinds.ts';
import type { Router } from './http/router.ts';
import { HttpError, Reply } from './http/router.ts';
import type { MediaAddresses } from './media-addresses.ts';

/** Files for texts: adding and taking back, fresh addresses, and the files themselves. */
export function addAttachments(router: Router, business: Business, addresses: MediaAddresses): void {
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
    if (file.draftOf !== user.id) throw new HttpError(403, 'This attachment belongs to a message.');
    business.files.delete(file.id);
  });

  router.on('POST', 'webservices/attachments/renew-urls', ({ body, user }): string[] => {
    dashboardFor(business, user, body?.locationId);
    if (!Array.isArray(body.urls)) throw new HttpError(400, '"urls" must be a list.');
    // Pictures that were never stored here stand among the others and keep their addresses.
    return (body.urls as unknown[]).map((each) => {
      const id = addresses.fileOf(String(each));
      return id ? addresses.of(id) : String(each);
    });
  });

  router.on(
    'GET',
    // Not "media": the client's own fonts lie there.
    'webservices/media/:id',
    ({ path, query }) => {
      const id = path['id'] ?? '';
      if (!addresses.isOpen(id, query)) throw new HttpError(403, 'This address is not valid any more.');
      const file = business.files.get(id);
      if (!file) throw new HttpError(404, 'The file is gone.');
      return new Reply(file.data, {
        'Content-Type': file.mimeType,
        'X-Content-Type-Options': 'nosniff',
        'Cache-Control': 'private, max-age=3600',
      });
    },
    { open: true },
  );
}
