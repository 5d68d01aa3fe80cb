import type { ElementRef } from '@angular/core';
import {
  afterNextRender,
  booleanAttribute,
  Component,
  computed,
  inject,
  Injector,
  input,
  numberAttribute,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { addHours, format, isValid, parse, startOfHour, startOfMinute } from 'date-fns';
import type { Modifier, Strategy } from '../../../popups/anchored-panel';
import { VlmPopper } from '../../../popups/vlm-popper';
import { VlmPopperIgnore } from '../../../popups/vlm-popper-ignore';
import { VlmPopperService } from '../../../popups/vlm-popper-service';
import { ControlErrors } from '../../control/control-errors';
import { ControlWithErrors } from '../../control/control-with-errors';
import type { TimeItem } from './time-list';
import { TimeList, timeOfDay, timesOfDay } from './time-list';

/** A box with a time of day over a list of times. */
@Component({
  selector: 'vlm-time-picker3',
  imports: [ControlErrors, TimeList, VlmPopper, VlmPopperIgnore],
  templateUrl: './vlm-time-picker3.html',
  styleUrl: './vlm-time-picker3.scss',
})
export class VlmTimePicker3 extends ControlWithErrors<Date | null> {
  /** Minutes from one time of the list to the next. */
  readonly incrementMin = input(30, { transform: numberAttribute });
  readonly use24format = input(false, { transform: booleanAttribute });
  readonly useSeconds = input(false, { transform: booleanAttribute });
  readonly emptyCaption = input('Select Time');
  readonly options = input<readonly Modifier[]>([{ name: 'offset', options: { offset: [0, 4] } }]);
  readonly position = input<Strategy>('absolute');
  /** The present time where the chosen one will count; without it that of the computer. */
  readonly now = input<Date>();
  readonly toggleEvent = output<boolean>();

  readonly items = computed(() => timesOfDay(this.incrementMin(), this.listPattern()));
  /** Minutes after midnight, 0 without a time. */
  readonly innerValueMin = computed(() => {
    const time = this.innerValue;
    return time ? time.getHours() * 60 + time.getMinutes() : 0;
  });
  readonly isOpened = signal(false);

  protected readonly boxType: 'time' | 'text' = 'time';
  /** The arrow key leads from the box into the list. In a browser's own box of times it changes the time. */
  protected readonly isWalked: boolean = false;
  protected readonly popoverId = inject(VlmPopperService).createRandomId('vlmTimepickerDropDownPopover');
  protected readonly selected = computed(() => (this.innerValue ? this.innerValueMin() : undefined));
  /** What was typed and is no time. */
  protected readonly unreadable = signal('');
  protected readonly text = computed(() =>
    this.innerValue ? format(this.innerValue, this.boxPattern()) : this.unreadable(),
  );

  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');
  private readonly list = viewChild(TimeList);
  protected readonly popper = viewChild.required(VlmPopper);
  protected readonly injector = inject(Injector);

  override get notEmpty(): boolean {
    return this.text() !== '';
  }

  override writeValue(value: Date | null): void {
    if (value && isValid(value)) this.setTime(startOfMinute(value));
    else super.writeValue(null);
  }

  showPicker(): void {
    if (this.isOpened()) this.popper().hide();
    else this.popper().show();
  }

  selectItem(item: TimeItem): void {
    this.setTime(timeOfDay(item.id));
    this.valueChanged();
    this.popper().hide();
  }

  /** Chooses the next full hour. */
  emptyTimeClick(): void {
    this.setTime(addHours(startOfHour(this.now() ?? new Date()), 1));
    this.valueChanged();
    // The caption that was clicked goes.
    afterNextRender(() => this.box().nativeElement.focus(), { injector: this.injector });
  }

  onToggle(isShown: boolean): void {
    this.isOpened.set(isShown);
    this.toggleEvent.emit(isShown);
    if (isShown) afterNextRender(() => this.scrollToSelected(), { injector: this.injector });
  }

  /** Brings the time, or the last one of the list before it, to the list's top. Who is typing goes on in the box. */
  scrollToSelected(takeFocus = document.activeElement !== this.box().nativeElement): void {
    this.list()?.scrollTo(Math.floor(this.innerValueMin() / this.incrementMin()), takeFocus);
  }

  protected walk(event: Event): void {
    if (!this.isWalked) return;
    event.preventDefault();
    if (!this.isOpened()) this.popper().show();
    afterNextRender(() => this.scrollToSelected(true), { injector: this.injector });
  }

  /** In "2:15 pm" the blank would open the browser's own list, which takes the rest, and Enter the present time. */
  protected skipBlank(event: Event): void {
    if (this.boxType === 'time') event.preventDefault();
  }

  /** Follows each key. While a part of the time is missing the browser gives no text, and the last time stays. */
  protected edit(text: string): void {
    const time = parse(text, this.boxPattern(), this.day());
    if (isValid(time)) this.setTime(time);
    this.valueChanged();
  }

  /** Takes over the time of a date, on the day that this control's values have. */
  protected setTime(time: Date): void {
    const value = new Date(this.day());
    value.setHours(time.getHours(), time.getMinutes(), time.getSeconds(), 0);
    this.innerValue = value;
  }

  protected day(): Date {
    return timeOfDay(0);
  }

  protected boxPattern(): string {
    return this.useSeconds() ? 'HH:mm:ss' : 'HH:mm';
  }

  protected listPattern(): string {
    return this.use24format() ? 'HH:mm' : 'h:mm a';
  }
}
