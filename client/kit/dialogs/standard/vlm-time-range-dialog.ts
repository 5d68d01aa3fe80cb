import { Component, computed, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmTimePickerFlat } from '../../inputs/pickers/time/vlm-time-picker-flat';
import { DialogBase } from '../dialog-base';
import { VlmDialog3Body } from '../frame/vlm-dialog3-body';
import { VlmDialog3Footer } from '../frame/vlm-dialog3-footer';
import { VlmDialog3Header } from '../frame/vlm-dialog3-header';
import type { RangeData, RangeResult } from './range-data';
import { rangeOf } from './range-data';

@Component({
  selector: 'vlm-time-range-dialog',
  imports: [FormsModule, VlmDialog3Body, VlmDialog3Footer, VlmDialog3Header, VlmTimePickerFlat],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      <div class="vlm-range">
        <div>
          <div class="vlm-range__name">{{ data.time1Name }}</div>
          <vlm-time-picker-flat [aria-label]="data.time1Name" [(ngModel)]="time1" />
        </div>
        <div>
          <div class="vlm-range__name">{{ data.time2Name }}</div>
          <vlm-time-picker-flat [aria-label]="data.time2Name" [(ngModel)]="time2" />
        </div>
      </div>
      @if (order() > 0) {
        <p class="vlm-range__error" role="alert">{{ data.time1Name }} should be less than {{ data.time2Name }}</p>
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer primaryText="Save" [primaryDisabled]="!(order() < 0)" (onSumbit)="answer(range())" />
  `,
  styleUrl: './range.scss',
})
export class VlmTimeRangeDialogComponent extends DialogBase<RangeData, RangeResult> {
  protected readonly time1 = signal<unknown>(this.data.time1);
  protected readonly time2 = signal<unknown>(this.data.time2);

  protected readonly range = computed(() => rangeOf(this.time1(), this.time2()));
  /** Below 0 while the first time is the earlier one; no number while one of them is missing. */
  protected readonly order = computed(() => {
    const range = this.range();
    return range ? range.start.getTime() - range.end.getTime() : NaN;
  });
}
