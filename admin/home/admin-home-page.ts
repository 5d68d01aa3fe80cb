/*
 * Gathers the figures of the admin home page: totals of accounts, dashboards and partners from one
 * request, and five figures with a comparison, each from a request of its own. The records load
 * through the domain API service, and the template reads their signals, so it follows loading,
 * failure and retry without further code here. The carrier lookup on the same page works by
 * itself.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { NumberPipe } from '@client/core/text/pipes/number-pipe';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import { loadedRecord } from '@client/kit/requests/loaded-record';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import type { PeriodFigure } from '../core/api/admin-domain-api-service';
import { AdminDomainApiService } from '../core/api/admin-domain-api-service';
import { VlmCarrierLookup } from './vlm-carrier-lookup';
import { VlmPeriodFigure } from './vlm-period-figure';

const FAILURE = 'There was error loading figures.';

/** How much the service is used, and a way to ask whose a telephone number is. */
@Component({
  selector: 'vlm-admin-home-page',
  imports: [NumberPipe, VlmCarrierLookup, VlmContentSpinner, VlmLoadFailed, VlmPeriodFigure],
  templateUrl: './admin-home-page.html',
  styleUrl: './admin-home-page.scss',
  host: { class: 'vlm-admin-page' },
})
export class AdminHomePage {
  private readonly adminDomainApiService = inject(AdminDomainApiService);

  protected readonly kpi = loadedRecord({
    owner: () => true,
    load: () => this.adminDomainApiService.getKpi(),
    failure: FAILURE,
  });
  /**
   * Gives the same four entries at any time. Until the record has a value, count and made are
   * undefined, so the names can stand there before the numbers do.
   */
  protected readonly counts = computed(() => {
    const kpi = this.kpi.value();
    return [
      { name: 'Active Accounts', count: kpi?.activeAccounts, made: kpi?.activeAccountsMadeInPast7Days },
      { name: 'Active Dashboards', count: kpi?.activeDashboards, made: kpi?.activeDashboardsMadeInPast7Days },
      {
        name: 'Active Partner Dashboards',
        count: kpi?.activePartnerDashboards,
        made: kpi?.activePartnerDashboardsMadeInPast7Days,
      },
      { name: 'Partners', count: kpi?.partners, made: kpi?.partnersMadeInPast7Days },
    ];
  });

  /**
   * Built once with the page, so the five records outlast a change of tab and are not made again.
   * The last argument ends the sentence about the former value, as in "from 100 in the year
   * before".
   */
  protected readonly tabs = [
    {
      name: 'Usage',
      figures: [
        this.periodFigure('usageMonthToDate', 'Texts This Month', 'by this day of last month'),
        this.periodFigure('usageRolling30day', 'Texts in 30 Days', 'in the 30 days before'),
        this.periodFigure('usageAnnual', 'Texts in a Year', 'in the year before'),
      ],
    },
    {
      name: 'Partners',
      figures: [
        this.periodFigure('partnersCount', 'Partners', 'a year ago'),
        this.periodFigure('partnersDashboards', 'Partner Dashboards', 'a year ago'),
      ],
    },
  ];
  /**
   * Holds the very object from tabs, so a tab can be compared by identity.
   */
  protected readonly selectedTab = signal(this.tabs[0]);

  /** Each is loaded for itself, so that one that fails leaves the others. */
  private periodFigure(figure: PeriodFigure, name: string, before: string) {
    // A record of its own gives each figure its own loading state, failure and retry.
    const record = loadedRecord({
      owner: () => true,
      load: () => this.adminDomainApiService.getPeriodValue(figure),
      failure: FAILURE,
    });
    return { name, before, record };
  }
}
