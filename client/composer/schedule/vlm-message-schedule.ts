import type { OnInit } from '@angular/core';
import { afterRenderEffect, Component, computed, inject, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { isEqual, subDays } from 'date-fns';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { MessageRecurrence } from '../../business/messages/message-recurrence';
import { MessageRepeatMode, RepeatStopMode } from '../../business/messages/repeat-modes';
import { DateTimeService } from '../../core/time/date-time-service';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmDropdown } from '../../kit/inputs/dropdowns/vlm-dropdown';
import { dateHelp, readDate } from '../../kit/inputs/pickers/date/date-text';
import { VlmDatePicker } from '../../kit/inputs/pickers/date/vlm-date-picker';
import { VlmTimePicker3 } from '../../kit/inputs/pickers/time/vlm-time-picker3';
import { VlmSwitcher2 } from '../../kit/inputs/switches/vlm-switcher2';
import { VlmSimpleInput } from '../../kit/inputs/text/vlm-simple-input';
import { FeatureFlagShow } from '../../session/permissions/feature-flag-show';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { ComposeInitialMessage } from '../bus/compose-records';
import type { ScheduleConfig } from '../compose-config';
import type { MessageSchedule } from './message-schedule';
import type { MonthDay } from './month-days';
import { monthDay, monthDaysOf, moveMonthDay } from './month-days';

const { RepeatDays, RepeatWeeks, RepeatMonths, RepeatYears } = MessageRepeatMode;
const { Never, UntilDate, AfterLimitedNumber } = RepeatStopMode;

const units = [
  { id: RepeatDays, name: 'Day', interval: 'repeatInDays' },
  { id: RepeatWeeks, name: 'Week', interval: 'repeatInWeeks' },
  { id: RepeatMonths, name: 'Month', interval: 'repeatInMonths' },
  { id: RepeatYears, name: 'Year', interval: 'repeatInYears' },
] as const;

const ends = [
  { id: Never, name: 'Never' },
  { id: UntilDate, name: 'On' },
  { id: AfterLimitedNumber, name: 'After' },
] as const;

const sameDay = { id: 0, name: 'Same Day' };

const dateFormat = 'mmm dd, yyyy';

/** What can be wrong with a schedule, and what its user reads then. */
const faultTexts = {
  unreadableDate: dateHelp(dateFormat),
  scheduledTimeIsNotValid: 'Please choose both a date and a time.',
  scheduledTimeInPast: 'This time has already passed.',
  invalidWeekDays: 'Please choose at least one day of the week.',
  endDateEmpty: 'Please choose the date on which it ends.',
  endDateBeforeStart: 'The end date is before the start.',
  invalidTimes: 'Please enter how many times it is sent.',
} as const;
type ScheduleFault = keyof typeof faultTexts;

// A date field hands over as text what it can't read, and a day that has passed.
const isUnreadable = (date: unknown) => typeof date === 'string' && !readDate(date, dateFormat);
const hasPassed = (date: unknown) => typeof date === 'string' && !!readDate(date, dateFormat);

/** Where the user chooses when a message goes out, and how it repeats. All times are those of the dashboard's clocks. */
@Component({
  selector: 'vlm-message-schedule',
  imports: [
    FeatureFlagShow,
    FormsModule,
    VlmButton2,
    VlmDatePicker,
    VlmDropdown,
    VlmSimpleInput,
    VlmSwitcher2,
    VlmTimePicker3,
  ],
  templateUrl: './vlm-message-schedule.html',
  styleUrl: './vlm-message-schedule.scss',
  // The panel may have been there for days when its user comes to it.
  host: { '(focusin)': 'readClock()' },
})
export class VlmMessageSchedule implements OnInit {
  /** The panel that this stands in. */
  readonly closeElement = input<{ close(): void }>();
  readonly inDialog = input(false);
  readonly allowReccuring = input(true);
  readonly scheduleConfig = input<ScheduleConfig>();
  readonly locationTimeZoneId = input<string>();
  /** Without it the controls always show; with it, while this feature is on. */
  readonly scheduleMessagesFeature = input<string>();

  readonly onApply = output<MessageSchedule>();
  readonly onCancel = output();
  readonly onUpdatePosition = output();

  readonly scheduledDate = signal<Date | string | null>(null);
  readonly scheduledTime = signal<Date | null>(null);
  readonly isRecurring = signal(false);
  readonly recurrence = signal(new MessageRecurrence());
  readonly isSubmitted = signal(false);

