import type { WritableSignal } from '@angular/core';
import { ApplicationRef, DestroyRef, Directive, ElementRef, inject, Service, signal } from '@angular/core';
import { inPortions } from '../../core/lifecycle/in-portions';
import { whenIdle } from '../../core/lifecycle/when-idle';

/** The rows that are not drawn yet, in the order in which they came. */
@Service()
class UndrawnRows {
  private readonly applicationRef = inject(ApplicationRef);
  private readonly rows = new Map<Element, WritableSignal<boolean>>();
  private readonly observer = new IntersectionObserver(
    (entries) => entries.filter(({ isIntersecting }) => isIntersecting).forEach(({ target }) => this.draw(target)),
    { scrollMargin: '400px' },
  );

  add(row: Element, isSeen: WritableSignal<boolean>): void {
    this.rows.set(row, isSeen);
    this.observer.observe(row);
    if (this.rows.size === 1) void this.drawAll();
  }

  remove(row: Element): void {
    this.rows.delete(row);
    this.observer.unobserve(row);
  }

  private draw(row: Element): void {
    this.rows.get(row)?.set(true);
    this.remove(row);
  }

  private async drawAll(): Promise<void> {
    await whenIdle();
    await inPortions(this.rows.keys(), (row) => {
      this.draw(row);
      this.applicationRef.tick();
    });
  }
}

/**
 * Tells when a row of a long list is to be drawn: those near the visible part at once, the others bit by bit when
 * the page has become quiet, so that keyboard and browser find them, too. Until then an empty row keeps their place.
 */
@Directive({ selector: '[vlmDrawnWhenSeen]', exportAs: 'vlmDrawnWhenSeen' })
export class DrawnWhenSeen {
  readonly isSeen = signal(false);

  constructor() {
    const undrawnRows = inject(UndrawnRows);
    const row = inject<ElementRef<Element>>(ElementRef).nativeElement;
    undrawnRows.add(row, this.isSeen);
    inject(DestroyRef).onDestroy(() => undrawnRows.remove(row));
  }
}
