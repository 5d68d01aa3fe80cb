import { booleanAttribute, Component, input } from '@angular/core';
import { ControlErrors } from '../control/control-errors';
import { optionalNumber } from '../control/input-transforms';
import { FieldBox } from './field-box';
import { LabelledInputBase } from './labelled-input-base';

@Component({
  selector: 'vlm-md-number-input',
  imports: [ControlErrors, FieldBox],
  template: `
    <div class="vlm-md-input__container" [class.vlm-no-label]="!label()">
      <!-- The wheel scrolls the page; a number box with the focus would count instead. -->
      <input
        #box
        type="number"
        step="any"
        class="vlm-md-input__input"
        placeholder=" "
        [readOnly]="readonly()"
        [attr.tabindex]="tabNum()"
        [vlmFieldBox]="this"
        (beforeinput)="filter($event)"
        (wheel)="box.blur()"
      />
      <label class="vlm-md-input__label" [for]="boxId">{{ label() }}</label>
      @if (editIcon()) {
        <i class="vlm-md-input__edit-icon fas fa-pencil" aria-hidden="true"></i>
      }
    </div>
    <vlm-control-errors class="vlm-md-input__errors" [id]="errorsId" [field]="this" />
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
