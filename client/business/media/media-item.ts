/** A picture, video or PDF, wherever the client shows or sends one. An absent flag counts as false. */
export interface MediaItem {
  /** An address in the service's file store, or a data address while the file is only on this machine. */
  url?: string;
  mimeType?: string;
  isVideo?: boolean;
  isPdf?: boolean;
  /** Tells the server to store a copy for the message, since the file belongs to a template. */
  shouldBeCopied?: boolean;
  /** In bytes; 0 where the source gives none. */
  size?: number;
}

/** A media item as the attachment pickers hold it. */
export interface UploadedMedia extends MediaItem {
  filename?: string;
  blob?: Blob;
  /** Picked while the form is open and not yet stored. */
  isAdded?: boolean;
  /** Set on items that came from the server. */
  id?: number;
}

/** What edit forms take from a picker and give back to it. */
export type MediaDto = Pick<MediaItem, 'url' | 'mimeType'>;

/** Media stored with a message template. */
export interface MmsMedia {
  id: number;
  url: string;
  mimeType: string;
  isVideo: boolean;
  presetResponseId?: number;
  size: number;
  isPdf: boolean;
}

/** An attachment of a keyword's reply. */
export interface AttachmentModel {
  id: number;
  mimeType: string;
  url: string;
  isVideo: boolean;
  isPdf: boolean;
}
