import type { OnInit } from '@angular/core';
import { booleanAttribute, Component, input } from '@angular/core';
import { MaskitoDirective } from '@maskito/angular';
import { ControlErrors } from '../control/control-errors';
import { FieldBox } from '../text/field-box';
import type { BoxMask } from './box-mask';
import { currencyMask } from './currency-mask';
import { MaskedInputBase } from './masked-input-base';

@Component({
  selector: 'vlm-md-currency-input',
  imports: [ControlErrors, FieldBox, MaskitoDirective],
  templateUrl: './masked-input.html',
  styleUrl: '../text/labelled-input.scss',
  host: { '[class.suppress-label-down]': 'suppressLabelDown()' },
})
export class VlmMdCurrencyInput extends MaskedInputBase<number | null> implements OnInit {
  /** The marks around the amount are those that the control was created with. */
  readonly prefix = input('$');
  readonly suffix = input('');
  readonly suppressLabelDown = input(false, { transform: booleanAttribute });

  private currencyMaskConfig!: BoxMask<number | null>;

  ngOnInit(): void {
    this.currencyMaskConfig = currencyMask(this.prefix(), this.suffix());
  }

  protected override boxMask(): BoxMask<number | null> {
    return this.currencyMaskConfig;
  }
}
