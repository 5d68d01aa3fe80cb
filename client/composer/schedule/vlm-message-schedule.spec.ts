/*
 * Drives the schedule panel through its signals, its buttons and the bus, then checks the schedule
 * it emits, the text it shows and whether a choice counts as unset. Each panel test goes through
 * `setUp`, which renders the panel under a fixed clock and hands back its bus, the emitted
 * schedules and a spy for closing. The last test calls the month-day functions directly, without a
 * panel or a fake clock.
 */
import { TestBed } from '@angular/core/testing';
import { MessageRecurrence } from '../../business/messages/message-recurrence';
import { MessageRepeatMode, MonthDayMode, RepeatStopMode } from '../../business/messages/repeat-modes';
import { FeatureFlagsService } from '../../session/permissions/feature-flags-service';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { MessageSchedule } from './message-schedule';
import { monthDaysOf, moveMonthDay } from './month-days';
import { VlmMessageSchedule } from './vlm-message-schedule';

const { RepeatWeeks } = MessageRepeatMode;
const { UntilDate, AfterLimitedNumber } = RepeatStopMode;

async function setUp(locationTimeZoneId = 'Eastern Standard Time') {
  TestBed.configureTestingModule({
    providers: [ComposeMessageService, { provide: FeatureFlagsService, useValue: {} }],
  });
  // The panel reads the clock as it is created, so the fake time has to be set by then.
  const fixture = TestBed.createComponent(VlmMessageSchedule);
  const panel = fixture.componentInstance;
  const close = vi.fn();
  fixture.componentRef.setInput('locationTimeZoneId', locationTimeZoneId);
  fixture.componentRef.setInput('closeElement', { close });
  const applied: MessageSchedule[] = [];
  panel.onApply.subscribe((schedule) => applied.push(schedule));
  // Rendering waits on timers, which stand still until the fake clock is moved. The first render
  // also runs `ngOnInit`, where the panel subscribes to the bus.
  await vi.advanceTimersByTimeAsync(20);
  const page = fixture.nativeElement as HTMLElement;
  const press = async (name: string) => {
    [...page.querySelectorAll('button')].find((button) => button.textContent.trim() === name)?.click();
    await vi.advanceTimersByTimeAsync(20);
  };
  return { panel, page, press, applied, close, bus: TestBed.inject(ComposeMessageService) };
}

