/*
 * Shows one account and lets staff change it. Settings go through AdminAccountService.change,
 * whereas verification, emails, conversion and deletion go through run, which reloads the account
 * afterwards. The company name is kept apart as typed text until it is stored, and leaving the
 * page waits for pending changes before it compares the two. Actions that ask first take the
 * account before the dialog opens, so the answer applies to the account that was asked about.
 */
import { Component, computed, inject, linkedSignal, resource, signal } from '@angular/core';
import type { NgModel } from '@angular/forms';
import { FormsModule } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { HasChangesService } from '@client/core/lifecycle/has-changes-service';
import { LocalDatePipe } from '@client/core/text/pipes/local-date-pipe';
import { NumberPipe } from '@client/core/text/pipes/number-pipe';
import { StandardDialog2Service } from '@client/kit/dialogs/black/standard-dialog2-service';
import { VlmConfirmDangerActionControl } from '@client/kit/dialogs/black/vlm-confirm-danger-action-control';
import { VlmButton2 } from '@client/kit/dialogs/buttons/vlm-button2';
import { DialogService } from '@client/kit/dialogs/dialog-service';
import { VlmNotificationService } from '@client/kit/dialogs/toasts/vlm-notification-service';
import { VlmBlackInput } from '@client/kit/inputs/black/vlm-black-input';
import { VlmSquareSwitcher } from '@client/kit/inputs/switches/vlm-square-switcher';
import { askBeforeLeaving } from '@client/kit/requests/ask-before-leaving';
import { attempt } from '@client/kit/requests/attempt';
import type { AdminPartnerLookup } from '../../core/admin-records';
import { AdminDomainApiService } from '../../core/api/admin-domain-api-service';
import { VlmAdminChoice } from '../../core/choice/vlm-admin-choice';
import {
  accountTypes,
  carriers,
  isClosed,
  isLocked,
  paymentsStatus,
  stopMessages,
  tenDlcStatus,
} from '../admin-account-records';
import { AdminAccountService } from '../admin-account-service';
import { AdminApiService } from '../api/admin-api-service';

const dark = { customClass: 'vlm-black-dialog-theme', backButtonIndex: 15 };

/** After these reasons an account that is unlocked has been looked at by the sales staff. */
const LOCK_REASONS_THAT_SET_SALES_QUALIFIED_ON_UNLOCK: readonly number[] = [3];

/**
 * Stands first among the partners, so that choosing it gives an undefined id, meaning no partner.
 */
const noPartner = { id: undefined, name: '(Empty)' };

/** The figures of an account, its settings, and what staff do with it as a whole. */
@Component({
  selector: 'vlm-admin-account-overview',
  imports: [
    FormsModule,
    LocalDatePipe,
    NumberPipe,
    RouterLink,
    VlmAdminChoice,
    VlmBlackInput,
    VlmButton2,
    VlmConfirmDangerActionControl,
    VlmSquareSwitcher,
  ],
  templateUrl: './admin-account-overview.html',
  styleUrl: './admin-account-overview.scss',
})
export class AdminAccountOverviewTab {
  protected readonly adminAccountService = inject(AdminAccountService);
  private readonly adminApiService = inject(AdminApiService);
  private readonly adminDomainApiService = inject(AdminDomainApiService);
  private readonly dialogService = inject(DialogService);
  protected readonly hasChangesService = inject(HasChangesService);
  private readonly standardDialog2Service = inject(StandardDialog2Service);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  /**
   * A template reaches only members of its class, so the imported tables and functions are
   * repeated here as fields.
   */
  protected readonly accountTypes = accountTypes;
  protected readonly carriers = carriers;
  protected readonly stopMessages = stopMessages;
  protected readonly isClosed = isClosed;
  protected readonly isLocked = isLocked;
  protected readonly paymentsStatus = paymentsStatus;
  protected readonly noStopMessage = {
    data: {
      header: 'Opt Out of the Stop Message',
      text: 'Texts of this account will no longer say how to opt out. Carriers may block its numbers for that.',
      confirmText: 'Opt out',
      cancelText: 'Cancel',
    },
  };

