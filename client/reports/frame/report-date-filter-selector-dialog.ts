import { Component, signal } from '@angular/core';
import { VlmMobileSwipe } from '../../core/platform/directives/vlm-mobile-swipe';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { VlmDialog3Body } from '../../kit/dialogs/frame/vlm-dialog3-body';
import { VlmDialog3Footer } from '../../kit/dialogs/frame/vlm-dialog3-footer';
import { VlmDialog3Header } from '../../kit/dialogs/frame/vlm-dialog3-header';
import type { ReportDateRangeFilter } from './report-range';
import { renewedRange } from './report-range';
import { VlmReportDateFilterSelector } from './vlm-report-date-filter-selector';

/** The ranges of dates on narrow screens. */
@Component({
  selector: 'vlm-report-date-filter-selector-dialog',
  imports: [VlmDialog3Body, VlmDialog3Footer, VlmDialog3Header, VlmMobileSwipe, VlmReportDateFilterSelector],
  template: `
    <vlm-dialog3-header header="CHOOSE A DATE RANGE" vlmMobileSwipe (mobileSwipeDown)="answer()" />
    <vlm-dialog3-body vlmMobileSwipe (mobileSwipeDown)="answer()">
      <p>Date Range:</p>
      <vlm-report-date-filter-selector [filter]="filter()" (onChange)="filter.set($event)" />
    </vlm-dialog3-body>
    <vlm-dialog3-footer dismissiveText="CANCEL" primaryText="APPLY &amp; CLOSE" (onSumbit)="answer(filter())" />
  `,
  styles: `
    p {
      margin-bottom: var(--space-2);
      color: var(--text-muted);
    }

    vlm-report-date-filter-selector {
      flex-direction: column;
      align-items: stretch;
    }
  `,
})
export class ReportDateFilterSelectorDialogComponent extends DialogBase<ReportDateRangeFilter, ReportDateRangeFilter> {
  protected readonly filter = signal(renewedRange(this.getData()));
}
