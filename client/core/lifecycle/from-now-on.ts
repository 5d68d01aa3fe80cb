import type { Subscription } from 'rxjs';

/** Follows a channel that repeats its last value to whoever comes, but leaves that one out. */
export function fromNowOn<T>(
  subscribe: (callback: (value: T) => void) => Subscription,
  callback: (value: T) => void,
): Subscription {
  let isRepeated = true;
  const subscription = subscribe((value) => {
    if (!isRepeated) callback(value);
  });
  isRepeated = false;
  return subscription;
}