  protected readonly account = this.adminAccountService.accountOverview;
  private readonly storedName = computed(() => this.account()?.companyName ?? '');
  /** None once it is stored. */
  protected readonly typedName = linkedSignal<number | undefined, string | undefined>({
    source: this.adminAccountService.accountId,
    computation: () => undefined,
  });
  /**
   * Because of ??, an emptied field stays '' and does not spring back to the stored name.
   */
  protected readonly companyName = computed(() => this.typedName() ?? this.storedName());
  protected readonly counts = [
    { name: 'CURRENT\u00a0USAGE', field: 'currentUsage', path: 'usage' },
    { name: 'USERS', field: 'users', path: 'users' },
    { name: 'DASHBOARDS', field: 'dashboards', path: 'dashboards' },
  ] as const;
  protected readonly tenDlc = computed(() => {
    const account = this.account();
    return account ? tenDlcStatus(account) : '–';
  });

  /** None while they are loading. */
  protected readonly partners = signal<(AdminPartnerLookup | typeof noPartner)[] | undefined>(undefined);
  /**
   * Catching the failure keeps the resource out of its error state, so lockCaption can go on
   * reading value().
   */
  private readonly reasons = resource({
    // Without them a locked account is still known to be locked.
    loader: () => this.adminAccountService.getAccountLockReasons().catch(() => []),
  });
  /**
   * Reads 'Locked' without a reason while the reasons load, after they failed, or when the id is
   * not among them. Once they are there it becomes, say, 'Locked - ' and the reason's text.
   */
  protected readonly lockCaption = computed(() => {
    const account = this.account();
    if (!account || !isLocked(account)) return 'Lock Account';
    const reason = this.reasons.value()?.find(({ id }) => id === account.accountLockedReasonId);
    return reason ? `Locked - ${reason.reason}` : 'Locked';
  });

  /**
   * One attempt serves all requests that go through run.
   */
  protected readonly action = attempt();

  constructor() {
    void this.loadPartners();
    askBeforeLeaving({
      hasChanges: async () => {
        // A save may still be under way from leaving the field. Comparing before it settles would
        // report a change that is about to be stored.
        await this.adminAccountService.settled();
        // Blanks at the ends do not count: 'Harbor Dental ' equals the stored 'Harbor Dental'. An
        // emptied field does count as a change, though saveCompanyName refuses to store it.
        return this.companyName().trim() !== this.storedName();
      },
      save: () => this.saveCompanyName(),
      discard: () => this.typedName.set(undefined),
    });
  }

  /**
   * Answers true once the name is stored, and false for a blank name or a change that failed. In
   * both of those cases typedName stays, so the text remains on screen.
   */
  protected async saveCompanyName(): Promise<boolean> {
    const companyName = this.companyName().trim();
    if (!companyName || !(await this.adminAccountService.change({ companyName }))) return false;
    // Typing may have gone on meanwhile.
    if (this.companyName().trim() === companyName) this.typedName.set(undefined);
    return true;
  }

  /** The switch moves once the account is locked or unlocked. */
  protected async toggleLock(lockSwitch: NgModel): Promise<void> {
    const account = this.account();
    if (!account) return;
    // Puts the switch back to the stored state at once, without emitting ngModelChange as a click
    // would. If the dialog is then dismissed, the switch is already right.
    lockSwitch.control.setValue(isLocked(account), { emitViewToModelChange: false });
    // Else the switch is taken to be where the click has moved it, and does not follow the account there.
    lockSwitch.viewModel = isLocked(account);
    if (isLocked(account)) {
      // A missing reason becomes 0, which is not in the list. Reason 3 also marks the account as
      // sales qualified; for other reasons the key is left out, so that setting is not part of the
      // change.
      const isLookedAt = LOCK_REASONS_THAT_SET_SALES_QUALIFIED_ON_UNLOCK.includes(account.accountLockedReasonId ?? 0);
      void this.adminAccountService.change({
        accountLockedReasonId: undefined,
        ...(isLookedAt ? { isSalesQualified: true } : {}),
      });
      return;
    }
    // The dialog gets the service's own loader, not the caught reasons above, so it can show a
    // failure and try again.
    const accountLockedReasonId = await this.dialogService.ask(
      async () => (await import('./admin-lock-reason-dialog')).AdminLockReasonDialogComponent,
      { companyName: account.companyName, reasons: () => this.adminAccountService.getAccountLockReasons() },
      dark,
    );
    // A dismissed dialog gives no id, and the account stays unlocked.
    if (accountLockedReasonId) void this.adminAccountService.change({ accountLockedReasonId });
  }

