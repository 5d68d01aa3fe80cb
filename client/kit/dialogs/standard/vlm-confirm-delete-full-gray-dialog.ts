/*
 * Supplies the texts of a deletion to the shared question template, with a default for each.
 */
import { Component } from '@angular/core';
import type { QuestionData } from './question-dialog-base';
import { QuestionDialogBase, questionImports, usualQuestion } from './question-dialog-base';

export interface ConfirmDeleteFullGrayData extends QuestionData {
  itemText?: string;
  deleteText?: string;
  cancelText?: string;
}

@Component({
  selector: 'vlm-confirm-delete-full-gray-dialog',
  imports: questionImports,
  templateUrl: './question-dialog.html',
})
export class VlmConfirmDeleteFullGrayDialogComponent extends QuestionDialogBase<ConfirmDeleteFullGrayData> {
  /**
   * An empty text counts as missing here, so unlike in VlmConfirmDeleteDialogComponent it cannot
   * be used to leave the question out.
   */
  protected readonly question = this.data.itemText || usualQuestion;
  protected readonly refusal = this.data.cancelText || 'No, please keep';
  protected readonly confirmation = this.data.deleteText || 'YES, DELETE';
}
