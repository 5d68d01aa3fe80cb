import { Component, ElementRef, inject, input, output } from '@angular/core';
import { format } from 'date-fns';

export interface TimeItem {
  /** Minutes after midnight. */
  id: number;
  name: string;
}

/** A time alone as a date, which needs a day. */
export function timeOfDay(minutes: number): Date {
  return new Date(2000, 1, 1, 0, minutes);
}

/** The times of a day from midnight on, `step` minutes apart. */
export function timesOfDay(step: number, pattern: string): TimeItem[] {
  const count = Math.ceil((24 * 60) / step);
  return Array.from({ length: count }, (_, index) => {
    const id = index * step;
    return { id, name: format(timeOfDay(id), pattern) };
  });
}

@Component({
  selector: 'vlm-time-list',
  template: `
    @for (item of items(); track item.id) {
      <button
        type="button"
        role="option"
        tabindex="-1"
        class="time-picker__item"
        [id]="item.id"
        [class.selected]="item.id === selected()"
        [attr.aria-selected]="item.id === selected()"
        (click)="choice.emit(item)"
      >
        {{ item.name }}
      </button>
    }
  `,
  styleUrl: './time-list.scss',
  host: {
    class: 'time-picker__items vlm-scroll',
    role: 'listbox',
    'aria-label': 'Times',
    '(keydown.arrowdown)': 'go($event, 1)',
    '(keydown.arrowup)': 'go($event, -1)',
  },
})
export class TimeList {
  readonly items = input.required<readonly TimeItem[]>();
  /** The minutes after midnight of the chosen time. */
  readonly selected = input<number>();
  readonly choice = output<TimeItem>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Puts an item at the top of the list, and the focus on it if wanted. */
  scrollTo(index: number, takeFocus: boolean): void {
    const [first, item] = [0, index].map((at) => this.element.children[at] as HTMLElement);
    this.element.scrollTop = item.offsetTop - first.offsetTop;
    if (takeFocus) item.focus({ preventScroll: true });
  }

  protected go(event: Event, by: number): void {
    const buttons = [...this.element.children];
    const next = buttons[buttons.indexOf(event.target as Element) + by] as HTMLElement | undefined;
    next?.focus();
    event.preventDefault();
  }
}
