import { booleanAttribute, Component, input } from '@angular/core';
import { Autosize } from '../behaviour/autosize';
import { ControlErrors } from '../control/control-errors';
import { AreaInputBase } from './area-input-base';
import { FieldBox } from './field-box';

@Component({
  selector: 'vlm-md-area-input',
  imports: [Autosize, ControlErrors, FieldBox],
  template: `
    <div
      class="vlm-md-input__container vlm-md-input__area-container"
      [class.vlm-no-label]="!label()"
      [class.vlm-focused]="isFocused()"
    >
      <textarea
        #box
        autosize
        rows="1"
        class="vlm-md-input__input vlm-md-input__area"
        placeholder=" "
        [maxRows]="maxRows()"
        [readOnly]="readonly()"
        [attr.maxlength]="smaxlength()"
        [vlmFieldBox]="this"
        (focus)="isFocused.set(true)"
        (blur)="isFocused.set(false)"
      ></textarea>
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
export class VlmMdAreaInput extends AreaInputBase {
  readonly trim = input(true, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });

  protected override read(box: HTMLTextAreaElement): string {
    return this.trim() ? box.value.trim() : box.value;
  }
}
