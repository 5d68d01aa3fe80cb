import { Component } from '@angular/core';

/** The payment requests made to a contact, shown in the contact's form. */
@Component({
  selector: 'vlm-contact-payments-page',
  template: `<p>Payment requests cannot be shown in Velmora yet.</p>`,
  styles: `
    p {
      color: var(--text-muted);
    }
  `,
})
export class ContactPaymentsPageComponent {}
