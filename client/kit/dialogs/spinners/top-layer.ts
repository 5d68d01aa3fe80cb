import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

/** Lays its element over everything else, open dialogs included. */
@Directive({ selector: '[vlmTopLayer]', host: { popover: 'manual' } })
export class TopLayer {
  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => element.showPopover?.());
  }
}
