import type { ElementRef } from '@angular/core';
import { afterNextRender, Component, computed, CUSTOM_ELEMENTS_SCHEMA, input, output, viewChild } from '@angular/core';
import type { CalendarDate } from 'cally';
import 'cally';
import { format, parseISO } from 'date-fns';
import type { CalendarDay } from './calendar-settings';

/** The days of a month. Takes the focus when it appears, unless its user is in the box, to type. */
@Component({
  selector: 'vlm-calendar',
  template: `
    <calendar-date
      #calendar
      locale="en-US"
      first-day-of-week="1"
      [value]="day()"
      [today]="today()"
      [focusedDate]="day() || undefined"
      [isDateDisallowed]="isDisabled()"
      (change)="choose($event)"
    >
      <i slot="previous" class="fas fa-chevron-left" role="img" aria-label="Previous month"></i>
      <i slot="next" class="fas fa-chevron-right" role="img" aria-label="Next month"></i>
      <div slot="heading" class="vlm-calendar__heading">
        <calendar-select-month />
        <calendar-select-year />
      </div>
      <calendar-month />
    </calendar-date>
  `,
  styleUrl: './calendar.scss',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
})
export class Calendar {
  readonly date = input<Date>();
  readonly disableUntil = input<CalendarDay>();
  readonly choice = output<Date>();

  protected readonly day = computed(() => {
    const date = this.date();
    return date ? format(date, 'yyyy-MM-dd') : '';
  });
  /** Where the past can't be chosen, its end tells which day it is by the clocks that count there. */
  protected readonly today = computed(() => {
    const last = this.disableUntil();
    return last ? format(new Date(last.year, last.month - 1, last.day + 1), 'yyyy-MM-dd') : '';
  });
  /** The calendar asks with the UTC midnight of each day. */
  protected readonly isDisabled = computed(() => {
    const last = this.disableUntil();
    const end = last ? Date.UTC(last.year, last.month - 1, last.day) : -Infinity;
    return (day: Date) => day.getTime() <= end;
  });

  private readonly calendar = viewChild.required<ElementRef<InstanceType<typeof CalendarDate>>>('calendar');

  constructor() {
    const isTyping = document.activeElement?.matches('input');
    // Its parts find each other only after that, and with them the day that takes the focus.
    if (!isTyping) afterNextRender(() => setTimeout(() => this.calendar().nativeElement.focus()));
  }

  protected choose(event: Event): void {
    // The menus of months and years report their changes in the same way.
    if (event.target === this.calendar().nativeElement) this.choice.emit(parseISO(this.calendar().nativeElement.value));
  }
}
