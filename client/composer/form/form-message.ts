import type { UploadedMedia } from '../../business/media/media-item';
import type { AttachmentChanges } from '../../kit/media/attachment-records';

/** A file that is stored together with the form. */
export type AddedFile = AttachmentChanges['added'][number];

/** The text and the files of a record that is stored, not sent: of a template, or of an answer that goes out by itself. */
export interface FormMessage<Stored extends UploadedMedia = UploadedMedia> {
  text: string;
  /** The record's files, also those that are to go. */
  attachments: readonly Stored[];
  addedAttachments: readonly AddedFile[];
  removedAttachments: readonly Stored[];
}

export const emptyFormMessage: FormMessage<never> = {
  text: '',
  attachments: [],
  addedAttachments: [],
  removedAttachments: [],
};
