/*
 * Wraps the live preview in a dialog, passes it the record and the publish function from the
 * dialog's data, and answers once the preview reports a successful publish.
 */
import { Component } from '@angular/core';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import type { SmsChatSettings } from '../sms-chat-settings';
import { SmsChatPreview } from './sms-chat-preview';

export interface SmsChatPreviewData {
  settings: SmsChatSettings;
  /**
   * Has to reject on failure: once it resolves, the preview reports success.
   */
  publish: () => Promise<void>;
}

/** The preview where the page has no room for it. */
@Component({
  selector: 'vlm-sms-chat-preview-dialog',
  imports: [SmsChatPreview, dialogParts],
  template: `
    <vlm-dialog3-header header="Live Preview" />
    <vlm-dialog3-body>
      <vlm-sms-chat-preview [settings]="data.settings" [publish]="data.publish" (onPublish)="answer()" />
    </vlm-dialog3-body>
  `,
})
export class SmsChatTextPreviewDialogComponent extends DialogBase<SmsChatPreviewData> {}
