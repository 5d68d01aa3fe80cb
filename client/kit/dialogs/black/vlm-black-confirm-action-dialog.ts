import { Component } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { dialogParts } from '../frame/dialog-parts';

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
  imports: [dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body><p [innerHTML]="data.text"></p></vlm-dialog3-body>
    <vlm-dialog3-footer [dismissiveText]="data.cancelText" [primaryText]="data.confirmText" (onSumbit)="answer(true)" />
  `,
})
export class VlmBlackConfirmActionDialogComponent extends DialogBase<BlackConfirmActionData, true> {
  static readonly modalIdentifier = 'VlmConfirmActionDialogComponent_MODAL';
}
