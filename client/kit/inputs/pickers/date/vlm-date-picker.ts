import type { ElementRef, OnInit } from '@angular/core';
import { booleanAttribute, Component, computed, DestroyRef, inject, input, signal, viewChild } from '@angular/core';
import { isValid, startOfToday } from 'date-fns';
import { hasTouchKeyboard } from '../../../../core/dom/has-touch-keyboard';
import { VlmLate } from '../../../late/vlm-late';
import { VlmPopper } from '../../../popups/vlm-popper';
import { VlmPopperService } from '../../../popups/vlm-popper-service';
import { ControlErrors } from '../../control/control-errors';
import { ControlWithErrors } from '../../control/control-with-errors';
import { Calendar } from './calendar';
import type { CalendarDay, CalendarSettings } from './calendar-settings';
import { calendarDefaults } from './calendar-settings';
import { readDate, writeDate } from './date-text';

function dayOf(date: Date): CalendarDay {
  return { year: date.getFullYear(), month: date.getMonth() + 1, day: date.getDate() };
}

/** A day, typed or chosen in a calendar. What was typed and is no possible day is reported as its text. */
@Component({
  selector: 'vlm-date-picker',
  imports: [Calendar, ControlErrors, VlmLate, VlmPopper],
  templateUrl: './vlm-date-picker.html',
  styleUrl: './vlm-date-picker.scss',
})
export class VlmDatePicker extends ControlWithErrors<Date | string | null> implements OnInit {
  protected readonly loadCalendar = () => import('./calendar');
  readonly options = input<Partial<CalendarSettings>>();
  readonly openSelectorTopOfInput = input(true, { transform: booleanAttribute });
  /** The last day that can't be chosen, as it is when the control appears. */
  readonly disableUntil = input<Date>();
  /** A click on the caption opens the calendar instead of choosing today. */
  readonly showCalendarIfEmpty = input(false, { transform: booleanAttribute });
  readonly emptyCaption = input('Date');
  /** Disables the calendar; a date can still be typed. */
  readonly disabled = input(false, { transform: booleanAttribute });

  /** The box holds what is no possible day. */
  readonly isInvalid = signal(false);
  readonly isOpened = signal(false);

  protected readonly boxId = inject(VlmPopperService).createRandomId('vlmDate');
  private readonly lastDisabled = signal<CalendarDay | undefined>(undefined);
  protected readonly settings = computed<CalendarSettings>(() => ({
    ...calendarDefaults,
    openSelectorTopOfInput: this.openSelectorTopOfInput(),
    disableUntil: this.lastDisabled(),
    ...this.options(),
  }));
  protected readonly date = computed(() => {
    const value = this.innerValue;
    return value instanceof Date && isValid(value) ? value : undefined;
  });
  /** The text while it is being typed; it stays as it is until the box is left. */
  protected readonly typed = signal<string | undefined>(undefined);
  protected readonly text = computed(() => this.typed() ?? this.written());

  protected readonly popper = viewChild.required(VlmPopper);
  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');
  private emptyClick?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => clearTimeout(this.emptyClick));
  }

  ngOnInit(): void {
    const last = this.disableUntil();
    if (last) this.lastDisabled.set(dayOf(last));
  }

  override writeValue(value: Date | string | null): void {
    super.writeValue(value);
    this.typed.set(undefined);
    this.isInvalid.set(false);
  }

  /** Reports what the box says. */
  validation(): void {
    const text = this.text();
    const date = this.read(text);
    this.isInvalid.set(text !== '' && !date);
    this.innerValue = text === '' ? null : (date ?? text);
    this.valueChanged();
  }

  emptyDateClick(): void {
    if (this.isReadonly()) return;
    if (this.showCalendarIfEmpty()) {
      if (!hasTouchKeyboard()) this.box().nativeElement.focus();
      this.popper().show();
      return;
    }
    this.writeValue(startOfToday());
    this.emptyClick = setTimeout(() => this.validation(), 100);
  }

  /** Called with 1 when the calendar has opened, with anything else when it has closed. */
  onCalendarToggle(reason: number): void {
    this.isOpened.set(reason === 1);
  }

  protected isReadonly(): boolean {
    return false;
  }

  protected edit(text: string): void {
    this.typed.set(text);
    // The way on leads past the calendar.
    this.popper().hide();
    this.validation();
  }

  protected choose(date: Date): void {
    this.writeValue(date);
    this.validation();
    this.popper().hide();
    if (this.settings().focusInputOnDateSelect) this.box().nativeElement.focus();
  }

  private written(): string {
    const date = this.date();
    if (date) return writeDate(date, this.settings().dateFormat);
    return typeof this.innerValue === 'string' ? this.innerValue : '';
  }

  private read(text: string): Date | undefined {
    const { dateFormat, disableUntil: last } = this.settings();
    const date = readDate(text, dateFormat);
    return date && last && date <= new Date(last.year, last.month - 1, last.day) ? undefined : date;
  }
}
