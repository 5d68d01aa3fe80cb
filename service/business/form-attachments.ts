import type { AttachmentModelDto } from '../../client/business/media/media-dto.ts';
import type { Call } from '../http/router.ts';
import type { MediaAddresses } from '../media-addresses.ts';
import type { Business } from './business.ts';
import { fileFor } from './file-kinds.ts';
import type { StoredAttachment } from './records.ts';

/** The attachments of a dashboard's record once its form is saved: without those that the form names, and with its files. */
export function savedAttachments(
  business: Business,
  locationId: number,
  before: readonly StoredAttachment[],
  { form, files }: Pick<Call, 'form' | 'files'>,
): StoredAttachment[] {
  const removed = (form.get('removingAttachmentIds') ?? '').split(',').map(Number);
  const added = files.map(fileFor).map((file) => {
    business.files.set(file.id, file);
    return { id: business.newId(), file: file.id };
  });
  const saved = [...before.filter(({ id }) => !removed.includes(id)), ...added];
  business.attach(
    saved.map(({ file }) => file),
    locationId,
  );
  return saved;
}

export const attachmentDtos = (
  business: Business,
  addresses: MediaAddresses,
  attachments: readonly StoredAttachment[],
): AttachmentModelDto[] =>
  attachments.map(({ id, file }) => ({
    id,
    mimeType: business.files.get(file)!.mimeType,
    mediaUrl: addresses.of(file),
  }));
