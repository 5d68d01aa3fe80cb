import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import type { ControlWithErrors } from './control-with-errors';
import { errorTextOf } from './error-texts';

type Field = Pick<ControlWithErrors<unknown>, 'errors' | 'errorsSlot' | 'errorText' | 'isChecked'>;

/** The place under a control for what is wrong with its value. A control without checks gets no room for it. */
@Component({
  selector: 'vlm-control-errors',
  imports: [NgTemplateOutlet],
  template: `
    @if (field().errorsSlot(); as slot) {
      <ng-container [ngTemplateOutlet]="slot.templateRef" [ngTemplateOutletContext]="{ errors: field().errors() }" />
    } @else {
      {{ text() }}
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  host: { '[hidden]': '!field().errorsSlot() && !field().isChecked()' },
})
export class ControlErrors {
  readonly field = input.required<Field>();

  protected readonly text = computed(() => {
    const errors = this.field().errors();
    return errors && errorTextOf(errors, this.field().errorText());
  });
}
