import { NgTemplateOutlet } from '@angular/common';
import type { ElementRef } from '@angular/core';
import { booleanAttribute, Component, computed, effect, input, viewChild } from '@angular/core';
import type { ClockBase } from './clock-base';

type Box = HTMLInputElement;

function twoDigits(value: number | undefined): string {
  return value === undefined ? '' : String(value).padStart(2, '0');
}

/** Hour, minute and half of the day, with arrows over and under them. In the boxes the arrow keys do the same. */
@Component({
  selector: 'vlm-clock',
  imports: [NgTemplateOutlet],
  templateUrl: './clock.html',
  styleUrl: './clock.scss',
  host: { role: 'group', '[attr.aria-label]': 'label()' },
})
export class Clock {
  readonly clock = input.required<ClockBase>();
  readonly label = input<string>();
  /** The half of the day gets arrows as well. */
  readonly meridianArrows = input(false, { transform: booleanAttribute });

  /** From 1 to 12. */
  protected readonly hour = computed(() => {
    const hours = this.clock().hours();
    return hours === undefined ? undefined : hours % 12 || 12;
  });
  private readonly hourBox = viewChild.required<ElementRef<Box>>('hourBox');
  private readonly minuteBox = viewChild.required<ElementRef<Box>>('minuteBox');

  constructor() {
    effect(() => this.showHour());
    effect(() => this.showMinute());
  }

  protected enterHour(text: string): void {
    if (text) this.clock().enterHours(text);
    if (text) this.showHour();
  }

  protected enterMinute(text: string): void {
    if (text) this.clock().enterMinutes(text);
    if (text) this.showMinute();
  }

  protected leave(box: Box, value: number | undefined): void {
    box.value = twoDigits(value);
  }

  private showHour(): void {
    const box = this.hourBox().nativeElement;
    this.show(box, this.hour(), Number(box.value) || 12);
  }

  private showMinute(): void {
    const box = this.minuteBox().nativeElement;
    this.show(box, this.clock().minutes(), Number(box.value));
  }

  /** What was typed stays while it stands for the value, so that "1" can still become "12". */
  private show(box: Box, value: number | undefined, typed: number): void {
    if (!box.value || typed !== value) box.value = twoDigits(value);
  }
}
