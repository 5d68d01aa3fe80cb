import { Component } from '@angular/core';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogBase } from '../dialog-base';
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
  imports: [MessageLines, VlmButton2],
  template: `
    <h2>{{ data.header }}</h2>
    <vlm-message-lines
      [text]="data.text ?? 'Do you really want to delete the item'"
      [name]="data.name"
      [name2]="data.name2"
    />
    <footer>
      <vlm-button2 class="vlm-passive-button vlm-default-action" (onClick)="answer(false)">{{
        data.cancelText || 'No, please keep'
      }}</vlm-button2>
      <vlm-button2 class="vlm-destructive-button vlm-solid" (onClick)="answer(true)">{{
        data.discardText || 'YES, DELETE'
      }}</vlm-button2>
    </footer>
  `,
  styleUrl: './message-dialog.scss',
})
export class VlmConfirmDiscardFullGrayDialogComponent extends DialogBase<ConfirmDiscardFullGrayData, boolean> {
  static readonly modalIdentifier = 'VlmConfirmDiscardFullGrayDialogComponent_MODAL';
  protected readonly data = this.getData();
}
