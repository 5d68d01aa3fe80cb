import { booleanAttribute, Component, computed, input, signal } from '@angular/core';
import { MaskitoDirective } from '@maskito/angular';
import { ControlErrors } from '../control/control-errors';
import type { BoxMask } from '../masked/box-mask';
import { patternMask } from '../masked/box-mask';
import { MaskedInputBase } from '../masked/masked-input-base';
import { FieldBox } from '../text/field-box';

const NOTHING = '–';

/** A field of the staff portal. It can keep its value covered, and link to the same thing in an outside system. */
@Component({
  selector: 'vlm-black-input',
  imports: [ControlErrors, FieldBox, MaskitoDirective],
  templateUrl: './vlm-black-input.html',
  styleUrl: './black-input.scss',
})
export class VlmBlackInput extends MaskedInputBase<string | number | null> {
  readonly placeholder = input<string>();
  readonly mask = input<string>();
  /** The value stays covered, and cannot be edited, until the user asks to see it. */
  readonly hiddenValue = input(false, { transform: booleanAttribute });
  readonly linkUrl = input<string>();
  readonly linkText = input<string>();
  /** Without effect, as in the other fields of the portal. */
  readonly prefix = input<string>();

  readonly viewMode = signal(false);
  protected readonly isCovered = computed(() => this.hiddenValue() && !this.viewMode());
  protected readonly isMissing = computed(() => this.readonly() && !this.innerValue);
  protected override readonly boxMask: () => BoxMask<string | number | null> = computed(() => patternMask(this.mask()));

  toggleView(): void {
    this.viewMode.update((isShown) => !isShown);
  }

  protected override showValue(): void {
    if (this.isMissing()) this.box.value = NOTHING;
    else super.showValue();
  }
}
