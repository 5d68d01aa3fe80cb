import { Component, computed, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmBackButton } from '../../../core/platform/directives/vlm-back-button';
import { VlmTimePickerFlat } from '../../inputs/pickers/time/vlm-time-picker-flat';
import { VlmButton } from '../buttons/vlm-button';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogBase } from '../dialog-base';
import type { RangeData, RangeResult } from './range-data';
import { rangeOf } from './range-data';

@Component({
  selector: 'vlm-time-range-dialog',
  imports: [FormsModule, VlmBackButton, VlmButton, VlmButton2, VlmTimePickerFlat],
  template: `
    <h2>{{ data.header }}</h2>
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
    <footer>
      <vlm-button2 class="vlm-passive-button vlm-text" [vlmBackButton]="15" (click)="answer()">Cancel</vlm-button2>
      <vlm-button class="vlm-main-primary-button" [disabled]="!(order() < 0)" (onClick)="answer(range())"
        >Save</vlm-button
      >
    </footer>
  `,
  styleUrls: ['./message-dialog.scss', './range.scss'],
})
export class VlmTimeRangeDialogComponent extends DialogBase<RangeData, RangeResult> {
  static readonly modalIdentifier = 'VlmTimeRangeDialogComponent_MODAL';
  protected readonly data = this.getData();
  protected readonly time1 = signal<unknown>(this.data.time1);
  protected readonly time2 = signal<unknown>(this.data.time2);

  protected readonly range = computed(() => rangeOf(this.time1(), this.time2()));
  /** Below 0 while the first time is the earlier one; no number while one of them is missing. */
  protected readonly order = computed(() => {
    const range = this.range();
    return range ? range.start.getTime() - range.end.getTime() : NaN;
  });
}
