/*
 * Lets the user pick two dates and answers with the range. Each picker writes straight into its
 * entry of ends, and the message and the save button follow from order and range in the base
 * class.
 */
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { dateHelp } from '../../inputs/pickers/date/date-text';
import { VlmDatePicker } from '../../inputs/pickers/date/vlm-date-picker';
import { dialogParts } from '../frame/dialog-parts';
import { RangeDialogBase } from './range-dialog-base';

/**
 * The button is disabled by a negated comparison, so a NaN from order, which is neither above nor
 * below zero, disables it too. Equal dates may be saved. The message about the order goes before
 * the hint on the format.
 */
@Component({
  selector: 'vlm-date-range-dialog',
  imports: [FormsModule, VlmDatePicker, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      <div class="vlm-range">
        @for (end of ends; track end) {
          <div>
            <div class="vlm-range__name">{{ end.name }}</div>
            <vlm-date-picker
              class="vlm-date-picker2"
              [aria-label]="end.name"
              [options]="options"
              [(ngModel)]="end.time"
            />
          </div>
        }
      </div>
      @if (order() > 0) {
        <p class="vlm-range__error" role="alert">{{ data.time1Name }} cannot be after {{ data.time2Name }}</p>
      } @else if (!range()) {
        <p class="vlm-range__error" role="alert">{{ dateHelp }}</p>
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer primaryText="Save Range" [primaryDisabled]="!(order() <= 0)" (onSumbit)="answer(range())" />
  `,
  styleUrl: './range.scss',
})
export class VlmDateRangeDialogComponent extends RangeDialogBase {
  protected readonly options = { dateFormat: 'mmm dd, yyyy', openSelectorTopOfInput: false };
  /**
   * Built from the options above, so that hint and picker agree on the format; it must stay below
   * them, as fields are set in order.
   */
  protected readonly dateHelp = dateHelp(this.options.dateFormat);
}
