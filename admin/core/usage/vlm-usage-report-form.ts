import { booleanAttribute, Component, computed, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '@client/kit/dialogs/buttons/vlm-button2';
import type { RangeResult } from '@client/kit/dialogs/standard/range-dialog-base';
import { rangeOf } from '@client/kit/dialogs/standard/range-dialog-base';
import { errorTextOf } from '@client/kit/inputs/control/error-texts';
import { VlmBlackDatePicker } from '@client/kit/inputs/pickers/date/vlm-black-date-picker';
import { VlmMaxDate, VlmMinDate } from '@client/kit/inputs/validators/bound-validators';
import { VlmDate } from '@client/kit/inputs/validators/vlm-date';
import { addDays, isValid, startOfToday, subMonths } from 'date-fns';

function dayBeside(date: unknown, days: number): Date | null {
  return date instanceof Date && isValid(date) ? addDays(date, days) : null;
}

/** Asks for the days that a usage report is wanted of. What the screen has to say about it stands inside. */
@Component({
  selector: 'vlm-usage-report-form',
  imports: [FormsModule, VlmBlackDatePicker, VlmButton2, VlmDate, VlmMaxDate, VlmMinDate],
  template: `
    <h2>Usage Report</h2>
    <ng-content />
    <form (ngSubmit)="submit()">
      <vlm-black-date-picker
        vlmMaxDate
        required
        vlmDate
        [supressErrors]="false"
        [errorText]="errorTexts"
        name="start"
        emptyCaption="Start Date"
        [options]="options"
        [maxDate]="afterEnd()"
        [(ngModel)]="start"
      />
      <vlm-black-date-picker
        vlmMinDate
        required
        vlmDate
        [supressErrors]="false"
        [errorText]="errorTexts"
        name="end"
        emptyCaption="End Date"
        [options]="options"
        [minDate]="beforeStart()"
        [(ngModel)]="end"
      />
      <vlm-button2 submit class="vlm-outline" leftIcon="far fa-download" [disabled]="disabled()" [loading]="busy()">
        Download Report
      </vlm-button2>
    </form>
  `,
  styleUrl: './vlm-usage-report-form.scss',
})
export class VlmUsageReportForm {
  readonly busy = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  /** The first and the last day, both of which count. */
  readonly usageReport = output<RangeResult>();

  protected readonly start = signal<unknown>(subMonths(startOfToday(), 1));
  protected readonly end = signal<unknown>(startOfToday());
  protected readonly errorTexts = {
    required: errorTextOf({ date: true }),
    maxDate: 'Please select an start date that occurs before your end date.',
    minDate: 'Please select an end date that occurs after your start date.',
  };
  protected readonly options = { dateFormat: 'mm/dd/yyyy', openSelectorTopOfInput: true };

  // The rules of the fields leave the bound itself out, while a report may be of one day.
  protected readonly afterEnd = computed(() => dayBeside(this.end(), 1));
  protected readonly beforeStart = computed(() => dayBeside(this.start(), -1));
  private readonly range = computed(() => rangeOf(this.start(), this.end()));

  protected submit(): void {
    const range = this.range();
    if (range && range.start <= range.end) this.usageReport.emit(range);
  }
}
