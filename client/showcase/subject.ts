import type { Type } from '@angular/core';

/** One page of the component list. */
export interface Subject {
  path: string;
  name: string;
  load: () => Promise<Type<unknown>>;
}