describe('VlmMessageSchedule', () => {
  // 10:00 AM in New York.
  beforeEach(() => vi.useFakeTimers({ now: new Date('2027-03-12T15:00:00Z') }));
  afterEach(() => vi.useRealTimers());

  // Daylight time starts on March 14, 2027 in New York and Los Angeles, so 9:00 AM moves from
  // 14:00Z to 13:00Z and from 17:00Z to 16:00Z. Arizona keeps UTC-7 all year.
  it.each([
    ['Eastern Standard Time', 13, '2027-03-13T14:00:00Z'],
    ['Eastern Standard Time', 14, '2027-03-14T13:00:00Z'],
    ['Pacific Standard Time', 13, '2027-03-13T17:00:00Z'],
    ['Pacific Standard Time', 14, '2027-03-14T16:00:00Z'],
    ['US Mountain Standard Time', 14, '2027-03-14T16:00:00Z'],
  ])('takes 9:00 AM as that of the clocks in %s on March %i, and shows it again', async (zone, day, instant) => {
    const { panel, press, applied, close, bus } = await setUp(zone);
    panel.scheduledDate.set(new Date(2027, 2, day));
    panel.scheduledTime.set(new Date(2000, 1, 1, 9));
    await press('Set Schedule');
    expect(applied[0].scheduledDateTime).toEqual(new Date(instant));
    expect(close).toHaveBeenCalledOnce();

    // Emptied first, so that the day and hour below can only come from the bus.
    await press('Clear Schedule');
    expect(panel.scheduledTime()).toBeNull();
    bus.setInitialMessage({ message: '', scheduledDateTime: new Date(instant) });
    expect(panel.scheduledDate()).toEqual(new Date(2027, 2, day));
    expect(panel.scheduledTime()?.getHours()).toBe(9);
  });

  // 15:00Z is 7:00 AM in Los Angeles, hence 8; New York's clocks would give 11.
  it('proposes the next full hour of the clocks in the dashboard’s zone', async () => {
    const { panel, press } = await setUp('Pacific Standard Time');
    await press('Time');
    expect(panel.scheduledTime()?.getHours()).toBe(8);
  });

  const today = new Date(2027, 2, 12);
  type Recurrence = Partial<Record<keyof MessageRecurrence, unknown>>;
  // It is 10:00 AM, so hour 9 has passed and 11 has not. An undefined recurrence means a single
  // sending, while `{}` repeats with the defaults, for which a past start is allowed.
  const cases: [string, Recurrence | undefined, hour: number | null, error: string | undefined][] = [
    ['a day without a time', undefined, null, 'Please choose both a date and a time.'],
    ['a time that has passed', undefined, 9, 'This time has already passed.'],
    ['a repetition that began before', {}, 9, undefined],
    ['a week without days', { repeatMode: RepeatWeeks }, 11, 'Please choose at least one day of the week.'],
    ['no end', { repeatStopMode: UntilDate }, 11, 'Please choose the date on which it ends.'],
    ['an end on the first day', { repeatStopMode: UntilDate, repeatStopDate: today }, 11, undefined],
    [
      'an end before the start',
      { repeatStopMode: UntilDate, repeatStopDate: new Date(2027, 2, 11) },
      11,
      'The end date is before the start.',
    ],
    [
      'an end that is no date',
      { repeatStopMode: UntilDate, repeatStopDate: '01.05.2027' },
      11,
      'Please write the date like Jan 05, 2027.',
    ],
    [
      'an end that has passed',
      { repeatStopMode: UntilDate, repeatStopDate: 'Mar 11, 2027' },
      11,
      'This time has already passed.',
    ],
    [
      'no sendings',
      { repeatStopMode: AfterLimitedNumber, repeatStopAfter: 0 },
      11,
      'Please enter how many times it is sent.',
    ],
  ];
  it.each(cases)('checks %s', async (_, recurrence, hour, error) => {
    const { panel, page, press, applied } = await setUp();
    panel.scheduledDate.set(today);
    panel.scheduledTime.set(hour === null ? null : new Date(2000, 1, 1, hour));
    // Set directly, because `changeRepeatMode` would choose the start's weekday by itself, here
    // Friday as `1 << 5`, and the week without days could not arise.
    panel.recurrence.set(new MessageRecurrence().with(recurrence as Partial<MessageRecurrence>));
    panel.isRecurring.set(!!recurrence);
    await press('Set Schedule');
    // Compares the whole text, so a second fault would fail the case. A text as end date compares
    // with a Date as NaN, which keeps the "before the start" fault out. Without an error the alert
    // must still be there, but empty.
    expect(page.querySelector('[role="alert"]')?.textContent.trim()).toBe(error ?? '');
    expect(applied).toHaveLength(error ? 0 : 1);
  });

  it.each([
    ['01.05.2027', 'Please write the date like Jan 05, 2027.'],
    ['Mar 11, 2027', 'This time has already passed.'],
  ])('says what is wrong with a date typed as %s', async (date, error) => {
    const { panel, page, press } = await setUp();
    panel.scheduledDate.set(date);
    panel.scheduledTime.set(new Date(2000, 1, 1, 9));
    await press('Set Schedule');
    expect(page.querySelector('[role="alert"]')?.textContent.trim()).toBe(error);
  });

  it('tells of a choice that is not set yet, since the message must not go out meanwhile', async () => {
    const { panel, press, bus } = await setUp();
    // The panel keeps hours and minutes only. The 30 seconds don't make it unset, since `fill`
    // settles what the panel then holds.
    bus.setInitialMessage({ message: '', scheduledDateTime: new Date('2027-03-13T14:00:30Z') });
    expect(panel.isUnset()).toBe(false);
    await press('Clear Schedule');
    expect(panel.isUnset()).toBe(true);
    await press('Set Schedule');
    expect(panel.isUnset()).toBe(false);
  });

  // With neither day nor time there are no faults, even for a week without days; `applyScheduled`
  // then resets the repetition before it emits.
  it('repeats nothing without a date', async () => {
    const { panel, press, applied } = await setUp();
    panel.isRecurring.set(true);
    panel.recurrence.set(new MessageRecurrence().with({ repeatMode: RepeatWeeks }));
    await press('Set Schedule');
    expect(applied).toMatchObject([{ scheduledDateTime: undefined, isRecurring: false }]);
  });
});

// January 2027 has Tuesdays on the 5th, 12th, 19th and 26th, so the 26th is both fourth and last.
// The 29th is a fifth Friday, offered only as the last. Moved to the 19th, "second" and "last"
// both become "third".
it('offers what a date can stand for in each month, and keeps the kind of choice for another date', () => {
  const names = (day: number) => monthDaysOf(new Date(2027, 0, day)).map(({ name }) => name);
  expect(names(12)).toEqual(['On the 12th', 'On the second Tuesday']);
  expect(names(26)).toEqual(['On the 26th', 'On the fourth Tuesday', 'On the last Tuesday']);
  expect(names(29)).toEqual(['On the 29th', 'On the last Friday']);

  const { DayOfMonth, Second, Last } = MonthDayMode;
  const moved = [DayOfMonth, Second, Last].map((mode) => moveMonthDay(mode, new Date(2027, 0, 19)).name);
  expect(moved).toEqual(['On the 19th', 'On the third Tuesday', 'On the third Tuesday']);
});
