/*
 * Loads the integrations of the current account into one list and shows them in a grid. The
 * account id signal owns the list, and the grid reports its state changes back through
 * records.ask. Small widths get a card for each record, while large ones get two columns with
 * headers.
 */
import { Component, inject } from '@angular/core';
import { LocalDatePipe } from '@client/core/text/pipes/local-date-pipe';
import { VlmGridCellTemplate } from '@client/kit/lists/grid/grid-templates';
import { VlmGrid } from '@client/kit/lists/grid/vlm-grid';
import { VlmGridColumn } from '@client/kit/lists/grid/vlm-grid-column';
import { wholeList } from '@client/kit/lists/whole-list';
import { VlmAdminList } from '../../core/list/vlm-admin-list';
import { AdminAccountService } from '../admin-account-service';
import { AdminApiService } from '../api/admin-api-service';

/** The outside systems that the account has connected. */
@Component({
  selector: 'vlm-admin-account-integrations',
  imports: [LocalDatePipe, VlmAdminList, VlmGrid, VlmGridCellTemplate, VlmGridColumn],
  template: `
    <section>
      <h2>Active Integrations</h2>
      <vlm-admin-list [list]="records" [sortItems]="sortItems">
        <vlm-grid
          headerMedia="lg xl"
          [data]="records.rows()"
          [state]="records.query()"
          (gridStateChanged)="records.ask($event)"
        >
          <vlm-grid-column media="sm md">
            <ng-template vlmGridCellTemplate let-record>
              <dl class="vlm-admin-card vlm-admin-details">
                <div>
                  <dt>Integration</dt>
                  <dd>{{ record.name }}</dd>
                </div>
                <div>
                  <dt>Date Activated</dt>
                  <dd>{{ record.startDate | vlmLocalDate: 'MM/dd/yyyy' }}</dd>
                </div>
              </dl>
            </ng-template>
          </vlm-grid-column>
          <vlm-grid-column field="name" title="Integration Name" width="50%" media="lg xl" />
          <vlm-grid-column field="startDate" title="Date Connected" width="50%" media="lg xl">
            <ng-template vlmGridCellTemplate let-record>{{
              record.startDate | vlmLocalDate: 'MM/dd/yyyy'
            }}</ng-template>
          </vlm-grid-column>
        </vlm-grid>
      </vlm-admin-list>
    </section>
  `,
})
export class AdminAccountIntegrationsTab {
  private readonly adminApiService = inject(AdminApiService);

  /**
   * The ids are field names of a record and match the field of the two wide columns, so the sort
   * menu and the column headers speak of the same fields. An id that differs from its column would
   * break that match.
   */
  protected readonly sortItems = [
    { id: 'name', description: 'Integration Name' },
    { id: 'startDate', description: 'Date Activated' },
  ];
  /**
   * Starts sorted by name, ten rows to a page. compareTexts compares plain code units, not by
   * locale: 'Zoom' against 'apple' gives -1, so 'Zoom' comes first, and two equal names give
   * Number(false), which is 0.
   */
  protected readonly records = wholeList({
    owner: inject(AdminAccountService).accountId,
    load: (accountId: number) => this.adminApiService.getAccountIntegrations(accountId),
    start: { field: 'name', sort: 'asc', pageSize: 10 },
    // Capitals before small letters.
    compareTexts: (a, b) => (a < b ? -1 : Number(a > b)),
    failure: 'There was error loading account integrations.',
  });
}
