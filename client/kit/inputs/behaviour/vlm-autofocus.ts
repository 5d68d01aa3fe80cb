import type { OnInit } from '@angular/core';
import { Directive, ElementRef, inject, input } from '@angular/core';

/** Focuses its element when it appears; the delay lets an opening dialog settle first. */
@Directive({ selector: '[vlmAutofocus]' })
export class VlmAutofocus implements OnInit {
  readonly delay = input(100);

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  ngOnInit(): void {
    setTimeout(() => this.element.focus(), this.delay());
  }
}
