import { booleanAttribute, Component, computed, input } from '@angular/core';
import { MaskitoDirective } from '@maskito/angular';
import { ControlErrors } from '../control/control-errors';
import { FieldBox } from '../text/field-box';
import { patternMask } from './box-mask';
import { MaskedInputBase } from './masked-input-base';

/** Holds what is typed to a pattern such as "00-0000000". */
@Component({
  selector: 'vlm-md-masked-input',
  imports: [ControlErrors, FieldBox, MaskitoDirective],
  templateUrl: './masked-input.html',
  styleUrl: '../text/labelled-input.scss',
  host: { '[class.suppress-label-down]': 'suppressLabelDown()' },
})
export class VlmMdMaskedInput extends MaskedInputBase<string> {
  readonly mask = input<string>();
  readonly suppressLabelDown = input(false, { transform: booleanAttribute });

  protected override readonly boxMask = computed(() => patternMask(this.mask()));
}
