import type { ComponentRef, Type } from '@angular/core';
import { createComponent, EnvironmentInjector, inject, Service } from '@angular/core';

/** Brings the styles of empty components into the page, for directives, which have none of their own. */
@Service()
export class StyleLoader {
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly loaded = new Map<Type<unknown>, ComponentRef<unknown>>();

  load(styles: Type<unknown>): void {
    if (this.loaded.has(styles)) return;
    this.loaded.set(styles, createComponent(styles, { environmentInjector: this.environmentInjector }));
  }
}
