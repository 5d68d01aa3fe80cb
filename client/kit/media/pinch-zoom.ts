import { afterNextRender, DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import type { PanzoomObject } from '@panzoom/panzoom';
import Panzoom from '@panzoom/panzoom';

/** Lets a picture be zoomed by pinching, by the wheel or by plus and minus, and then moved. */
@Directive({
  selector: 'img[vlmPinchZoom]',
  // The next picture starts at its own size.
  host: { draggable: 'false', '(load)': 'panzoom?.reset({ animate: false })', '(window:keydown)': 'onKeydown($event)' },
})
export class PinchZoom {
  private readonly picture = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;
  protected panzoom?: PanzoomObject;

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const panzoom = Panzoom(this.picture, {
        maxScale: 10,
        minScale: 1,
        step: 1,
        contain: 'outside',
        overflow: 'visible',
        // By default the press stops here, and nobody else could tell a long one.
        handleStartEvent: () => undefined,
      });
      this.picture.addEventListener('wheel', panzoom.zoomWithWheel);
      destroyRef.onDestroy(() => panzoom.destroy());
      this.panzoom = panzoom;
    });
  }

  protected onKeydown({ key }: KeyboardEvent): void {
    if (key === '+') this.panzoom?.zoomIn({ step: 0.3 });
    else if (key === '-') this.panzoom?.zoomOut({ step: 0.3 });
  }
}
