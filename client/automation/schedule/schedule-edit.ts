import {
  afterNextRender,
  booleanAttribute,
  Component,
  computed,
  effect,
  ElementRef,
  EnvironmentInjector,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { focusOnRequest } from '../../kit/inputs/control/focus-on-request';
import { VlmTimePicker2 } from '../../kit/inputs/pickers/time/vlm-time-picker2';
import { VlmButtonMenuPanel } from '../../kit/popups/vlm-button-menu-panel';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import type { ScheduleChange, SchedulePeriod } from './schedule-period';
import { checkDateTimeOverlap, closedHours, findPeriodError, lastMinute, minuteOf, timeAt } from './schedule-period';
import { weekdays } from './weekdays';

/** A weekday with its periods, in the order in which they were added. */
export interface ScheduleDay {
  dayNumber: number;
  items: readonly SchedulePeriod[];
}

const hour = 60;

/** The periods of a week, to be read or edited. The given schedule stays as it is; what the user makes of it is told. */
@Component({
  selector: 'vlm-schedule-edit',
  imports: [FormsModule, LocalDatePipe, VlmButtonMenuPanel, VlmItemCancel, VlmItemsSlot, VlmTimePicker2],
  templateUrl: './schedule-edit.html',
  styleUrl: './schedule-edit.scss',
})
export class ScheduleEditComponent {
  readonly schedule = input.required<readonly SchedulePeriod[]>();
  /** Without controls. */
  readonly readonly = input(false, { transform: booleanAttribute });
  /** Shows the hours that the schedule leaves out; only to be read. */
  readonly reverted = input(false, { transform: booleanAttribute });
  /** By this name the focus can be sent to the first day. */
  readonly focusId = input<string>();
  readonly onChange = output<ScheduleChange>();

  private readonly dialogService = inject(DialogService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  // Not the component's own, which may be gone before the next step.
  private readonly injector = inject(EnvironmentInjector);
  protected readonly weekdays = weekdays;
  readonly days = linkedSignal(() => this.mapDays(this.schedule()));
  protected readonly daysWithSchedule = computed(() => this.days().filter(({ items }) => items.length));
  protected readonly findPeriodError = findPeriodError;
  protected readonly checkDateTimeOverlap = checkDateTimeOverlap;

  constructor() {
    focusOnRequest(this.focusId, () => void this.focusPeriod(0, 0));
    // Whoever shows a schedule learns at once whether it could be saved.
    effect(() => {
      this.schedule();
      untracked(() => this.change());
    });
  }

  protected setTime(day: ScheduleDay, period: SchedulePeriod, changed: Partial<SchedulePeriod>): void {
    this.setItems(
      day.dayNumber,
      day.items.map((item) => (item === period ? { ...item, ...changed } : item)),
    );
    this.change();
  }

  protected addTime(day: ScheduleDay, startHour: number, hours: number): void {
    this.add(day, startHour * hour, (startHour + hours) * hour);
  }

  /** Leaves an hour free behind the period, as for a lunch break. */
  protected addTimeslot(day: ScheduleDay, { periodEnd }: SchedulePeriod): void {
    const end = periodEnd ? minuteOf(periodEnd) : 0;
    const start = Math.min(Math.floor(end / hour) + 1, 23) * hour;
    this.add(day, start, start + hour);
  }

  protected remove(day: ScheduleDay, period: SchedulePeriod): void {
    this.setItems(
      day.dayNumber,
      day.items.filter((item) => item !== period),
    );
    this.change();
    void this.focusPeriod(day.dayNumber, 0);
  }

  protected async duplicate(day: ScheduleDay, period: SchedulePeriod): Promise<void> {
    const load = async () => (await import('./duplicate-schedule-dialog')).DuplicateScheduleDialogComponent;
    const chosen = await this.dialogService.ask(load, day.dayNumber, { size: 's' });
    if (!chosen) return;
    const { periodStart, periodEnd } = period;
    for (const dayNumber of chosen) {
      this.setItems(dayNumber, [...this.days()[dayNumber].items, { dayNumber, periodStart, periodEnd }]);
    }
    this.change();
  }

  private mapDays(schedule: readonly SchedulePeriod[]): ScheduleDay[] {
    return weekdays.map((_, dayNumber) => {
      const items = schedule.filter((period) => period.dayNumber === dayNumber);
      return { dayNumber, items: this.reverted() ? closedHours(dayNumber, items) : items };
    });
  }

  private add({ dayNumber, items }: ScheduleDay, start: number, end: number): void {
    const period = { dayNumber, periodStart: timeAt(start), periodEnd: timeAt(Math.min(end, lastMinute)) };
    this.setItems(dayNumber, [...items, period]);
    this.change();
    void this.focusPeriod(dayNumber, items.length);
  }

  /** What was clicked has gone, and the focus with it. */
  private async focusPeriod(dayNumber: number, index: number): Promise<void> {
    const drawn = () => new Promise<void>((resolve) => afterNextRender(() => resolve(), { injector: this.injector }));
    await drawn();
    // A new box can take it only once it shows its time, one step later.
    await drawn();
    const periods = this.element.children[dayNumber]?.querySelectorAll('.schedule__period');
    periods?.[index]?.querySelector<HTMLElement>('input, button')?.focus();
  }

  private setItems(dayNumber: number, items: readonly SchedulePeriod[]): void {
    this.days.update((days) => days.map((day) => (day.dayNumber === dayNumber ? { dayNumber, items } : day)));
  }

  private change(): void {
    const isValid = this.days().every(
      ({ items }) => !items.some((item) => findPeriodError(item)) && !checkDateTimeOverlap(items),
    );
    this.onChange.emit({ isValid, items: this.days().flatMap(({ items }) => items) });
  }
}
