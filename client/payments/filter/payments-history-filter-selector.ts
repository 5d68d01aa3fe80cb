/*
 * Lets the user put together a filter for the payments history without disturbing the list until
 * it is applied. Each control writes to a draft, which starts as the filter held by
 * PaymentsService; applying puts the draft into the service and then tells the parent. Cancelling
 * only tells the parent. As the draft lives as long as this component, the parent has to hide the
 * component rather than destroy it if unapplied choices are to last.
 */
import { Component, inject, linkedSignal, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { format, startOfToday, subDays } from 'date-fns';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import type { PaymentsRangeMode } from '../payment-records';
import { PaymentsService } from '../payments-service';

/** Where the history of payment requests is narrowed. What has not been applied stays chosen here. */
@Component({
  selector: 'vlm-payments-history-filter-selector',
  imports: [FormsModule, VlmButton2, VlmCheckbox, VlmRadioButton],
  template: `
    <h2>SORT &amp; FILTER MY LIST</h2>
    <vlm-checkbox
      caption="Show only past due requests"
      [ngModel]="draft().showOnlyPastDueRequests"
      (ngModelChange)="change({ showOnlyPastDueRequests: $event })"
    />
    <fieldset>
      <legend>Time:</legend>
      @for (mode of modes; track mode.id) {
        <vlm-radio-button
          group="paymentsRange"
          [caption]="mode.name"
          [value]="mode.id"
          [ngModel]="draft().rangeMode"
          (ngModelChange)="change({ rangeMode: $event })"
        />
      }
      <button type="button" [class.vlm-selected]="draft().rangeMode === 'custom'" (click)="setCustomDateRange()">
        <i class="far fa-calendar" aria-hidden="true"></i> {{ customCaption() }}
      </button>
    </fieldset>
    <footer>
      <vlm-button2 class="vlm-text" (onClick)="onCancel.emit()">Cancel</vlm-button2>
      <vlm-button2 class="vlm-solid" (onClick)="submit()">Apply &amp; Close</vlm-button2>
    </footer>
  `,
  styleUrl: './payments-history-filter-selector.scss',
})
export class VlmPaymentsHistoryFilterSelector {
  readonly onCancel = output();
  /**
   * Sent after the service has taken the filter, so a listener already finds the new one there.
   */
  readonly onApply = output();

  private readonly paymentsService = inject(PaymentsService);
  private readonly standardDialogService = inject(StandardDialogService);
  /**
   * Can be written to, yet falls back to the applied filter whenever that one changes.
   */
  protected readonly draft = linkedSignal(() => this.paymentsService.historyFilter());
  /**
   * The custom range is missing because it needs two dates; it has a button of its own.
   */
  protected readonly modes: readonly { id: PaymentsRangeMode; name: string }[] = [
    { id: 'all', name: 'All time' },
    { id: '7days', name: 'Last 7 days' },
    { id: 'monthToDate', name: 'This month' },
    { id: 'yearToDate', name: 'This year' },
  ];

  protected customCaption(): string {
    const { rangeMode, customRangeStart, customRangeEnd } = this.draft();
    // Dates from an earlier custom range can still be in the draft after another mode is picked,
    // so the mode is checked as well as the dates.
    if (rangeMode !== 'custom' || !customRangeStart || !customRangeEnd) return 'Set custom date range';
    return [customRangeStart, customRangeEnd].map((date) => format(date, 'MMM d, yyyy')).join(' – ');
  }

  protected change(change: Partial<ReturnType<typeof this.draft>>): void {
    // A new object is made each time. The draft may be the very object the service holds, so
    // changing it in place would alter the applied filter, and the signal would not notice.
    this.draft.update((draft) => ({ ...draft, ...change }));
  }

  protected async setCustomDateRange(): Promise<void> {
    // The defaults stand in only for dates that are undefined: the dialog then opens with a start
    // 30 days before today's midnight and an end at the present moment.
    const { customRangeStart = subDays(startOfToday(), 30), customRangeEnd = new Date() } = this.draft();
    const names = ['Set Date Range', 'Start Date', 'End Date'] as const;
    const range = await this.standardDialogService.dateRangeGrayDialog(...names, customRangeStart, customRangeEnd);
    // A dialog that yields no range leaves the draft as it was. Otherwise the mode and both dates
    // change in one step, so the caption does not see one without the others.
    if (range) this.change({ rangeMode: 'custom', customRangeStart: range.start, customRangeEnd: range.end });
  }

  protected submit(): void {
    this.paymentsService.historyFilter.set({ ...this.draft() });
    this.onApply.emit();
  }
}
