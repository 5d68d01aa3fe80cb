/*
 * Lists the users of a location page by page and lets them be added, edited, removed and exported.
 * The list takes its location from the permissions service, and each action reads the current
 * location first and stops when there is none. Editing goes through a dialog that does the saving
 * itself, whereas removal asks for confirmation and then calls the API from here. Both check
 * `canChange` for an existing user and reload the list afterwards, so the rows come from the
 * server and are not patched locally.
 */
import { Component, computed, inject } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { pagedList } from '../../kit/lists/paged-list';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../kit/lists/vlm-sort-by';
import { VlmButtonMenuPanel } from '../../kit/popups/vlm-button-menu-panel';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { attempt } from '../../kit/requests/attempt';
import { PublicReportsService } from '../../reports';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { AccountHeader } from '../area/account-header';
import { UsersApiService } from './api/users-api-service';
import type { LocationUser } from './location-user';

/** Who may use the current dashboard, and as what. */
@Component({
  selector: 'vlm-users-page',
  imports: [
    AccountHeader,
    VlmButton2,
    VlmButtonMenuPanel,
    VlmItemCancel,
    VlmItemsSlot,
    VlmListFrame,
    VlmListTable,
    VlmSortBy,
  ],
  templateUrl: './users-page.html',
})
export class UsersPage {
  private readonly api = inject(UsersApiService);
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly publicReportsService = inject(PublicReportsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  /**
   * The ids name sort fields: "firstName" is also the field that `list` starts with.
   */
  protected readonly sortItems = [
    { id: 'firstName', description: 'First name' },
    { id: 'lastName', description: 'Last name' },
    { id: 'userName', description: 'User name' },
    { id: 'role', description: 'Permission level' },
  ];
  protected readonly location = computed(() => this.permissionsService.currentLocation);
  /**
   * Loads for the location that `owner` returns, starting with 25 users a page in ascending order
   * of first name.
   */
  protected readonly list = pagedList<LocationUser, LocationId>({
    owner: () => this.permissionsService.pageLocationId,
    load: (locationId, { page, pageSize, search, field, sort }) =>
      this.api.getUsersListPaged(locationId, page, pageSize, search, field, sort),
    start: { field: 'firstName', sort: 'asc', pageSize: 25 },
    failure: 'There was error loading Users.',
  });
  protected readonly removing = attempt('Manager');
  protected readonly saving = attempt('Admin');

  /** Managers leave administrators alone. */
  protected canChange({ role }: LocationUser): boolean {
    // Administrators may change anybody; others may change only users whose role is not an
    // administrator's.
    return this.permissionsService.isAdministrator || !role.isAdmin;
  }

  protected async editUser(user?: LocationUser): Promise<void> {
    const location = this.location();
    // Without a user the dialog adds one, so there is no role to check.
    if (!location || (user && !this.canChange(user))) return;
    // The dynamic import lets the bundler keep the dialog's code out of the page's own chunk.
    const load = async () => (await import('./user-edit-dialog')).UserEditDialogComponent;
    const saved = await this.dialogService.ask(load, { location, user });
    // Also after Cancel: somebody else may have removed the user.
    this.list.reload();
    // Placed after the reload, so that closing the dialog without a result still refreshes the
    // rows but shows no success message.
    if (!saved) return;
    this.vlmNotificationService.showSuccess(user ? 'User updated successfully.' : 'User created successfully.');
    // The own name and rights are known all over the client.
    if (saved.id === this.permissionsService.userId) await this.permissionsService.reloadPermissions();
  }

  protected async removeUser(user: LocationUser): Promise<void> {
    // Held from before the question, so that the user is removed from the dashboard that the
    // dialog named, even if the current location changes while it is open.
    const location = this.location();
    if (!location) return;
    // Comes before the question, so that users who pick themselves get an explanation and are not
    // asked to confirm.
    if (user.id === this.permissionsService.userId) {
      await this.standardDialogService.showInfo('Delete User', "You can't delete your own user account.");
      return;
    }
    // Drops missing parts together with their separator: a description "Main" without a phone
    // number gives "Main", not "Main / ".
    const place = [location.description, location.formattedPhoneNumber].filter(Boolean).join(' / ');
    // The bold text contains a line break tag and is thus written as markup. Names and place are
    // escaped, so that a "<" in them is not read as a tag.
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete User?',
      preText: `This  will permanently delete the user from the dashboard ${escapeMarkup(place)}:`,
      boldText: `${escapeMarkup(`${user.firstName} ${user.lastName}`)}<br />${escapeMarkup(user.userName)}`,
      destructiveText: 'Delete User',
    });
    // The rights are looked at after the answer, as they stand by then; without them no request is
    // sent.
    if (!isConfirmed || !this.canChange(user)) return;
    const isRemoved = await this.removing.run(
      'Error deleting user.',
      () => this.api.removeUser(location.id, user.id),
      user.id,
      location.id,
    );
    // Without a truthy result there is neither a success message nor a reload.
    if (!isRemoved) return;
    this.vlmNotificationService.showSuccess('The user was deleted from the dashboard.');
    this.list.reload();
  }

  protected async export(): Promise<void> {
    const id = this.location()?.id;
    // Compared with undefined and not by truthiness, so that an id of 0 would still be exported.
    if (id === undefined) return;
    await this.saving.run('There was error downloading users.', () => this.publicReportsService.getUsers(id));
  }
}
