/*
 * Lists all fields of a request in one form and answers with the same request once each has a
 * value. The inputs are bound to the fields themselves, so the values are in the request as soon
 * as they are typed, and nothing is collected on submit. Whether to save them to the contact
 * travels beside it.
 */
import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmCheckbox } from '../../../kit/inputs/switches/vlm-checkbox';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import type { MergeFieldsEditRequest, MergeFieldsEditResult } from '../merge-field-item';

/** Asks for the values that a message lacks. */
@Component({
  selector: 'vlm-merge-fields-editor-dialog',
  imports: [FormsModule, VlmCheckbox, VlmMdInput, dialogParts],
  template: `
    <vlm-dialog3-header header="Update Fields" />
    <form #form="ngForm" (ngSubmit)="submit(!!form.valid)">
      <vlm-dialog3-body>
        <p>Your message needs these before it can be sent.</p>
        @for (item of request.fields; track item) {
          <vlm-md-input
            required
            editIcon
            [name]="'f_' + item.field.id"
            [label]="item.field.fieldLabel"
            [(ngModel)]="item.field.fieldValue"
          />
        }
        @if (request.contactId) {
          <vlm-checkbox name="updateContact" caption="Also save to the contact" [(ngModel)]="updateContact" />
        }
      </vlm-dialog3-body>
      <vlm-dialog3-footer primaryText="Update Fields" />
    </form>
  `,
  styles: `
    p {
      margin-bottom: var(--space-4);
      color: var(--text-muted);
    }
  `,
})
export class MergeFieldsEditorDialogComponent extends DialogBase<MergeFieldsEditRequest, MergeFieldsEditResult> {
  static readonly modalIdentifier = 'MergeFieldsEditorDialogComponent_MODAL';
  protected readonly request = this.getData();
  /**
   * Ticked from the start if there is a contact. Without one the checkbox is not shown and this
   * stays false.
   */
  protected readonly updateContact = signal(!!this.request.contactId);

  /**
   * Each input is required, so with one of three fields still empty the form is invalid, no answer
   * is given and the dialog stays open.
   */
  submit(isValid: boolean): void {
    if (isValid) this.answer({ request: this.request, updateContact: this.updateContact() });
  }
}
