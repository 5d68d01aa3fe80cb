import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, input } from '@angular/core';
import { optionalNumber } from '../control/input-transforms';
import { LabelledInputBase } from './labelled-input-base';

@Component({
  selector: 'vlm-md-number-input',
  imports: [NgTemplateOutlet],
  template: `
    <div class="vlm-md-input__container" [class.vlm-no-label]="!label()">
      <!-- The wheel scrolls the page; a number box with the focus would count instead. -->
      <input
        #box
        type="number"
        step="any"
        class="vlm-md-input__input"
        placeholder=" "
        [id]="boxId"
        [readOnly]="readonly()"
        [attr.tabindex]="tabNum()"
        [attr.aria-label]="ariaLabel()"
        [attr.aria-invalid]="hasErrors()"
        [attr.aria-describedby]="hasErrors() ? errorsId : null"
        (beforeinput)="filter($event)"
        (input)="edit()"
        (focus)="onFocus.emit($event)"
        (blur)="onBlur.emit($event)"
        (wheel)="box.blur()"
      />
      <label class="vlm-md-input__label" [for]="boxId">{{ label() }}</label>
      @if (editIcon()) {
        <i class="vlm-md-input__edit-icon fas fa-pencil" aria-hidden="true"></i>
      }
    </div>
    @if (errorsSlot(); as slot) {
      <div class="vlm-md-input__errors" [id]="errorsId">
        <ng-container [ngTemplateOutlet]="slot.templateRef" [ngTemplateOutletContext]="{ errors: errors() }" />
      </div>
    }
  `,
  styleUrl: './labelled-input.scss',
  host: { '[class.vlm-readonly]': 'readonly()' },
})
export class VlmMdNumberInput extends LabelledInputBase<number | null> {
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly tabNum = input(undefined, { transform: optionalNumber });

  protected override read(box: HTMLInputElement): number | null {
    return box.value === '' ? null : Number(box.value);
  }

  /** A number box would also take signs, exponents and separators; pasted text is taken whole or not at all. */
  protected filter(event: InputEvent): void {
    if (event.data && !/^\d*\.?\d*$/.test(event.data)) event.preventDefault();
  }
}
