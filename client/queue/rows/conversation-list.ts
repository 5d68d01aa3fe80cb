import { Component, ElementRef, inject, viewChild } from '@angular/core';

const rowSelector = '[data-contact]';

/**
 * Makes a list of conversations one stop on the way of the Tab key. Up and down lead from one conversation to the next,
 * left and right through what can be done with it.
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
  /** Whose row had the keyboard last. */
  private contact?: string;

  protected enter({ relatedTarget, target }: FocusEvent): void {
    const row = (target as Element).closest<HTMLElement>(rowSelector);
    if (!row) return;
    const rows = this.rows();
    const { contact } = row.dataset;
    // From nowhere it comes when the row before has gone to another place.
    const isFromOutside = relatedTarget !== null && !this.list.contains(relatedTarget as Node);
    const isByTab = isFromOutside && (target as Element).matches(':focus-visible');
    if (isByTab && contact !== this.contact) {
      const last = rows.find((each) => each.dataset['contact'] === this.contact) ?? rows.find(isInSight);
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
