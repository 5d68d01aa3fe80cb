import { Directive } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { dialogParts } from '../frame/dialog-parts';
import { MessageLines } from './message-lines';

export interface QuestionData {
  header?: string;
  name?: string;
  name2?: string;
}

export const questionImports = [MessageLines, dialogParts];
export const usualQuestion = 'Do you really want to delete the item';

/** Asks before something is deleted or discarded. The dialogs of this family share `question-dialog.html`. */
@Directive()
export abstract class QuestionDialogBase<D extends QuestionData> extends DialogBase<D, boolean> {
  protected abstract readonly question?: string;
  protected abstract readonly refusal?: string;
  protected abstract readonly confirmation?: string;
}
