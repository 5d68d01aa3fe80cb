import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { DurationService } from './duration-service';
import { VlmDurationInput } from './vlm-duration-input';
import { VlmUpdownInput } from './vlm-updown-input';

describe('DurationService', () => {
  const service = new DurationService();

  it.each([
    ['90', 90],
    ['90 p', 90],
    ['2Ó', 120],
    ['1,25', 75],
    ['.5', 30],
    ['0.01', 1],
    // In binary, 8.3 times 60 is a little more than 498.
    ['8.3', 498],
    ['1,5 ó', 90],
    ['1 h 90', 150],
    ['1 30', 90],
    [' 1:30m ', 90],
    ['h30', NaN],
    ['1.0', undefined],
    ['1h30min', undefined],
    ['-5', undefined],
    ['', undefined],
  ])('reads "%s" as %s minutes', (text, minutes) => {
    expect(service.parseDurationString(text)).toBe(minutes);
  });

  it('reads what it writes', () => {
    expect([0, 45, 60, 90, 86399].map((minutes) => service.getDurationString(minutes))).toEqual([
      '0 m',
      '45 m',
      '1 h',
      '1 h 30 m',
      '1439 h 59 m',
    ]);
    for (let minutes = 0; minutes < 1440; minutes += 7) {
      expect(service.parseDurationString(service.getDurationString(minutes))).toBe(minutes);
    }
  });
});

it('a duration is shown in the normal form and capped; an unreadable text stays', async () => {
  @Component({ imports: [FormsModule, VlmDurationInput], template: `<vlm-duration-input [(ngModel)]="minutes" />` })
  class Screen {
    readonly minutes = signal<number | null>(100_000);
  }
  const fixture = TestBed.createComponent(Screen);
  await fixture.whenStable();
  const { minutes } = fixture.componentInstance;
  const box = (fixture.nativeElement as HTMLElement).querySelector('input')!;
  expect([box.value, minutes()]).toEqual(['1439 h 59 m', 100_000]);
  for (const [typed, shown, reported] of [
    ['1.5', '1 h 30 m', 90],
    ['90', '1 h 30 m', 90],
    ['2000h', '1439 h 59 m', 86399],
    ['1.0', '1.0', null],
  ] as const) {
    box.value = typed;
    box.dispatchEvent(new KeyboardEvent('keyup', { key: 'Enter' }));
    await fixture.whenStable();
    expect([box.value, minutes()]).toEqual([shown, reported]);
  }
});

it('a number beyond the bounds can only be stepped back', async () => {
  @Component({
    imports: [FormsModule, VlmUpdownInput],
    template: `<vlm-updown-input [min]="0" [max]="23" [(ngModel)]="hours" />`,
  })
  class Screen {
    readonly hours = signal(30);
  }
  const fixture = TestBed.createComponent(Screen);
  await fixture.whenStable();
  const [less, more] = (fixture.nativeElement as HTMLElement).querySelectorAll('button');
  more.click();
  expect(fixture.componentInstance.hours()).toBe(30);
  less.click();
  expect(fixture.componentInstance.hours()).toBe(29);
});
