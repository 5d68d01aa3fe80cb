/*
 * Offers the presets as radio buttons and free dates through a dialog, and emits the chosen range
 * without keeping it. What appears as selected follows the `filter` input, so the parent has to
 * hand the emitted range back. A preset is turned into dates at the moment it is chosen.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { endOfDay, isPast, startOfDay } from 'date-fns';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import { VlmPopperService } from '../../kit/popups/vlm-popper-service';
import type { ReportDateRangeFilter, ReportRangeMode } from './report-range';
import { customRange, presetRange, rangeCaption, rangePresets } from './report-range';

/** The ranges of dates that a report offers. */
@Component({
  selector: 'vlm-report-date-filter-selector',
  imports: [FormsModule, VlmRadioButton],
  template: `
    @for (preset of presets; track preset.mode) {
      <vlm-radio-button
        [caption]="preset.name"
        [group]="group"
        [value]="preset.mode"
        [ngModel]="filter()?.rangeMode"
        (ngModelChange)="onValueChanged($event)"
        (click)="renew(preset.mode)"
      />
    }
    <button type="button" [class.selected-item]="customCaption()" (click)="setCustomDateRange()">
      <i class="far fa-calendar" aria-hidden="true"></i>
      {{ customCaption() ?? 'Custom date range' }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 var(--space-4);
      white-space: nowrap;
    }

    button {
      min-height: var(--control-sm);
      padding: 0 var(--space-2);
      border: 0;
      border-radius: var(--radius-sm);
      background: none;
      color: var(--accent);
      text-align: start;

      &:hover {
        background: var(--surface-hover);
      }
    }

    .selected-item {
      background: var(--accent-soft);
      font-weight: 700;
    }

    @media (width <= 576px) {
      button {
        min-height: 44px;
      }
    }
  `,
})
export class VlmReportDateFilterSelector {
  /**
   * While it is undefined no preset is selected and the button shows its general text.
   */
  readonly filter = input<ReportDateRangeFilter>();
  readonly onChange = output<ReportDateRangeFilter>();

  private readonly standardDialogService = inject(StandardDialogService);
  protected readonly presets = rangePresets;
  /** The dialog's buttons are another choice than those of the page behind it. */
  protected readonly group = inject(VlmPopperService).createRandomId('reportRange');
  /**
   * Both marks the button as selected and gives its text, for example `Custom: 03/05/24 -
   * 03/12/24`; undefined for presets.
   */
  protected readonly customCaption = computed(() => {
    const filter = this.filter();
    return filter?.rangeMode === 'custom' ? rangeCaption(filter) : undefined;
  });

  protected onValueChanged(mode: ReportRangeMode): void {
    this.onChange.emit(presetRange(mode));
  }

  /** Since the chosen preset was chosen, another day may have begun. */
  protected renew(mode: ReportRangeMode): void {
    // Clicking the preset that is already selected changes no value, so the click itself is
    // handled. "Today" chosen yesterday ended at midnight and is emitted anew; before its end has
    // passed, a further click emits nothing.
    const { rangeMode, customRangeEnd } = this.filter() ?? {};
    if (rangeMode === mode && customRangeEnd && isPast(customRangeEnd)) this.onValueChanged(mode);
  }

  protected async setCustomDateRange(): Promise<void> {
    // The dialog opens with the current dates, or with the last 30 days while there are none.
    const { customRangeStart, customRangeEnd } = this.filter() ?? presetRange('30days');
    const [header, startName, endName] = ['Set Date Range', 'Start Date', 'End Date'];
    const range = await this.standardDialogService.dateRangeGrayDialog(
      header,
      startName,
      endName,
      customRangeStart,
      customRangeEnd,
    );
    // Without an answer nothing is emitted. The days are widened to whole ones: 5 to 12 March runs
    // from 00:00 on the 5th to the last millisecond of the 12th.
    if (range) this.onChange.emit(customRange(startOfDay(range.start), endOfDay(range.end)));
  }
}
