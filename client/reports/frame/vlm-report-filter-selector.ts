/*
 * Renders both forms of the date filter and lets the style sheet hide one: up to 768px wide the
 * button remains, above that the row of presets. Either way a choice ends in `onChange`, and the
 * range itself stays with the parent.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { ReportDateFilterSelectorDialogComponent } from './report-date-filter-selector-dialog';
import type { ReportDateRangeFilter } from './report-range';
import { presetRange, rangeCaption } from './report-range';
import { VlmReportDateFilterSelector } from './vlm-report-date-filter-selector';

/** The range of dates of a report: the presets side by side, or on narrow screens a button that opens them. */
@Component({
  selector: 'vlm-report-filter-selector',
  imports: [VlmButton2, VlmReportDateFilterSelector],
  template: `
    <vlm-report-date-filter-selector [filter]="filter()" (onChange)="onChange.emit($event)" />
    <vlm-button2 class="vlm-outline" leftIcon="far fa-calendar" (onClick)="mobileFilter()">{{ caption() }}</vlm-button2>
  `,
  styles: `
    @media (width <= 768px) {
      vlm-report-date-filter-selector {
        display: none;
      }
    }

    @media (width > 768px) {
      vlm-button2 {
        display: none;
      }
    }
  `,
})
export class VlmReportFilterSelector {
  readonly filter = input<ReportDateRangeFilter>();
  readonly onChange = output<ReportDateRangeFilter>();

  private readonly dialogService = inject(DialogService);
  private readonly shown = computed(() => this.filter() ?? presetRange('30days'));
  protected readonly caption = computed(() => rangeCaption(this.shown()));

  protected async mobileFilter(): Promise<void> {
    const filter = await this.dialogService.ask(ReportDateFilterSelectorDialogComponent, this.shown(), { size: 's' });
    // A dialog closed without a range leaves the parent's dates alone.
    if (filter) this.onChange.emit(filter);
  }
}
