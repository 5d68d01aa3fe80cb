import type { OnInit } from '@angular/core';
import { Directive, ElementRef, inject, input } from '@angular/core';

/** Scrolls its element when it appears. */
@Directive({ selector: '[vlmAutoscroll]' })
export class VlmAutoscroll implements OnInit {
  readonly top = input(0);

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  ngOnInit(): void {
    setTimeout(() => this.element.scrollTo({ top: this.top(), behavior: 'smooth' }), 50);
  }
}
