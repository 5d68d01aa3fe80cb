import type { ElementRef } from '@angular/core';
import { booleanAttribute, Component, effect, input, viewChild } from '@angular/core';
import { optionalNumber } from '../control/input-transforms';
import { ValueAccessorBase } from '../control/value-accessor-base';

/** A small bare box with its unit behind it. */
@Component({
  selector: 'vlm-simple-input',
  template: `
    <label class="vlm-simple-input__container">
      <!-- The wheel scrolls the page; a number box with the focus would count instead. -->
      <input
        #box
        class="vlm-simple-input__input"
        [type]="isNumber() ? 'number' : 'text'"
        [placeholder]="placeholder() ?? ''"
        [readOnly]="readonly()"
        [attr.min]="min()"
        [attr.max]="max()"
        (input)="edit()"
        (blur)="leave()"
        (keydown.enter)="leave()"
        (wheel)="isNumber() && box.blur()"
      />
      @if (label(); as text) {
        <span class="vlm-simple-input__label">{{ text }}</span>
      }
    </label>
  `,
  styleUrl: './vlm-simple-input.scss',
  host: { '[class.vlm-readonly]': 'readonly()' },
})
export class VlmSimpleInput extends ValueAccessorBase<string | number | null> {
  readonly label = input<string>();
  readonly placeholder = input<string>();
  readonly type = input('text');
  readonly min = input(undefined, { transform: optionalNumber });
  readonly max = input(undefined, { transform: optionalNumber });
  readonly readonly = input(false, { transform: booleanAttribute });
  /** Without effect: the box shows no errors. */
  readonly supressErrors = input(false, { transform: booleanAttribute });

  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');

  constructor() {
    super();
    effect(() => this.showValue());
  }

  protected isNumber(): boolean {
    return this.type() === 'number';
  }

  protected edit(): void {
    this.innerValue = this.read();
    if (this.isNumber() && this.innerValue !== null) this.keepInRange();
    this.valueChanged();
  }

  protected leave(): void {
    if (!this.isNumber() || this.readonly()) return;
    this.keepInRange();
    this.valueChanged();
  }

  private read(): string | number | null {
    const text = this.box().nativeElement.value;
    if (!this.isNumber()) return text;
    return text === '' ? null : Number(text);
  }

  /** An empty box counts as 0. */
  private keepInRange(): void {
    const value = Number(this.innerValue);
    const [min, max] = [this.min(), this.max()];
    if (min !== undefined && value < min) this.innerValue = min;
    if (max !== undefined && value > max) this.innerValue = max;
    this.showValue();
  }

  private showValue(): void {
    const value = this.innerValue ?? '';
    if (String(this.read() ?? '') !== String(value)) this.box().nativeElement.value = String(value);
  }
}
