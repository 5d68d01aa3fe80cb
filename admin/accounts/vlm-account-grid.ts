import { Component, input, output } from '@angular/core';
import { LocalDatePipe } from '@client/core/text/pipes/local-date-pipe';
import { NumberPipe } from '@client/core/text/pipes/number-pipe';
import {
  VlmGridCellTemplate,
  VlmGridDetailsTemplate,
  VlmGridExpandCellTemplate,
} from '@client/kit/lists/grid/grid-templates';
import { VlmGrid } from '@client/kit/lists/grid/vlm-grid';
import { VlmGridColumn } from '@client/kit/lists/grid/vlm-grid-column';
import type { PagedList } from '@client/kit/lists/paged-list';
import type { AdminAccount } from '../core/admin-records';
import { VlmAdminList } from '../core/list/vlm-admin-list';

const sortItems = [
  { id: 'companyName', description: 'Company Name' },
  { id: 'id', description: 'ID' },
  { id: 'partnerName', description: 'Partner' },
  { id: 'status', description: 'Status' },
  { id: 'dashboards', description: 'Dashboards' },
  { id: 'signUpDate', description: 'Sign Up Date' },
];

/** Accounts to choose one from. */
@Component({
  selector: 'vlm-account-grid',
  imports: [
    LocalDatePipe,
    NumberPipe,
    VlmAdminList,
    VlmGrid,
    VlmGridCellTemplate,
    VlmGridColumn,
    VlmGridDetailsTemplate,
    VlmGridExpandCellTemplate,
  ],
  templateUrl: './vlm-account-grid.html',
})
export class VlmAccountGrid {
  readonly list = input.required<Omit<PagedList<AdminAccount>, 'change'>>();
  readonly emptyText = input('No Rows');
  readonly open = output<AdminAccount>();

  protected readonly sortItems = sortItems;
}