  private readonly now = signal(new Date());
  protected readonly here = computed(() => this.dateTimeService.inZone(this.now(), this.locationTimeZoneId()));
  /** The last day that can't be chosen. */
  readonly yesterday = computed(() => subDays(this.dayOf(this.now()), 1), { equal: isEqual });
  protected readonly dateOptions = computed(() => {
    const last = this.yesterday();
    const disableUntil = { year: last.getFullYear(), month: last.getMonth() + 1, day: last.getDate() };
    return { dateFormat, disableUntil };
  });
  protected readonly opensUpwards = computed(
    () => !this.isRecurring() && !this.scheduleConfig()?.startDatePickerBottom,
  );
  protected readonly canRepeat = computed(() => this.allowReccuring() && !this.scheduleConfig()?.notAllowReccuring);

  protected readonly units = units;
  protected readonly ends = ends;
  protected readonly sameDay = sameDay;
  protected readonly weekdays = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];
  protected readonly modes = { RepeatWeeks, RepeatMonths, RepeatYears, UntilDate, AfterLimitedNumber };
  readonly repeatMode = computed(() => units.find(({ id }) => id === this.recurrence().repeatMode) ?? units[0]);
  protected readonly end = computed(() => ends.find(({ id }) => id === this.recurrence().repeatStopMode));
  /** None without a date, which the days depend on. */
  readonly repeatInMonthMode = computed(() => {
    const { repeatInMonthsMode, repeatInMonthsKind } = this.recurrence();
    return this.scheduledDate() instanceof Date ? monthDay(repeatInMonthsMode, repeatInMonthsKind) : null;
  });
  protected readonly monthDays = computed(() => {
    const [date, chosen] = [this.scheduledDate(), this.repeatInMonthMode()];
    if (!(date instanceof Date) || !chosen) return [];
    const days = monthDaysOf(date);
    // What repeats on the 31st may go out next on the 30th.
    return days.some(({ id }) => id === chosen.id) ? days : [chosen, ...days];
  });

  /** Neither a day nor a time: the message is not scheduled. */
  readonly scheduledDateEmpty = computed(() => !this.scheduledDate() && !this.scheduledTime());
  readonly scheduledDateTime = computed(() => {
    const [day, time] = [this.scheduledDate(), this.scheduledTime()];
    if (!(day instanceof Date) || !time) return undefined;
    return this.dateTimeService.fromZonedTime(day, time, this.locationTimeZoneId());
  });
  /** The user has chosen something here and not yet set it. */
  readonly isUnset = computed(() => this.choice() !== this.settled());
  private readonly choice = computed(() => {
    if (this.scheduledDateEmpty()) return '';
    return JSON.stringify([this.scheduledDate(), this.scheduledTime(), this.isRecurring() && this.recurrence()]);
  });
  private readonly settled = signal('');
  protected readonly faults = computed(() => this.findFaults());
  protected readonly messages = computed(() =>
    this.isSubmitted() ? this.faults().map((fault) => faultTexts[fault]) : [],
  );

  private readonly dateTimeService = inject(DateTimeService);
  private readonly composeMessageService = inject(ComposeMessageService, { optional: true });
  private readonly subscriptions = unsubscribeAll();

  constructor() {
    // Each of these changes the height.
    afterRenderEffect(() => {
      this.isRecurring();
      this.repeatMode();
      this.messages();
      this.onUpdatePosition.emit();
    });
  }

  ngOnInit(): void {
    const bus = this.composeMessageService;
    this.subscriptions['clear'] = bus?.subscribeClearSchedule(() => this.cancelScheduled());
    this.subscriptions['initial'] = bus?.subscribeSetInitialMessage((message) => this.fill(message));
  }

  /** Whether the choice can be applied; no choice at all can. */
  validateScheduledDateTime(): boolean {
    this.readClock();
    return this.faults().length === 0;
  }

  applyScheduled(): void {
    this.isSubmitted.set(true);
    if (!this.validateScheduledDateTime()) return;
    // A repetition needs a start.
    if (this.scheduledDateEmpty()) this.cancelScheduled();
    this.isSubmitted.set(false);
    this.onApply.emit({
      scheduledDateTime: this.scheduledDateTime(),
      isRecurring: this.isRecurring(),
      recurrence: this.recurrence(),
    });
    this.close();
  }

  /** Empties the panel; `isClosing` gives up the message's schedule as well. */
  cancelScheduled(isClosing = false): void {
    this.isSubmitted.set(false);
    this.scheduledDate.set(null);
    this.scheduledTime.set(null);
    this.isRecurring.set(false);
    this.recurrence.set(new MessageRecurrence());
    if (!isClosing) return;
    this.onCancel.emit();
    this.close();
  }

  close(): void {
    this.settled.set(this.choice());
    this.closeElement()?.close();
  }

  protected readClock(): void {
    this.now.set(new Date());
  }

  protected changeScheduledDateTime(date: Date | string | null): void {
    this.scheduledDate.set(date);
    if (date instanceof Date) this.changeRepeatInMonth(moveMonthDay(this.recurrence().repeatInMonthsMode, date));
  }

  /** A week begins with the day of the first sending, which the user has chosen already. */
  protected changeRepeatMode(repeatMode: MessageRepeatMode): void {
    const date = this.scheduledDate();
    const isFirstDay = repeatMode === RepeatWeeks && !this.recurrence().repeatInWeekdaysMask && date instanceof Date;
    this.changeRecurring({ repeatMode, ...(isFirstDay ? { repeatInWeekdaysMask: 1 << date.getDay() } : {}) });
  }

  protected changeRepeatInMonth({ mode, kind }: MonthDay): void {
    this.changeRecurring({ repeatInMonthsMode: mode, repeatInMonthsKind: kind });
  }

  /** An interval is a whole number; the box says nothing while it is empty. */
  protected changeInterval(value: number | null): void {
    if (value) this.changeRecurring({ [this.repeatMode().interval]: Math.floor(value) });
  }

  protected toggleDay(day: number): void {
    this.changeRecurring({ repeatInWeekdaysMask: this.recurrence().repeatInWeekdaysMask ^ (1 << day) });
  }

  protected isDayChosen(day: number): boolean {
    return (this.recurrence().repeatInWeekdaysMask & (1 << day)) !== 0;
  }

  /** Always a new record: the message keeps the one that it was given. */
  protected changeRecurring(change: Partial<MessageRecurrence>): void {
    this.recurrence.update((recurrence) => recurrence.with(change));
  }

  /** Shows when a draft or a scheduled message is to go out; the composer has that from the same message. */
  private fill({ scheduledDateTime, isRecurring, recurrence }: ComposeInitialMessage): void {
    if (!scheduledDateTime) return;
    const there = this.dateTimeService.inZone(scheduledDateTime, this.locationTimeZoneId());
    this.scheduledDate.set(this.dayOf(scheduledDateTime));
    this.scheduledTime.set(new Date(2000, 1, 1, there.getHours(), there.getMinutes()));
    this.isRecurring.set(Boolean(isRecurring));
    this.recurrence.set(new MessageRecurrence(recurrence ?? undefined));
    this.settled.set(this.choice());
  }

  private findFaults(): ScheduleFault[] {
    if (this.scheduledDateEmpty()) return [];
    const start = this.scheduledDateTime();
    const { repeatMode, repeatInWeekdaysMask, repeatStopMode, repeatStopDate, repeatStopAfter } = this.recurrence();
    const isUntilDate = repeatStopMode === UntilDate;
    const day = this.scheduledDate();
    const repetition: Partial<Record<ScheduleFault, boolean>> = {
      invalidWeekDays: repeatMode === RepeatWeeks && !repeatInWeekdaysMask,
      endDateEmpty: isUntilDate && !repeatStopDate,
      // Both are days of the dashboard; the end's own day is the last one.
      endDateBeforeStart: isUntilDate && !!repeatStopDate && repeatStopDate < (day as Date),
      invalidTimes: repeatStopMode === AfterLimitedNumber && !(repeatStopAfter > 0),
    };
    const days = [day, this.isRecurring() && isUntilDate && repeatStopDate];
    const faults: Partial<Record<ScheduleFault, boolean>> = {
      unreadableDate: days.some(isUnreadable),
      scheduledTimeIsNotValid: !day || !this.scheduledTime(),
      scheduledTimeInPast: days.some(hasPassed) || (!this.isRecurring() && !!start && start < this.now()),
      ...(this.isRecurring() ? repetition : {}),
    };
    return (Object.keys(faults) as ScheduleFault[]).filter((fault) => faults[fault]);
  }

  /** The dashboard's day, as the calendar shows it. */
  private dayOf(date: Date): Date {
    const there = this.dateTimeService.inZone(date, this.locationTimeZoneId());
    return new Date(there.getFullYear(), there.getMonth(), there.getDate());
  }
}
