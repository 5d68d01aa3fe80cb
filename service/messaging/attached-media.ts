import { randomUUID } from 'node:crypto';
import type { AttachmentDto } from '../../client/business/media/media-dto.ts';
import { mayOpenFile } from '../business/access.ts';
import type { Business } from '../business/business.ts';
import type { StoredFile, User } from '../business/records.ts';
import { flag, listOf, optional, record, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import type { MediaAddresses } from '../media-addresses.ts';

/** Reads the attachments of a request. */
export const mediaCheck = optional(listOf(record({ MediaURL: text, ShouldBeCopied: optional(flag) })), []);

/** The stored files of a request; those that belong to a template get a copy of their own. */
export function storedMedia(
  business: Business,
  addresses: MediaAddresses,
  user: User,
  media: ReturnType<typeof mediaCheck>,
): string[] {
  return media.map(({ MediaURL, ShouldBeCopied }) => {
    const file = business.files.get(addresses.fileOf(MediaURL) ?? '');
    if (!file || !mayOpenFile(business, user, file)) throw new HttpError(400, 'An attachment is gone.');
    return ShouldBeCopied ? copyOf(business, file) : file.id;
  });
}

/** Stores a file once more, for a message that keeps it whatever becomes of the first. */
export function copyOf(business: Business, { id, mimeType, data }: StoredFile): string {
  const copy = randomUUID() + id.slice(id.lastIndexOf('.'));
  business.files.set(copy, { id: copy, mimeType, data });
  return copy;
}

/** The attachments of a message that waits, as answers carry them. */
export function attachmentsOf(business: Business, addresses: MediaAddresses, media: string[]): AttachmentDto[] {
  return media.map((id) => {
    const { mimeType, data } = business.files.get(id)!;
    return { MediaURL: addresses.of(id), MimeType: mimeType, ShouldBeCopied: false, Size: data.length };
  });
}
