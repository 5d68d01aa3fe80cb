import { afterNextRender, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { VlmFocusService } from './vlm-focus-service';

/** Lets a control take the focus, from its first view on, whenever a screen asks for its identifier. */
export function focusOnRequest(focusId: () => string | undefined, focus: () => void): void {
  const { focus$ } = inject(VlmFocusService);
  const destroyRef = inject(DestroyRef);
  afterNextRender(() => {
    focus$.pipe(takeUntilDestroyed(destroyRef)).subscribe(({ id, delay }) => {
      if (id === focusId()) setTimeout(focus, delay);
    });
  });
}
