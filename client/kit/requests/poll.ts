import { DestroyRef, inject } from '@angular/core';

/** Reloads a page again and again as long as it is open, but never while it is still loading. */
export function poll(interval: number, isLoading: () => boolean, reload: () => void): void {
  const timer = setInterval(() => {
    if (!isLoading()) reload();
  }, interval);
  inject(DestroyRef).onDestroy(() => clearInterval(timer));
}
