/*
 * Works the schedule editor through its buttons and checks what it emits after each step. The
 * component is drawn with a given week, all its changes are recorded, and the latest is reduced to
 * short strings for comparison. The dialog for duplicating is not drawn: its stub answers at once
 * with the days that the test has chosen.
 */
import { TestBed } from '@angular/core/testing';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { TestSession } from '../../testing/test-session';
import { ScheduleEditComponent } from './schedule-edit';
import type { ScheduleChange, SchedulePeriod } from './schedule-period';
import { timeAt } from './schedule-period';

/**
 * Monday from nine to five reads "1 9-17". Minutes are left out, so periods that differ only in
 * them look the same.
 */
const hours = ({ dayNumber, periodStart, periodEnd }: SchedulePeriod) =>
  `${dayNumber} ${periodStart?.getHours()}-${periodEnd?.getHours()}`;

async function open(schedule: SchedulePeriod[], chosenDays?: number[]) {
  TestBed.configureTestingModule({
    providers: [new TestSession().providers, { provide: DialogService, useValue: { ask: async () => chosenDays } }],
  });
  const fixture = TestBed.createComponent(ScheduleEditComponent);
  const changes: ScheduleChange[] = [];
  // Subscribed before the first drawing, to catch the change that the editor emits of its own
  // accord at the start.
  fixture.componentInstance.onChange.subscribe((change) => changes.push(change));
  fixture.componentRef.setInput('schedule', schedule);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return {
    page,
    last: () => ({ isValid: changes.at(-1)!.isValid, items: changes.at(-1)!.items.map(hours) }),
    press: async (name: string) => {
      const buttons = [...page.querySelectorAll('button')];
      // An aria-label goes before the text, so buttons that show the same text can be told apart
      // by their day. The first match is pressed.
      buttons.find(({ ariaLabel, textContent }) => (ariaLabel ?? textContent.trim()) === name)!.click();
      await fixture.whenStable();
    },
  };
}

/**
 * Times are given in minutes after midnight: 9 * 60 is nine o'clock.
 */
const monday = { dayNumber: 1, periodStart: timeAt(9 * 60), periodEnd: timeAt(17 * 60) };

it('tells each change and leaves the schedule that it was given alone', async () => {
  const schedule = [monday];
  const { press, last } = await open(schedule);
  // Nothing has been pressed yet; this is the change that comes with the schedule itself.
  expect(last()).toEqual({ isValid: true, items: ['1 9-17'] });
  await press('Add Time on Sunday');
  // Sunday comes first although it was added last, since the periods are listed day by day.
  expect(last().items).toEqual(['0 8-18', '1 9-17']);
  await press('Actions on Monday');
  await press('Add Time Slot');
  // Monday ends at 17, so the new slot leaves an hour free and runs from 18 to 19.
  expect(last().items).toEqual(['0 8-18', '1 9-17', '1 18-19']);
  await press('Actions on Sunday');
  await press('Delete');
  expect(last().items).toEqual(['1 9-17', '1 18-19']);
  // The edits have gone into new lists, so the given one still holds its single period.
  expect(schedule).toEqual([monday]);
});

it('copies a period also to where it overlaps, and says so', async () => {
  const tuesday = { dayNumber: 2, periodStart: timeAt(10 * 60), periodEnd: timeAt(11 * 60) };
  const { page, press, last } = await open([monday, tuesday], [2, 3]);
  await press('Actions on Monday');
  await press('Duplicate');
  // The copy is put behind what Tuesday already has, hence 10-11 before 9-17. The two overlap,
  // which makes the whole week invalid, though Wednesday's copy alone would be fine.
  await vi.waitFor(() => expect(last()).toEqual({ isValid: false, items: ['1 9-17', '2 10-11', '2 9-17', '3 9-17'] }));
  await vi.waitFor(() => expect(page.textContent).toContain('Times are overlapping.'));
});
