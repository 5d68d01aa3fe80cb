import { Component, computed, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmDatePicker } from '../../inputs/pickers/date/vlm-date-picker';
import { DialogBase } from '../dialog-base';
import { VlmDialog3Body } from '../frame/vlm-dialog3-body';
import { VlmDialog3Footer } from '../frame/vlm-dialog3-footer';
import { VlmDialog3Header } from '../frame/vlm-dialog3-header';
import type { RangeData, RangeResult } from './range-data';
import { rangeOf } from './range-data';

@Component({
  selector: 'vlm-date-range-dialog',
  imports: [FormsModule, VlmDatePicker, VlmDialog3Body, VlmDialog3Footer, VlmDialog3Header],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      <div class="vlm-range">
        <div>
          <div class="vlm-range__name">{{ data.time1Name }}</div>
          <vlm-date-picker
            class="vlm-date-picker2"
            [aria-label]="data.time1Name"
            [options]="options"
            [(ngModel)]="time1"
          />
        </div>
        <div>
          <div class="vlm-range__name">{{ data.time2Name }}</div>
          <vlm-date-picker
            class="vlm-date-picker2"
            [aria-label]="data.time2Name"
            [options]="options"
            [(ngModel)]="time2"
          />
        </div>
      </div>
      @if (isReversed()) {
        <p class="vlm-range__error" role="alert">{{ data.time1Name }} cannot be after {{ data.time2Name }}</p>
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      primaryText="Save Range"
      [primaryDisabled]="!range() || isReversed()"
      (onSumbit)="answer(range())"
    />
  `,
  styleUrl: './range.scss',
})
export class VlmDateRangeDialogComponent extends DialogBase<RangeData, RangeResult> {
  protected readonly time1 = signal<unknown>(this.data.time1);
  protected readonly time2 = signal<unknown>(this.data.time2);
  protected readonly options = { dateFormat: 'mmm dd, yyyy', openSelectorTopOfInput: false };

  protected readonly range = computed(() => rangeOf(this.time1(), this.time2()));
  protected readonly isReversed = computed(() => {
    const range = this.range();
    return !!range && range.start > range.end;
  });
}
