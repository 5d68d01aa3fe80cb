/*
 * Asks about discarding under two headings: one in the dialog's header, the other on top of the
 * body. The destructive button answers true, the dismissive one sets the result to false.
 */
import { Component } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { questionImports } from './question-dialog-base';

export interface Discard2HeaderBlueData {
  header1?: string;
  header2?: string;
  text1?: string;
  /**
   * Goes to the message lines as name2, next to text1 as their text.
   */
  text2?: string;
  discardText?: string;
  backText?: string;
}

@Component({
  selector: 'vlm-discard-2header-blue-dialog',
  imports: questionImports,
  template: `
    <vlm-dialog3-header [header]="data.header1" />
    <vlm-dialog3-body>
      <h3>{{ data.header2 }}</h3>
      <vlm-message-lines [text]="data.text1" [name2]="data.text2" />
    </vlm-dialog3-body>
    <vlm-dialog3-destructive-footer
      [dismissiveText]="data.backText"
      [destructiveText]="data.discardText"
      (onCancel)="setResult(false)"
      (onSumbit)="answer(true)"
    />
  `,
  styleUrl: './message-dialog.scss',
})
export class VlmDiscard2HeaderBlueDialogComponent extends DialogBase<Discard2HeaderBlueData, boolean> {}
