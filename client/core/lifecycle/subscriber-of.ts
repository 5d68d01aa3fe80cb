import type { Observable, Subscription } from 'rxjs';

/** The subscribe method of a channel that a service keeps to itself. */
export const subscriberOf =
  <T>(channel$: Observable<T>) =>
  (callback: (value: T) => void): Subscription =>
    channel$.subscribe(callback);
