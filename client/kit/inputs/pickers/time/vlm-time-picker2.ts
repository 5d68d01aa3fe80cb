import { Component } from '@angular/core';
import { isValid, parse } from 'date-fns';
import { VlmPopper } from '../../../popups/vlm-popper';
import { VlmPopperIgnore } from '../../../popups/vlm-popper-ignore';
import { ControlErrors } from '../../control/control-errors';
import { TimeList } from './time-list';
import { VlmTimePicker3 } from './vlm-time-picker3';

/** How people write a time. */
const patterns = ['h:mm a', 'h:mma', 'h a', 'ha', 'H:mm', 'H'];

/** The compact picker of schedules and filters. Its values keep their day, and `use24format` holds in the box too. */
@Component({
  selector: 'vlm-time-picker2',
  imports: [ControlErrors, TimeList, VlmPopper, VlmPopperIgnore],
  templateUrl: './vlm-time-picker3.html',
  styleUrl: './vlm-time-picker3.scss',
  host: { '(change)': 'commit($any($event.target))' },
})
export class VlmTimePicker2 extends VlmTimePicker3 {
  protected override readonly boxType = 'text';
  protected override readonly isWalked = true;
  /** The last value from the screen. Its day outlives an emptied box. */
  private written: Date | null = null;

  override writeValue(value: Date | null): void {
    this.written = isValid(value) ? value : null;
    this.innerValue = this.written;
    this.unreadable.set('');
  }

  protected override edit(_text: string): void {
    // Half a text would often be a time that nobody means.
  }

  /** Reads the text when the box is left, or on Enter. An empty one means no time, as does one that stays and is marked. */
  protected commit(box: HTMLInputElement): void {
    const text = box.value.trim();
    // Also "930" and "9.30".
    const plain = text.replace(/^(\d{1,2})[.:]?(\d\d)(?!\d)/, '$1:$2');
    const time = patterns.map((pattern) => parse(plain, pattern, this.day())).find(isValid);
    this.unreadable.set(time ? '' : text);
    if (time) this.setTime(time);
    else this.innerValue = null;
    this.valueChanged();
    // A click that leaves the box may be on its way to the list.
    if (document.activeElement === box) this.popper().hide();
  }

  protected override day(): Date {
    return this.written ?? super.day();
  }

  protected override boxPattern(): string {
    return this.listPattern();
  }
}
