import { Component, inject, input, output } from '@angular/core';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { ContactService } from '../../contact-service';
import type { ContactGroupDetails } from '../contact-group-details';

/** What a manager can do for a group's members as a whole, above their list. */
@Component({
  selector: 'vlm-group-tools',
  imports: [VlmButton2],
  template: `
    <vlm-button2 class="vlm-icon-on-phone" leftIcon="fas fa-plus" (onClick)="addContact()">Add Contact</vlm-button2>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
    }
  `,
})
export class VlmGroupTools {
  readonly group = input.required<ContactGroupDetails>();
  /** Somebody has joined the group. */
  readonly memberAdded = output();

  private readonly contactService = inject(ContactService);

  protected async addContact(): Promise<void> {
    const { id } = this.group();
    const { result } = await this.contactService.editContact({ addMode: true, addToGroup: { id } });
    if (result) this.memberAdded.emit();
  }
}
