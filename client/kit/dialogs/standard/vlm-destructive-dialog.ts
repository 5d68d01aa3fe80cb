/*
 * Asks before something is destroyed, with the body drawn by the shared texts component. The
 * destructive button answers true, and a dismissal brings no value.
 */
import { Component } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { dialogParts } from '../frame/dialog-parts';
import type { DialogTextsData } from './dialog-texts';
import { DialogTexts } from './dialog-texts';

export interface DestructiveData extends DialogTextsData {
  header?: string;
  /**
   * Null does not remove the button here, unlike in Confirm3Data: it becomes 'Cancel', as an empty
   * text does.
   */
  cancelText?: string | null;
  destructiveText?: string;
}

@Component({
  selector: 'vlm-destructive-dialog',
  imports: [DialogTexts, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body><vlm-dialog-texts [data]="data" /></vlm-dialog3-body>
    <vlm-dialog3-destructive-footer
      [dismissiveText]="data.cancelText"
      [destructiveText]="data.destructiveText"
      (onSumbit)="answer(true)"
    />
  `,
})
export class VlmDestructiveDialogComponent extends DialogBase<DestructiveData, true> {
  constructor() {
    super();
    // The opener's own object gets the labels, too.
    this.data.cancelText ||= 'Cancel';
    // An empty label is replaced too, so the button that destroys is never blank.
    this.data.destructiveText ||= 'Confirm Deletion';
  }
}
