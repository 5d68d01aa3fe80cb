import type { Type } from '@angular/core';
import { inject, Injector } from '@angular/core';
import { loadLate } from './load-late';

/** A service whose file is loaded when it is first asked for. Angular's `injectAsync` would remember a failure for good. */
export function injectLate<T>(load: () => Promise<Type<T>>): () => Promise<T> {
  const injector = inject(Injector);
  return async () => injector.get(await loadLate(load));
}
