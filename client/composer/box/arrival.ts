import { Directive, ElementRef, inject } from '@angular/core';

/** For so long an Enter may have been meant for what was there before the composer took the focus by itself. */
const arrival = 1000;

/** Knows whether the focus has only just come from elsewhere, and its user has done nothing here yet. */
@Directive({ host: { '(focusin)': 'arrive($event)', '(focusout)': 'leave()', '(click)': 'end()' } })
export class Arrival {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private arrivedAt = 0;
  private isLeft = true;

  get isRecent(): boolean {
    return Date.now() - this.arrivedAt <= arrival;
  }

  end(): void {
    this.arrivedAt = 0;
  }

  protected arrive({ relatedTarget }: FocusEvent): void {
    if (this.isLeft && !this.element.contains(relatedTarget as Node | null)) this.arrivedAt = Date.now();
  }

  /** Whoever only looks at another window comes back to the same place. */
  protected leave(): void {
    this.isLeft = !this.element.contains(document.activeElement);
  }
}
