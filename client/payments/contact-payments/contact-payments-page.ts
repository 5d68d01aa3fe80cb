import { Component } from '@angular/core';

/** The payment requests made to a contact, beside the contact's form. */
@Component({ selector: 'vlm-contact-payments-page', template: '' })
export class ContactPaymentsPageComponent {}
