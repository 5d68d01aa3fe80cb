import { computed, Directive, output, signal } from '@angular/core';
import { ValueAccessorBase } from '../../control/value-accessor-base';
import type { Hex } from './color-math';
import { isHex } from './color-math';

/** A colour, chosen on a wheel or typed in hexadecimal digits. */
@Directive()
export abstract class ColorPickerBase extends ValueAccessorBase<Hex> {
  readonly onApply = output<Hex>();

  /** The text box: the colour without its "#", or what was typed and is no colour. */
  readonly textValue = signal('');
  readonly isValid = computed(() => isHex(this.textValue()));
  /** Where the wheel stands. */
  protected readonly wheelColor = signal<Hex>('#ffffff');

  override writeValue(value: Hex): void {
    this.setColor(value);
    if (value) this.wheelColor.set(value);
  }

  onInputEnd(color: Hex): void {
    this.setColor(color);
    this.wheelColor.set(color);
    this.valueChanged();
  }

  textValueChange(text: string): void {
    // As other programs copy it.
    const digits = text.trim().replace(/^#/, '');
    this.textValue.set(digits);
    if (!this.isValid()) return;
    this.innerValue = `#${digits}`;
    this.valueChanged();
  }

  protected setColor(color: Hex): void {
    this.innerValue = color;
    this.textValue.set(color?.replace('#', '') ?? '');
  }
}
