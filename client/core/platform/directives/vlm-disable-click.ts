import { Directive, input } from '@angular/core';

/** Keeps a link from being followed; handlers of the click still run. */
@Directive({ selector: '[vlmDisableClick]', host: { '(click)': 'onClick($event)' } })
export class VlmDisableClick {
  readonly vlmDisableClick = input.required<boolean>();

  protected onClick(event: Event): void {
    if (this.vlmDisableClick()) event.preventDefault();
  }
}
