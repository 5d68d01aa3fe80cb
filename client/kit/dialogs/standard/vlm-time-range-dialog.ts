/*
 * Lets the user pick two times and answers with the range, each picker writing into its own entry
 * of ends.
 */
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmTimePickerFlat } from '../../inputs/pickers/time/vlm-time-picker-flat';
import { dialogParts } from '../frame/dialog-parts';
import { RangeDialogBase } from './range-dialog-base';

/**
 * Two equal times, say 9:00 and 9:00, show no error but cannot be saved, as the message needs an
 * order above zero and the button one below it. The negation also disables the button for NaN.
 */
@Component({
  selector: 'vlm-time-range-dialog',
  imports: [FormsModule, VlmTimePickerFlat, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      <div class="vlm-range">
        @for (end of ends; track end) {
          <div>
            <div class="vlm-range__name">{{ end.name }}</div>
            <vlm-time-picker-flat [aria-label]="end.name" [(ngModel)]="end.time" />
          </div>
        }
      </div>
      @if (order() > 0) {
        <p class="vlm-range__error" role="alert">{{ data.time1Name }} should be less than {{ data.time2Name }}</p>
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer primaryText="Save" [primaryDisabled]="!(order() < 0)" (onSumbit)="answer(range())" />
  `,
  styleUrl: './range.scss',
})
export class VlmTimeRangeDialogComponent extends RangeDialogBase {}
