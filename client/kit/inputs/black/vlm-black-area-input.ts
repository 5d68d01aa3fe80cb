import { Component, input } from '@angular/core';
import { Autosize } from '../behaviour/autosize';
import { ControlErrors } from '../control/control-errors';
import { AreaInputBase } from '../text/area-input-base';
import { FieldBox } from '../text/field-box';

@Component({
  selector: 'vlm-black-area-input',
  imports: [Autosize, ControlErrors, FieldBox],
  template: `
    <div class="vlm-black-input__container" [class.vlm-focused]="isFocused()">
      @if (label(); as text) {
        <label class="vlm-black-input__label" [for]="boxId">{{ text }}</label>
      }
      <textarea
        #box
        autosize
        rows="1"
        class="vlm-black-input__input vlm-black-area-input__input"
        [placeholder]="placeholder() ?? ''"
        [maxRows]="maxRows()"
        [attr.maxlength]="smaxlength()"
        [vlmFieldBox]="this"
        (focus)="isFocused.set(true)"
        (blur)="isFocused.set(false)"
      ></textarea>
    </div>
    <vlm-control-errors class="vlm-black-input__errors vlm-black-area-input__errors" [id]="errorsId" [field]="this" />
  `,
  styleUrl: './black-input.scss',
})
export class VlmBlackAreaInput extends AreaInputBase {
  readonly placeholder = input<string>();

  protected override read(box: HTMLTextAreaElement): string {
    return box.value;
  }
}
