/*
 * Shows a text with an optional icon above it and one button to dismiss it, which sets the result
 * to false.
 */
import { Component } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { dialogParts } from '../frame/dialog-parts';

export interface InfoFullGrayData {
  header?: string;
  text?: string;
  /**
   * An empty or missing text gives 'Okay', so the button always has a label.
   */
  cancelText?: string;
  /** Classes of the icon above the text. */
  iconClass?: string;
}

@Component({
  selector: 'vlm-info-full-gray-dialog',
  imports: [dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      @if (data.iconClass; as icon) {
        <i class="vlm-message__icon {{ icon }}"></i>
      }
      <p>{{ data.text }}</p>
    </vlm-dialog3-body>
    <vlm-dialog3-footer [dismissiveText]="data.cancelText || 'Okay'" (onCancel)="setResult(false)" />
  `,
  styleUrl: './message-dialog.scss',
})
export class VlmInfoFullGrayDialogComponent extends DialogBase<InfoFullGrayData, boolean> {}
