import { Directive, input } from '@angular/core';
import { asValidator, BoundValidatorDirective } from './validator-directive';
import { VlmValidators } from './vlm-validators';

type DateBound = Date | string;
type NumberBound = number | string;

@Directive({ selector: '[vlmMinDate]', providers: [asValidator(() => VlmMinDate)] })
export class VlmMinDate extends BoundValidatorDirective<DateBound> {
  readonly vlmMinDate = input<DateBound | null>();
  readonly minDate = input<DateBound | null>();

  protected override readonly bound = () => this.minDate() ?? this.vlmMinDate();
  protected override readonly createRule = VlmValidators.minDate;
}

@Directive({ selector: '[vlmMinNumber]', providers: [asValidator(() => VlmMinNumber)] })
export class VlmMinNumber extends BoundValidatorDirective<NumberBound> {
  readonly vlmMinNumber = input<NumberBound | null>();
  readonly minNumber = input<NumberBound | null>();

  protected override readonly bound = () => this.minNumber() ?? this.vlmMinNumber();
  protected override readonly createRule = VlmValidators.minNumber;
}

@Directive({ selector: '[vlmMaxDate]', providers: [asValidator(() => VlmMaxDate)] })
export class VlmMaxDate extends BoundValidatorDirective<DateBound> {
  readonly vlmMaxDate = input<DateBound | null>();
  readonly maxDate = input<DateBound | null>();

  protected override readonly bound = () => this.maxDate() ?? this.vlmMaxDate();
  protected override readonly createRule = VlmValidators.maxDate;
}

@Directive({ selector: '[vlmMaxNumber]', providers: [asValidator(() => VlmMaxNumber)] })
export class VlmMaxNumber extends BoundValidatorDirective<NumberBound> {
  readonly vlmMaxNumber = input<NumberBound | null>();
  readonly maxNumber = input<NumberBound | null>();

  protected override readonly bound = () => this.maxNumber() ?? this.vlmMaxNumber();
  protected override readonly createRule = VlmValidators.maxNumber;
}

@Directive({ selector: '[vlmMinLength]', providers: [asValidator(() => VlmMinLength)] })
export class VlmMinLength extends BoundValidatorDirective<NumberBound> {
  readonly vlmMinLength = input<NumberBound | null>();

  protected override readonly bound = this.vlmMinLength;
  protected override readonly createRule = VlmValidators.minLength;
}

@Directive({ selector: '[vlmMaxLength]', providers: [asValidator(() => VlmMaxLength)] })
export class VlmMaxLength extends BoundValidatorDirective<NumberBound> {
  readonly vlmMaxLength = input<NumberBound | null>();

  protected override readonly bound = this.vlmMaxLength;
  protected override readonly createRule = VlmValidators.maxLength;
}
