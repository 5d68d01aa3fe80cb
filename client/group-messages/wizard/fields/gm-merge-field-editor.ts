/*
 * Lets the user choose a behavior for one field and emits the request with that choice filled in.
 * The choice and the replacement text start from the first field of the request and live in local
 * signals, so nothing reaches the parent before `submit`. A cancel emits no value.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { MergeFieldsEditRequest, MergeFieldsEditResult } from '../../../composer/fields/merge-field-item';
import { MergeFieldMissingBehavior } from '../../../composer/fields/merge-field-item';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmRadioButton } from '../../../kit/inputs/switches/vlm-radio-button';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmPopperTooltip } from '../../../kit/popups/vlm-popper-tooltip';

/** Asks what happens to the recipients who have no value for a field. */
@Component({
  selector: 'vlm-gm-merge-field-editor',
  imports: [FormsModule, VlmButton2, VlmMdInput, VlmPopperTooltip, VlmRadioButton],
  templateUrl: './gm-merge-field-editor.html',
  styleUrl: './gm-merge-field-editor.scss',
})
export class GmMergeFieldEditorComponent {
  /** Its first field is the one that is asked about. */
  readonly request = input.required<MergeFieldsEditRequest>();

  readonly onSubmit = output<MergeFieldsEditResult>();
  readonly onCancel = output();

  protected readonly behaviors = MergeFieldMissingBehavior;
  protected readonly updateReq = computed(() => this.request().fields.at(0));
  /**
   * Can be overwritten by the user, yet starts again from the field's own value when the request
   * brings another first field.
   */
  protected readonly missingBehavior = linkedSignal(() => this.updateReq()?.missingBehavior);
  protected readonly replacementText = linkedSignal(() => this.updateReq()?.replacementText ?? '');
  protected readonly isReplaced = computed(() => this.missingBehavior() === MergeFieldMissingBehavior.ReplacementText);
  /**
   * A behavior must be chosen, and the replacement text is required only where that behavior uses
   * it.
   */
  readonly isValid = computed(() => !!this.missingBehavior() && (!this.isReplaced() || !!this.replacementText()));

  submit(): void {
    const [first, ...others] = this.request().fields;
    if (!first || !this.isValid()) return;
    const [missingBehavior, replacementText] = [this.missingBehavior(), this.replacementText()];
    // Builds a copy, so the request that came in stays as it was. Further fields follow unchanged
    // and in their old order.
    const fields = [{ ...first, missingBehavior, replacementText }, ...others];
    this.onSubmit.emit({ request: { ...this.request(), fields }, updateContact: false });
  }

  cancel(): void {
    this.onCancel.emit();
  }
}
