import { booleanAttribute, computed, contentChild, Directive, input } from '@angular/core';
import { ValueAccessorBase } from './value-accessor-base';
import { VlmErrorsSlot } from './vlm-errors-slot';

/** A control that shows the screen's messages for a value that fails its checks. */
@Directive({
  host: {
    '[class.vlm-supress-errors]': 'supressErrors()',
    '[class.vlm-has-errors]': 'hasErrors()',
    '[attr.aria-label]': 'null',
  },
})
export abstract class ControlWithErrors<T> extends ValueAccessorBase<T> {
  readonly supressErrors = input(false, { transform: booleanAttribute });
  /** What screen readers call a control that shows no label of its own. */
  readonly ariaLabel = input<string>(undefined, { alias: 'aria-label' });

  readonly hasErrors = computed(() => !this.supressErrors() && this.errors() !== null);
  protected readonly errorsSlot = contentChild(VlmErrorsSlot);
}
