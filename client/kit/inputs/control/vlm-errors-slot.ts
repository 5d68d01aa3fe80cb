import { Directive, inject, TemplateRef } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { NgControl } from '@angular/forms';

/** Marks the template with the messages under a control, one for each error key that the screen knows. */
@Directive({ selector: '[vlmErrorsSlot]' })
export class VlmErrorsSlot {
  readonly templateRef = inject<TemplateRef<{ errors: ValidationErrors | null }>>(TemplateRef);
  /** The form control of the element around the template. */
  readonly control = inject(NgControl, { optional: true });

  static ngTemplateContextGuard(
    _slot: VlmErrorsSlot,
    _context: unknown,
  ): _context is { errors: ValidationErrors | null } {
    return true;
  }
}
