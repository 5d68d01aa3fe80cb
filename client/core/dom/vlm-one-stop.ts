import { afterNextRender, Directive, ElementRef, inject, input } from '@angular/core';

const CONTROLS = 'a[href], button:enabled';

/** By `data-row` a row is known again that was drawn anew. */
const keyOf = (row: HTMLElement) => row.dataset['row'] ?? row;

/**
 * Makes a list one stop on the way of the Tab key. Up and down lead from one row to the next, left and right through
 * the controls in it, or else through the rows, too. Whoever comes back is where the keyboard was last.
 */
@Directive({ selector: '[vlmOneStop]', host: { '(focusin)': 'enter($event)' } })
export class VlmOneStop {
  /** Selects the rows, each of which can have the focus. */
  readonly vlmOneStop = input('a, button', { transform: (rows: string) => rows || 'a, button' });
  /** Selects the row to begin with. Else it is the first in sight. */
  readonly beginAt = input('[aria-current], [aria-pressed="true"]');

  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** From these the browser goes on beyond the list. */
  private readonly edges = { before: createEdge(), behind: createEdge() };
  private last?: { control: EventTarget; row: unknown };

  constructor() {
    afterNextRender(() => {
      // Not by the template, which would be checked anew with each key, and behind its host, whose open menu comes first.
      this.list.addEventListener('keydown', (event) => this.move(event));
      this.list.prepend(this.edges.before);
      this.list.append(this.edges.behind);
    });
  }

  protected enter(event: FocusEvent): void {
    const target = event.target as HTMLElement;
    const source = event.relatedTarget as HTMLElement | null;
    const row = target.closest<HTMLElement>(this.vlmOneStop());
    if (!row || !this.isOwn(target)) return;
    // From its heading a page leads to where its user was on the last visit.
    const isByKey = target.matches(':focus-visible') && !source?.matches('h1') && !this.list.contains(source);
    // A dialog gives the focus back to the control that has opened it, and another may have taken the place of that.
    const isBack = source ? target === this.last?.control : keyOf(row) === this.last?.row;
    if (isByKey && !isBack) {
      const rows = this.rows();
      // From nowhere it comes when the row before has gone, be it only to the top.
      const next = rows.find((each) => keyOf(each) === this.last?.row) ?? (source && this.begin(rows));
      if (next && next !== target) {
        next.focus();
        return;
      }
    }
    this.last = { control: target, row: keyOf(row) };
  }

  private begin(rows: readonly HTMLElement[]): HTMLElement | undefined {
    return rows.find((row) => row.matches(this.beginAt())) ?? rows.find(isInSight);
  }

  private move(event: KeyboardEvent): void {
    const target = event.target as HTMLElement;
    const row = target.closest<HTMLElement>(this.vlmOneStop());
    if (!row || event.defaultPrevented || !this.isOwn(target)) return;
    if (event.key === 'Tab') {
      // It leads into the pop-up that the control has opened.
      if (target.matches('[aria-controls][aria-expanded="true"]') && !event.shiftKey) return;
      const edge = this.edges[event.shiftKey ? 'before' : 'behind'];
      // From what is no stop itself the browser would go round in a pop-up.
      edge.tabIndex = 0;
      edge.focus({ preventScroll: true });
      return;
    }
    const step = { ArrowUp: -1, ArrowDown: 1, ArrowLeft: -1, ArrowRight: 1 }[event.key];
    // With another key they go back in the history, or select text.
    if (!step || event.altKey || event.ctrlKey || event.metaKey || event.shiftKey) return;
    const controls = [row, ...[...row.querySelectorAll<HTMLElement>(CONTROLS)].filter((each) => this.isUsable(each))];
    const isSideways = event.key === 'ArrowLeft' || event.key === 'ArrowRight';
    const isInRow = controls.length > 1 && isSideways;
    const stops = isInRow ? controls : this.rows();
    const next = stops[stops.indexOf(isInRow ? target : row) + step];
    // Up and down scroll the page from a bar.
    if (!next || (!isSideways && controls.length === 1 && isBeside(row, next))) return;
    event.preventDefault();
    next.focus();
  }

  private rows(): HTMLElement[] {
    return [...this.list.querySelectorAll<HTMLElement>(this.vlmOneStop())].filter((row) => this.isUsable(row));
  }

  private isUsable(element: HTMLElement): boolean {
    return !!element.checkVisibility?.({ visibilityProperty: true }) && this.isOwn(element);
  }

  /** An open menu has keys of its own. The list may itself stand in a pop-up or a dialog. */
  private isOwn(element: Element): boolean {
    return element.closest('[popover]') === this.list.closest('[popover]');
  }
}

function createEdge(): HTMLElement {
  const edge = document.createElement('span');
  edge.tabIndex = -1;
  edge.onblur = () => (edge.tabIndex = -1);
  edge.className = 'vlm-visually-hidden';
  // At its place in a scrolled list it would make the page around that longer.
  edge.style.position = 'fixed';
  return edge;
}

function isBeside(row: HTMLElement, other: HTMLElement): boolean {
  const [a, b] = [row, other].map((each) => each.getBoundingClientRect());
  return a.top < b.bottom && b.top < a.bottom;
}

function isInSight(row: HTMLElement): boolean {
  const { left, top, width } = row.getBoundingClientRect();
  return row.contains(document.elementFromPoint(left + width / 2, top + 1));
}
