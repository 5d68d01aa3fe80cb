import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import { Autosize } from '../behaviour/autosize';
import { AreaInputBase } from '../text/area-input-base';

@Component({
  selector: 'vlm-black-area-input',
  imports: [Autosize, NgTemplateOutlet],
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
        [id]="boxId"
        [placeholder]="placeholder() ?? ''"
        [maxRows]="maxRows()"
        [attr.maxlength]="smaxlength()"
        [attr.aria-label]="ariaLabel()"
        [attr.aria-invalid]="hasErrors()"
        [attr.aria-describedby]="hasErrors() ? errorsId : null"
        (input)="edit()"
        (focus)="isFocused.set(true); onFocus.emit($event)"
        (blur)="isFocused.set(false); onBlur.emit($event)"
      ></textarea>
    </div>
    @if (errorsSlot(); as slot) {
      <div class="vlm-black-input__errors vlm-black-area-input__errors" [id]="errorsId">
        <ng-container [ngTemplateOutlet]="slot.templateRef" [ngTemplateOutletContext]="{ errors: errors() }" />
      </div>
    }
  `,
  styleUrl: './black-input.scss',
})
export class VlmBlackAreaInput extends AreaInputBase {
  readonly placeholder = input<string>();

  protected override read(box: HTMLTextAreaElement): string {
    return box.value;
  }
}
