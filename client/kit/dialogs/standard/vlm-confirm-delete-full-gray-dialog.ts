import { Component } from '@angular/core';
import { VlmBackButton } from '../../../core/platform/directives/vlm-back-button';
import { VlmButton } from '../buttons/vlm-button';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogBase } from '../dialog-base';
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
  imports: [MessageLines, VlmBackButton, VlmButton, VlmButton2],
  template: `
    <h2>{{ data.header }}</h2>
    <vlm-message-lines
      [text]="data.itemText || 'Do you really want to delete the item'"
      [name]="data.name"
      [name2]="data.name2"
    />
    <footer>
      <vlm-button2
        class="vlm-passive-button vlm-text vlm-default-action"
        [vlmBackButton]="10"
        (click)="answer(false)"
        >{{ data.cancelText || 'No, please keep' }}</vlm-button2
      >
      <vlm-button class="vlm-main-delete-button" (onClick)="answer(true)">{{
        data.deleteText || 'YES, DELETE'
      }}</vlm-button>
    </footer>
  `,
  styleUrl: './message-dialog.scss',
})
export class VlmConfirmDeleteFullGrayDialogComponent extends DialogBase<ConfirmDeleteFullGrayData, boolean> {
  static readonly modalIdentifier = 'VlmConfirmDeleteFullGrayDialogComponent_MODAL';
  protected readonly data = this.getData();
}
