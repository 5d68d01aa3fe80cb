import { Component, DestroyRef, ElementRef, inject, viewChild } from '@angular/core';
import { LiveQueue } from '../live/live-queue';
import { QueueRowActions } from './queue-row-actions';

const rowSelector = '[data-contact]';
/** A pointer or keyboard that has been left lying on a control holds up new texts no longer than this. */
const longestRest = 30_000;
/** A finger has left the screen before its click comes. */
const afterLeaving = 300;

/**
 * Makes a list of conversations one stop on the way of the Tab key. Up and down lead from one conversation to the next,
 * left and right through what can be done with it. A click or key there never meets another conversation than the one
 * that it was meant for.
 */
@Component({
  selector: 'vlm-conversation-list',
  template: '<ng-content /><span #end tabindex="-1"></span>',
  styles: ':host { display: block; box-shadow: none; }',
  host: {
    role: 'feed',
    tabindex: '-1',
    'aria-label': 'Conversations',
    '(focusin)': 'enter($event)',
    '(keydown)': 'move($event)',
  },
})
export class ConversationListComponent {
  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly end = viewChild.required<ElementRef<HTMLElement>>('end');
  private readonly actions = inject(QueueRowActions);
  private readonly liveQueue = inject(LiveQueue);
  /** Whose row had the keyboard last. */
  private contact?: string;
  private readonly isOnControl = { pointer: false, keyboard: false };
  private release?: ReturnType<typeof setTimeout>;

  constructor() {
    // As host listeners these would have the page checked for changes with each row that the pointer passes.
    for (const type of ['pointerover', 'pointermove'])
      this.list.addEventListener(type, (event) => this.rest('pointer', this.actions.isForControl(event)));
    this.list.addEventListener('pointerleave', () => this.rest('pointer', false));
    this.list.addEventListener('focusout', () => this.rest('keyboard', false));
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.release);
      this.liveQueue.keepStill(false);
    });
  }

  protected enter(event: FocusEvent): void {
    const { relatedTarget } = event;
    const target = event.target as HTMLElement;
    const row = target.closest<HTMLElement>(rowSelector);
    if (!row) return;
    const rows = this.rows();
    const { contact } = row.dataset;
    const isByKey = target.matches(':focus-visible');
    this.rest('keyboard', isByKey && this.actions.isForControl(event));
    if (isByKey && !this.list.contains(relatedTarget as Node | null) && contact !== this.contact) {
      const known = rows.find((each) => each.dataset['contact'] === this.contact);
      // From nowhere it comes when the row before has gone, be it only to the top.
      const last = known ?? (relatedTarget && rows.find(isInSight));
      if (last && last !== row) {
        last.focus();
        return;
      }
    }
    this.contact = contact;
  }

  protected move(event: KeyboardEvent): void {
    const target = event.target as HTMLElement;
    const row = target.closest<HTMLElement>(rowSelector);
    // An open menu has keys of its own.
    if (!row || event.defaultPrevented || target.closest('[popover]')) return;
    if (event.key === 'Tab') {
      // It leads into what the control has opened.
      if (target.ariaExpanded === 'true' && !event.shiftKey) return;
      // The browser goes on from here.
      const edge = event.shiftKey ? this.list : this.end().nativeElement;
      edge.focus({ preventScroll: true });
      return;
    }
    const step = { ArrowUp: -1, ArrowDown: 1, ArrowLeft: -1, ArrowRight: 1 }[event.key];
    if (!step) return;
    event.preventDefault();
    const isInRow = event.key === 'ArrowLeft' || event.key === 'ArrowRight';
    const stops = isInRow ? [row, ...controlsOf(row)] : this.rows();
    stops[stops.indexOf(isInRow ? target : row) + step]?.focus();
  }

  /** Keeps the order while somebody is about to use a control. */
  private rest(by: 'pointer' | 'keyboard', isOnControl: boolean): void {
    this.isOnControl[by] = isOnControl;
    const isInUse = this.isOnControl.pointer || this.isOnControl.keyboard;
    clearTimeout(this.release);
    if (isInUse) this.liveQueue.keepStill(true);
    this.release = setTimeout(() => this.liveQueue.keepStill(false), isInUse ? longestRest : afterLeaving);
  }

  private rows(): HTMLElement[] {
    return [...this.list.querySelectorAll<HTMLElement>(rowSelector)];
  }
}

function controlsOf(row: HTMLElement): HTMLElement[] {
  const controls = [...row.querySelectorAll<HTMLElement>('a[href], button:enabled')];
  return controls.filter((control) => control.offsetParent && !control.closest('[popover]'));
}

function isInSight(row: HTMLElement): boolean {
  const { left, top, width } = row.getBoundingClientRect();
  return row.contains(document.elementFromPoint(left + width / 2, top + 1));
}
