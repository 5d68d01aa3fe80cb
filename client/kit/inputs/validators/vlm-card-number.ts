import { Directive } from '@angular/core';
import type { Validator } from '@angular/forms';
import { asValidator } from './validator-directive';
import { VlmValidators } from './vlm-validators';

@Directive({ selector: '[vlmCardNumber]', providers: [asValidator(() => VlmCardNumber)] })
export class VlmCardNumber implements Validator {
  readonly validate = VlmValidators.cardNumber;
}
