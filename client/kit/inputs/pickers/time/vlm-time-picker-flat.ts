import { Component } from '@angular/core';
import { Clock } from './clock';
import { ClockBase } from './clock-base';

/** The time picker that is always open. */
@Component({
  selector: 'vlm-time-picker-flat',
  imports: [Clock],
  template: `<vlm-clock meridianArrows [clock]="this" [label]="ariaLabel()" />`,
})
export class VlmTimePickerFlat extends ClockBase {
  /** A written value is reported back, to the whole minute. */
  override writeValue(value: Date | string | null): void {
    super.writeValue(value);
    if (this.time) this.take(this.time);
    else this.updateValue(typeof value === 'string' ? value : '');
  }

  override updateValue(text: string): void {
    if (text === '') {
      this.hours.set(undefined);
      this.minutes.set(undefined);
    }
    super.updateValue(text);
  }

  /** Whatever is no hour of a half day means 12 o'clock. */
  protected override readHours(text: string): number {
    const hours = /^\d+$/.test(text) ? Number(text) : 0;
    return hours < 12 ? hours : 0;
  }
}
