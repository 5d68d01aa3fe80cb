import { Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { LocalDatePipe } from '@client/core/text/pipes/local-date-pipe';
import { VlmGridCellTemplate, VlmGridEmptyTemplate } from '@client/kit/lists/grid/grid-templates';
import { VlmGrid } from '@client/kit/lists/grid/vlm-grid';
import { VlmGridColumn } from '@client/kit/lists/grid/vlm-grid-column';
import { accountAddress } from '../../core/admin-navigation-service';
import type { AdminAccountUserDashboard } from './admin-account-user';

/** Dashboards of one user, each with what the user may do there. */
@Component({
  selector: 'vlm-admin-user-dashboards',
  imports: [LocalDatePipe, RouterLink, VlmGrid, VlmGridCellTemplate, VlmGridColumn, VlmGridEmptyTemplate],
  template: `
    <vlm-grid headerMedia="lg xl" [data]="dashboards()">
      <vlm-grid-column media="sm md">
        <ng-template vlmGridCellTemplate let-dashboard>
          <div class="vlm-admin-card">
            <a [routerLink]="accountAddress(accountId(), 'dashboards', dashboard.id)"
              >({{ dashboard.formattedPhoneNumber }}) {{ dashboard.description }}</a
            >
            <dl>
              <div>
                <dt>Role</dt>
                <dd>{{ dashboard.roleFriendlyName }}</dd>
              </div>
              <div>
                <dt>Date Created</dt>
                <dd>{{ dashboard.dateCreated | vlmLocalDate: 'MM/dd/yyyy' }}</dd>
              </div>
              <div>
                <dt>Date Deleted</dt>
                <dd>{{ (dashboard.dateDeleted | vlmLocalDate: 'MM/dd/yyyy') || '–' }}</dd>
              </div>
            </dl>
          </div>
        </ng-template>
      </vlm-grid-column>
      <vlm-grid-column title="Dashboard" width="40%" media="lg xl">
        <ng-template vlmGridCellTemplate let-dashboard>
          <a [routerLink]="accountAddress(accountId(), 'dashboards', dashboard.id)"
            >({{ dashboard.formattedPhoneNumber }}) {{ dashboard.description }}</a
          >
        </ng-template>
      </vlm-grid-column>
      <vlm-grid-column title="Role" width="24%" media="lg xl">
        <ng-template vlmGridCellTemplate let-dashboard>{{ dashboard.roleFriendlyName }}</ng-template>
      </vlm-grid-column>
      <vlm-grid-column title="Date Created" width="130px" media="lg xl" [grow]="false">
        <ng-template vlmGridCellTemplate let-dashboard>{{
          dashboard.dateCreated | vlmLocalDate: 'MM/dd/yyyy'
        }}</ng-template>
      </vlm-grid-column>
      <vlm-grid-column title="Date Deleted" width="130px" media="lg xl" [grow]="false">
        <ng-template vlmGridCellTemplate let-dashboard>{{
          dashboard.dateDeleted | vlmLocalDate: 'MM/dd/yyyy'
        }}</ng-template>
      </vlm-grid-column>
      <ng-template vlmGridEmptyTemplate>No Rows</ng-template>
    </vlm-grid>
  `,
})
export class AdminUserDashboards {
  readonly accountId = input.required<number>();
  readonly dashboards = input.required<readonly AdminAccountUserDashboard[]>();
  protected readonly accountAddress = accountAddress;
}
