/*
 * Loads the account's contacts, lets the form edit a copy and writes the changes back on request.
 * The loaded resource feeds an edited record, which holds the current values and knows whether
 * they differ. The form's input goes through one method that replaces a single field, and saving
 * hands the record a way to read the contacts and a way to write them.
 */
import { Component, inject, resource } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmEmail, VlmPhone } from '../../../kit/inputs/validators/edit-validators';
import { attempt } from '../../../kit/requests/attempt';
import { editedRecord } from '../../../kit/requests/edited-record';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import type { AccountContactFields } from '../account-records';
import { AccountHeader } from '../account-header';
import { AccountApiService } from '../api/account-api-service';

/** The people whom the service turns to about the account. Leaving the page drops what is not saved. */
@Component({
  selector: 'vlm-account2-contacts',
  imports: [AccountHeader, FormsModule, VlmButton2, VlmContentSpinner, VlmEmail, VlmLoadFailed, VlmMdInput, VlmPhone],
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

  protected readonly roles = [
    { id: 'main', name: 'Main contact' },
    { id: 'billing', name: 'Billing contact' },
    { id: 'technical', name: 'Technical contact' },
  ] as const;
  protected readonly loading = resource({ loader: () => this.api.getAccountContacts() });
  /**
   * hasValue is asked first because value() throws once the load has failed. Until there is a
   * value the record has nothing to edit.
   */
  private readonly edited = editedRecord(() => (this.loading.hasValue() ? this.loading.value() : undefined));
  protected readonly accountContacts = this.edited.value;
  protected readonly hasChanges = this.edited.hasChanges;
  /**
   * Holds the state of the save alone; a failed load is held by the resource instead.
   */
  protected readonly saving = attempt();

  protected change(field: keyof AccountContactFields, value: string): void {
    // Builds a new object, as a signal compares by reference and would not notice a field changed
    // in place. Before the contacts have loaded, undefined is passed on, so no record with just
    // one field comes about.
    this.accountContacts.update((contacts) => contacts && { ...contacts, [field]: value });
  }

  protected async updateContacts(): Promise<void> {
    // Without changes no request is sent at all.
    if (!this.hasChanges()) return;
    // The read and the write both happen inside one attempt, so a failure of either is reported
    // with the same message.
    await this.saving.run('There was error update Account contacts.', () =>
      this.edited.save(
        () => this.api.getAccountContacts(),
        (contacts) => this.api.saveAccountContacts(contacts),
      ),
    );
  }
}
