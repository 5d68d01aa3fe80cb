/*
 * Supplies the texts for discarding something to the shared question template, with defaults for
 * those the opener omits.
 */
import { Component } from '@angular/core';
import type { QuestionData } from './question-dialog-base';
import { QuestionDialogBase, questionImports, usualQuestion } from './question-dialog-base';

export interface ConfirmDiscardFullGrayData extends QuestionData {
  /** An empty text leaves the question out. */
  text?: string;
  discardText?: string;
  cancelText?: string;
}

@Component({
  selector: 'vlm-confirm-discard-full-gray-dialog',
  imports: questionImports,
  templateUrl: './question-dialog.html',
})
export class VlmConfirmDiscardFullGrayDialogComponent extends QuestionDialogBase<ConfirmDiscardFullGrayData> {
  /**
   * The question keeps an empty text, but the two button labels below replace it with their
   * default, so that no button is left blank.
   */
  protected readonly question = this.data.text ?? usualQuestion;
  protected readonly refusal = this.data.cancelText || 'No, please keep';
  protected readonly confirmation = this.data.discardText || 'YES, DELETE';
}
