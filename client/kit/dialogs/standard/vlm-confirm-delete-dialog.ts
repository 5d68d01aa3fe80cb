import { Component } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { VlmDialog3Body } from '../frame/vlm-dialog3-body';
import { VlmDialog3DestructiveFooter } from '../frame/vlm-dialog3-destructive-footer';
import { VlmDialog3Header } from '../frame/vlm-dialog3-header';
import { MessageLines } from './message-lines';

export interface ConfirmDeleteData {
  header?: string;
  /** An empty text leaves the question out. */
  itemText?: string;
  item?: string;
  name?: string;
  name2?: string;
}

@Component({
  selector: 'vlm-confirm-delete-dialog',
  imports: [MessageLines, VlmDialog3Body, VlmDialog3DestructiveFooter, VlmDialog3Header],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      <vlm-message-lines
        [text]="data.itemText ?? 'Do you really want to delete the item'"
        [name]="data.name"
        [name2]="data.name2"
      />
    </vlm-dialog3-body>
    <vlm-dialog3-destructive-footer
      dismissiveText="No, please keep."
      [destructiveText]="'YES, DELETE ' + (data.item ?? '')"
      (onCancel)="setResult(false)"
      (onSumbit)="answer(true)"
    />
  `,
})
export class VlmConfirmDeleteDialogComponent extends DialogBase<ConfirmDeleteData, boolean> {}
