/*
 * Shows a partner's usage as three summary cards and a list with one line for each account. A
 * single request brings both: summary and accounts are derived from the usage record and follow it
 * when the partner changes or the record is reloaded. Loaded data takes precedence over a failure
 * in the template. The disabled report form waits until the first load has ended, either way.
 */
import { Component, computed, inject, input, numberAttribute } from '@angular/core';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import { loadedRecord } from '@client/kit/requests/loaded-record';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import { accountAddress } from '../../core/admin-navigation-service';
import type { UsageNames } from '../../core/usage/usage-line';
import { usageList } from '../../core/usage/usage-line';
import { VlmUsageCard } from '../../core/usage/vlm-usage-card';
import { VlmUsageList } from '../../core/usage/vlm-usage-list';
import { VlmUsageReportForm } from '../../core/usage/vlm-usage-report-form';
import { AdminPartnersApiService } from '../api/admin-partners-api-service';
import type { AdminPartnerUsageLine } from '../partner-records';

/**
 * Tells the shared usage list how to name its lines here: the heading of the column, the field to
 * sort by, the text and the link.
 */
const accountNames: UsageNames<AdminPartnerUsageLine> = {
  title: 'Account',
  field: 'accountName',
  of: ({ accountName }) => accountName,
  // accountId is optional because sums have none. The lines of the list do carry one, and the sums
  // go to the cards instead.
  link: ({ accountId }) => accountAddress(accountId),
};

/** What the accounts of a partner text. */
@Component({
  selector: 'vlm-partner-usage-tab',
  imports: [VlmContentSpinner, VlmLoadFailed, VlmUsageCard, VlmUsageList, VlmUsageReportForm],
  template: `
    @if (usage.value()) {
      <div class="vlm-admin-tiles">
        @for (line of summary(); track line.accountName) {
          <vlm-usage-card [line]="line">
            <h2>{{ line.accountName }}</h2>
          </vlm-usage-card>
        }
      </div>
      <section>
        <h2>Lifetime by Account</h2>
        <vlm-usage-list emptyText="This partner has no accounts." [names]="accountNames" [list]="accounts" />
      </section>
    } @else if (usage.hasFailed()) {
      <vlm-load-failed (onRetry)="usage.reload()">The usage could not be loaded.</vlm-load-failed>
    }
    <vlm-content-spinner local [show]="usage.isLoading()" />
    @if (usage.value() || usage.hasFailed()) {
      <vlm-usage-report-form disabled>
        <p>There are no usage reports for partners yet, so nothing is sent or downloaded.</p>
      </vlm-usage-report-form>
    }
  `,
  styleUrl: '../../core/usage/usage-tab.scss',
})
export class PartnerUsageTab {
  /**
   * The tab takes the id from the address itself and does not ask AdminPartnerPage for it.
   */
  readonly partnerId = input.required({ transform: numberAttribute });

  private readonly adminPartnersApiService = inject(AdminPartnersApiService);

  /**
   * Belongs to this tab alone, unlike the overview, so leaving the tab drops it and coming back
   * loads it again.
   */
  protected readonly usage = loadedRecord({
    owner: () => this.partnerId(),
    load: (partnerId) => this.adminPartnersApiService.getAdminPartnerUsage(partnerId),
    failure: 'There was error loading partner usage.',
  });
  /**
   * Sets the order of the cards. Their accountName is the name of the period, which has to differ
   * between the three because the template tracks by it. Before the data is there the result is an
   * empty array.
   */
  protected readonly summary = computed(() => {
    const usage = this.usage.value();
    return usage ? [usage.currentPeriod, usage.sixMonthAvg, usage.lifetime] : [];
  });
  /**
   * Passed as a function so that the list follows the record. It gives undefined until the usage
   * has loaded, which is different from a partner with an empty list of accounts. Lines start out
   * sorted by name.
   */
  protected readonly accounts = usageList(() => this.usage.value()?.accounts, 'accountName');
  /**
   * The template sees members of the class but not constants of the module.
   */
  protected readonly accountNames = accountNames;
}
