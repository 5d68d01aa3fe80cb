import { booleanAttribute, Directive, inject, input } from '@angular/core';
import { attempt } from '../kit/requests/attempt';
import type { ContactEditRequest } from './contact-edit-request';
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
  private readonly opening = attempt();

  protected async onClick(): Promise<void> {
    if (this.disabled()) return;
    const request = this.vlmContactEditDialog();
    const { locationId, customerId } = request;
    await this.opening.run('There was error loading contact`s details.', async () =>
      customerId
        ? this.contactService.editContactByCustomerId(locationId, customerId)
        : this.contactService.editContact(request),
    );
  }
}
