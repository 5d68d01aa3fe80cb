import { booleanAttribute, Component, input } from '@angular/core';
import { ControlErrors } from '../control/control-errors';
import { FieldBox } from './field-box';
import { LabelledInputBase } from './labelled-input-base';

/** The one prominent field of a wizard's step. */
@Component({
  selector: 'vlm-edit-input',
  imports: [ControlErrors, FieldBox],
  template: `
    <div class="vlm-edit-input__container">
      <input
        #box
        type="text"
        class="vlm-edit-input__input"
        [placeholder]="placeholder() ?? ' '"
        [attr.pattern]="pattern()"
        [attr.inputmode]="inputmode()"
        [vlmFieldBox]="this"
      />
      @if (label(); as text) {
        <label class="vlm-edit-input__label" [for]="boxId">{{ text }}</label>
      }
      @if (editIcon()) {
        <i class="vlm-edit-input__edit-icon fas fa-pencil" aria-hidden="true"></i>
      }
    </div>
    <vlm-control-errors class="vlm-edit-input__errors" [id]="errorsId" [field]="this" />
  `,
  styleUrl: './vlm-edit-input.scss',
})
export class VlmEditInput extends LabelledInputBase<string> {
  override readonly editIcon = input(true, { transform: booleanAttribute });
  readonly placeholder = input<string>();
  readonly pattern = input<string>();
  readonly inputmode = input<string>();

  protected override read(box: HTMLInputElement): string {
    return box.value;
  }
}
