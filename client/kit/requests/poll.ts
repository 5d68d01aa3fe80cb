import type { Signal } from '@angular/core';
import { DestroyRef, inject } from '@angular/core';
import { ModalManager } from '../dialogs/modal-manager';

/** What is loaded, and can be loaded anew. */
export interface Polled {
  readonly isLoading: Signal<boolean>;
  /** The last request has failed. */
  readonly hasFailed: Signal<boolean>;
  /** What is on show stays until the server has answered. A failure is told unless it is no news. */
  reload(isNews?: () => boolean): void;
}

export const always = (): boolean => true;

/**
 * Reloads what a page shows again and again as long as it is open, but never while it is still loading. Of an outage
 * only the first failure is told.
 */
export function poll(interval: number, ...shown: Polled[]): void {
  const modals = inject(ModalManager);
  const timer = setInterval(() => {
    // Behind it nothing can be seen, and of a locked account nothing is told.
    if (modals.findCover()) return;
    let isTold = shown.some(({ hasFailed }) => hasFailed());
    const isNews = () => !isTold && (isTold = true);
    for (const each of shown) if (!each.isLoading()) each.reload(isNews);
  }, interval);
  inject(DestroyRef).onDestroy(() => clearInterval(timer));
}
