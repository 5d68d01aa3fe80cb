import { Component, inject, linkedSignal, viewChild } from '@angular/core';
import { FormsModule, NgForm } from '@angular/forms';
import { VlmButton2 } from '@client/kit/dialogs/buttons/vlm-button2';
import { VlmNotificationService } from '@client/kit/dialogs/toasts/vlm-notification-service';
import { VlmBlackInput } from '@client/kit/inputs/black/vlm-black-input';
import { VlmErrorsSlot } from '@client/kit/inputs/control/vlm-errors-slot';
import { VlmEmail } from '@client/kit/inputs/validators/edit-validators';
import { askBeforeLeaving } from '@client/kit/requests/ask-before-leaving';
import { attempt } from '@client/kit/requests/attempt';
import type { AdminAccountContacts } from '../admin-account-records';
import { areContactsEqual, contactFields } from '../admin-account-records';
import { AdminAccountService } from '../admin-account-service';
import { AdminApiService } from '../api/admin-api-service';
import { AdminAccountAddressForm } from './admin-account-address-form';

/** Who to talk to about an account, and where it is. */
@Component({
  selector: 'vlm-admin-account-contact',
  imports: [AdminAccountAddressForm, FormsModule, VlmBlackInput, VlmButton2, VlmEmail, VlmErrorsSlot],
  templateUrl: './admin-account-contact.html',
  styleUrl: './admin-account-contact.scss',
})
export class AdminAccountContact {
  private readonly adminAccountService = inject(AdminAccountService);
  private readonly adminApiService = inject(AdminApiService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly form = viewChild(NgForm);

  protected readonly people = [
    { kind: 'main', name: 'Main Contact' },
    { kind: 'billing', name: 'Billing Contact' },
    { kind: 'technical', name: 'Technical Contact' },
  ] as const;
  protected readonly account = this.adminAccountService.accountOverview;
  /** As they are stored; another address of the same account is no reason to drop what has been typed. */
  private readonly stored = linkedSignal<AdminAccountContacts | undefined>(
    () => {
      const account = this.account();
      return account && contactsOf(account);
    },
    { equal: (a, b) => a === b || (a !== undefined && areContactsEqual(a, b)) },
  );
  protected readonly contacts = linkedSignal(() => this.stored());
  protected readonly saving = attempt();

  constructor() {
    askBeforeLeaving({ hasChanges: () => this.hasChanges(), save: () => this.save() });
  }

  protected hasChanges(): boolean {
    const contacts = this.contacts();
    return contacts !== undefined && !areContactsEqual(contacts, this.stored());
  }

  protected change(field: (typeof contactFields)[number], value: string): void {
    this.contacts.update((contacts) => contacts && { ...contacts, [field]: value });
  }

  protected async save(): Promise<boolean> {
    const contacts = this.contacts();
    if (!contacts || this.form()?.invalid) return false;
    const send = () => this.adminApiService.updateContacts(contacts);
    if (!(await this.saving.run('There was error updating contacts.', send))) return false;
    this.stored.set(contacts);
    this.vlmNotificationService.showSuccess('Contacts have been updated successfully.');
    this.adminAccountService.reloadAccount();
    return true;
  }
}

function contactsOf(account: AdminAccountContacts): AdminAccountContacts {
  const values = contactFields.map((field) => [field, account[field]]);
  return { accountId: account.accountId, ...Object.fromEntries(values) } as AdminAccountContacts;
}
