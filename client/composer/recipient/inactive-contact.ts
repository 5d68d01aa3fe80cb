/*
 * Shows up to two notices for a contact, one for suppressed and one for opted out; both appear if
 * both apply. Only the first has a button, which merely emits, so lifting the suppression is left
 * to the parent. An opt-out can be ended only by the contact's own text.
 */
import { Component, input, output } from '@angular/core';
import type { ContactLookup } from '../../business/contacts/contact-lookup';

/** Says why a contact cannot be written to, and offers what can be done about it. */
@Component({
  selector: 'vlm-inactive-contact',
  template: `
    @if (contact()?.isSuppressed) {
      <p>
        This contact has been suppressed.
        <button type="button" (click)="unsuppress.emit()">Unsuppress</button> this contact to send them a message.
      </p>
    }
    @if (contact()?.optedOutUTC) {
      <p>This contact has opted out of your messages. To opt back in they must text in START, YES, or UNSTOP.</p>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      margin-top: var(--space-3);
      padding: var(--space-3) var(--space-4);
      border-radius: var(--radius-sm);
      background: var(--color-orange-01);
      color: var(--color-orange-07);
    }

    button {
      padding: 0;
      border: 0;
      border-radius: var(--radius-sm);
      background: none;
      color: inherit;
      font-weight: 700;
      text-decoration: underline;
      text-underline-offset: 2px;
    }
  `,
})
export class InactiveContact {
  /**
   * Without a contact, as for a typed number that belongs to nobody, nothing is shown.
   */
  readonly contact = input<Pick<ContactLookup, 'isSuppressed' | 'optedOutUTC'>>();
  readonly unsuppress = output();
}
