import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, input } from '@angular/core';
import { LabelledInputBase } from './labelled-input-base';

/** The one prominent field of a wizard's step. */
@Component({
  selector: 'vlm-edit-input',
  imports: [NgTemplateOutlet],
  template: `
    <div class="vlm-edit-input__container">
      <input
        #box
        type="text"
        class="vlm-edit-input__input"
        [id]="boxId"
        [placeholder]="placeholder() ?? ' '"
        [attr.pattern]="pattern()"
        [attr.inputmode]="inputmode()"
        [attr.aria-label]="ariaLabel()"
        [attr.aria-invalid]="hasErrors()"
        [attr.aria-describedby]="hasErrors() ? errorsId : null"
        (input)="edit()"
        (focus)="onFocus.emit($event)"
        (blur)="onBlur.emit($event)"
      />
      @if (label(); as text) {
        <label class="vlm-edit-input__label" [for]="boxId">{{ text }}</label>
      }
      @if (editIcon()) {
        <i class="vlm-edit-input__edit-icon fas fa-pencil" aria-hidden="true"></i>
      }
    </div>
    @if (errorsSlot(); as slot) {
      <div class="vlm-edit-input__errors" [id]="errorsId">
        <ng-container [ngTemplateOutlet]="slot.templateRef" [ngTemplateOutletContext]="{ errors: errors() }" />
      </div>
    }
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
