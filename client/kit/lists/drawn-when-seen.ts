import { DestroyRef, Directive, ElementRef, inject, signal } from '@angular/core';

/** Tells when its row first comes near the visible part of a long list. What no one looks at is not drawn. */
@Directive({ selector: '[vlmDrawnWhenSeen]', exportAs: 'vlmDrawnWhenSeen' })
export class DrawnWhenSeen {
  readonly isSeen = signal(false);

  constructor() {
    const observer = new IntersectionObserver(
      (entries) => {
        if (!entries.some(({ isIntersecting }) => isIntersecting)) return;
        this.isSeen.set(true);
        observer.disconnect();
      },
      { scrollMargin: '400px' },
    );
    observer.observe(inject<ElementRef<Element>>(ElementRef).nativeElement);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }
}
