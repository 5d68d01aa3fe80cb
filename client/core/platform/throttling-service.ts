import { DOCUMENT, inject, Service } from '@angular/core';
import type { Subscription } from 'rxjs';
import { Subject } from 'rxjs';

export const PageVisibilityState = {
  VISIBLE: 'visible',
  HIDDEN: 'hidden',
  PRERENDER: 'prerender',
  UNLOADED: 'unloaded',
} as const;
export type PageVisibilityState = (typeof PageVisibilityState)[keyof typeof PageVisibilityState];

export const HiddenPropertyName = { DEFAULT: 'hidden', MS: 'msHidden', WEB_KIT: 'webkitHidden' } as const;

/** Where browsers of different ages tell whether the page can be seen. */
const supports = [
  { hidden: HiddenPropertyName.DEFAULT, event: 'visibilitychange', state: 'visibilityState' },
  { hidden: HiddenPropertyName.MS, event: 'msvisibilitychange', state: 'msVisibilityState' },
  { hidden: HiddenPropertyName.WEB_KIT, event: 'webkitvisibilitychange', state: 'webkitVisibilityState' },
];

/** Tells when the page is hidden and shown again; a hidden page's timers run slowly or not at all. */
@Service()
export class ThrottlingService {
  readonly pageStateChange$ = new Subject<PageVisibilityState>();
  private readonly document = inject(DOCUMENT);
  private readonly support = supports.find(({ hidden }) => hidden in this.document);

  constructor() {
    if (!this.support) return;
    const states = Object.values(PageVisibilityState);
    this.document.addEventListener(this.support.event, () => {
      const shown = this.isHidden() ? PageVisibilityState.HIDDEN : PageVisibilityState.VISIBLE;
      this.notifyPageStateChanged(states.find((state) => state === this.getVisibilityState()) ?? shown);
    });
  }

  subscribeToModeChange(callback: (state: PageVisibilityState) => void): Subscription {
    return this.pageStateChange$.subscribe(callback);
  }

  notifyPageStateChanged(state: PageVisibilityState): void {
    this.pageStateChange$.next(state);
  }

  getVisibilityState(): string {
    return String(this.read(this.support?.state));
  }

  isHidden(): boolean {
    return Boolean(this.read(this.support?.hidden));
  }

  private read(property: string | undefined): unknown {
    return property && (this.document as unknown as Record<string, unknown>)[property];
  }
}
