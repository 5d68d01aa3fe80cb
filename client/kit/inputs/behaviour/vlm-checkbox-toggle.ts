import { Directive, input } from '@angular/core';

/** Lets a text beside a checkbox work it. */
@Directive({
  selector: '[vlmCheckboxToggle]',
  host: { class: 'vlm-pointer', style: 'cursor: pointer', '(click)': 'toggle($event)' },
})
export class VlmCheckboxToggle {
  readonly vlmCheckboxToggle = input.required<{ toggle(): void }>();

  protected toggle(event: Event): void {
    this.vlmCheckboxToggle().toggle();
    event.preventDefault();
    event.stopPropagation();
  }
}
