import type { Signal } from '@angular/core';
import { DestroyRef, inject, signal } from '@angular/core';

/** By then the region has been emptied on the screen, without which the same words would not be heard again. */
const beat = 100;

/** What is new on a screen, for those who do not see it come. */
export interface ReadOut<T> {
  /** Belongs into an element with the role "status". */
  readonly text: Signal<string>;
  tell(news: T): void;
}

/**
 * Has the first news read out at once, and all that come in the pause after it in one phrase, so that a burst is no
 * endless speech.
 */
export function readOut<T>(pause: number, phrase: (news: readonly T[]) => string): ReadOut<T> {
  const text = signal('');
  let waiting: T[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  const speak = () => {
    text.set(phrase(waiting));
    waiting = [];
    timer = setTimeout(rest, pause);
  };
  const rest = () => {
    // Whoever reads through the page should not find it there as well.
    text.set('');
    timer = waiting.length ? setTimeout(speak, beat) : undefined;
  };
  inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  return {
    text: text.asReadonly(),
    tell: (news) => {
      waiting.push(news);
      timer ??= setTimeout(speak, beat);
    },
  };
}
