import { format } from 'date-fns';
import type { Members } from '../../core/members';
import { StringUtilService } from '../../core/text/string-util-service';
import { MessageRepeatMode, MonthDayMode, RepeatStopMode } from './repeat-modes';

const weekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

function every(interval: number, unit: string): string {
  return interval > 1 ? `every ${interval} ${unit}s` : `every ${unit}`;
}

/** Such as "12th" and "second Tuesday". */
export function describeMonthDay(mode: MonthDayMode, kind: number): string {
  if (mode === MonthDayMode.DayOfMonth) return StringUtilService.formatOrdinals(kind);
  return `${['first', 'second', 'third', 'fourth', 'last'][mode - 1]} ${weekdays[kind]}`;
}

/** How a scheduled message repeats. */
export class MessageRecurrence {
  repeatMode: MessageRepeatMode = MessageRepeatMode.RepeatDays;
  repeatInDays = 1;
  repeatInWeeks = 1;
  /** A bit for each chosen day, from 1 for Sunday to 64 for Saturday. */
  repeatInWeekdaysMask = 0;
  repeatInMonths = 1;
  repeatInMonthsMode: MonthDayMode = MonthDayMode.DayOfMonth;
  /** The day of the month, or, for a week's day, its number from 0 for Sunday. */
  repeatInMonthsKind = 1;
  repeatInYears = 1;
  repeatStopMode: RepeatStopMode = RepeatStopMode.Never;
  repeatStopDate: Date | null = null;
  /** A number of sendings. */
  repeatStopAfter = 3;
  /** What `getScheduleString` gave for the first sending, as lists show it. */
  scheduleString?: string;

  /** Without members one that nobody has changed yet. */
  constructor(members?: Members<MessageRecurrence>) {
    Object.assign(this, members);
  }

  with(changes: Partial<MessageRecurrence>): MessageRecurrence {
    return new MessageRecurrence({ ...this, ...changes });
  }

  /** Such as "every 2 weeks on Monday and Friday, 3 times", to follow a date or the word "Repeating". */
  getScheduleString(first: Date): string {
    return this.describeDays(first) + this.describeEnd();
  }

  private describeDays(first: Date): string {
    switch (this.repeatMode) {
      case MessageRepeatMode.RepeatDays:
        return every(this.repeatInDays, 'day');
      case MessageRepeatMode.RepeatWeeks: {
        const days = weekdays.filter((_, day) => this.repeatInWeekdaysMask & (1 << day));
        return `${every(this.repeatInWeeks, 'week')} on ${new Intl.ListFormat('en-US').format(days)}`;
      }
      case MessageRepeatMode.RepeatMonths:
        return `${every(this.repeatInMonths, 'month')} on the ${describeMonthDay(this.repeatInMonthsMode, this.repeatInMonthsKind)}`;
      case MessageRepeatMode.RepeatYears:
        return `${every(this.repeatInYears, 'year')} on ${format(first, 'MMMM d')}`;
    }
  }

  private describeEnd(): string {
    if (this.repeatStopMode === RepeatStopMode.UntilDate && this.repeatStopDate) {
      return ` until ${format(this.repeatStopDate, 'MMM d, yyyy')}`;
    }
    if (this.repeatStopMode === RepeatStopMode.AfterLimitedNumber) {
      return `, ${this.repeatStopAfter} ${this.repeatStopAfter === 1 ? 'time' : 'times'}`;
    }
    return '';
  }
}
