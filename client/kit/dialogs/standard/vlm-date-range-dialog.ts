import { Component, computed, signal } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { DialogLocalService } from '../dialog-local-service';
import { VlmDialog3Body } from '../frame/vlm-dialog3-body';
import { VlmDialog3Footer } from '../frame/vlm-dialog3-footer';
import { VlmDialog3Header } from '../frame/vlm-dialog3-header';
import type { RangeData, RangeResult } from './range-data';
import { rangeOf } from './range-data';
import { RangeField } from './range-field';

@Component({
  selector: 'vlm-date-range-dialog',
  imports: [RangeField, VlmDialog3Body, VlmDialog3Footer, VlmDialog3Header],
  template: `
    <vlm-dialog3-header [header]="data.header ?? ''" />
    <vlm-dialog3-body>
      <div class="vlm-range">
        <vlm-range-field type="date" [name]="data.time1Name" [(value)]="time1" />
        <vlm-range-field type="date" [name]="data.time2Name" [(value)]="time2" />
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
  providers: [DialogLocalService],
})
export class VlmDateRangeDialogComponent extends DialogBase<RangeData, RangeResult> {
  static readonly modalIdentifier = 'VlmDateRangeDialogComponent_MODAL';
  readonly dialogId = VlmDateRangeDialogComponent.modalIdentifier;
  protected readonly data = this.getData();
  protected readonly time1 = signal(this.data.time1);
  protected readonly time2 = signal(this.data.time2);

  protected readonly range = computed(() => rangeOf(this.time1(), this.time2()));
  protected readonly isReversed = computed(() => {
    const range = this.range();
    return !!range && range.start > range.end;
  });
}
