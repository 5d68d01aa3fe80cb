import type { Signal } from '@angular/core';
import { computed, effect, linkedSignal } from '@angular/core';
import { nextPaint } from '../../core/lifecycle/next-paint';

/** So many rows are drawn in one frame. */
const PORTION = 30;

/** The rows of a long list that are drawn by now: the first screenful at once, the others in the frames after it. */
export function drawnInPortions<T>(rows: () => readonly T[]): Signal<readonly T[]> {
  const count = linkedSignal<readonly T[], number>({
    source: rows,
    // What has been drawn stays, so that nothing moves when a row comes, goes or changes its place.
    computation: ({ length }, before) => Math.max(PORTION, Math.min(before?.value ?? 0, length)),
  });
  effect(() => {
    if (count() < rows().length) void nextPaint().then(() => count.update((drawn) => drawn + PORTION));
  });
  return computed(() => (count() < rows().length ? rows().slice(0, count()) : rows()));
}
