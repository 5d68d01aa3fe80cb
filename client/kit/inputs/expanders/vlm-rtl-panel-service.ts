import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { ReplaySubject, Subject } from 'rxjs';

export interface RtlPanelToggle {
  id: string;
  show?: boolean;
}

export interface RtlPanelScroll {
  id: string;
  /** Pixels; more than 0 scrolls down. */
  offset: number;
}

/** Opens, closes and scrolls the panels at the right-hand side, each by its identifier. */
@Service()
export class VlmRtlPanelService {
  private readonly toggles = new ReplaySubject<RtlPanelToggle>(1);
  private readonly scrolls = new Subject<RtlPanelScroll>();
  readonly toggle$: Observable<RtlPanelToggle> = this.toggles;
  readonly scroll$: Observable<RtlPanelScroll> = this.scrolls;

  toggle(id: string, show?: boolean): void {
    this.toggles.next({ id, show });
  }

  scroll(id: string, offset: number): void {
    this.scrolls.next({ id, offset });
  }
}
