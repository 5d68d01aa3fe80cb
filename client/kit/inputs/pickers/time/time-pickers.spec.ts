import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { form, FormField } from '@angular/forms/signals';
import { format } from 'date-fns';
import { VlmTimePicker } from './vlm-time-picker';
import { VlmTimePickerFlat } from './vlm-time-picker-flat';
import { VlmTimePicker2 } from './vlm-time-picker2';
import { VlmTimePicker3 } from './vlm-time-picker3';

@Component({
  imports: [FormsModule, VlmTimePicker, VlmTimePicker2, VlmTimePicker3, VlmTimePickerFlat],
  template: `
    @switch (kind()) {
      @case ('flat') {
        <vlm-time-picker-flat [(ngModel)]="value" />
      }
      @case ('pop-over') {
        <vlm-time-picker [(ngModel)]="value" />
      }
      @case ('list') {
        <vlm-time-picker3 [(ngModel)]="value" />
      }
      @case ('compact') {
        <vlm-time-picker2 [(ngModel)]="value" />
      }
    }
  `,
})
class Screen {
  readonly kind = signal('');
  readonly value = signal<Date | string | null>(null);
}

describe('time pickers', () => {
  async function show(kind: string, value: Date) {
    const fixture = TestBed.createComponent(Screen);
    fixture.componentInstance.kind.set(kind);
    fixture.componentInstance.value.set(value);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const find = (selector: string) => element.querySelector<HTMLInputElement>(selector)!;
    const act = async (action: () => void) => {
      action();
      await fixture.whenStable();
    };
    const click = (selector: string) => act(() => find(selector).click());
    /** Like a user who has selected the old text: each key changes the text that the last one left. */
    const type = async (selector: string, text: string, event = 'input') => {
      find(selector).value = '';
      for (const key of text) {
        await act(() => {
          find(selector).value += key;
          find(selector).dispatchEvent(new Event(event, { bubbles: true }));
        });
      }
    };
    const reported = () => {
      const reportedValue = fixture.componentInstance.value();
      return reportedValue instanceof Date ? format(reportedValue, 'yyyy-MM-dd HH:mm') : reportedValue;
    };
    return { find, act, click, type, reported };
  }

  it.each([
    ['flat', 9, '12', '00:30'],
    ['flat', 9, '5', '05:30'],
    ['flat', 15, '12', '12:30'],
    ['flat', 15, '0', '12:30'],
    ['flat', 15, '5', '17:30'],
    ['pop-over', 9, '13', '13:30'],
    ['pop-over', 15, '12', '12:30'],
  ])('%s picker at %i:30: "%s" typed in the hour box makes %s', async (kind, hour, typed, expected) => {
    const { click, type, find, reported } = await show(kind, new Date(2027, 0, 12, hour, 30));
    if (kind === 'pop-over') await click('.vlm-button');
    await type('[aria-label="Hour"]', typed);
    expect(reported()).toBe(`2027-01-12 ${expected}`);
    find('[aria-label="Hour"]').dispatchEvent(new Event('blur'));
    expect(find('[aria-label="Hour"]').value).toBe(format(new Date(`2027-01-12 ${expected}`), 'hh'));
  });

  it('arrows carry minutes into the hour and stay on the day, also on one with a clock change', async () => {
    vi.stubEnv('TZ', 'America/New_York');
    const written = new Date(2027, 2, 14, 23, 59, 20);
    const { click, reported } = await show('flat', written);
    await click('.increment.minutes');
    expect(reported()).toBe('2027-03-14 00:00');
    await click('.decrement.minutes');
    expect(reported()).toBe('2027-03-14 23:59');
    // The caller's own date is not touched.
    expect(written.getSeconds()).toBe(20);

    // There is no 2 o'clock that day, and still a way past it.
    const night = await show('flat', new Date(2027, 2, 14, 3, 30));
    await night.click('.decrement.hours');
    await night.click('.decrement.hours');
    expect(night.reported()).toBe('2027-03-14 01:30');
    vi.unstubAllEnvs();
  });

  it('the flat picker answers a written value with its whole minute, and once, also in a signal form', async () => {
    @Component({
      imports: [FormField, VlmTimePickerFlat],
      template: `<vlm-time-picker-flat [formField]="form.time" />`,
    })
    class Host {
      readonly model = signal<{ time: Date | string | null }>({ time: new Date(2027, 0, 12, 9, 30, 20) });
      readonly form = form(this.model);
    }
    const fixture = TestBed.createComponent(Host);
    await fixture.whenStable();
    const { time } = fixture.componentInstance.model();
    expect(time).toEqual(new Date(2027, 0, 12, 9, 30));
    await fixture.whenStable();
    expect(fixture.componentInstance.model().time).toBe(time);
  });

  it('a typed time is left alone until its box is left; what is none is reported as text', async () => {
    const { find, act, type, reported } = await show('pop-over', new Date(2027, 0, 12, 9));
    await type('.vlm-time-picker__input', '2:15 pm');
    expect([reported(), find('.vlm-time-picker__input').value]).toEqual(['2027-01-12 14:15', '2:15 pm']);
    await act(() => find('.vlm-time-picker__input').dispatchEvent(new Event('blur')));
    expect(find('.vlm-time-picker__input').value).toBe('02:15 PM');
    await type('.vlm-time-picker__input', 'no');
    expect([reported(), find('.invalid-time')]).toEqual(['no', expect.anything()]);
  });

  it('the list reports times of its reference day, the compact picker of the own day of its value', async () => {
    const written = new Date(2027, 0, 12, 10, 15);
    for (const [kind, day] of [
      ['list', '2000-02-01'],
      ['compact', '2027-01-12'],
    ] as const) {
      const { find, click, reported } = await show(kind, written);
      await click('.time-picker__icon');
      expect([document.querySelectorAll('[role="option"]').length, find('.selected')]).toEqual([48, null]);
      await click('[id="1410"]');
      expect([reported(), find('[role="option"]')]).toEqual([`${day} 23:30`, null]);
    }
  });

  it.each([
    ['list', false],
    ['compact', true],
  ])('the arrow key leads from the box of the %s picker into its list: %s', async (kind, isWalked) => {
    const { find, act } = await show(kind, new Date(2027, 0, 12, 9));
    const press = new KeyboardEvent('keydown', { key: 'ArrowDown', bubbles: true, cancelable: true });
    await act(() => find('input').dispatchEvent(press));
    // Otherwise the browser's own box counts down.
    expect([!!find('[role="option"]'), press.defaultPrevented]).toEqual([isWalked, isWalked]);
  });

  it('reads a time in the compact box as people write it', async () => {
    const { find, act, reported } = await show('compact', new Date(2027, 0, 12, 9));
    const enter = (text: string) =>
      act(() => {
        find('input').value = text;
        find('input').dispatchEvent(new Event('change', { bubbles: true }));
        find('input').dispatchEvent(new Event('blur'));
      });
    for (const [text, time, shown] of [
      ['2:15 pm', '14:15', '2:15 PM'],
      ['7pm', '19:00', '7:00 PM'],
      ['14:30', '14:30', '2:30 PM'],
      ['8', '08:00', '8:00 AM'],
      ['930', '09:30', '9:30 AM'],
      ['9.30 pm', '21:30', '9:30 PM'],
      ['1430', '14:30', '2:30 PM'],
    ]) {
      await enter(text);
      expect([reported(), find('input').value]).toEqual([`2027-01-12 ${time}`, shown]);
    }
    await enter('9:75');
    expect([reported(), find('input').value, find('[aria-invalid]')]).toEqual([null, '9:75', expect.anything()]);
    // A schedule tells its user about a time that was taken away, and a new one lies on the old day.
    await enter('');
    expect(reported()).toBeNull();
    await enter('9');
    expect(reported()).toBe('2027-01-12 09:00');
  });
});
