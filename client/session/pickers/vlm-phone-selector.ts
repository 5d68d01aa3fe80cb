import { Component, input, output } from '@angular/core';
import type { ContactLookup } from '../../core/lookups/lookup-records';

export interface PhoneSelection {
  phoneNumber: string;
  /** None for a number without a contact. */
  contact?: ContactLookup;
  isError: boolean;
}

/** Takes a typed telephone number, or a contact of the dashboard. */
@Component({
  selector: 'vlm-phone-selector',
  template: `
    <input
      #box
      id="phoneSelectorInput"
      aria-label="Name or number"
      [placeholder]="placeholder() ?? ''"
      [disabled]="disabled()"
      (change)="selectPhone.emit({ phoneNumber: box.value, isError: false })"
    />
  `,
})
export class VlmPhoneSelector {
  readonly locationId = input<number>();
  readonly selectedContact = input<ContactLookup>();
  readonly isError = input(false);
  readonly disabled = input(false);
  /** Takes any text. */
  readonly doNotCheckPhone = input(false);
  readonly addButton = input(false);
  readonly placeholder = input<string>();
  readonly selectPhone = output<PhoneSelection>();
}
