import { Component } from '@angular/core';
import { VlmBackButton } from '../../../core/platform/directives/vlm-back-button';
import { VlmButton } from '../buttons/vlm-button';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogBase } from '../dialog-base';

export interface ConfirmActionData {
  header?: string;
  text?: string;
  text2?: string;
  item?: string;
  actionText?: string;
  backText?: string;
}

@Component({
  selector: 'vlm-confirm-action-dialog',
  imports: [VlmBackButton, VlmButton, VlmButton2],
  template: `
    <h2>{{ data.header }}</h2>
    <p>{{ data.text }}</p>
    @if (data.text2; as text) {
      <p>{{ text }}</p>
    }
    @if (data.item; as item) {
      <p>
        <b>{{ item }}</b>
      </p>
    }
    <footer>
      <vlm-button2 class="vlm-passive-button vlm-text" [vlmBackButton]="15" (click)="answer(false)">{{
        data.backText
      }}</vlm-button2>
      <vlm-button class="vlm-main-primary-button vlm-default-action" (onClick)="answer(true)">{{
        data.actionText
      }}</vlm-button>
    </footer>
  `,
  styleUrl: './message-dialog.scss',
})
export class VlmConfirmActionDialogComponent extends DialogBase<ConfirmActionData, boolean> {
  static readonly modalIdentifier = 'VlmConfirmActionDialogComponent_MODAL';
  protected readonly data = this.getData();
}
