import { Component } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { VlmDialog3Body } from '../frame/vlm-dialog3-body';
import { VlmDialog3DestructiveFooter } from '../frame/vlm-dialog3-destructive-footer';
import { VlmDialog3Header } from '../frame/vlm-dialog3-header';
import { MessageLines } from './message-lines';

export interface ConfirmDiscardData {
  header?: string;
  text?: string;
  name?: string;
  discardText?: string;
  backText?: string;
}

@Component({
  selector: 'vlm-confirm-discard-dialog',
  imports: [MessageLines, VlmDialog3Body, VlmDialog3DestructiveFooter, VlmDialog3Header],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body><vlm-message-lines [text]="data.text" [name]="data.name" /></vlm-dialog3-body>
    <vlm-dialog3-destructive-footer
      [dismissiveText]="data.backText"
      [destructiveText]="data.discardText"
      (onCancel)="setResult(false)"
      (onSumbit)="answer(true)"
    />
  `,
})
export class VlmConfirmDiscardDialogComponent extends DialogBase<ConfirmDiscardData, boolean> {}
