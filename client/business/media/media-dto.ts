/** An attachment of a message, in both directions; the client sends no size. */
export interface AttachmentDto {
  MediaURL?: string;
  MimeType?: string;
  ShouldBeCopied?: boolean;
  Size?: number;
}

/** Media stored with a message template. */
export interface MmsMediaDto {
  Id: number;
  MediaUrl: string;
  MimeType: string;
  PresetResponseId: number;
  Size: number;
}

/** An attachment of a keyword's reply. */
export interface AttachmentModelDto {
  id: number;
  mimeType: string;
  mediaUrl: string;
}

/** The answer to an upload. */
export interface AttachMmsResultDto {
  MMSMedia: AttachmentDto;
}

/** Asks for fresh addresses, which come back as a list in the same order. */
export interface RenewUrlsRequest {
  /** The dashboard. */
  locationId: LocationId;
  urls: string[];
}
