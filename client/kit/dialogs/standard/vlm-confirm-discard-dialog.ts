/*
 * Hands the opener's texts for discarding something to the shared question template.
 */
import { Component } from '@angular/core';
import type { QuestionData } from './question-dialog-base';
import { QuestionDialogBase, questionImports } from './question-dialog-base';

export interface ConfirmDiscardData extends QuestionData {
  text?: string;
  discardText?: string;
  backText?: string;
}

@Component({
  selector: 'vlm-confirm-discard-dialog',
  imports: questionImports,
  templateUrl: './question-dialog.html',
})
export class VlmConfirmDiscardDialogComponent extends QuestionDialogBase<ConfirmDiscardData> {
  /**
   * None of these has a default, so a text that the opener omits stays undefined in the template.
   */
  protected readonly question = this.data.text;
  protected readonly refusal = this.data.backText;
  protected readonly confirmation = this.data.discardText;
}
