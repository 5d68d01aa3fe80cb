import { booleanAttribute, Directive, inject, input } from '@angular/core';
import type { ContactEditRequest } from '../business/contacts/contact-editor';
import { VlmNotificationService } from '../kit/dialogs/toasts/vlm-notification-service';
import { ContactService } from './contact-service';

/** A click opens the contact's form. */
@Directive({
  selector: '[vlmContactEditDialog]',
  // A bound `disabled` reaches only this directive, so a native button has to be told.
  host: { '(click)': 'onClick()', '[attr.disabled]': "disabled() ? '' : null" },
})
export class VlmContactEditDialog {
  /** A conversation's `customerId` goes before the contact's own id. */
  readonly vlmContactEditDialog = input.required<ContactEditRequest>();
  readonly disabled = input(false, { transform: booleanAttribute });

  private readonly contactService = inject(ContactService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  protected async onClick(): Promise<void> {
    if (this.disabled()) return;
    const request = this.vlmContactEditDialog();
    if (!request.customerId) {
      await this.contactService.editContact(request);
      return;
    }
    try {
      await this.contactService.editContactByCustomerId(request.locationId, request.customerId);
    } catch {
      this.vlmNotificationService.showError('There was error loading contact`s details.');
    }
  }
}
