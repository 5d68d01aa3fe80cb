import { Component } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { VlmDialog3Body } from '../frame/vlm-dialog3-body';
import { VlmDialog3DestructiveFooter } from '../frame/vlm-dialog3-destructive-footer';
import { VlmDialog3Header } from '../frame/vlm-dialog3-header';
import { MessageLines } from './message-lines';

export interface ConfirmDiscardFullGrayData {
  header?: string;
  /** An empty text leaves the question out. */
  text?: string;
  name?: string;
  name2?: string;
  discardText?: string;
  cancelText?: string;
}

@Component({
  selector: 'vlm-confirm-discard-full-gray-dialog',
  imports: [MessageLines, VlmDialog3Body, VlmDialog3DestructiveFooter, VlmDialog3Header],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      <vlm-message-lines
        [text]="data.text ?? 'Do you really want to delete the item'"
        [name]="data.name"
        [name2]="data.name2"
      />
    </vlm-dialog3-body>
    <vlm-dialog3-destructive-footer
      [dismissiveText]="data.cancelText || 'No, please keep'"
      [destructiveText]="data.discardText || 'YES, DELETE'"
      (onCancel)="setResult(false)"
      (onSumbit)="answer(true)"
    />
  `,
})
export class VlmConfirmDiscardFullGrayDialogComponent extends DialogBase<ConfirmDiscardFullGrayData, boolean> {}
