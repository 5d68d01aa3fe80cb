import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { VlmDatePicker } from './vlm-date-picker';

@Component({
  imports: [FormsModule, VlmDatePicker],
  template: `<vlm-date-picker
    [disableUntil]="last"
    [options]="{ dateFormat: dateFormat() }"
    [ngModel]="value()"
    (ngModelChange)="reported.push($event)"
  />`,
})
class Screen {
  readonly last = new Date(2027, 0, 9, 18);
  readonly dateFormat = signal('mm-dd-yyyy');
  readonly value = signal<unknown>(null);
  readonly reported: unknown[] = [];
}

describe('VlmDatePicker', () => {
  async function show() {
    const fixture = TestBed.createComponent(Screen);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const box = element.querySelector('input')!;
    const type = async (text: string) => {
      box.value = text;
      box.dispatchEvent(new InputEvent('input'));
      await fixture.whenStable();
    };
    const isInvalid = () => element.querySelector('.invalid-time') !== null;
    return { fixture, element, box, type, isInvalid, screen: fixture.componentInstance };
  }

  it.each([
    ['mm-dd-yyyy', '01-12-2027', new Date(2027, 0, 12)],
    ['mm-dd-yyyy', '1-12-2027', new Date(2027, 0, 12)],
    ['mm-dd-yyyy', '1/12/2027', new Date(2027, 0, 12)],
    ['mmm dd, yyyy', 'feb 3, 2027', new Date(2027, 1, 3)],
    ['mmm dd, yyyy', '02-03-2027', new Date(2027, 1, 3)],
    // Half a year is no year.
    ['mm-dd-yyyy', '01-12-202', '01-12-202'],
    ['mm-dd-yyyy', '13-01-2027', '13-01-2027'],
    ['mm-dd-yyyy', '02-30-2027', '02-30-2027'],
    // The last disabled day and the first one that can be chosen.
    ['mm-dd-yyyy', '01-09-2027', '01-09-2027'],
    ['mm-dd-yyyy', '01-10-2027', new Date(2027, 0, 10)],
  ])('typed as "%s", "%s" is reported as %s', async (dateFormat, text, expected) => {
    const { fixture, screen, type, isInvalid } = await show();
    screen.dateFormat.set(dateFormat);
    await fixture.whenStable();
    await type(text);
    expect([screen.reported, isInvalid()]).toEqual([[expected], typeof expected === 'string']);
    await type('');
    expect([screen.reported.at(-1), isInvalid()]).toEqual([null, false]);
  });

  it('a date set by the screen takes the place of an unreadable text, without a report', async () => {
    const { fixture, screen, box, type, isInvalid } = await show();
    await type('soon');
    screen.value.set(new Date(2026, 11, 24, 15));
    await fixture.whenStable();
    expect([box.value, isInvalid(), screen.reported]).toEqual(['12-24-2026', false, ['soon']]);
  });

  it('a click on the caption means today', async () => {
    vi.useFakeTimers({ now: new Date(2027, 0, 12, 15), toFake: ['Date', 'setTimeout', 'clearTimeout'] });
    const fixture = TestBed.createComponent(Screen);
    fixture.detectChanges();
    (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('.empty-date')!.click();
    vi.advanceTimersByTime(100);
    expect(fixture.componentInstance.reported).toEqual([new Date(2027, 0, 12)]);
    vi.useRealTimers();
  });

  it('the calendar offers the days after the last disabled one, and reports the start of the chosen day', async () => {
    // Its days are those of UTC, which west of it begin on the day before.
    vi.stubEnv('TZ', 'America/New_York');
    const { fixture, element, screen } = await show();
    screen.value.set(new Date(2027, 0, 12, 15));
    await fixture.whenStable();
    element.querySelector<HTMLElement>('.vlm-button')!.click();
    const days = () => [...element.querySelector('calendar-month')!.shadowRoot!.querySelectorAll('button')];
    const offered = () => days().filter((day) => !day.hasAttribute('aria-disabled'));
    // It is loaded only now.
    await vi.waitFor(() => expect([offered()[0]?.textContent, offered().length]).toEqual(['10', 22]));
    days()[19].click();
    await fixture.whenStable();
    expect(screen.reported).toEqual([new Date(2027, 0, 20)]);
    expect(element.querySelector('calendar-month')).toBeNull();
    vi.unstubAllEnvs();
  });
});
