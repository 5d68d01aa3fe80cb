import { Component, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { NumberPipe } from '@client/core/text/pipes/number-pipe';
import { VlmGridCellTemplate } from '@client/kit/lists/grid/grid-templates';
import { VlmGrid } from '@client/kit/lists/grid/vlm-grid';
import { VlmGridColumn } from '@client/kit/lists/grid/vlm-grid-column';
import { pagedList } from '@client/kit/lists/paged-list';
import { VlmSquareSwitcher } from '@client/kit/inputs/switches/vlm-square-switcher';
import { accountAddress, AdminNavigationService } from '../../core/admin-navigation-service';
import { VlmAdminList } from '../../core/list/vlm-admin-list';
import { AdminAccountService } from '../admin-account-service';
import { recordId } from '../list-or-record';
import { AdminAccountUserDetailView } from './admin-account-user-detail';
import { AdminAccountUsersApiService } from './api/admin-account-users-api-service';

/** Who signs in to an account; one of them in the place of the list, when the address names one. */
@Component({
  selector: 'vlm-admin-account-users',
  imports: [
    AdminAccountUserDetailView,
    FormsModule,
    NumberPipe,
    VlmAdminList,
    VlmGrid,
    VlmGridCellTemplate,
    VlmGridColumn,
    VlmSquareSwitcher,
  ],
  templateUrl: './admin-account-users.html',
  styles: `
    h2 {
      margin-block: var(--space-4) var(--space-3);
    }
  `,
})
export class AdminAccountUsersTab {
  readonly userId = input(undefined, { transform: recordId });

  protected readonly adminAccountService = inject(AdminAccountService);
  private readonly adminAccountUsersApiService = inject(AdminAccountUsersApiService);
  private readonly adminNavigationService = inject(AdminNavigationService);

  protected readonly sortItems = [
    { id: 'firstName', description: 'Name' },
    { id: 'email', description: 'Email' },
    { id: 'dashboards', description: 'Dashboards' },
    { id: 'mfaEnabled', description: 'MFA' },
  ];
  protected readonly users = pagedList({
    owner: this.adminAccountService.accountId,
    load: async (accountId, query) => {
      const { users, total } = await this.adminAccountUsersApiService.getUsers(accountId, query);
      return { data: users, totalCount: total };
    },
    start: { field: 'firstName', sort: 'asc', pageSize: 25 },
    failure: 'There was error loading users.',
  });

  protected open(userId: number): void {
    this.adminNavigationService.navigateByUrl(accountAddress(this.adminAccountService.accountId(), 'users', userId));
  }

  protected closeDetail(): void {
    this.adminNavigationService.navigateByUrl(accountAddress(this.adminAccountService.accountId(), 'users'));
  }
}
