import { NgTemplateOutlet } from '@angular/common';
import type { ElementRef } from '@angular/core';
import { booleanAttribute, Component, contentChild, effect, input, viewChildren } from '@angular/core';
import { focusOnRequest } from '../control/focus-on-request';
import { ValueAccessorBase } from '../control/value-accessor-base';
import { VlmErrorsSlot } from '../control/vlm-errors-slot';

/** The six boxes of a verification code. It reports the code as text, since it may begin with 0. */
@Component({
  selector: 'vlm-code-input',
  imports: [NgTemplateOutlet],
  template: `
    <div class="vlm-code-input__container" role="group" aria-label="Verification code">
      @for (index of indexes; track index) {
        <input
          #box
          type="text"
          inputmode="numeric"
          class="vlm-code-input__input"
          required
          [name]="'code' + (index + 1)"
          [autocomplete]="index ? 'off' : 'one-time-code'"
          [attr.aria-label]="'Digit ' + (index + 1) + ' of ' + indexes.length"
          [attr.aria-invalid]="showErrors()"
          (focus)="box.select()"
          (input)="edit(index)"
          (keydown.backspace)="goBack($event, index)"
        />
      }
    </div>
    <div class="vlm-code-input__errors" role="status">
      <ng-container
        [ngTemplateOutlet]="errorsSlot()?.templateRef ?? null"
        [ngTemplateOutletContext]="{ errors: errors() }"
      />
    </div>
  `,
  styleUrl: './vlm-code-input.scss',
  host: { '[class.vlm-show-errors]': 'showErrors()' },
})
export class VlmCodeInput extends ValueAccessorBase<string> {
  readonly showErrors = input(false, { transform: booleanAttribute });
  readonly focusId = input('vlm-code-input');

  protected readonly indexes = [0, 1, 2, 3, 4, 5];
  protected readonly errorsSlot = contentChild(VlmErrorsSlot);
  private readonly boxes = viewChildren<ElementRef<HTMLInputElement>>('box');

  constructor() {
    super();
    focusOnRequest(this.focusId, () => this.boxAt(0).focus());
    effect(() => {
      const value = String(this.innerValue ?? '');
      this.boxes().forEach((box, index) => (box.nativeElement.value = value.charAt(index)));
    });
  }

  /** A pasted or quickly typed code flows on into the boxes that follow; only its digits count. */
  protected edit(index: number): void {
    const text = this.boxAt(index).value.replace(/\D/g, '');
    const last = Math.min(index + Math.max(text.length, 1), this.indexes.length) - 1;
    for (let at = index; at <= last; at++) this.boxAt(at).value = text.charAt(at - index);
    if (text) this.boxAt(Math.min(last + 1, this.indexes.length - 1)).focus();

    const code = this.indexes.map((at) => this.boxAt(at).value).join('');
    if (code.length !== this.indexes.length || code === this.innerValue) return;
    this.innerValue = code;
    this.valueChanged();
  }

  protected goBack(event: Event, index: number): void {
    if (this.boxAt(index).value) return;
    // The key would go on to delete the digit there.
    event.preventDefault();
    this.boxAt(Math.max(index - 1, 0)).focus();
  }

  private boxAt(index: number): HTMLInputElement {
    return this.boxes()[index].nativeElement;
  }
}
