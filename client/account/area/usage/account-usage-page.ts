/*
 * Shows the account's use of texts in three parts: the current total, a list by dashboard and a
 * list of recent periods. Each part has its own request and state, so one that fails or is slow
 * does not hold back the others. The lists give the shared list helper their loader, first sorting
 * and error text.
 */
import { Component, inject, resource } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmPageLink } from '../../../core/navigation/directives/page-link';
import { LocalDatePipe } from '../../../core/text/pipes/local-date-pipe';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmSearch } from '../../../kit/lists/search/vlm-search';
import { VlmListFrame } from '../../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../../kit/lists/vlm-sort-by';
import { wholeList } from '../../../kit/lists/whole-list';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { AccountHeader } from '../account-header';
import { AccountApiService } from '../api/account-api-service';
import { UsageRing } from './usage-ring';

/**
 * The lists belong to the account as a whole, so their owner is a constant and does not change
 * with the chosen dashboard.
 */
const account = () => 'account';

/** How much of its plan the account has used, by dashboard and by period. */
@Component({
  selector: 'vlm-account2-usage',
  imports: [
    AccountHeader,
    FormsModule,
    LocalDatePipe,
    NumberPipe,
    TelPipe,
    UsageRing,
    VlmContentSpinner,
    VlmListFrame,
    VlmListTable,
    VlmLoadFailed,
    VlmPageLink,
    VlmSearch,
    VlmSortBy,
  ],
  templateUrl: './account-usage-page.html',
  styleUrl: './account-usage-page.scss',
})
export class AccountUsagePage {
  private readonly api = inject(AccountApiService);

  protected readonly usage = resource({ loader: () => this.api.getUsage() });
  protected readonly byDashboard = wholeList({
    owner: account,
    // Fetches every dashboard in one call.
    load: () => this.api.getUsageByDashboards(),
    start: { field: 'description', pageSize: 25 },
    // The phone number can be found as it is stored and with hyphens: '5550102000' also matches as
    // '555-010-2000'. A number that does not have exactly ten digits is left unchanged by the
    // pattern. The counts are turned into text so that they can be searched, too.
    searched: ({ description, phoneNumber, textsReceived, textsSent, mms, textsUsedInPeriod }) => [
      description,
      phoneNumber,
      phoneNumber.replace(/^(\d{3})(\d{3})(\d{4})$/, '$1-$2-$3'),
      ...[textsReceived, textsSent, mms, textsUsedInPeriod].map(String),
    ],
    failure: 'There was error loading Account usage details.',
  });
  /**
   * Starts with the newest period. It sorts by the start date and not by the readable period,
   * which begins with the month's name and would put April before January.
   */
  protected readonly recent = wholeList({
    owner: account,
    load: () => this.api.getRecentUsage(),
    start: { field: 'billingPeriodStart', sort: 'desc', pageSize: 25 },
    failure: 'There was error loading Account recent usage.',
  });
}
