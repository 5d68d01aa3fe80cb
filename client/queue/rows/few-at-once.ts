import type { Signal } from '@angular/core';
import { effect, linkedSignal, signal } from '@angular/core';
import type { QueueMessage } from '../queue-message';

/** There is time for so many more rows in a frame, also on a slow machine. */
const rowsPerFrame = 3;

/**
 * The rows to draw: of those that have come to a list in sight, a few are taken up in each frame. In a burst of texts
 * the others have mostly left the screen again before their turn comes. A new view of the list has all its rows at once.
 */
export function fewAtOnce(rows: Signal<QueueMessage[]>, view?: Signal<unknown>): Signal<QueueMessage[]> {
  const frame = signal(0);
  const drawn = linkedSignal<{ wanted: QueueMessage[]; view: unknown; frame: number }, QueueMessage[]>({
    source: () => ({ wanted: rows(), view: view?.(), frame: frame() }),
    computation: ({ wanted, view }, previous) => {
      if (!previous?.value.length || previous.source.view !== view) return wanted;
      const known = new Set(previous.value.map(({ customerId }) => customerId));
      let free = rowsPerFrame;
      return wanted.filter(({ customerId }) => known.has(customerId) || free-- > 0);
    },
  });
  effect((onCleanup) => {
    if (drawn().length === rows().length) return;
    const next = requestAnimationFrame(() => frame.update((count) => count + 1));
    onCleanup(() => cancelAnimationFrame(next));
  });
  return drawn.asReadonly();
}
