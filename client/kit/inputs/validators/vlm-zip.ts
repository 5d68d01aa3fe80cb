import { booleanAttribute, Directive, input } from '@angular/core';
import type { AbstractControl, ValidationErrors } from '@angular/forms';
import { asValidator, ValidatorDirective } from './validator-directive';
import { VlmValidators } from './vlm-validators';

/** The postal code of a country: "us", "ca", or empty for either; without a country nothing is checked. */
@Directive({ selector: '[vlmZip]', providers: [asValidator(() => VlmZip)] })
export class VlmZip extends ValidatorDirective {
  readonly vlmZip = input<string | null>();
  readonly zipCountryRequired = input(false, { transform: booleanAttribute });

  override validate(control: AbstractControl): ValidationErrors | null {
    const country = this.vlmZip();
    if (country === null || country === undefined) return null;
    return VlmValidators.zip(country, this.zipCountryRequired())(control);
  }
}
