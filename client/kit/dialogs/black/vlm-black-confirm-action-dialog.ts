import { Component } from '@angular/core';
import { VlmBackButton } from '../../../core/platform/directives/vlm-back-button';
import { VlmButton } from '../buttons/vlm-button';
import { DialogBase } from '../dialog-base';

export interface BlackConfirmActionData {
  header: string;
  /** Markup; outside texts in it go through `escapeMarkup`. */
  text: string;
  /** Without it the dialog is a notice. */
  confirmText?: string;
  cancelText: string;
}

/** The staff portal's own dialog under the name of the standard one; the two are never open at once. */
@Component({
  selector: 'vlm-confirm-action-dialog',
  imports: [VlmBackButton, VlmButton],
  template: `
    <h2>{{ data.header }}</h2>
    <p [innerHTML]="data.text"></p>
    <footer>
      <vlm-button class="vlm-black-action-button vlm-default-action" [vlmBackButton]="15" (click)="answer()">{{
        data.cancelText
      }}</vlm-button>
      @if (data.confirmText; as text) {
        <vlm-button class="vlm-black-primary-button" (onClick)="answer(true)">{{ text }}</vlm-button>
      }
    </footer>
  `,
  styleUrl: '../standard/message-dialog.scss',
})
export class VlmBlackConfirmActionDialogComponent extends DialogBase<BlackConfirmActionData, true> {
  static readonly modalIdentifier = 'VlmConfirmActionDialogComponent_MODAL';
  protected readonly data = this.getData();
}
