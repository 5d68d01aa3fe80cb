import { Component } from '@angular/core';
import { VlmBackButton } from '../../../core/platform/directives/vlm-back-button';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogBase } from '../dialog-base';

export interface SuccessHeaderlessData {
  header?: string;
  message?: string;
  /** The address of a picture. */
  icon?: string;
  closeText?: string;
}

@Component({
  selector: 'vlm-success-headerless-dialog',
  imports: [VlmBackButton, VlmButton2],
  template: `
    <h2>{{ data.header }}</h2>
    @if (data.icon; as picture) {
      <img class="vlm-message__picture" alt="" [src]="picture" />
    }
    <p>{{ data.message }}</p>
    <footer>
      <vlm-button2 class="vlm-passive-button vlm-text vlm-default-action" [vlmBackButton]="15" (click)="answer()">{{
        data.closeText || 'Close window'
      }}</vlm-button2>
    </footer>
  `,
  styleUrl: './message-dialog.scss',
  host: { class: 'vlm-headerless' },
})
export class VlmSuccessHeaderlessDialogComponent extends DialogBase<SuccessHeaderlessData, never> {
  static readonly modalIdentifier = 'VlmSuccessHeaderlessDialogComponent_MODAL';
  protected readonly data = this.getData();
}
