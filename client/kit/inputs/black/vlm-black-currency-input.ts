import { Component, computed } from '@angular/core';
import { MaskitoDirective } from '@maskito/angular';
import { ControlErrors } from '../control/control-errors';
import { currencyMask } from '../masked/currency-mask';
import { FieldBox } from '../text/field-box';
import { VlmBlackInput } from './vlm-black-input';

const dollars = currencyMask('$', '');

/** An amount of money in dollars. */
@Component({
  selector: 'vlm-black-currency-input',
  imports: [ControlErrors, FieldBox, MaskitoDirective],
  templateUrl: './vlm-black-input.html',
  styleUrl: './black-input.scss',
})
export class VlmBlackCurrencyInput extends VlmBlackInput {
  protected override readonly boxMask = () => dollars;
  /** Zero is an amount. */
  protected override readonly isMissing = computed(() => this.readonly() && this.innerValue === null);
}
