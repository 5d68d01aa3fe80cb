import { Component, inject, input, output, viewChild } from '@angular/core';
import type { PhoneSelection } from '../../session/pickers/vlm-phone-selector';
import { VlmPhoneSelector } from '../../session/pickers/vlm-phone-selector';
import { InactiveContact } from './inactive-contact';
import { Recipient } from './recipient';

/** Where a dialog's recipient is chosen, with whatever keeps a message from reaching them. */
@Component({
  selector: 'vlm-recipient-field',
  imports: [InactiveContact, VlmPhoneSelector],
  template: `
    <vlm-phone-selector
      [locationId]="locationId()"
      [selectedContact]="recipient.selectedContact()"
      [isError]="isChecked() && recipient.phonenumbererror()"
      [disabled]="isSending()"
      (selectPhone)="selectPhone.emit($event)"
    />
    @if (isChecked() && recipient.errorText(); as text) {
      <p role="alert">
        <i class="fas fa-circle-exclamation" aria-hidden="true"></i> {{ text }}
        @if (recipient.isName()) {
          <br />Choose a contact from the suggestions, which begin at the fourth character, or enter a phone number.
        }
      </p>
    }
    <vlm-inactive-contact [contact]="recipient.selectedContact()" (unsuppress)="unsuppress.emit()" />
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    p {
      margin-top: var(--space-1);
      color: var(--danger);
      font-size: var(--text-sm);
    }
  `,
})
export class RecipientField {
  readonly locationId = input<LocationId>();
  /** The user has tried to send: what is wrong shows from now on. */
  readonly isChecked = input(false);
  /** Nobody can take the recipient's place any more. */
  readonly isSending = input(false);
  readonly selectPhone = output<PhoneSelection>();
  readonly unsuppress = output();

  protected readonly recipient = inject(Recipient);
  private readonly selector = viewChild(VlmPhoneSelector);

  /** Settles once it is known whose number was typed: the press on the send button may follow at once. */
  async whenChosen(): Promise<void> {
    const selector = this.selector();
    if (!selector?.isLoading()) return;
    await new Promise<void>((resolve) => {
      const choices = selector.selectPhone.subscribe(() => {
        choices.unsubscribe();
        resolve();
      });
    });
  }
}
