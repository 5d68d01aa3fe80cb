import type { PresetResponse, PresetResponseMms, TemplateFolder } from '../business/lookups/templates';
import type { AddedFile } from '../composer/form/form-message';

/** A template under edit, apart from the list until it has been saved. */
export interface EditingTemplate {
  /** A new one has no id yet. */
  template: Partial<PresetResponse>;
  /** Files that are stored with the template. */
  addedAttachments: readonly AddedFile[];
  /** Stored attachments that go when it is saved. */
  removedAttachments: readonly PresetResponseMms[];
  selectedFolder?: TemplateFolder;
  isAttachmentsAllowed: boolean;
}

export function newEditingTemplate(
  isAttachmentsAllowed: boolean,
  template: Partial<PresetResponse> = {},
): EditingTemplate {
  return { template: { ...template }, addedAttachments: [], removedAttachments: [], isAttachmentsAllowed };
}
