import type { ElementRef } from '@angular/core';
import { booleanAttribute, Directive, effect, input, output, viewChild } from '@angular/core';
import type { TextBox } from '../behaviour/enter-text';
import { ControlWithErrors } from '../control/control-with-errors';

let count = 0;

/** A text box with a label. */
@Directive()
export abstract class LabelledInputBase<T, B extends TextBox = HTMLInputElement> extends ControlWithErrors<T> {
  readonly label = input<string>();
  readonly editIcon = input(false, { transform: booleanAttribute });

  readonly onFocus = output<FocusEvent>();
  readonly onBlur = output<FocusEvent>();

  readonly boxId = `vlm-input-${++count}`;
  readonly errorsId = `${this.boxId}-errors`;
  private readonly boxRef = viewChild.required<ElementRef<B>>('box');

  constructor() {
    super();
    effect(() => this.showValue());
  }

  protected get box(): B {
    return this.boxRef().nativeElement;
  }

  /** The value that the text in the box stands for. */
  protected abstract read(box: B): T;

  edit(): void {
    this.innerValue = this.read(this.box);
    this.valueChanged();
  }

  /** What was typed stays as it is, blanks included, as long as it stands for the value. */
  protected showValue(): void {
    const value = String(this.innerValue ?? '');
    if (String(this.read(this.box) ?? '') !== value) this.box.value = value;
  }
}
