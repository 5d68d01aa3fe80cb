/*
 * Shows finished campaigns as a searchable, sortable table that refreshes itself every minute. The
 * list object joins the parts: the frame and the table work on it, it asks the API for pages of
 * the current dashboard, and the poll is given the same object. The gate around the table replaces
 * it with an explanation on dashboards that cannot send campaigns.
 */
import { Component, inject } from '@angular/core';
import { VlmPageLink } from '../../core/navigation/directives/page-link';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { pagedList } from '../../kit/lists/paged-list';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../kit/lists/vlm-sort-by';
import { poll } from '../../kit/requests/poll';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { P2pCampaignsApiService } from '../api/campaigns-api-service';
import type { P2pCompletedCampaignListItem } from '../campaign-records';
import { P2pCampaignsHeaderComponent } from '../header/campaigns-header';
import { P2pNotHighVolume } from './campaign-gate';

/**
 * In milliseconds, so one minute.
 */
const pollingIntervalTime = 60_000;

/** The campaigns of the current dashboard that have been sent, with what came of them. */
@Component({
  selector: 'vlm-p2p-campaigns-completed',
  imports: [
    LocalDatePipe,
    NumberPipe,
    P2pCampaignsHeaderComponent,
    P2pNotHighVolume,
    VlmListFrame,
    VlmListTable,
    VlmPageLink,
    VlmSortBy,
  ],
  template: `
    <vlm-p2p-campaigns-header selected="p2p-campaigns-completed" />
    <vlm-p2p-not-high-volume>
      <vlm-list-frame
        class="vlm-page"
        searchPlaceholder="Search by campaign name"
        [list]="list"
        [sortItems]="sortItems"
        [pageSizes]="[10, 25, 50, 100]"
      >
        <table [vlmListTable]="list">
          <thead>
            <tr>
              <th class="vlm-wide" first="desc" vlmSortBy="completionDate">COMPLETION DATE</th>
              <th vlmSortBy="campaignName">CAMPAIGN NAME</th>
              <th class="vlm-figure vlm-wide" first="desc" vlmSortBy="delivered">% DELIVERED</th>
              <th class="vlm-figure vlm-wide" first="desc" vlmSortBy="optOuts">OPT-OUTS</th>
              <th class="vlm-figure vlm-wide" first="desc" vlmSortBy="responses">RESPONSES</th>
            </tr>
          </thead>
          <tbody>
            @for (campaign of list.rows(); track campaign.id) {
              <tr class="vlm-opens">
                <td class="vlm-wide">{{ campaign.completionDate | vlmLocalDate: 'MM-dd-yyyy' }}</td>
                <td>
                  <div class="vlm-narrow">{{ campaign.completionDate | vlmLocalDate: 'MM-dd-yyyy' }}</div>
                  <a class="vlm-row-link" vlmPage="p2p-completed-campaign" [recordId]="campaign.id">{{
                    campaign.campaignName
                  }}</a>
                  <div class="vlm-narrow">{{ campaign.deliveredProc | vlmNumber: '1.0-0' }}% delivered</div>
                </td>
                <td class="vlm-figure vlm-wide">{{ campaign.deliveredProc | vlmNumber: '1.0-0' }}%</td>
                <td class="vlm-figure vlm-wide">{{ campaign.optOuts | vlmNumber }}</td>
                <td class="vlm-figure vlm-wide">{{ campaign.responses | vlmNumber }}</td>
              </tr>
            }
          </tbody>
        </table>
        <ng-template #empty>No campaigns have completed sending yet.<br />Check back soon!</ng-template>
        <ng-template #notFound>
          Sorry, no campaigns can be found with that keyword<br />Please try your search again.
        </ng-template>
      </vlm-list-frame>
    </vlm-p2p-not-high-volume>
  `,
})
export class CompletedCampaignsPage {
  /**
   * Fields are initialized in order, so both services stand above the list whose callbacks use
   * them.
   */
  private readonly api = inject(P2pCampaignsApiService);
  private readonly permissionsService = inject(PermissionsService);

  /**
   * Each id matches a vlmSortBy in the table's head, so the menu and the columns speak of the same
   * sorting. The ids are sort keys for the request and not property names: "delivered" sorts what
   * a row holds as deliveredProc. The const assertion keeps 'desc' a literal type where it would
   * otherwise widen to string.
   */
  protected readonly sortItems = [
    { id: 'completionDate', description: 'Completion Date, most recent', sort: 'desc' } as const,
    { id: 'campaignName', description: 'Campaign Name, A–Z' },
    { id: 'delivered', description: '% Delivered' },
    { id: 'optOuts', description: '# of Opt-outs' },
    { id: 'responses', description: '# of Responses' },
  ];
  /**
   * The list starts with the newest completion first. The first page size is 25 on phones and 10
   * elsewhere, both of which the frame offers among its sizes. It is chosen once, when the page is
   * created, so a later change of the window's width does not alter it.
   */
  protected readonly list = pagedList<P2pCompletedCampaignListItem, LocationId>({
    // A function and not a value, so that the dashboard is read when it is needed and not fixed at
    // creation. What it returns is what load receives as locationId.
    owner: () => this.permissionsService.currentLocationId,
    // The API takes these by position, so their order matters: page before pageSize, and field
    // before sort.
    load: (locationId, { page, pageSize, search, field, sort }) =>
      this.api.getCompletedCampaigns(locationId, page, pageSize, search, field, sort),
    start: { field: 'completionDate', sort: 'desc', pageSize: inject(ScreenUtilService).isMobile() ? 25 : 10 },
    failure: 'There was error loading completed campaigns.',
    keepsPage: true,
  });

  constructor() {
    // The list already exists here, since field initializers run before the constructor's body.
    poll(pollingIntervalTime, this.list);
  }
}
