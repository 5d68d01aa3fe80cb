import { booleanAttribute, Directive, input } from '@angular/core';
import { optionalNumber } from '../control/input-transforms';
import { LabelledInputBase } from '../text/labelled-input-base';
import type { BoxMask } from './box-mask';

/** A text box that formats what is typed into it. */
@Directive({ host: { '[class.vlm-readonly]': 'readonly()' } })
export abstract class MaskedInputBase<T> extends LabelledInputBase<T> {
  /** Only the staff portal's field has boxes of other types. */
  readonly type = input('text');
  readonly smaxlength = input(undefined, { transform: optionalNumber });
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly tabNum = input(undefined, { transform: optionalNumber });
  /** Without effect: a text is always reported without the blanks around it. */
  readonly trim = input(true, { transform: booleanAttribute });

  protected abstract boxMask(): BoxMask<T>;

  protected override read(box: HTMLInputElement): T {
    return this.boxMask().read(box.value);
  }

  protected override showValue(): void {
    const { box, innerValue } = this;
    if (this.read(box) !== innerValue) box.value = this.boxMask().write(innerValue);
  }
}
