import { Directive, ElementRef, inject, input } from '@angular/core';
import { CbContent } from './cb-content';

/** Confirms a copy with a pop-up and a class on the element. */
@Directive({ selector: '[vlmCopy]' })
export class VlmCopy {
  readonly vlmCopy = input.required<{ show(): void; hide(): void }>();
  readonly copyClass = input('vlm-copied');

  constructor() {
    const { classList } = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    inject(CbContent, { self: true }).cbOnSuccess.subscribe(() => {
      const copyClass = this.copyClass();
      this.vlmCopy().show();
      classList.add(copyClass);
      setTimeout(() => {
        classList.remove(copyClass);
        this.vlmCopy().hide();
      }, 2000);
    });
  }
}
