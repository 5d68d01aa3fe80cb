import { Component } from '@angular/core';
import { VlmBackButton } from '../../../core/platform/directives/vlm-back-button';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogBase } from '../dialog-base';

export interface ConfirmHeaderlessCancelData {
  header?: string;
  hint1?: string;
  subhint1?: string;
  hint2?: string;
}

@Component({
  selector: 'vlm-confirm-headerless-cancel-dialog',
  imports: [VlmBackButton, VlmButton2],
  template: `
    <h2>{{ data.header }}</h2>
    <p>{{ data.hint1 }}</p>
    @if (data.subhint1; as hint) {
      <p class="vlm-message__hint">{{ hint }}</p>
    }
    <p>{{ data.hint2 }}</p>
    <footer>
      <vlm-button2 class="vlm-passive-button vlm-default-action" [vlmBackButton]="15" (click)="answer(false)"
        >No, please go back</vlm-button2
      >
      <vlm-button2 class="vlm-destructive-button vlm-solid" (onClick)="answer(true)">Yes, cancel</vlm-button2>
    </footer>
  `,
  styleUrl: './message-dialog.scss',
  host: { class: 'vlm-headerless' },
})
export class VlmConfirmHeaderlessCancelDialogComponent extends DialogBase<ConfirmHeaderlessCancelData, boolean> {
  static readonly modalIdentifier = 'VlmConfirmHeaderlessCancelDialogComponent_MODAL';
  protected readonly data = this.getData();
}