  /** Confirms the address that the account has signed up with, or takes the confirmation back. */
  protected async setEmailVerified(): Promise<void> {
    const account = this.account();
    if (!account) return;
    // Taken before the question, so that the request reverses the state the user was asked about,
    // even if the account is reloaded while the dialog is open.
    const { accountId, companyName, isEmailVerified } = account;
    const isConfirmed = isEmailVerified
      ? await this.standardDialog2Service.confirmDangerAction({
          header: 'Take Back the Verification',
          text: `${companyName} will have to verify its email address again.`,
          confirmText: 'Take back',
          cancelText: 'Cancel',
        })
      : await this.standardDialog2Service.confirmAction({
          header: 'Verified Legit Email',
          text: 'Clicking this means you cross your heart that this email address DOES in fact belong to the customer.',
          confirmText: 'Verify Email',
          cancelText: 'Cancel',
        });
    if (!isConfirmed) return;
    await this.run(
      () => this.adminApiService.setEmailVerified(accountId, !isEmailVerified),
      'Email Verification has been changed successfully',
      'There was error change email verification.',
    );
  }

  protected async resendEmail(): Promise<void> {
    const account = this.account();
    if (!account) return;
    await this.run(
      () => this.adminApiService.sendVerificationEmail(account.accountId),
      'Verification Email has been resent successfully',
      'There was error resent verification email.',
    );
  }

  protected async convertToHippa(): Promise<void> {
    const account = this.account();
    if (!account) return;
    // The answer is a filled copy of this request, with the same accountId, and is sent as it
    // comes. Dismissing the dialog sends nothing.
    const request = await this.dialogService.ask(
      async () => (await import('./admin-account-convert-hipaa-dialog')).AdminAccountConvertHipaaDialogComponent,
      { accountId: account.accountId, twilioAccountSid: '', twilioSecret: '' },
      dark,
    );
    if (!request) return;
    await this.run(
      () => this.adminApiService.convertToHipaa(request),
      'Account has been converted successfully',
      'There was error convert to HIPAA.',
    );
  }

  protected async deleteAccount(): Promise<void> {
    const account = this.account();
    if (!account || !(await this.confirmEnd(account.companyName, 'Delete Account', 'can no longer sign in'))) return;
    await this.run(
      () => this.adminApiService.deleteAccount(account.accountId),
      'Account has been  deleted successfully',
      'There was error delete account.',
    );
  }

  protected async deleteAndBlockAccount(): Promise<void> {
    const account = this.account();
    const consequence = 'can no longer sign in, nor sign up again';
    if (!account || !(await this.confirmEnd(account.companyName, 'Delete and Block Account', consequence))) return;
    await this.run(
      () => this.adminApiService.deleteBlockAccount(account.accountId),
      'Account has been deleted and blocked successfully',
      'There was error delete and block account.',
    );
  }

  private async loadPartners(): Promise<void> {
    try {
      // The list is set in one go after the answer arrives, so partners stays undefined until
      // then.
      this.partners.set([noPartner, ...(await this.adminDomainApiService.getPartners())]);
    } catch (error) {
      this.partners.set([]);
      this.vlmNotificationService.showFailure('There was error loading partners.', error);
    }
  }

  /**
   * The header doubles as the text of the confirming button. The consequence must continue the
   * sentence that starts with the users: 'The users of Harbor Dental can no longer sign in. This
   * can't be undone.'
   */
  private confirmEnd(companyName: string, header: string, consequence: string): Promise<boolean> {
    return this.standardDialog2Service.confirmDangerAction({
      header,
      text: `The users of ${companyName} ${consequence}. This can't be undone.`,
      confirmText: header,
      cancelText: 'Cancel',
    });
  }

  /** Whatever comes of it, the account is shown as it is stored then. */
  private async run(request: () => Promise<void>, success: string, failure: string): Promise<void> {
    // The failure text goes to the attempt, and the success message appears only if the attempt
    // reports success. The reload comes after the await, so it does not overtake the request.
    if (await this.action.run(failure, request)) this.vlmNotificationService.showSuccess(success);
    this.adminAccountService.reloadAccount();
  }
}
