import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import { MaskitoDirective } from '@maskito/angular';
import { currencyMask } from '../masked/currency-mask';
import { MaskedInputBase } from '../masked/masked-input-base';

/** An amount of money in dollars. */
@Component({
  selector: 'vlm-black-currency-input',
  imports: [MaskitoDirective, NgTemplateOutlet],
  template: `
    <div class="vlm-black-input__container">
      @if (label(); as text) {
        <label class="vlm-black-input__label" [for]="boxId">{{ text }}</label>
      }
      <input
        #box
        class="vlm-black-input__input"
        inputmode="numeric"
        pattern="[0-9]*"
        [id]="boxId"
        [maskito]="boxMask().options"
        [readOnly]="readonly()"
        [attr.maxlength]="smaxlength()"
        [attr.aria-label]="ariaLabel()"
        [attr.aria-invalid]="hasErrors()"
        [attr.aria-describedby]="hasErrors() ? errorsId : null"
        (input)="edit()"
        (focus)="onFocus.emit($event)"
        (blur)="onBlur.emit($event)"
      />
    </div>
    @if (errorsSlot(); as slot) {
      <div class="vlm-black-input__errors" [id]="errorsId">
        <ng-container [ngTemplateOutlet]="slot.templateRef" [ngTemplateOutletContext]="{ errors: errors() }" />
      </div>
    }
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
