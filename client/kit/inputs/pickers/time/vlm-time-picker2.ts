import { NgTemplateOutlet } from '@angular/common';
import { Component } from '@angular/core';
import { isValid, parse } from 'date-fns';
import { VlmPopper } from '../../../popups/vlm-popper';
import { VlmPopperIgnore } from '../../../popups/vlm-popper-ignore';
import { TimeList } from './time-list';
import { VlmTimePicker3 } from './vlm-time-picker3';

/** How people write a time. */
const patterns = ['h:mm a', 'h:mma', 'h a', 'ha', 'H:mm', 'H'];

/** The compact picker of schedules and filters. Its values keep their day, and `use24format` holds in the box too. */
@Component({
  selector: 'vlm-time-picker2',
  imports: [NgTemplateOutlet, TimeList, VlmPopper, VlmPopperIgnore],
  templateUrl: './vlm-time-picker3.html',
  styleUrls: ['./vlm-time-picker3.scss', './vlm-time-picker2.scss'],
  host: { '(change)': 'commit($any($event.target).value)' },
})
export class VlmTimePicker2 extends VlmTimePicker3 {
  protected override readonly boxType = 'text';

  override writeValue(value: Date | null): void {
    this.innerValue = isValid(value) ? value : null;
  }

  protected override edit(_text: string): void {
    // Half a text would often be a time that nobody means.
  }

  /** Reads the text when the box is left, or on Enter. */
  protected commit(text: string): void {
    const time = patterns.map((pattern) => parse(text.trim(), pattern, this.day())).find(isValid);
    if (!time) return;
    this.setTime(time);
    this.valueChanged();
  }

  protected override day(): Date {
    return this.innerValue ?? super.day();
  }

  protected override boxPattern(): string {
    return this.listPattern();
  }
}
