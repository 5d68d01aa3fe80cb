import { DatePipe } from '@angular/common';
import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { subDays } from 'date-fns';
import { VlmErrorsSlot } from '../../kit/inputs/control/vlm-errors-slot';
import { calendarDefaults } from '../../kit/inputs/pickers/date/calendar-settings';
import { dateHelp } from '../../kit/inputs/pickers/date/date-text';
import { VlmBlackDatePicker } from '../../kit/inputs/pickers/date/vlm-black-date-picker';
import { VlmDatePicker } from '../../kit/inputs/pickers/date/vlm-date-picker';
import { VlmTimePicker } from '../../kit/inputs/pickers/time/vlm-time-picker';
import { VlmTimePickerFlat } from '../../kit/inputs/pickers/time/vlm-time-picker-flat';
import { VlmTimePicker2 } from '../../kit/inputs/pickers/time/vlm-time-picker2';
import { VlmTimePicker3 } from '../../kit/inputs/pickers/time/vlm-time-picker3';
import { VlmSwitcher2 } from '../../kit/inputs/switches/vlm-switcher2';
import { VlmDate } from '../../kit/inputs/validators/vlm-date';
import { VlmButtonPopupPanel } from '../../kit/popups/vlm-button-popup-panel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { Sample } from '../sample';

@Component({
  selector: 'vlm-showcase-dates-and-times',
  imports: [
    DatePipe,
    FormsModule,
    Sample,
    VlmBlackDatePicker,
    VlmButtonPopupPanel,
    VlmDate,
    VlmDatePicker,
    VlmErrorsSlot,
    VlmItemsSlot,
    VlmSwitcher2,
    VlmTimePicker,
    VlmTimePicker2,
    VlmTimePicker3,
    VlmTimePickerFlat,
  ],
  template: `
    <vlm-sample name="vlm-date-picker">
      <vlm-date-picker
        showCalendarIfEmpty
        [disableUntil]="yesterday"
        [openSelectorTopOfInput]="false"
        [options]="{ dateFormat: 'mmm dd, yyyy' }"
        [(ngModel)]="date"
      />
      <vlm-date-picker vlmDate emptyCaption="A click means today" [(ngModel)]="noDate">
        <ng-template vlmErrorsSlot let-errors="errors">
          @if (errors?.['date']) {
            {{ dateHelp }}
          }
        </ng-template>
      </vlm-date-picker>
      <vlm-date-picker disabled emptyCaption="Calendar disabled" [ngModel]="null" />
      <vlm-date-picker class="vlm-date-picker2" aria-label="Start" [(ngModel)]="date" />
      <span>Reported: {{ date() }}, {{ noDate() }}</span>
    </vlm-sample>
    <vlm-sample name="vlm-black-date-picker">
      <vlm-black-date-picker [(ngModel)]="date" />
      <vlm-black-date-picker readonly [(ngModel)]="date" />
    </vlm-sample>
    <vlm-sample name="vlm-time-picker3">
      <vlm-time-picker3 emptyCaption="Time" [(ngModel)]="time" />
      <vlm-time-picker3 use24format useSeconds [incrementMin]="45" [(ngModel)]="noTime" />
      <vlm-time-picker3 required [ngModel]="null" />
    </vlm-sample>
    <vlm-sample name="Both in a panel">
      <vlm-button-popup-panel icon="fal fa-clock" aria-label="Schedule">
        <ng-template vlmItemsSlot>
          <div class="vlm-panel">
            <vlm-date-picker
              showCalendarIfEmpty
              [disableUntil]="yesterday"
              [options]="{ dateFormat: 'mmm dd, yyyy' }"
              [(ngModel)]="noDate"
            />
            <vlm-time-picker3 emptyCaption="Time" [(ngModel)]="time" />
            <vlm-switcher2 caption="Repeat every" [ngModel]="true" />
          </div>
        </ng-template>
      </vlm-button-popup-panel>
    </vlm-sample>
    <vlm-sample name="vlm-time-picker2">
      <vlm-time-picker2 aria-label="Opens at" [(ngModel)]="time" /> –
      <vlm-time-picker2 aria-label="Closes at" [(ngModel)]="noTime" />
      <vlm-time-picker2 use24format aria-label="In 24 hours" [(ngModel)]="time" />
      <span>Reported: {{ time() | date: 'MMM d, y, HH:mm' }}, {{ noTime() | date: 'MMM d, y, HH:mm' }}</span>
    </vlm-sample>
    <vlm-sample name="vlm-time-picker-flat, vlm-time-picker">
      <vlm-time-picker-flat aria-label="Start" [(ngModel)]="day" />
      <vlm-time-picker-flat aria-label="End" [(ngModel)]="noDay" />
      <vlm-time-picker [(ngModel)]="typedTime" />
      <span>Reported: {{ day() }}, {{ noDay() }}, {{ typedTime() }}</span>
    </vlm-sample>
  `,
  styles: `
    .vlm-panel {
      display: grid;
      gap: var(--space-3);
      padding: var(--space-4);
    }

    vlm-date-picker,
    vlm-black-date-picker,
    vlm-time-picker3,
    vlm-time-picker {
      width: 280px;
      max-width: 100%;
      align-self: flex-start;
    }
  `,
})
export class DatesAndTimes {
  protected readonly dateHelp = dateHelp(calendarDefaults.dateFormat);
  protected readonly yesterday = subDays(new Date(), 1);
  protected readonly date = signal<Date | string | null>(new Date(2027, 0, 12));
  protected readonly noDate = signal<Date | string | null>(null);
  protected readonly time = signal<Date | null>(new Date(2027, 0, 12, 9, 0));
  protected readonly noTime = signal<Date | null>(null);
  protected readonly day = signal<Date | string | null>(new Date(2027, 0, 12, 14, 30));
  protected readonly typedTime = signal<Date | string | null>(null);
  protected readonly noDay = signal<Date | string | null>(null);
}
