import type { ElementRef } from '@angular/core';
import {
  afterNextRender,
  computed,
  DestroyRef,
  Directive,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
  viewChildren,
} from '@angular/core';
import type { QueueMessage } from '../queue-message';
import { oneByOne } from '../rows/one-by-one';
import type { QueueRowComponent } from './queue-row';
import { QueueRowActions } from '../rows/queue-row-actions';

/** So many rows are drawn before and behind those in sight. */
const bufferSize = 10;
/** A row's height until it has been drawn. */
const usualHeight = 76;

/**
 * A list that loads further pages while the user scrolls. Only the rows around those in sight are drawn, with room for
 * the others; the browser holds what the user looks at in its place when that room changes.
 */
@Directive()
export abstract class QueueInfiniteList {
  /** The element that scrolls the list. */
  protected abstract readonly scroller: HTMLElement;
  /** So far it may be scrolled before the way back is offered. */
  protected abstract readonly nearTop: number;

  readonly messages = input.required<QueueMessage[]>();
  /** Adds the next page to the messages, if there is one. */
  readonly loadNextDataFnc = input.required<() => Promise<unknown>>();
  /** A conversation has come to the top while the list was scrolled away from it. */
  readonly isNewMessage = input(false);
  /** Whether the list is scrolled away from its top, each time that this changes. */
  readonly scrollButtonVisible = output<boolean>();

  readonly isScrollButton = signal(false);
  protected readonly actions = inject(QueueRowActions);

  /** The part of the list that is in sight, in pixels. */
  private readonly sight = signal({ from: 0, to: 0 });
  private readonly heights = new Map<CustomerId, number>();
  private readonly start = viewChild.required<ElementRef<HTMLElement>>('start');
  private readonly drawnRows = viewChildren<QueueRowComponent>('row');

  private readonly near = computed(() => {
    const messages = this.messages();
    const { from, to } = this.sight();
    let firstInSight = 0;
    let end = 0;
    for (let bottom = 0; end < messages.length && bottom <= to; end++) {
      bottom += this.heightOf(messages[end]);
      if (bottom <= from) firstInSight = end + 1;
    }
    end += bufferSize;
    const rows = messages.slice(Math.max(firstInSight - bufferSize, 0), end);
    return { rows, firstInSight, isAtEnd: end >= messages.length };
  });
  protected readonly rows = oneByOne(
    computed(() => this.near().rows),
    this.sight,
  );
  /** What the rows take that are not drawn; of those behind only the scroll bar tells. */
  protected readonly room = computed(() => {
    const rows = this.rows();
    const before = this.messages()
      .slice(0, this.near().firstInSight)
      .filter((row) => !rows.includes(row));
    const behind = this.messages().length - before.length - rows.length;
    return { before: before.reduce((sum, row) => sum + this.heightOf(row), 0), behind: behind * usualHeight };
  });

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const { scroller } = this;
      const look = () => this.look(scroller);
      const observer = new ResizeObserver(() => {
        // Texts break differently.
        this.heights.clear();
        look();
      });
      observer.observe(scroller);
      scroller.addEventListener('scroll', look, { passive: true });
      destroyRef.onDestroy(() => {
        observer.disconnect();
        scroller.removeEventListener('scroll', look);
      });
    });
    effect(() => {
      if (this.near().isAtEnd) untracked(() => void this.loadNextDataFnc()());
    });
  }

  onTopNavigation(): void {
    this.scroller.scrollTop = 0;
  }

  private heightOf({ customerId }: QueueMessage): number {
    return this.heights.get(customerId) ?? usualHeight;
  }

  private look(scroller: HTMLElement): void {
    // While the list is scrolled it is laid out already, other than after each change.
    for (const { message, height } of this.drawnRows()) this.heights.set(message().customerId, height);
    const from = scroller.getBoundingClientRect().top - this.start().nativeElement.getBoundingClientRect().top;
    this.sight.set({ from, to: from + scroller.clientHeight });
    const isScrollButton = scroller.scrollTop > this.nearTop;
    if (isScrollButton === this.isScrollButton()) return;
    this.isScrollButton.set(isScrollButton);
    this.scrollButtonVisible.emit(isScrollButton);
  }
}
