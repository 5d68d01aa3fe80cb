import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import type { VlmErrorsSlot } from './vlm-errors-slot';

/** The place of the screen's messages in a control. A screen without messages gets no room for them. */
@Component({
  selector: 'vlm-control-errors',
  imports: [NgTemplateOutlet],
  template: `<ng-container
    [ngTemplateOutlet]="slot()?.templateRef ?? null"
    [ngTemplateOutletContext]="{ errors: errors() }"
  />`,
  styles: `
    :host {
      display: block;
    }
  `,
  host: { '[hidden]': '!slot()' },
})
export class ControlErrors {
  readonly slot = input.required<VlmErrorsSlot | undefined>();
  readonly errors = input.required<ValidationErrors | null>();
}
