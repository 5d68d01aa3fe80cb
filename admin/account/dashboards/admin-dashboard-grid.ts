/*
 * Shows one list of dashboards as a grid with columns or, on smaller screens, as a card for each,
 * and reports which one was clicked. It keeps no state of its own: rows and query are read from
 * the list, and what the user changes in the grid goes back to the list through `ask`. The new
 * rows then arrive by the same signals. What opening means is left to the parent, so the same grid
 * serves lists with different contents.
 */
import { Component, input, output } from '@angular/core';
import { LocalDatePipe } from '@client/core/text/pipes/local-date-pipe';
import { VlmGridCellTemplate } from '@client/kit/lists/grid/grid-templates';
import { VlmGrid } from '@client/kit/lists/grid/vlm-grid';
import { VlmGridColumn } from '@client/kit/lists/grid/vlm-grid-column';
import type { PagedList } from '@client/kit/lists/paged-list';
import { VlmAdminList } from '../../core/list/vlm-admin-list';
import type { AdminAccountDashboard } from './admin-account-dashboard';

/** Dashboards of an account to open one from. */
@Component({
  selector: 'vlm-admin-dashboard-grid',
  imports: [LocalDatePipe, VlmAdminList, VlmGrid, VlmGridCellTemplate, VlmGridColumn],
  template: `
    <vlm-admin-list [list]="list()" [sortItems]="sortItems">
      <vlm-grid
        rowName="description"
        headerMedia="lg xl"
        [data]="list().rows()"
        [state]="list().query()"
        (gridStateChanged)="list().ask($event)"
        (rowClick)="open.emit($event.dataItem.id)"
      >
        <vlm-grid-column media="sm md">
          <ng-template vlmGridCellTemplate let-dashboard>
            <div class="vlm-admin-card">
              <b>({{ dashboard.formattedPhoneNumber }}) {{ dashboard.description }}</b>
              <dl>
                <div>
                  <dt>Created</dt>
                  <dd>{{ dashboard.dateCreated | vlmLocalDate: 'MM/dd/yyyy' }}</dd>
                </div>
                <div>
                  <dt>Carrier</dt>
                  <dd>{{ dashboard.carrierId }}</dd>
                </div>
                <div>
                  <dt>Type</dt>
                  <dd>{{ dashboard.phoneNumberTypeDesc }}</dd>
                </div>
              </dl>
            </div>
          </ng-template>
        </vlm-grid-column>
        <vlm-grid-column hasViewIcon media="lg xl" width="48px" [grow]="false" [shrink]="false" />
        <vlm-grid-column field="description" title="Name" width="34%" media="lg xl" />
        <vlm-grid-column field="phoneNumber" title="Number" width="20%" media="lg xl" />
        <vlm-grid-column field="dateCreated" title="Created" width="120px" media="lg xl" [grow]="false">
          <ng-template vlmGridCellTemplate let-dashboard>{{
            dashboard.dateCreated | vlmLocalDate: 'MM/dd/yyyy'
          }}</ng-template>
        </vlm-grid-column>
        <vlm-grid-column field="carrierId" title="Carrier" width="90px" media="lg xl" [grow]="false" />
        <vlm-grid-column field="phoneNumberTypeDesc" title="Type" width="130px" media="lg xl" [grow]="false" />
      </vlm-grid>
    </vlm-admin-list>
  `,
})
export class AdminDashboardGrid {
  /**
   * Asks for a paged list without `change`, as nothing here alters a row. That way a list that
   * offers no `change` fits as well, such as one that is a filter over records loaded elsewhere.
   */
  readonly list = input.required<Omit<PagedList<AdminAccountDashboard>, 'change'>>();
  /**
   * Carries the id taken from the clicked row's own record, not its position, so sorting and
   * paging have no bearing on which dashboard is opened.
   */
  readonly open = output<number>();

  /**
   * The cards have no column headers to sort by, so the same five fields are offered here. Each id
   * has to be the name of a field of the row and match the `field` of its column, because both
   * ways of sorting end up in the one query of the list. The type goes by its name and not by its
   * id, so the order fits the text on show.
   */
  protected readonly sortItems = [
    { id: 'description', description: 'Name' },
    { id: 'phoneNumber', description: 'Number' },
    { id: 'dateCreated', description: 'Created' },
    { id: 'carrierId', description: 'Carrier' },
    { id: 'phoneNumberTypeDesc', description: 'Type' },
  ];
}
