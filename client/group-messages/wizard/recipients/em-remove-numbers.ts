/*
 * Edits a copy of a list of people and writes it back only on SAVE. Without a group, the list is
 * the single recipients of the request; with one, it is loaded from the server, less those already
 * excluded. `members` holds what was loaded and `recipientsToEdit` what is left of it, and the
 * difference between the two is what gets excluded. Saving, cancelling and removing the whole
 * group all lead back to the compose view.
 */
import { Component, inject, input, linkedSignal, resource } from '@angular/core';
import type { ContactGroup } from '../../../business/contacts/contact-group';
import type { ContactLookup } from '../../../business/contacts/contact-lookup';
import { LookupApiService } from '../../../business/lookups/lookup-api-service';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import type { GroupMessageRequest } from '../group-message-request';
import { GroupMessageWizardService } from '../group-message-wizard-service';
import { MessageRecipients } from '../message-recipients';
import { RecipientRows } from './recipient-rows';

/** Takes people out of the single recipients, or leaves members of a picked group out of the message. */
@Component({
  selector: 'vlm-em-remove-numbers',
  imports: [RecipientRows, VlmContentSpinner, VlmLoadFailed, dialogParts],
  template: `
    <vlm-dialog3-body>
      @if (groupToEdit(); as group) {
        <p>
          Remove those who shall not get this message, or
          <button type="button" class="vlm-link" (click)="removeGroup(group)">remove the whole group</button>.
        </p>
      }
      @if (members.error()) {
        <vlm-load-failed (onRetry)="members.reload()">The members of this group could not be loaded.</vlm-load-failed>
      } @else {
        <vlm-recipient-rows [(recipients)]="recipientsToEdit" />
      }
      <vlm-content-spinner local [show]="members.isLoading()" />
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      [dismissiveText]="null"
      secondaryText="CANCEL"
      primaryText="SAVE"
      [primaryDisabled]="!members.hasValue()"
      (onSecondarySubmit)="backToContacts()"
      (onSumbit)="save()"
    />
  `,
  styles: `
    :host {
      display: contents;
    }

    p {
      margin-bottom: var(--space-3);
    }
  `,
})
export class EmRemoveNumbers {
  readonly groupMessage = input.required<GroupMessageRequest>();
  /** None when the single recipients are edited. */
  readonly groupToEdit = input<ContactGroup>();

  private readonly groupMessageWizardService = inject(GroupMessageWizardService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly messageRecipients = inject(MessageRecipients);

  protected readonly members = resource({
    // Another request or group starts the loader again. The signals that the loader itself reads
    // do not.
    params: () => ({ request: this.groupMessage(), group: this.groupToEdit() }),
    loader: async ({ params: { request, group } }): Promise<ContactLookup[]> => {
      if (!group) return request.individualRecipients();
      const excluded = new Set(request.excludedPhoneNumbers());
      const contacts = await this.lookupApiService.getContactsForGroup(group.id);
      // Members left out earlier do not show again, so `findRemoved` reports only those taken out
      // this time.
      return contacts.filter(({ phoneNumber }) => !excluded.has(phoneNumber));
    },
  });
  /**
   * Starts over from the loaded list whenever that changes, which drops unsaved removals. Without
   * a loaded value it is empty, and SAVE is disabled, so this empty list cannot be saved as if
   * everybody had been removed.
   */
  protected readonly recipientsToEdit = linkedSignal<readonly ContactLookup[]>(() =>
    this.members.hasValue() ? this.members.value() : [],
  );
  protected save(): void {
    const [request, group, recipients] = [this.groupMessage(), this.groupToEdit(), this.recipientsToEdit()];
    // With B and C loaded and C removed, this passes the number of C and a remaining count of 1.
    if (group) this.messageRecipients.exclude(request, group, this.findRemoved(), recipients.length);
    else request.individualRecipients.set([...recipients]);
    this.backToContacts();
  }

  protected removeGroup(group: ContactGroup): void {
    this.messageRecipients.remove(this.groupMessage(), group);
    this.backToContacts();
  }

  protected backToContacts(): void {
    this.groupMessageWizardService.notifyWizardState('action:compose');
  }

  /**
   * People are compared by phone number, as the rows do when they remove somebody.
   */
  private findRemoved(): string[] {
    const left = new Set(this.recipientsToEdit().map(({ phoneNumber }) => phoneNumber));
    const members = this.members.hasValue() ? this.members.value() : [];
    return members.map(({ phoneNumber }) => phoneNumber).filter((number) => !left.has(number));
  }
}
