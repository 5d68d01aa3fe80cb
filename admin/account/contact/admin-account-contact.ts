/*
 * Shows the contacts of the current account and stores what staff change in them, next to an
 * address form that saves itself. The stored account comes from AdminAccountService; unsaved
 * typing lies over it in `edits`, and `contacts` joins the two. A save lays the changed fields
 * over a fresh reading, hands the result back to the service and drops the edits it covered.
 * Leaving the page takes both this form and the address form into account.
 */
import { Component, computed, inject, linkedSignal, viewChild } from '@angular/core';
import { FormsModule, NgForm } from '@angular/forms';
import { VlmButton2 } from '@client/kit/dialogs/buttons/vlm-button2';
import { VlmNotificationService } from '@client/kit/dialogs/toasts/vlm-notification-service';
import { VlmMdInput } from '@client/kit/inputs/text/vlm-md-input';
import { VlmEmail } from '@client/kit/inputs/validators/edit-validators';
import { askBeforeLeaving } from '@client/kit/requests/ask-before-leaving';
import { attempt } from '@client/kit/requests/attempt';
import { changesOf, readLatest } from '@client/kit/requests/latest';
import type { AdminAccountContacts } from '../admin-account-records';
import { areContactsEqual, contactFields } from '../admin-account-records';
import { AdminAccountService } from '../admin-account-service';
import { AdminApiService } from '../api/admin-api-service';
import { AdminAccountAddressForm } from './admin-account-address-form';

/** Who to talk to about an account, and where it is. */
@Component({
  selector: 'vlm-admin-account-contact',
  imports: [AdminAccountAddressForm, FormsModule, VlmMdInput, VlmButton2, VlmEmail],
  templateUrl: './admin-account-contact.html',
  styleUrl: './admin-account-contact.scss',
})
export class AdminAccountContact {
  private readonly adminAccountService = inject(AdminAccountService);
  private readonly adminApiService = inject(AdminApiService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly form = viewChild(NgForm);
  private readonly address = viewChild(AdminAccountAddressForm);

  protected readonly people = [
    { kind: 'main', name: 'Main Contact' },
    { kind: 'billing', name: 'Billing Contact' },
    { kind: 'technical', name: 'Technical Contact' },
  ] as const;
  /** What has been typed and not saved yet. */
  private readonly edits = linkedSignal<number | undefined, Partial<AdminAccountContacts>>({
    source: this.adminAccountService.accountId,
    // Runs again when the account id changes, so typing meant for one account is not laid over the
    // next.
    computation: () => ({}),
  });
  protected readonly contacts = computed((): AdminAccountContacts | undefined => {
    const stored = this.adminAccountService.accountOverview();
    // Edits come last, so a typed value wins over the stored one. While no account is loaded there
    // is nothing to show, whatever `edits` holds.
    return stored && { ...stored, ...this.edits() };
  });
  protected readonly saving = attempt();

  constructor() {
    askBeforeLeaving({
      hasChanges: async () => {
        await this.adminAccountService.settled();
        return this.hasChanges() || Boolean(this.address()?.hasChanges());
      },
      // Contacts go first: if their save fails, the address is not tried and the answer is false.
      // An address form that isn't there counts as not saved, too.
      save: async () => (!this.hasChanges() || (await this.save())) && Boolean(await this.address()?.save()),
      discard: () => this.address()?.discard(),
    });
  }

  protected hasChanges(): boolean {
    const contacts = this.contacts();
    // Compares the merged values instead of asking whether there are edits, so a field typed back
    // to its stored value leaves nothing to save.
    return contacts !== undefined && !areContactsEqual(contacts, this.adminAccountService.accountOverview());
  }

  protected change(field: (typeof contactFields)[number], value: string): void {
    this.edits.update((edits) => ({ ...edits, [field]: value }));
  }

  protected async save(): Promise<boolean> {
    // Both are taken before the first wait. They settle what this save covers; later typing is
    // told apart from it by comparing with `contacts` below.
    const [opened, contacts] = [this.adminAccountService.accountOverview(), this.contacts()];
    if (!opened || !contacts || this.form()?.invalid) return false;
    const send = async () => {
      // The fresh reading is the base, and only the differences between `opened` and `contacts` go
      // on top. A billing email that the customer entered meanwhile is thus kept when staff
      // changed just a phone number.
      const latest = await readLatest(this.adminApiService.getAccountOverview(contacts.accountId));
      return this.adminApiService.updateContacts({ ...latest, ...changesOf<AdminAccountContacts>(opened, contacts) });
    };
    const stored = await this.saving.run('There was error updating contacts.', send);
    if (!stored) return false;
    // Uses the id the save began with, since the service may have moved on to another account
    // during the waits.
    this.adminAccountService.keepStored(contacts.accountId, stored);
    // Typing has gone on meanwhile.
    this.edits.update((edits) => {
      // Keeps an edit only if it differs from what was sent. A phone number untouched since then
      // is dropped and shows as stored, while a last name typed during the save remains an unsaved
      // edit.
      const later = contactFields.filter((field) => field in edits && edits[field] !== contacts[field]);
      return Object.fromEntries(later.map((field) => [field, edits[field]]));
    });
    this.vlmNotificationService.showSuccess('Contacts have been updated successfully.');
    return true;
  }
}
