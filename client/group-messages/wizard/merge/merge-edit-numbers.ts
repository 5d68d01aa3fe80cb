/*
 * Offers the numbers of the sheet that are still included and, on saving, writes down those that
 * were removed. The imported list itself is never changed here; the exclusions are kept beside it.
 * The rows are a private copy, so cancelling needs no undoing.
 */
import type { OnInit } from '@angular/core';
import { Component, inject, input, signal } from '@angular/core';
import type { ContactLookup } from '../../../business/contacts/contact-lookup';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import type { GroupMessageRequest } from '../group-message-request';
import { GroupMessageWizardService } from '../group-message-wizard-service';
import { RecipientRows } from '../recipients/recipient-rows';

/** Leaves people of an uploaded sheet out of the message. */
@Component({
  selector: 'vlm-merge-edit-numbers',
  imports: [RecipientRows, dialogParts],
  template: `
    <vlm-dialog3-body>
      <vlm-recipient-rows [(recipients)]="recipientsToEdit" />
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      [dismissiveText]="null"
      secondaryText="CANCEL"
      primaryText="SAVE"
      [primaryDisabled]="!recipientsToEdit().length"
      (onSecondarySubmit)="backToContacts()"
      (onSumbit)="save()"
    />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class MergeEditNumbers implements OnInit {
  readonly groupMessage = input.required<GroupMessageRequest>();

  private readonly groupMessageWizardService = inject(GroupMessageWizardService);
  protected readonly recipientsToEdit = signal<readonly ContactLookup[]>([]);

  ngOnInit(): void {
    const request = this.groupMessage();
    const excluded = new Set(request.excludedPhoneNumbers());
    // The set shows a number once, even if several rows of the sheet have it.
    const numbers = new Set(request.importedPhoneNumbers().filter((number) => !excluded.has(number)));
    this.recipientsToEdit.set([...numbers].map((phoneNumber) => ({ phoneNumber })));
  }

  protected save(): void {
    const request = this.groupMessage();
    const left = new Set(this.recipientsToEdit().map(({ phoneNumber }) => phoneNumber));
    // The exclusions are worked out afresh from the whole import, not added to the old ones. With
    // A, B, B and C imported, C excluded before and B removed now, A is left and the result is B
    // and C, each once. Numbers excluded earlier stay out because they were not among the rows.
    request.excludedPhoneNumbers.set([
      ...new Set(request.importedPhoneNumbers().filter((number) => !left.has(number))),
    ]);
    this.backToContacts();
  }

  protected backToContacts(): void {
    this.groupMessageWizardService.notifyWizardState('action:compose');
  }
}
