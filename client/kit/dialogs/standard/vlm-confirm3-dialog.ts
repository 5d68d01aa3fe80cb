/*
 * Asks a question whose body is drawn from the same data object by the shared texts component. The
 * submit button answers true; a dismissal brings no value, which is why the result type is just
 * true.
 */
import { Component } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { dialogParts } from '../frame/dialog-parts';
import type { DialogTextsData } from './dialog-texts';
import { DialogTexts } from './dialog-texts';

export interface Confirm3Data extends DialogTextsData {
  header?: string;
  /** Null leaves the dismissive button out. */
  cancelText?: string | null;
  submitText?: string;
}

@Component({
  selector: 'vlm-confirm3-dialog',
  imports: [DialogTexts, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body><vlm-dialog-texts [data]="data" /></vlm-dialog3-body>
    <vlm-dialog3-footer [dismissiveText]="data.cancelText" [primaryText]="data.submitText" (onSumbit)="answer(true)" />
  `,
})
export class VlmConfirm3DialogComponent extends DialogBase<Confirm3Data, true> {
  constructor() {
    // Must come first, as a subclass cannot touch this, and so data, before the base constructor
    // has run.
    super();
    // The opener's own object gets the labels, too.
    if (this.data.cancelText !== null) this.data.cancelText ||= 'Cancel';
    // Replaces an empty label as well as a missing one.
    this.data.submitText ||= 'Submit';
  }
}
