/*
 * Shows a one-field form and answers with the entered name once the form is valid; storing the
 * name is left to the caller. The caller supplies the duplicate check as well, so the dialog needs
 * no access to the list. An existing name in the data changes the header from adding to editing.
 */
import { Component } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmExternal } from '../../kit/inputs/validators/vlm-external';

export interface CustomFieldEditData {
  /** None for a new field. */
  fieldName?: string;
  /**
   * Null means that the name is free; an errors object makes the form invalid, and then submitting
   * gives no answer.
   */
  duplicateValidation: (name: string) => ValidationErrors | null;
}

/** Asks for the name of a custom field. */
@Component({
  selector: 'vlm-custom-field-edit-dialog',
  imports: [FormsModule, VlmExternal, VlmMdInput, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.fieldName ? 'Edit Custom Field' : 'Add a Custom Field'" />
    <form #form="ngForm" (ngSubmit)="form.valid && answer(fieldName)">
      <vlm-dialog3-body>
        <vlm-md-input
          name="fieldName"
          label="Field Name"
          smaxlength="64"
          required
          [vlmExternal]="data.duplicateValidation"
          [(ngModel)]="fieldName"
        />
      </vlm-dialog3-body>
      <vlm-dialog3-footer primaryText="Save" [primaryDisabled]="form.submitted && form.invalid" />
    </form>
  `,
})
export class CustomFieldEditDialogComponent extends DialogBase<CustomFieldEditData, string> {
  /**
   * The input writes to this copy, so the caller's data stays as it was.
   */
  protected fieldName = this.data.fieldName ?? '';
}
