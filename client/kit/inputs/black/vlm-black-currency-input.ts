import { Component, input } from '@angular/core';
import { MaskitoDirective } from '@maskito/angular';
import { ControlErrors } from '../control/control-errors';
import { currencyMask } from '../masked/currency-mask';
import { MaskedInputBase } from '../masked/masked-input-base';
import { FieldBox } from '../text/field-box';

/** An amount of money in dollars. */
@Component({
  selector: 'vlm-black-currency-input',
  imports: [ControlErrors, FieldBox, MaskitoDirective],
  template: `
    <div class="vlm-black-input__container">
      @if (label(); as text) {
        <label class="vlm-black-input__label" [for]="boxId">{{ text }}</label>
      }
      <input
        #box
        class="vlm-black-input__input"
        inputmode="decimal"
        [maskito]="boxMask().options"
        [readOnly]="readonly()"
        [attr.maxlength]="smaxlength()"
        [vlmFieldBox]="this"
      />
    </div>
    <vlm-control-errors class="vlm-black-input__errors" [id]="errorsId" [field]="this" />
  `,
  styleUrl: './black-input.scss',
})
export class VlmBlackCurrencyInput extends MaskedInputBase<number | null> {
  /** Without effect: the amount is always in dollars. */
  readonly prefix = input<string>();

  private readonly currencyMaskConfig = currencyMask('$', '');

  protected override boxMask() {
    return this.currencyMaskConfig;
  }
}
