import type { Signal } from '@angular/core';
import { linkedSignal } from '@angular/core';

/** True from the first time on that the signal is. */
export function drawnOnce(isShown: Signal<boolean>): Signal<boolean> {
  return linkedSignal<boolean, boolean>({
    source: isShown,
    computation: (isShownNow, before) => isShownNow || !!before?.value,
  }).asReadonly();
}
