import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { format, isValid } from 'date-fns';
import { VlmButton2 } from '../../../dialogs/buttons/vlm-button2';
import { VlmPopper } from '../../../popups/vlm-popper';
import { VlmPopperService } from '../../../popups/vlm-popper-service';
import { Clock } from './clock';
import { ClockBase } from './clock-base';

/** A time, typed or set in a pop-over. */
@Component({
  selector: 'vlm-time-picker',
  imports: [Clock, VlmButton2, VlmPopper],
  template: `
    <div
      class="vlm-time-picker__container vlm-md-input__container"
      [class.invalid-time]="isInvalid()"
      [class.vlm-opened]="isOpened()"
    >
      <input
        #box
        type="text"
        class="vlm-time-picker__input vlm-md-input__input"
        placeholder=" "
        autocomplete="off"
        [id]="boxId"
        [value]="text()"
        [attr.aria-label]="ariaLabel()"
        [attr.aria-invalid]="isInvalid() || hasErrors() || null"
        (input)="typed.set(box.value); updateValue(box.value)"
        (blur)="typed.set(undefined); onTouchedCallback()"
      />
      <label class="vlm-md-input__label" [class.empty-time]="!notEmpty" [for]="boxId">Time</label>
      <button
        type="button"
        class="vlm-button"
        aria-label="Set the time"
        placement="top"
        popperId="timePickerPopover"
        customClass="vlm-time-picker__popover"
        [vlmPopper]="panel"
        [distance]="40"
        (onPopperShow)="isOpened.set($event); $event && togglePopper()"
      >
        <i class="far fa-clock" aria-hidden="true"></i>
      </button>
      <div class="time-picker__overlay"></div>
      <div #panel class="vlm-time-picker__panel">
        <vlm-clock label="Time" [clock]="this" />
        <vlm-button2 class="vlm-time-picker__save" (onClick)="close()">Save time</vlm-button2>
      </div>
    </div>
  `,
  styleUrl: './vlm-time-picker.scss',
})
export class VlmTimePicker extends ClockBase {
  protected readonly boxId = inject(VlmPopperService).createRandomId('vlmTime');
  protected readonly isOpened = signal(false);
  /** The text while it is being typed; it stays as it is until the box is left. */
  protected readonly typed = signal<string | undefined>(undefined);
  protected readonly text = computed(() => this.typed() ?? this.written());
  private readonly popper = viewChild.required(VlmPopper);

  override writeValue(value: Date | string | null): void {
    super.writeValue(value);
    this.typed.set(undefined);
  }

  /** Starts the opened pop-over with the last time, or with the present one. */
  togglePopper(): void {
    this.take(this.time ?? new Date());
  }

  close(): void {
    this.updateHours();
    this.popper().hide();
  }

  /** An hour after noon may also be typed as 13 and so on. */
  protected override readHours(text: string): number {
    const hours = parseInt(text, 10) || 0;
    return hours === 12 ? 0 : hours;
  }

  private written(): string {
    const value = this.innerValue;
    if (value instanceof Date) return isValid(value) ? format(value, this.format()) : '';
    return value ?? '';
  }
}
