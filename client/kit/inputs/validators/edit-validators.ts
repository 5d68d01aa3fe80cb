import { Directive, inject } from '@angular/core';
import type { ValidatorFn } from '@angular/forms';
import { StringUtilService } from '../../../core/text/string-util-service';
import { asValidator, EditValidatorDirective } from './validator-directive';
import { VlmValidators } from './vlm-validators';

@Directive({ selector: '[vlmEmail]', providers: [asValidator(() => VlmEmail)] })
export class VlmEmail extends EditValidatorDirective {
  protected override readonly rule = VlmValidators.email;
}

@Directive({ selector: '[vlmEin]', providers: [asValidator(() => VlmEin)] })
export class VlmEin extends EditValidatorDirective {
  protected override readonly rule = VlmValidators.ein;
}

@Directive({ selector: '[vlmUri]', providers: [asValidator(() => VlmUri)] })
export class VlmUri extends EditValidatorDirective {
  protected override readonly rule = VlmValidators.uri;
}

@Directive({ selector: '[vlmGuid]', providers: [asValidator(() => VlmGuid)] })
export class VlmGuid extends EditValidatorDirective {
  protected override readonly rule = VlmValidators.guid;
}

@Directive({ selector: '[vlmCvv]', providers: [asValidator(() => VlmCvv)] })
export class VlmCvv extends EditValidatorDirective {
  protected override readonly rule = VlmValidators.cvv;
}

/** Takes a number in any spelling; only its digits count. */
@Directive({ selector: '[vlmPhone]', providers: [asValidator(() => VlmPhone)] })
export class VlmPhone extends EditValidatorDirective {
  private readonly stringUtilService = inject(StringUtilService);

  protected override readonly rule: ValidatorFn = ({ value }) =>
    !value || this.stringUtilService.isValidPhoneNumberSpecified(String(value)) ? null : { phone: true };
}
