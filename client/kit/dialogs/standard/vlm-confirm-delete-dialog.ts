import { Component } from '@angular/core';
import { VlmBackButton } from '../../../core/platform/directives/vlm-back-button';
import { VlmButton } from '../buttons/vlm-button';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogBase } from '../dialog-base';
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
  imports: [MessageLines, VlmBackButton, VlmButton, VlmButton2],
  template: `
    <h2>{{ data.header }}</h2>
    <vlm-message-lines
      [text]="data.itemText ?? 'Do you really want to delete the item'"
      [name]="data.name"
      [name2]="data.name2"
    />
    <footer>
      <vlm-button2 class="vlm-passive-button vlm-text vlm-default-action" [vlmBackButton]="15" (click)="answer(false)"
        >No, please keep.</vlm-button2
      >
      <vlm-button class="vlm-main-delete-button" (onClick)="answer(true)">YES, DELETE {{ data.item }}</vlm-button>
    </footer>
  `,
  styleUrl: './message-dialog.scss',
})
export class VlmConfirmDeleteDialogComponent extends DialogBase<ConfirmDeleteData, boolean> {
  static readonly modalIdentifier = 'VlmConfirmDeleteDialogComponent_MODAL';
  protected readonly data = this.getData();
}
