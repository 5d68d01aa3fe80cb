/*
 * Edits the first field of a request and emits the request together with the choice to save the
 * value to the contact. Typing changes the field within the request directly, so submitting has
 * only to check that there is a value. It closes nothing itself: whoever shows it acts on the two
 * outputs.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmCheckbox } from '../../../kit/inputs/switches/vlm-checkbox';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import type { MergeFieldsEditRequest, MergeFieldsEditResult } from '../merge-field-item';

/** Gives one field a value. */
@Component({
  selector: 'vlm-merge-field-editor',
  imports: [FormsModule, VlmButton2, VlmCheckbox, VlmMdInput],
  template: `
    <form (ngSubmit)="submit()">
      @if (updateReq(); as item) {
        <vlm-md-input
          name="value"
          required
          editIcon
          [label]="item.field.fieldLabel"
          [(ngModel)]="item.field.fieldValue"
        />
      }
      @if (request().contactId) {
        <vlm-checkbox name="updateContact" caption="Also save to the contact" [(ngModel)]="updateContact" />
      }
      <footer>
        <vlm-button2 class="vlm-passive-button vlm-text" (onClick)="cancel()">Cancel</vlm-button2>
        <vlm-button2 class="vlm-action-button vlm-solid" submit>Update Field</vlm-button2>
      </footer>
    </form>
  `,
  styleUrl: './vlm-merge-field-editor.scss',
})
export class VlmMergeFieldEditor {
  readonly request = input.required<MergeFieldsEditRequest>();

  readonly onSubmit = output<MergeFieldsEditResult>();
  readonly onCancel = output();

  /**
   * Undefined for a request without fields. Then no input is shown and submitting does nothing.
   */
  protected readonly updateReq = computed(() => this.request().fields.at(0));
  /**
   * The user can change it, but a new request sets it back to whether that one has a contact.
   */
  protected readonly updateContact = linkedSignal(() => !!this.request().contactId);

  submit(): void {
    // An empty value emits nothing at all, not even a cancel, so the editor stays as it is and
    // waits for input.
    if (!this.updateReq()?.field.fieldValue) return;
    this.onSubmit.emit({ request: this.request(), updateContact: this.updateContact() });
  }

  cancel(): void {
    this.onCancel.emit();
  }
}
