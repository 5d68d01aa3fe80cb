import { Directive } from '@angular/core';
import type { AbstractControl, ValidationErrors, Validator } from '@angular/forms';
import { asValidator } from './validator-directive';
import { VlmValidators } from './vlm-validators';

@Directive({ selector: '[vlmDate]', providers: [asValidator(() => VlmDate)] })
export class VlmDate implements Validator {
  validate(control: AbstractControl): ValidationErrors | null {
    return control.dirty ? VlmValidators.date(control) : null;
  }
}
