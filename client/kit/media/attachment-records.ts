import type { UploadedMedia } from '../../business/media/media-item';

/** One attachment that the image loader shows: a stored one, or a file picked here. */
export interface LoaderAttachment {
  /** Empty for a stored attachment. */
  filename: string;
  blob?: File;
  /** The stored address, or the picked file as a data address. */
  url: string;
  size: number;
  mimeType: string;
  isAdded: boolean;
  isVideo: boolean;
  isPdf: boolean;
  id?: UploadedMedia['id'];
}

type Described = Pick<LoaderAttachment, 'url' | 'size' | 'mimeType' | 'isPdf' | 'isVideo'>;

/** What a host has to store and to delete: whole lists, not steps. */
export interface AttachmentChanges {
  added: (Described & { blob: File })[];
  deleted: (Described & Pick<LoaderAttachment, 'id'>)[];
}
