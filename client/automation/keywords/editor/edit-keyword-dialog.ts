/*
 * Wraps the keyword form in a dialog and runs its submit. The caller's data brings the texts, the
 * signal under edit and the save function, so adding and changing share this dialog. Submitting
 * validates first, then saves, and answers with the stored keyword; after a failure the form stays
 * open with its input.
 */
import type { WritableSignal } from '@angular/core';
import { Component, signal } from '@angular/core';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import type { EditKeywordModel, StoredKeyword } from '../keyword';
import { KeywordEditComponent } from './keyword-edit';

export interface EditKeywordData {
  editingKeyword: WritableSignal<EditKeywordModel>;
  header: string;
  submitButtonCaption: string;
  /** Answers the keyword once it is stored; the dialog stays until it is. */
  save: () => Promise<StoredKeyword | undefined>;
}

/** The form of one keyword; answers it as it was stored. */
@Component({
  selector: 'vlm-keyword-edit-dialog',
  imports: [KeywordEditComponent, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      <vlm-keyword-edit #editor [submitted]="submitted()" [(editKeyword)]="data.editingKeyword" />
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      [primaryText]="data.submitButtonCaption"
      [primaryDisabled]="editor.invalidWithouSubmitCheck"
      [primaryLoading]="isSubmitting()"
      (onSumbit)="submit(editor)"
    />
  `,
})
export class EditKeywordDialogComponent extends DialogBase<EditKeywordData, StoredKeyword> {
  protected readonly submitted = signal(false);
  protected readonly isSubmitting = signal(false);

  protected async submit(editor: KeywordEditComponent): Promise<void> {
    // Stays true after the first attempt, so the form goes on showing its errors.
    this.submitted.set(true);
    this.isSubmitting.set(true);
    // Validation waits for the server, and the dialog may be closing by then; in that case nothing
    // is saved.
    const stored = (await editor.isValid()) && !this.isClosing ? await this.data.save() : undefined;
    this.isSubmitting.set(false);
    if (stored) this.answer(stored);
  }
}
