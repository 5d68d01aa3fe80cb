import type { PresetResponse, PresetResponseMms, TemplateFolder } from '../business/lookups/templates';

/** A template under edit, apart from the list until it has been saved. */
export interface EditingTemplate {
  /** A new one has no id yet. */
  template: Partial<PresetResponse>;
  /** Files that are stored with the template. */
  addedAttachments: PresetResponseMms[];
  /** Stored attachments that go when it is saved. */
  removedAttachments: PresetResponseMms[];
  selectedFolder?: TemplateFolder;
  isAttachmentsAllowed: boolean;
}

export function newEditingTemplate(
  isAttachmentsAllowed: boolean,
  template: Partial<PresetResponse> = {},
): EditingTemplate {
  return { template: { ...template }, addedAttachments: [], removedAttachments: [], isAttachmentsAllowed };
}
