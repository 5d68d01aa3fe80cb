import type { MmsMedia } from '../media/media-item';

/** A message template. */
export interface PresetResponse {
  id: number;
  locationId: LocationId;
  name: string;
  /** The text, which may hold merge-field tokens. */
  response: string;
  /** None for a template in no folder. */
  templateFolderId?: number;
  /** The place within the folder. */
  sortKey: number;
  attachments: PresetResponseMms[];
}

export type PresetResponseMms = MmsMedia;

export interface TemplateFolder {
  /** 0 until it is saved. */
  id: number;
  name: string;
  locationId: LocationId;
  sortKey: number;
}
