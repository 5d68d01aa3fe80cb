/*
 * Joins the menu that leads to the other reports with the selector of the dates. The report's key
 * picks the caption out of the shared table of pages, and the menu finds its current entry by that
 * same name. A filter chosen in the selector goes into the range model and from there to the page
 * that binds it with [(range)].
 */
import { Component, input, model } from '@angular/core';
import type { PageKey } from '../../core/navigation/pages';
import { pages } from '../../core/navigation/pages';
import type { ReportDateRangeFilter } from './report-range';
import { VlmReportFilterSelector } from './vlm-report-filter-selector';
import { VlmReportsNavigationMenu } from './vlm-reports-navigation-menu';

/** The head of a report's page: which report it is, and of which dates. */
@Component({
  selector: 'vlm-report-header',
  imports: [VlmReportFilterSelector, VlmReportsNavigationMenu],
  template: `
    <vlm-reports-navigation-menu [caption]="pages[report()].name" />
    <vlm-report-filter-selector [filter]="range()" (onChange)="range.set($event)" />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-1) var(--space-5);
      min-height: 52px;
      padding: var(--space-1) var(--space-5);
      border-bottom: 1px solid var(--line);
      background: var(--surface);

      @media (width <= 768px) {
        padding-inline: var(--space-4);
      }
    }
  `,
})
export class VlmReportHeader {
  /**
   * The template reads the name without a check, so the key has to be in the table; the type sees
   * to that.
   */
  readonly report = input.required<PageKey<'reports'>>();
  /**
   * Has to be bound, but may be undefined, which goes on to the selector as it is.
   */
  readonly range = model.required<ReportDateRangeFilter | undefined>();
  protected readonly pages = pages;
}
