import type { UploadedMedia } from '../../business/media/media-item';

/** What the media viewer is opened with. */
export interface LightboxModel {
  medias: readonly UploadedMedia[];
  startIndex: number;
  name?: string;
  date?: Date;
}

/** The item on screen; only pictures have sizes. */
export interface LightboxMedia {
  url: string;
  isVideo: boolean;
  isPdf: boolean;
  /** The picture's own size, in pixels. */
  width?: number;
  height?: number;
  /** The bounds that fit it into the window. */
  maxWidth?: number;
  maxHeight?: number;
  style?: Record<string, string>;
}
