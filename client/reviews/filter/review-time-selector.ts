/*
 * Offers four preset times as radio buttons and a custom range through a dialog, and reports what
 * is picked. It keeps no choice of its own: the parent passes one in, receives the changed one and
 * has to pass that back for the marks to move. Both ways of choosing end in the same method, which
 * fills in whatever the change leaves out.
 */
import { Component, inject, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { startOfDay } from 'date-fns';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import { VlmPopperService } from '../../kit/popups/vlm-popper-service';
import type { ReviewTimeChoice, ReviewTimeFilter } from '../review-time-filter';
import { rangeCaption } from '../review-time-filter';

/**
 * Listed in the order shown. 'custom' is missing here because it needs two days and has its own
 * button.
 */
const presets: readonly { time: ReviewTimeFilter; name: string }[] = [
  { time: 'all', name: 'Show all' },
  { time: 'last7days', name: 'Last 7 days' },
  { time: 'mtd', name: 'Month to date' },
  { time: 'ytd', name: 'Year to date' },
];

/** The times that filters of reviews offer. */
@Component({
  selector: 'vlm-review-time-selector',
  imports: [FormsModule, VlmRadioButton],
  template: `
    @for (preset of presets; track preset.time) {
      <vlm-radio-button
        [caption]="preset.name"
        [group]="group"
        [value]="preset.time"
        [ngModel]="choice().time"
        (ngModelChange)="choose({ time: $event })"
      />
    }
    <button type="button" [attr.aria-pressed]="choice().time === 'custom'" (click)="setCustomDateRange()">
      <i class="far fa-calendar" aria-hidden="true"></i>
      {{ choice().time === 'custom' ? rangeCaption(choice()) : 'Custom date range' }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: start;
    }

    button {
      min-height: var(--control);
      margin-inline-start: calc(-1 * var(--space-2));
      padding: 0 var(--space-2);
      border: 0;
      border-radius: var(--radius-sm);
      background: none;
      color: var(--accent);
      text-align: start;

      &:hover {
        background: var(--surface-hover);
      }

      &[aria-pressed='true'] {
        background: var(--accent-soft);
        font-weight: 700;
      }
    }
  `,
})
export class VlmReviewTimeSelector {
  /**
   * May be a larger object that merely contains a time and two days, as when the filter dialog
   * passes its whole filter.
   */
  readonly choice = input.required<ReviewTimeChoice>();
  readonly onChange = output<ReviewTimeChoice>();

  private readonly standardDialogService = inject(StandardDialogService);
  protected readonly presets = presets;
  protected readonly rangeCaption = rangeCaption;
  /** A dialog's buttons are another choice than those of the page behind it. */
  protected readonly group = inject(VlmPopperService).createRandomId('reviewTimeFilter');

  /**
   * A preset changes the time alone, so the days of an earlier custom range are kept and offered
   * again when the dialog is next opened.
   */
  protected choose(change: Partial<ReviewTimeChoice>): void {
    // Three fields are picked out so that nothing else from a larger choice is sent back. The
    // filter dialog spreads the result over its filter, and stray fields could overwrite newer
    // ones there.
    const { startDate, endDate, time } = { ...this.choice(), ...change };
    this.onChange.emit({ time, startDate, endDate });
  }

  protected async setCustomDateRange(): Promise<void> {
    // Today as the last day must not come before today with its time.
    const [first, last] = [startOfDay(this.choice().startDate), startOfDay(this.choice().endDate)];
    // The const tuple has a known length, which lets it be spread into separate parameters.
    const names = ['Set Date Range', 'Start Date', 'End Date'] as const;
    const range = await this.standardDialogService.dateRangeGrayDialog(...names, first, last);
    // Without a range from the dialog nothing is emitted, and the earlier choice stands.
    if (range) this.choose({ time: 'custom', startDate: range.start, endDate: range.end });
  }
}
