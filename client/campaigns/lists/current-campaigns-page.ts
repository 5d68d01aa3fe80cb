/*
 * Lists the campaigns that are not completed yet, page by page for the current dashboard. The list
 * asks the API with the chosen search and sorting, and loads again whenever the creation wizard
 * closes. Unlike the page of completed campaigns, this class sets up no polling.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { VlmPageLink } from '../../core/navigation/directives/page-link';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { pagedList } from '../../kit/lists/paged-list';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../kit/lists/vlm-sort-by';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { DashboardDatePipe } from '../../session/time/dashboard-date-pipe';
import { P2pCampaignsApiService } from '../api/campaigns-api-service';
import type { P2pCampaignListItem } from '../campaign-records';
import { P2pCampaignService } from '../campaign-service';
import { P2pCampaignsHeaderComponent } from '../header/campaigns-header';
import { VlmCreateP2pCampaignDialog } from '../vlm-create-p2p-campaign-dialog';
import { P2pNotHighVolume } from './campaign-gate';

/** The campaigns of the current dashboard that are still to be sent. */
@Component({
  selector: 'vlm-p2p-campaigns',
  imports: [
    DashboardDatePipe,
    LocalDatePipe,
    NumberPipe,
    P2pCampaignsHeaderComponent,
    P2pNotHighVolume,
    VlmCreateP2pCampaignDialog,
    VlmListFrame,
    VlmListTable,
    VlmPageLink,
    VlmSortBy,
  ],
  templateUrl: './current-campaigns-page.html',
  styles: `
    .sent {
      float: inline-end;
    }

    .setting-up {
      color: var(--text-muted);
    }
  `,
})
export class CurrentCampaignsPage {
  private readonly api = inject(P2pCampaignsApiService);
  protected readonly permissionsService = inject(PermissionsService);

  /**
   * The ids go to the API as the sort field, and the first one equals the field that the list
   * starts with, so the menu agrees with the initial order.
   */
  protected readonly sortItems = [
    { id: 'creationDate', description: 'Creation Date, most recent', sort: 'desc' } as const,
    { id: 'campaignName', description: 'Campaign Name, A–Z' },
  ];
  /**
   * Begins with the newest campaigns, 25 to a page on phones and 10 elsewhere, decided once at
   * creation.
   */
  protected readonly list = pagedList<P2pCampaignListItem, LocationId>({
    // Read at the time of asking, so that a change of dashboard is not missed; the result becomes
    // the locationId of load.
    owner: () => this.permissionsService.currentLocationId,
    load: (locationId, { page, pageSize, search, field, sort }) =>
      this.api.getActiveCampaigns(locationId, page, pageSize, search, field, sort),
    start: { field: 'creationDate', sort: 'desc', pageSize: inject(ScreenUtilService).isMobile() ? 25 : 10 },
    failure: 'There was error loading active campaigns.',
    keepsPage: true,
  });

  constructor() {
    // Reloads after a cancelled wizard too, as the signal carries no outcome. takeUntilDestroyed
    // without an argument needs the injection context of the constructor, and it ends the
    // subscription with the page; otherwise the long-lived service would keep calling a destroyed
    // page's list.
    inject(P2pCampaignService)
      .wizardClosed$.pipe(takeUntilDestroyed())
      .subscribe(() => this.list.reload());
  }
}
