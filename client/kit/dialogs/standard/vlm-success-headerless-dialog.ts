/*
 * Reports a success with an optional picture and a single dismissive button. The result type is
 * never, since nothing in the dialog answers with a value.
 */
import { Component } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { dialogParts } from '../frame/dialog-parts';

export interface SuccessHeaderlessData {
  header?: string;
  message?: string;
  /** The address of a picture. */
  icon?: string;
  /**
   * Empty or missing, it is shown as 'Close window'.
   */
  closeText?: string;
}

@Component({
  selector: 'vlm-success-headerless-dialog',
  imports: [dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      @if (data.icon; as picture) {
        <img class="vlm-message__icon" alt="" [src]="picture" />
      }
      <p>{{ data.message }}</p>
    </vlm-dialog3-body>
    <vlm-dialog3-footer [dismissiveText]="data.closeText || 'Close window'" />
  `,
  styleUrl: './message-dialog.scss',
})
export class VlmSuccessHeaderlessDialogComponent extends DialogBase<SuccessHeaderlessData, never> {}
