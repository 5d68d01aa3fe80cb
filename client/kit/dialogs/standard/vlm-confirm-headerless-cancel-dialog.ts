/*
 * Asks whether to cancel something, with fixed button labels, so the texts of the opener must suit
 * a yes that cancels and a no that goes back. Yes answers true; no sets the result to false.
 */
import { Component } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { dialogParts } from '../frame/dialog-parts';

export interface ConfirmHeaderlessCancelData {
  header?: string;
  hint1?: string;
  /**
   * Left out when empty, unlike the paragraphs of the two hints around it.
   */
  subhint1?: string;
  hint2?: string;
}

@Component({
  selector: 'vlm-confirm-headerless-cancel-dialog',
  imports: [dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      <p>{{ data.hint1 }}</p>
      @if (data.subhint1; as hint) {
        <p class="vlm-message__hint">{{ hint }}</p>
      }
      <p>{{ data.hint2 }}</p>
    </vlm-dialog3-body>
    <vlm-dialog3-destructive-footer
      dismissiveText="No, please go back"
      destructiveText="Yes, cancel"
      (onCancel)="setResult(false)"
      (onSumbit)="answer(true)"
    />
  `,
  styleUrl: './message-dialog.scss',
})
export class VlmConfirmHeaderlessCancelDialogComponent extends DialogBase<ConfirmHeaderlessCancelData, boolean> {}
