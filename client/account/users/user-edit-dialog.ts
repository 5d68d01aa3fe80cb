/*
 * Fills a form from the user in the dialog data, or from blanks for a new one, and stores the
 * result for one location. On submit it reads the location's users afresh. An existing user's
 * changes are laid over the latest record, while a new user name is first checked against the
 * list. A taken name is kept in a signal that feeds the field's validator, and nothing is sent.
 * The dialog answers only once a saved user has come back.
 */
import { Component, computed, inject, signal } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmEmail } from '../../kit/inputs/validators/edit-validators';
import { VlmExternal } from '../../kit/inputs/validators/vlm-external';
import { attempt } from '../../kit/requests/attempt';
import { changesOf, readLatest } from '../../kit/requests/latest';
import type { Location } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { UsersApiService } from './api/users-api-service';
import type { EditUserRequest } from './api/users-dto';
import type { LocationUser } from './location-user';
import { adminRoleId, roles } from './location-user';

export interface UserEditData {
  location: Location;
  /** None for a new user. */
  user?: LocationUser;
}

/**
 * The key by which names are compared: " Ann " and "ann" count as the same name.
 */
const nameOf = (userName: string) => userName.trim().toLowerCase();

/**
 * Cuts a user down to the four fields that a request carries, with the role as its id, so that the
 * opened, the latest and the edited user all have the same shape.
 */
const requestOf = ({ userName, firstName, lastName, role }: LocationUser): EditUserRequest => ({
  userName,
  firstName,
  lastName,
  roleId: role.id,
});

/** Adds a user to a dashboard, or changes one's name and role. Answers with the saved user. */
@Component({
  selector: 'vlm-user-edit-dialog',
  imports: [FormsModule, VlmEmail, VlmExternal, VlmMdInput, VlmRadioButton, dialogParts],
  templateUrl: './user-edit-dialog.html',
  styleUrl: './user-edit-dialog.scss',
})
export class UserEditDialogComponent extends DialogBase<UserEditData, LocationUser> {
  private readonly api = inject(UsersApiService);
  private readonly permissionsService = inject(PermissionsService);

  protected readonly firstName = signal(this.data.user?.firstName ?? '');
  protected readonly lastName = signal(this.data.user?.lastName ?? '');
  protected readonly userName = signal(this.data.user?.userName ?? '');
  /**
   * A new user starts with the first entry of the imported list, not of the filtered `roles`
   * below.
   */
  protected readonly roleId = signal(this.data.user?.role.id ?? roles[0].id);
  protected readonly saving = attempt('Manager');

  /** Only administrators make administrators. */
  protected readonly roles = computed(() =>
    this.permissionsService.isAdministrator ? roles : roles.filter(({ isAdmin }) => !isAdmin),
  );
  /** Nobody locks themselves out of the account. */
  protected readonly isOwnAdmin = computed(
    () => this.permissionsService.isAdministrator && this.data.user?.id === this.permissionsService.userId,
  );
  /**
   * True only while an existing administrator is being given another role; a new user has no
   * earlier role to lose.
   */
  protected readonly isPermissionWarning = computed(
    () => this.data.user?.role.id === adminRoleId && this.roleId() !== adminRoleId,
  );

  /** User names that the dashboard has already. */
  private readonly taken = signal<ReadonlySet<string>>(new Set());
  /**
   * A computed that returns a function: each new set in `taken` gives a new validator, which a
   * binding can notice. An empty name passes here.
   */
  protected readonly duplicateValidation = computed(() => {
    const taken = this.taken();
    return (userName: string): ValidationErrors | null =>
      userName && taken.has(nameOf(userName))
        ? { duplicate: 'This dashboard has a user with this name already' }
        : null;
  });

  protected async submit(): Promise<void> {
    const { location, user } = this.data;
    let request: EditUserRequest = {
      userName: this.userName().trim(),
      firstName: this.firstName().trim(),
      lastName: this.lastName().trim(),
      roleId: this.roleId(),
    };
    const save = async () => {
      // The server takes a known user name as a change of that user, whoever that is, and any other as a new user.
      const users = this.api.getUsersList(location.id);
      if (user) {
        // Found by id, since the user name is itself one of the fields that a request can change.
        const latest = await readLatest(users.then((all) => all.find(({ id }) => id === user.id)));
        // The later spread wins: what changesOf returns replaces the latest values, and the other
        // fields stay as the server has them now. If only firstName is among the changes, a
        // lastName that somebody else has altered since the dialog opened is kept.
        request = { ...requestOf(latest), ...changesOf(requestOf(user), request) };
      } else if (this.isTaken(await users, request.userName)) return undefined;
      return this.api.addOrUpdateUser(location.id, request);
    };
    const failure = user ? 'Error updating user.' : 'Error adding user.';
    const saved = await this.saving.run(failure, save, undefined, location.id);
    // A taken name makes `save` return undefined, which is no object, so the dialog stays open for
    // another name.
    if (typeof saved === 'object') this.answer(saved);
  }

  /**
   * Also refills `taken` from the list just read, so that the validator reports the same duplicate
   * that stopped the save.
   */
  private isTaken(users: readonly LocationUser[], userName: string): boolean {
    this.taken.set(new Set(users.map((user) => nameOf(user.userName))));
    return this.taken().has(nameOf(userName));
  }
}
