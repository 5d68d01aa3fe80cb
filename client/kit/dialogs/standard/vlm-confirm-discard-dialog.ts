import { Component } from '@angular/core';
import { VlmBackButton } from '../../../core/platform/directives/vlm-back-button';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogBase } from '../dialog-base';

export interface ConfirmDiscardData {
  header?: string;
  text?: string;
  name?: string;
  discardText?: string;
  backText?: string;
}

@Component({
  selector: 'vlm-confirm-discard-dialog',
  imports: [VlmBackButton, VlmButton2],
  template: `
    <h2>{{ data.header }}</h2>
    <p>{{ data.text }}</p>
    <p>
      <b>{{ data.name }}</b>
    </p>
    <footer>
      <vlm-button2
        class="vlm-passive-button vlm-text vlm-default-action"
        [vlmBackButton]="15"
        (click)="answer(false)"
        >{{ data.backText }}</vlm-button2
      >
      <vlm-button2 class="vlm-destructive-button vlm-solid" (onClick)="answer(true)">{{
        data.discardText
      }}</vlm-button2>
    </footer>
  `,
  styleUrl: './message-dialog.scss',
})
export class VlmConfirmDiscardDialogComponent extends DialogBase<ConfirmDiscardData, boolean> {
  static readonly modalIdentifier = 'VlmConfirmDiscardDialogComponent_MODAL';
  protected readonly data = this.getData();
}
