import { Component, inject, signal } from '@angular/core';
import { VlmButton } from '@client/kit/dialogs/buttons/vlm-button';
import { DialogService } from '@client/kit/dialogs/dialog-service';
import { VlmGridCellTemplate } from '@client/kit/lists/grid/grid-templates';
import { VlmGrid } from '@client/kit/lists/grid/vlm-grid';
import { VlmGridColumn } from '@client/kit/lists/grid/vlm-grid-column';
import { pagedList } from '@client/kit/lists/paged-list';
import { VlmAdminChoice } from '../core/choice/vlm-admin-choice';
import { VlmAdminList } from '../core/list/vlm-admin-list';
import type { AdminUser } from './admin-user';
import { AdminUserDialogComponent } from './admin-user-dialog';
import { AdminUsersApiService } from './api/admin-users-api-service';

const roleFilters = [
  { id: 'all', name: 'All Permission Levels', roleSearch: [] },
  { id: 'administrators', name: 'Administrators', roleSearch: ['administrator'] },
  { id: 'support', name: 'Support', roleSearch: ['support'] },
];

/** Who may sign in to the portal, for its administrators. */
@Component({
  selector: 'vlm-admin-users-page',
  imports: [VlmAdminChoice, VlmAdminList, VlmButton, VlmGrid, VlmGridCellTemplate, VlmGridColumn],
  templateUrl: './admin-users-page.html',
  host: { class: 'vlm-admin-page' },
})
export class AdminUsersPage {
  private readonly adminUsersApiService = inject(AdminUsersApiService);
  private readonly dialogService = inject(DialogService);

  protected readonly roleFilters = roleFilters;
  protected readonly selectedRole = signal(roleFilters[0]);
  protected readonly sortItems = [
    { id: 'firstName', description: 'First Name' },
    { id: 'lastName', description: 'Last Name' },
    { id: 'username', description: 'Username' },
    { id: 'role', description: 'Permission Level' },
  ];
  protected readonly users = pagedList({
    owner: () => true,
    filter: () => this.selectedRole(),
    load: async (_, query, { roleSearch }) => {
      const { users, paginationTotalCount } = await this.adminUsersApiService.getAdminUsers(query, roleSearch);
      return { data: users, totalCount: paginationTotalCount };
    },
    start: { field: 'firstName', sort: 'asc', pageSize: 25 },
    failure: 'There was error loading users.',
  });

  /** Without a user a new one is added. */
  protected async openUser(user?: AdminUser): Promise<void> {
    await this.dialogService.ask(
      AdminUserDialogComponent,
      { user, onChanged: () => this.users.reload() },
      { customClass: 'vlm-black-dialog-theme', backButtonIndex: 15 },
    );
  }
}
