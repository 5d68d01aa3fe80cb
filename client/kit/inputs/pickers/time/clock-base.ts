import { computed, Directive, input, signal } from '@angular/core';
import { isValid, parse, startOfDay } from 'date-fns';
import { ControlWithErrors } from '../../control/control-with-errors';

/** A time that is set by its hour and its minute. It lies on the value's own day, or on today. */
@Directive()
export abstract class ClockBase extends ControlWithErrors<Date | string | null> {
  readonly format = input('hh:mm a');

  // What is shown. On the day on which clocks skip an hour, the time itself may be an hour later.
  readonly hours = signal<number | undefined>(undefined);
  readonly minutes = signal<number | undefined>(undefined);
  readonly meridian = computed<'AM' | 'PM'>(() => ((this.hours() ?? 0) < 12 ? 'AM' : 'PM'));
  readonly isInvalid = signal(false);

  /** The last value that was a time. */
  protected time?: Date;

  override writeValue(value: Date | string | null): void {
    super.writeValue(value);
    this.isInvalid.set(false);
    this.time = value instanceof Date && isValid(value) ? value : undefined;
  }

  /** Reports a text as the time that it names, or as it is when it names none. */
  updateValue(text: string): void {
    const time = parse(text.trim(), this.format(), startOfDay(this.time ?? new Date()));
    if (isValid(time)) {
      this.take(time);
      return;
    }
    if (text === '') this.time = undefined;
    this.isInvalid.set(text !== '');
    this.innerValue = text || null;
    this.valueChanged();
  }

  incrementHours(): void {
    this.hours.set((this.hours() ?? 0) + 1);
    this.updateHours();
  }

  decrementHours(): void {
    this.hours.set((this.hours() ?? 0) - 1);
    this.updateHours();
  }

  incrementMinutes(): void {
    this.minutes.set((this.minutes() ?? 0) + 1);
    this.updateMinutes();
  }

  decrementMinutes(): void {
    this.minutes.set((this.minutes() ?? 0) - 1);
    this.updateMinutes();
  }

  toggleMeridian(): void {
    this.hours.set((this.hours() ?? 0) + (this.meridian() === 'AM' ? 12 : -12));
    this.updateHours();
  }

  /** Reports the time after a change of the minutes, which may have left their hour. */
  updateMinutes(): void {
    const minutes = this.minutes() ?? 0;
    if (minutes > 59) {
      this.minutes.set(0);
      this.incrementHours();
    } else if (minutes < 0) {
      this.minutes.set(59);
      this.decrementHours();
    } else {
      this.updateHours();
    }
  }

  /** Reports the time after a change of the hours, which go round within their day. */
  updateHours(): void {
    const hours = this.hours() ?? 0;
    const minutes = this.minutes() ?? 0;
    this.hours.set(hours > 23 ? 0 : hours < 0 ? 23 : hours);
    this.minutes.set(minutes);
    const time = new Date(this.time ?? Date.now());
    time.setHours(this.hours() ?? 0, minutes, 0, 0);
    this.time = time;
    this.innerValue = time;
    this.isInvalid.set(false);
    this.valueChanged();
  }

  enterHours(text: string): void {
    this.hours.set(this.readHours(text) + (this.meridian() === 'PM' ? 12 : 0));
    this.updateHours();
  }

  enterMinutes(text: string): void {
    this.minutes.set(parseInt(text, 10) || 0);
    this.updateMinutes();
  }

  /** The hour that a text in the hour box means, counted from the start of the half day. */
  protected abstract readHours(text: string): number;

  /** Shows and reports a time, to the whole minute. */
  protected take(time: Date): void {
    this.hours.set(time.getHours());
    this.minutes.set(time.getMinutes());
    this.updateHours();
  }
}
