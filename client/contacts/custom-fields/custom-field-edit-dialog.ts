import { Component, signal, viewChild } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule, NgModel } from '@angular/forms';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmErrorsSlot } from '../../kit/inputs/control/vlm-errors-slot';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmExternal } from '../../kit/inputs/validators/vlm-external';

export interface CustomFieldEditData {
  /** None for a new field. */
  fieldName?: string;
  duplicateValidation: (name: string) => ValidationErrors | null;
}

/** Asks for the name of a custom field. */
@Component({
  selector: 'vlm-custom-field-edit-dialog',
  imports: [FormsModule, VlmErrorsSlot, VlmExternal, VlmMdInput, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.fieldName ? 'Edit Custom Field' : 'Add a Custom Field'" />
    <vlm-dialog3-body>
      <vlm-md-input
        label="Field Name"
        smaxlength="64"
        required
        [supressErrors]="!isSubmitted()"
        [vlmExternal]="data.duplicateValidation"
        [(ngModel)]="fieldName"
        (keydown.enter)="submit()"
      >
        <ng-template vlmErrorsSlot let-errors="errors">
          {{ errors?.['duplicate'] ? 'This Custom Field already exists' : 'Required field' }}
        </ng-template>
      </vlm-md-input>
    </vlm-dialog3-body>
    <vlm-dialog3-footer primaryText="Save" [primaryDisabled]="isSubmitted() && !isValid" (onSumbit)="submit()" />
  `,
})
export class CustomFieldEditDialogComponent extends DialogBase<CustomFieldEditData, string> {
  protected fieldName = this.data.fieldName ?? '';
  protected readonly isSubmitted = signal(false);
  private readonly name = viewChild.required(NgModel);

  protected get isValid(): boolean {
    return this.name().valid === true;
  }

  protected submit(): void {
    this.isSubmitted.set(true);
    if (this.isValid) this.answer(this.fieldName);
  }
}
