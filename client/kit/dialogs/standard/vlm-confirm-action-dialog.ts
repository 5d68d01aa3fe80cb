/*
 * Asks the user to confirm an action, with all texts supplied by the opener. The primary button
 * answers true and the dismissive one sets the result to false.
 */
import { Component } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { dialogParts } from '../frame/dialog-parts';

export interface ConfirmActionData {
  header?: string;
  text?: string;
  /**
   * This paragraph and the one for item disappear when empty, while the one for text stays in
   * place.
   */
  text2?: string;
  item?: string;
  actionText?: string;
  backText?: string;
}

@Component({
  selector: 'vlm-confirm-action-dialog',
  imports: [dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      <p>{{ data.text }}</p>
      @if (data.text2; as text) {
        <p>{{ text }}</p>
      }
      @if (data.item; as item) {
        <p>
          <b>{{ item }}</b>
        </p>
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      [dismissiveText]="data.backText"
      [primaryText]="data.actionText"
      (onCancel)="setResult(false)"
      (onSumbit)="answer(true)"
    />
  `,
  styleUrl: './message-dialog.scss',
})
export class VlmConfirmActionDialogComponent extends DialogBase<ConfirmActionData, boolean> {
  static readonly modalIdentifier = 'VlmConfirmActionDialogComponent_MODAL';
}
