import { Component, computed, signal } from '@angular/core';
import { VlmBackButton } from '../../../core/platform/directives/vlm-back-button';
import { VlmButton } from '../buttons/vlm-button';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogBase } from '../dialog-base';
import type { RangeData, RangeResult } from './range-data';
import { rangeOf } from './range-data';
import { RangeField } from './range-field';

@Component({
  selector: 'vlm-time-range-dialog',
  imports: [RangeField, VlmBackButton, VlmButton, VlmButton2],
  template: `
    <h2>{{ data.header }}</h2>
    <div class="vlm-range">
      <vlm-range-field type="time" [name]="data.time1Name" [(value)]="time1" />
      <vlm-range-field type="time" [name]="data.time2Name" [(value)]="time2" />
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
  readonly dialogId = VlmTimeRangeDialogComponent.modalIdentifier;
  protected readonly data = this.getData();
  protected readonly time1 = signal(this.data.time1);
  protected readonly time2 = signal(this.data.time2);

  protected readonly range = computed(() => rangeOf(this.time1(), this.time2()));
  /** Below 0 while the first time is the earlier one; no number while one of them is missing. */
  protected readonly order = computed(() => {
    const range = this.range();
    return range ? range.start.getTime() - range.end.getTime() : NaN;
  });
}
