import type { ViewContainerRef } from '@angular/core';
import { DestroyRef, inputBinding, outputBinding, signal } from '@angular/core';
import { loadLate } from '../../core/lifecycle/load-late';
import { LateNotice } from './late-notice';

/** Loads what a place is to show. Until that is there, the place tells so, and offers to try again when it has failed. */
export function showLate<T>(place: ViewContainerRef, load: () => Promise<T>, show: (loaded: T) => void): void {
  const destroyRef = place.injector.get(DestroyRef);
  const hasFailed = signal(false);
  const run = async () => {
    hasFailed.set(false);
    let loaded: T;
    try {
      loaded = await loadLate(load);
    } catch {
      hasFailed.set(true);
      return;
    }
    if (destroyRef.destroyed) return;
    place.clear();
    show(loaded);
  };
  place.createComponent(LateNotice, {
    bindings: [inputBinding('hasFailed', hasFailed), outputBinding('again', () => void run())],
  });
  void run();
}
