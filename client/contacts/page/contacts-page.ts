/*
 * Puts the contacts header, an Add Contact button and the contact browser on one page. It keeps no
 * state of its own: the button hands over to the contact service, which edits a contact in add
 * mode.
 */
import { Component, inject } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { ContactService } from '../contact-service';
import { ContactsHeaderComponent } from '../header/contacts-header';
import { ContactsBrowser } from '../list/contacts-browser';

/** The contacts of the current dashboard. */
@Component({
  selector: 'vlm-contacts-page',
  imports: [ContactsBrowser, ContactsHeaderComponent, VlmButton2],
  template: `
    <vlm-contacts-header selected="contacts">
      <vlm-button2
        class="vlm-icon-on-phone"
        leftIcon="fas fa-plus"
        (onClick)="contactService.editContact({ addMode: true })"
        >Add Contact</vlm-button2
      >
    </vlm-contacts-header>
    <vlm-contacts-browser class="vlm-page" />
  `,
})
export class ContactsPageComponent {
  /**
   * Protected, not private, because the template calls it.
   */
  protected readonly contactService = inject(ContactService);
}
