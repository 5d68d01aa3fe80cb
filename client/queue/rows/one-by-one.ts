import type { Signal } from '@angular/core';
import { effect, linkedSignal, signal, untracked } from '@angular/core';
import type { QueueMessage } from '../queue-message';

/** A row can be drawn so often without holding up the page, also on a slow machine. */
const pause = 25;

/**
 * The rows to draw: of those that have come to a list in sight, one is taken up at a time. In a burst of texts the
 * others have mostly left the screen again before their turn comes. A new view of the list begins with more of them.
 */
export function oneByOne(
  rows: Signal<QueueMessage[]>,
  view: Signal<unknown>,
  firstRows = () => Infinity,
): Signal<QueueMessage[]> {
  const turn = signal(0);
  const drawn = linkedSignal<{ wanted: QueueMessage[]; view: unknown; turn: number }, QueueMessage[]>({
    source: () => ({ wanted: rows(), view: view(), turn: turn() }),
    computation: ({ wanted, view }, previous) => {
      const isNewView = !previous || previous.source.view !== view;
      const known = new Set(isNewView ? [] : previous.value.map(({ rowKey }) => rowKey));
      let free = isNewView ? untracked(firstRows) : 1;
      return wanted.filter(({ rowKey }) => known.has(rowKey) || free-- > 0);
    },
  });
  effect((onCleanup) => {
    if (drawn().length === rows().length) return;
    const timer = setTimeout(() => turn.update((count) => count + 1), pause);
    onCleanup(() => clearTimeout(timer));
  });
  return drawn.asReadonly();
}
