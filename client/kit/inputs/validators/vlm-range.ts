import { Directive, input } from '@angular/core';
import type { AbstractControl, ValidationErrors } from '@angular/forms';
import { asValidator, ValidatorDirective } from './validator-directive';
import { VlmValidators } from './vlm-validators';

// eslint-disable-next-line @angular-eslint/directive-selector -- the name under which screens know it
@Directive({ selector: '[range]', providers: [asValidator(() => VlmRange)] })
export class VlmRange extends ValidatorDirective {
  readonly range = input.required<readonly [number, number]>();

  override validate(control: AbstractControl): ValidationErrors | null {
    return VlmValidators.range(this.range())(control);
  }
}
