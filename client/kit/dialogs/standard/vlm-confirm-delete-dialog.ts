/*
 * Supplies the question and both button texts for a deletion to the shared question template.
 */
import { Component } from '@angular/core';
import type { QuestionData } from './question-dialog-base';
import { QuestionDialogBase, questionImports, usualQuestion } from './question-dialog-base';

export interface ConfirmDeleteData extends QuestionData {
  /** An empty text leaves the question out. */
  itemText?: string;
  item?: string;
}

@Component({
  selector: 'vlm-confirm-delete-dialog',
  imports: questionImports,
  templateUrl: './question-dialog.html',
})
export class VlmConfirmDeleteDialogComponent extends QuestionDialogBase<ConfirmDeleteData> {
  /**
   * Only a missing text brings the usual question; an empty one is kept.
   */
  protected readonly question = this.data.itemText ?? usualQuestion;
  protected readonly refusal = 'No, please keep.';
  /**
   * An item 'Plan A' gives 'YES, DELETE Plan A'.
   */
  protected readonly confirmation = `YES, DELETE ${this.data.item ?? ''}`;
}
