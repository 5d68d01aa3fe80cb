import { booleanAttribute, computed, contentChild, Directive, input } from '@angular/core';
import type { ErrorTexts } from './error-texts';
import { submittedForm } from './submitted-form';
import { ValueAccessorBase } from './value-accessor-base';
import { VlmErrorsSlot } from './vlm-errors-slot';

/** A control that says what is wrong with its value, in a form once that was submitted. */
@Directive({
  host: {
    '[class.vlm-supress-errors]': 'isQuiet()',
    '[class.vlm-has-errors]': 'hasErrors()',
    '[attr.aria-label]': 'null',
  },
})
export abstract class ControlWithErrors<T> extends ValueAccessorBase<T> {
  /** Takes the place of what the form says: false shows errors from the start, true none. */
  readonly supressErrors = input<boolean | undefined, unknown>(undefined, { transform: booleanAttribute });
  /** Said in place of the usual texts, whichever check fails, or by the check. */
  readonly errorText = input<string | ErrorTexts>();
  /** What screen readers call a control that shows no label of its own. */
  readonly ariaLabel = input<string>(undefined, { alias: 'aria-label' });

  private readonly isSubmitted = submittedForm();
  protected readonly isQuiet = computed(() => this.supressErrors() ?? !this.isSubmitted());
  readonly hasErrors = computed(() => !this.isQuiet() && this.errors() !== null);
  readonly errorsSlot = contentChild(VlmErrorsSlot);
}
