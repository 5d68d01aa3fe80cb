import { DestroyRef, inject } from '@angular/core';
import type { Unsubscribable } from 'rxjs';

/**
 * The live subscriptions of a screen, each under the name of its purpose. When the screen closes they are all
 * released, after the screen's own close step.
 */
export function unsubscribeAll<Purpose extends string = string>(): Partial<
  Record<Purpose, Unsubscribable | undefined>
> {
  const subscriptions: Partial<Record<Purpose, Unsubscribable | undefined>> = {};
  inject(DestroyRef).onDestroy(() => {
    for (const purpose of Object.keys(subscriptions) as Purpose[]) {
      subscriptions[purpose]?.unsubscribe();
      delete subscriptions[purpose];
    }
  });
  return subscriptions;
}
