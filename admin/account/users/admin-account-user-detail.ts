/*
 * Shows one user of an account with the dashboards split into active and deleted ones, and lets
 * staff send a password reset, turn off MFA or change its phone number. The account and user ids
 * form one key, and a change of it loads another record. Lists and the phone field derive from
 * that record. The three actions share one attempt, and those that change MFA settings then reload
 * the record and the surrounding list.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '@client/kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '@client/kit/dialogs/toasts/vlm-notification-service';
import { VlmBlackInput } from '@client/kit/inputs/black/vlm-black-input';
import { VlmPhone } from '@client/kit/inputs/validators/edit-validators';
import { attempt } from '@client/kit/requests/attempt';
import { loadedRecord } from '@client/kit/requests/loaded-record';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import { AdminDomainApiService } from '../../core/api/admin-domain-api-service';
import { VlmAdminRecordHead } from '../vlm-admin-record-head';
import { AdminAccountUsersApiService } from './api/admin-account-users-api-service';
import { AdminUserDashboards } from './admin-user-dashboards';

/** What one user may do, and what staff do for somebody who can't sign in. */
@Component({
  selector: 'vlm-admin-account-user-detail',
  imports: [
    AdminUserDashboards,
    FormsModule,
    VlmAdminRecordHead,
    VlmBlackInput,
    VlmButton2,
    VlmContentSpinner,
    VlmLoadFailed,
    VlmPhone,
  ],
  templateUrl: './admin-account-user-detail.html',
  styleUrl: './admin-account-user-detail.scss',
})
export class AdminAccountUserDetailView {
  readonly accountId = input.required<number>();
  readonly userId = input.required<number>();
  /** Where the user stands as well. It is kept up to date even after this has been closed. */
  readonly list = input.required<{ reload(): void }>();
  readonly onClose = output();

  private readonly adminAccountUsersApiService = inject(AdminAccountUsersApiService);
  private readonly adminDomainApiService = inject(AdminDomainApiService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  /**
   * Each run builds a new object, which would count as a change by default. Comparing the two ids
   * keeps an equal pair from loading the same user again.
   */
  private readonly ids = computed(() => ({ accountId: this.accountId(), userId: this.userId() }), {
    equal: (a, b) => a.accountId === b.accountId && a.userId === b.userId,
  });
  /**
   * Bound to the pair of ids, so a late answer for the former user is not shown for the present
   * one.
   */
  protected readonly record = loadedRecord({
    owner: this.ids,
    load: ({ accountId, userId }) => this.adminAccountUsersApiService.getAccountUserDetail(accountId, userId),
    failure: 'There was error loading user detail.',
  });
  protected readonly detail = this.record.value;
  /**
   * Undefined until the user is loaded, which differs from an empty list: the `?.` skips the
   * filter as well.
   */
  protected readonly activeDashboards = computed(() =>
    this.detail()?.userDashboards.filter(({ isDeleted }) => !isDeleted),
  );
  protected readonly deletedDashboards = computed(() =>
    this.detail()?.userDashboards.filter(({ isDeleted }) => isDeleted),
  );
  /** As it is being typed. */
  protected readonly mfaPhoneNumber = linkedSignal(() => this.detail()?.mfaPhoneNumber ?? '');
  /**
   * Shared by the three actions below, so they have one busy state between them.
   */
  protected readonly action = attempt();

  protected async resetPassword(email: string): Promise<void> {
    const send = () => this.adminDomainApiService.resetPassword(email);
    // Two things can go wrong: the request fails, which leaves no answer, or it succeeds and
    // `result` says that nobody has this email.
    const answer = await this.action.run('There was error reset password.', send);
    // The attempt was given the text for a failed request, so nothing is added here.
    if (!answer) return;
    if (answer.result) this.vlmNotificationService.showSuccess('Password reset email sent');
    else this.vlmNotificationService.showError(`User with email ${email} not found`);
  }

  /**
   * Resetting means switching MFA off, which is the `false` in the call.
   */
  protected async resetMfa(): Promise<void> {
    // Taken once, so account and user in the request belong together.
    const ids = this.ids();
    const send = () => this.adminAccountUsersApiService.setUserMfa(ids.accountId, ids.userId, false);
    // After a failure there is no reload, since this action has no typed value to put back.
    if (!(await this.action.run('Failed change MFA user settings.', send))) return;
    this.vlmNotificationService.showSuccess('MFA user setting has been changed');
    this.reload();
  }

  protected async setMfaPhone(): Promise<void> {
    const { accountId, userId } = this.ids();
    // Sends the number as it stands in the field, for example '202-555-0199', without changing its
    // form.
    const send = () => this.adminAccountUsersApiService.setUserMfaPhone(accountId, userId, this.mfaPhoneNumber());
    if (await this.action.run('Failed change Mfa phone user settings.', send)) {
      this.vlmNotificationService.showSuccess('Mfa phone user setting has been changed');
    }
    // Runs after a refusal too. The new read resets `mfaPhoneNumber`, so the field shows the
    // stored number again and not the refused one.
    this.reload();
  }

  /**
   * The record and the list are loaded separately. Reloading only one would leave the other with
   * the former settings.
   */
  private reload(): void {
    this.record.reload();
    this.list().reload();
  }
}
