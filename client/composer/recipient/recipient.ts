import { computed, inject, Service, signal } from '@angular/core';
import { DomainUtilsService } from '../../core/text/domain-utils-service';
import type { PhoneSelection } from '../../session/pickers/vlm-phone-selector';

/** Whom a dialog's message goes to. Number, ids and name are one record, so that none can be left of somebody else. */
@Service({ autoProvided: false })
export class Recipient {
  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly choice = signal<PhoneSelection>({ phoneNumber: '', isError: false });

  /** None for a typed number without a contact. */
  readonly selectedContact = computed(() => this.choice().contact);
  readonly phoneNumber = computed(() => this.choice().phoneNumber);
  readonly phoneNumberCheck = computed(() => {
    const { phoneNumber, isError } = this.choice();
    if (!phoneNumber) return undefined;
    const check = this.domainUtilsService.checkPhoneNumber(phoneNumber);
    return { ...check, isValid: check.isValid && !isError };
  });
  readonly phonenumbererror = computed(() => !this.phoneNumberCheck()?.isValid);
  /** What is wrong with the number, to be shown once the user has tried to send. */
  readonly errorText = computed(() => {
    if (!this.phonenumbererror()) return '';
    return this.phoneNumberCheck()?.errorMessage || 'Please add a recipient';
  });
  /** A name was typed, and nobody chosen by it. */
  readonly isName = computed(() => this.phonenumbererror() && /\p{L}/u.test(this.phoneNumber()));
  readonly isInactiveContact = computed(() => {
    const contact = this.selectedContact();
    return Boolean(contact?.isSuppressed || contact?.optedOutUTC);
  });

  choose(choice: PhoneSelection): void {
    this.choice.set(choice);
  }
}
