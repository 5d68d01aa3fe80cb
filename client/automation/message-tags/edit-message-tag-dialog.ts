import { Component, viewChild } from '@angular/core';
import { FormsModule, NgModel } from '@angular/forms';
import type { MessageTag } from '../../business/messages/message-tag';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmExternal } from '../../kit/inputs/validators/vlm-external';
import { isDuplicateTag, validateTag } from './duplicate-tag';

/** What is edited of a tag; a new one has no id yet. */
export type EditingTag = Pick<MessageTag, 'name'> & Partial<MessageTag>;

export interface EditMessageTagData {
  tags: readonly MessageTag[];
  /** The dialog fills in this very record. */
  editingTag: EditingTag;
  header: string;
  submitButtonCaption: string;
}

/** Asks for the name of a message tag. */
@Component({
  selector: 'vlm-edit-message-tag-dialog',
  imports: [FormsModule, VlmExternal, VlmMdInput, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <form #form="ngForm" (ngSubmit)="submit()">
      <vlm-dialog3-body>
        <vlm-md-input
          name="name"
          label="Tag name"
          editIcon
          required
          [vlmExternal]="duplicateValidation"
          [(ngModel)]="data.editingTag.name"
        />
      </vlm-dialog3-body>
      <vlm-dialog3-footer
        [primaryText]="data.submitButtonCaption"
        [primaryDisabled]="form.submitted && !data.editingTag.name"
      />
    </form>
  `,
})
export class EditMessageTagDialogComponent extends DialogBase<EditMessageTagData, EditingTag> {
  private readonly name = viewChild.required(NgModel);
  protected readonly duplicateValidation = (name: string) => isDuplicateTag(this.data.tags, name);

  protected submit(): void {
    const { editingTag, tags } = this.data;
    if (validateTag(tags, editingTag.name)) {
      this.answer(editingTag);
      return;
    }
    // A name that nobody has typed into is not checked, and its user would not learn what is wrong.
    this.name().control.markAsDirty();
    this.name().control.updateValueAndValidity();
  }
}
