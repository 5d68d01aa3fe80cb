/*
 * Shows the usage of the open account, once by period and once by dashboard, and offers a report
 * for a range of dates. Both tables are derived from a single loaded record, so they appear, fail
 * and reload together. The report form stands outside that condition and can be used even if the
 * usage could not be loaded. Its download has a busy state of its own.
 */
import { Component, computed, inject } from '@angular/core';
import type { RangeResult } from '@client/kit/dialogs/standard/range-dialog-base';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import { attempt } from '@client/kit/requests/attempt';
import { loadedRecord } from '@client/kit/requests/loaded-record';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import { accountAddress } from '../../core/admin-navigation-service';
import { AdminReportsService } from '../../core/admin-reports-service';
import type { UsageNames } from '../../core/usage/usage-line';
import { usageList } from '../../core/usage/usage-line';
import { VlmUsageGrid } from '../../core/usage/vlm-usage-grid';
import { VlmUsageList } from '../../core/usage/vlm-usage-list';
import { VlmUsageReportForm } from '../../core/usage/vlm-usage-report-form';
import type { AdminAccountUsageLine } from '../admin-account-records';
import { AdminAccountService } from '../admin-account-service';
import { AdminApiService } from '../api/admin-api-service';

/** How much the account and each of its dashboards text. */
@Component({
  selector: 'vlm-admin-account-usage',
  imports: [VlmContentSpinner, VlmLoadFailed, VlmUsageGrid, VlmUsageList, VlmUsageReportForm],
  template: `
    @if (usage.value()) {
      <section>
        <h2>Usage</h2>
        <vlm-usage-grid [names]="periodNames" [lines]="overviewData()" />
      </section>
      <section>
        <h2>Lifetime by Dashboard</h2>
        <vlm-usage-list emptyText="This account has no dashboards." [names]="dashboardNames()" [list]="dashboards" />
      </section>
    } @else if (usage.hasFailed()) {
      <vlm-load-failed (onRetry)="usage.reload()">The usage could not be loaded.</vlm-load-failed>
    }
    <vlm-content-spinner local [show]="usage.isLoading()" />
    <vlm-usage-report-form [busy]="report.busy()" (usageReport)="usageReport($event)" />
  `,
  styleUrl: '../../core/usage/usage-tab.scss',
})
export class AdminAccountUsageTab {
  private readonly adminApiService = inject(AdminApiService);
  private readonly adminReportsService = inject(AdminReportsService);
  /**
   * This is the signal, not its value, so the code below sees a change of account.
   */
  private readonly accountId = inject(AdminAccountService).accountId;

  /**
   * Belongs to the account id, which `load` gets handed in as a number.
   */
  protected readonly usage = loadedRecord({
    owner: this.accountId,
    load: (accountId: number) => this.adminApiService.getAccountUsage(accountId),
    failure: 'There was error loading account usage.',
  });
  /**
   * A plain constant will do, since these names don't depend on the account.
   */
  protected readonly periodNames: UsageNames<AdminAccountUsageLine> = {
    title: 'Description',
    of: ({ description }) => description,
  };
  /**
   * The order here is the order of the lines in the grid. Before the usage is there, the list is
   * empty.
   */
  protected readonly overviewData = computed(() => {
    const usage = this.usage.value();
    return usage ? [usage.currentPeriod, usage.lastBillingPeriod, usage.sixMonthAvg, usage.lifetime] : [];
  });
  /**
   * Reads the dashboards through a function, so the list follows the record and copes with
   * undefined during a load. It is given the same field as `dashboardNames`.
   */
  protected readonly dashboards = usageList(() => this.usage.value()?.dashboards, 'phoneNumber');
  /**
   * Computed, unlike `periodNames`, because the links contain the account id and must change with
   * it.
   */
  protected readonly dashboardNames = computed((): UsageNames<AdminAccountUsageLine> => {
    const accountId = this.accountId();
    return {
      title: 'Dashboard',
      field: 'phoneNumber',
      // For the number 2025550100 and the description 'Front desk' this gives '(2025550100) Front
      // desk'. The text for the card below leaves out the brackets.
      of: ({ phoneNumber, description }) => `(${phoneNumber}) ${description}`,
      ofCard: ({ phoneNumber, description }) => `${phoneNumber} ${description}`,
      link: ({ dashboardId }) => accountAddress(accountId, 'dashboards', dashboardId),
    };
  });
  /**
   * Separate from the load, so a running report keeps only its own form busy.
   */
  protected readonly report = attempt();

  protected usageReport({ start, end }: RangeResult): void {
    // Read once at the start, so the report stays with the account for which it was asked.
    const accountId = this.accountId();
    // Without an account there is nothing to report on, and the request is dropped silently.
    if (!accountId) return;
    // Nothing follows the download, so the promise is deliberately not awaited. The attempt gets
    // the text for a failure.
    void this.report.run('There was error create usage report.', () =>
      this.adminReportsService.downloadAccountsAndUsageReport(accountId, start, end),
    );
  }
}
