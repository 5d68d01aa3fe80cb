import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, input } from '@angular/core';
import { Autosize } from '../behaviour/autosize';
import { AreaInputBase } from './area-input-base';

@Component({
  selector: 'vlm-md-area-input',
  imports: [Autosize, NgTemplateOutlet],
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
        [id]="boxId"
        [maxRows]="maxRows()"
        [readOnly]="readonly()"
        [attr.maxlength]="smaxlength()"
        [attr.aria-label]="ariaLabel()"
        [attr.aria-invalid]="hasErrors()"
        [attr.aria-describedby]="hasErrors() ? errorsId : null"
        (input)="edit()"
        (focus)="isFocused.set(true); onFocus.emit($event)"
        (blur)="isFocused.set(false); onBlur.emit($event)"
      ></textarea>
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
export class VlmMdAreaInput extends AreaInputBase {
  readonly trim = input(true, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });

  protected override read(box: HTMLTextAreaElement): string {
    return this.trim() ? box.value.trim() : box.value;
  }
}
