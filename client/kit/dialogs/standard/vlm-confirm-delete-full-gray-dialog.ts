import { Component } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { VlmDialog3Body } from '../frame/vlm-dialog3-body';
import { VlmDialog3DestructiveFooter } from '../frame/vlm-dialog3-destructive-footer';
import { VlmDialog3Header } from '../frame/vlm-dialog3-header';
import { MessageLines } from './message-lines';

export interface ConfirmDeleteFullGrayData {
  header?: string;
  itemText?: string;
  name?: string;
  name2?: string;
  deleteText?: string;
  cancelText?: string;
}

@Component({
  selector: 'vlm-confirm-delete-full-gray-dialog',
  imports: [MessageLines, VlmDialog3Body, VlmDialog3DestructiveFooter, VlmDialog3Header],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      <vlm-message-lines
        [text]="data.itemText || 'Do you really want to delete the item'"
        [name]="data.name"
        [name2]="data.name2"
      />
    </vlm-dialog3-body>
    <vlm-dialog3-destructive-footer
      [dismissiveText]="data.cancelText || 'No, please keep'"
      [destructiveText]="data.deleteText || 'YES, DELETE'"
      (onCancel)="setResult(false)"
      (onSumbit)="answer(true)"
    />
  `,
})
export class VlmConfirmDeleteFullGrayDialogComponent extends DialogBase<ConfirmDeleteFullGrayData, boolean> {}
