import { Component, computed, inject, linkedSignal, resource, viewChild } from '@angular/core';
import { FormsModule, NgForm } from '@angular/forms';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmErrorsSlot } from '../../../kit/inputs/control/vlm-errors-slot';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmEmail, VlmPhone } from '../../../kit/inputs/validators/edit-validators';
import { attempt } from '../../../kit/requests/attempt';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import type { AccountContactFields, AccountContacts } from '../account-records';
import { AccountHeader } from '../account-header';
import { AccountApiService } from '../api/account-api-service';

/** The people whom the service turns to about the account. Leaving the page drops what is not saved. */
@Component({
  selector: 'vlm-account2-contacts',
  imports: [
    AccountHeader,
    FormsModule,
    VlmButton2,
    VlmContentSpinner,
    VlmEmail,
    VlmErrorsSlot,
    VlmLoadFailed,
    VlmMdInput,
    VlmPhone,
  ],
  templateUrl: './account-contacts-page.html',
  styles: `
    .vlm-page {
      position: relative;
      max-width: 720px;
    }

    section {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(240px, 1fr));
      gap: var(--space-3) var(--space-4);
      margin-bottom: var(--space-4);
      padding: var(--space-4) var(--space-5);
      border: 1px solid var(--line);
      border-radius: var(--radius-md);
      background: var(--surface);
    }

    h2 {
      grid-column: 1 / -1;
      font-size: var(--text-lg);
    }
  `,
})
export class AccountContactsPage {
  private readonly api = inject(AccountApiService);
  private readonly form = viewChild(NgForm);

  protected readonly roles = [
    { id: 'main', name: 'Main contact' },
    { id: 'billing', name: 'Billing contact' },
    { id: 'technical', name: 'Technical contact' },
  ] as const;
  protected readonly loading = resource({ loader: () => this.api.getAccountContacts() });
  private readonly stored = linkedSignal(() => (this.loading.hasValue() ? this.loading.value() : undefined));
  protected readonly accountContacts = linkedSignal<AccountContacts | undefined>(() =>
    this.loading.hasValue() ? this.loading.value() : undefined,
  );
  protected readonly hasChanges = computed(
    () => JSON.stringify(this.accountContacts()) !== JSON.stringify(this.stored()),
  );
  protected readonly saving = attempt();

  protected change(field: keyof AccountContactFields, value: string): void {
    this.accountContacts.update((contacts) => contacts && { ...contacts, [field]: value });
  }

  protected async updateContacts(): Promise<void> {
    const contacts = this.accountContacts();
    if (!contacts || this.form()?.invalid || !this.hasChanges()) return;
    const isSaved = await this.saving.run('There was error update Account contacts.', () =>
      this.api.saveAccountContacts(contacts),
    );
    // What was typed meanwhile is still to be saved.
    if (isSaved) this.stored.set(contacts);
  }
}
