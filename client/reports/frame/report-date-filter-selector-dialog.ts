/*
 * Shows the date ranges in a dialog and answers with the one that is applied. The choice is held
 * in a local signal, so the caller's range stays as it is until the footer answers with the new
 * one; a swipe down answers without a range.
 */
import { Component, signal } from '@angular/core';
import { VlmMobileSwipe } from '../../core/platform/directives/vlm-mobile-swipe';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import type { ReportDateRangeFilter } from './report-range';
import { renewedRange } from './report-range';
import { VlmReportDateFilterSelector } from './vlm-report-date-filter-selector';

/** The ranges of dates on narrow screens. */
@Component({
  selector: 'vlm-report-date-filter-selector-dialog',
  imports: [VlmMobileSwipe, VlmReportDateFilterSelector, dialogParts],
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
  /**
   * A preset from an earlier day begins with today's dates, so applying it untouched gives current
   * ones; a custom range is taken over unchanged.
   */
  protected readonly filter = signal(renewedRange(this.getData()));
}
