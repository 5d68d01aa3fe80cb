import type { ElementRef } from '@angular/core';
import {
  afterNextRender,
  booleanAttribute,
  Component,
  computed,
  DestroyRef,
  inject,
  Injector,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { ContactLookup } from '../../business/contacts/contact-lookup';
import { DomainUtilsService } from '../../core/text/domain-utils-service';
import { phoneNumbersIn } from '../../core/text/phone-numbers-in';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { VlmSpinner } from '../../kit/dialogs/spinners/vlm-spinner';
import { VlmTypeahead } from '../../kit/inputs/typeahead/vlm-typeahead';
import { VlmTypeaheadContent } from '../../kit/inputs/typeahead/vlm-typeahead-content';
import { VlmTypeaheadDirective } from '../../kit/inputs/typeahead/vlm-typeahead-directive';
import { VlmTypeaheadOption } from '../../kit/inputs/typeahead/vlm-typeahead-option';

export interface PhoneSelection {
  /** A number in the form in which contacts keep it, else what was typed; empty once the choice is taken back. */
  phoneNumber: string;
  /** None for a number without a contact. */
  contact?: ContactLookup;
  isError: boolean;
}

/** What the host has been told, or has set itself. */
interface Choice {
  /** As the box shows it. */
  text: string;
  contact?: ContactLookup;
  isError: boolean;
  /** The number's contact is being looked for; the host hears of both together. */
  isLoading?: boolean;
}

/** As written by hand, with a blank for whatever stands between the groups of digits. */
const ownNumber = /^(?:\+? ?1 ?)?[2-9][0-8]\d ?[2-9]\d\d ?\d\d ?\d\d$/;
const shortCode = /^(?!1)(?:\d{5,6}|\d{3} \d{3})$/;

const noChoice: Choice = { text: '', isError: false };

/**
 * Takes a typed telephone number, or a contact of the dashboard. A recipient takes the place of the box until it is
 * removed, which is reported at once: nobody may stay the recipient while the box shows something else.
 */
@Component({
  selector: 'vlm-phone-selector',
  imports: [TelPipe, VlmSpinner, VlmTypeahead, VlmTypeaheadContent, VlmTypeaheadDirective, VlmTypeaheadOption],
  templateUrl: './vlm-phone-selector.html',
  styleUrl: './vlm-phone-selector.scss',
  host: { '(click)': 'onHoverIn()', '(mouseleave)': 'onHoverOut()' },
})
export class VlmPhoneSelector {
  readonly locationId = input<LocationId>();
  /** A typed text has a lookup with nothing but the text. Back at none, the box is empty. */
  readonly selectedContact = input<ContactLookup>();
  readonly isError = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Takes any text and keeps it in the box, for searching. */
  readonly doNotCheckPhone = input(false, { transform: booleanAttribute });
  /** Empties the box after each number, for the next one. */
  readonly addButton = input(false, { transform: booleanAttribute });
  readonly placeholder = input('Name or number');
  readonly selectPhone = output<PhoneSelection>();

  protected readonly choice = linkedSignal<ContactLookup | undefined, Choice>({
    source: this.selectedContact,
    computation: (contact, previous) => {
      if (this.addButton()) return noChoice;
      if (contact) return { text: this.nameOf(contact), contact, isError: false };
      // Hosts have no contact for a typed number; that does not take the number back.
      return previous && previous.value.contact !== previous.source ? previous.value : noChoice;
    },
  });
  protected readonly phonenumbererror = computed(() => this.choice().isError);
  protected readonly formattedPhoneNumber = computed(() => this.choice().text);
  /** The text in the box. */
  protected readonly phoneNumber = linkedSignal(this.formattedPhoneNumber);
  /** The host will hear of a typed number in a moment. */
  readonly isLoading = computed(() => !!this.choice().isLoading);
  protected readonly hasSelectedNumber = computed(
    () => !this.addButton() && !this.doNotCheckPhone() && !this.phonenumbererror() && this.choice().text !== '',
  );
  protected readonly phoneSelectorIsOpen = signal(false);
  private readonly isExpanded = signal(false);
  /** A long name shows whole. */
  protected readonly isExpandedState = computed(() => this.isExpanded() && this.hasSelectedNumber());

  private readonly destroyRef = inject(DestroyRef);
  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly injector = inject(Injector);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly telPipe = inject(TelPipe);
  private readonly box = viewChild<ElementRef<HTMLElement>>('box');
  private readonly chosen = viewChild<ElementRef<HTMLElement>>('chosen');
  private asked?: { locationId: LocationId; text: string; contacts: Promise<ContactLookup[]> };

  /** A new function for each dashboard, so that the list forgets the contacts of the last one. */
  protected readonly contacts = computed(() => {
    const locationId = this.locationId();
    return locationId === undefined ? undefined : (text: string) => this.getContacts(locationId, text);
  });

  /** Takes the text in the box as the choice. */
  validatePhoneNumber(): void {
    const text = this.phoneNumber().trim();
    const isNumber = this.isNumber(text);
    this.choose({
      text: isNumber ? this.domainUtilsService.prettyFormatPhoneNumber(text) : text,
      isError: !isNumber && !(text && this.doNotCheckPhone()),
      isLoading: isNumber,
    });
  }

  protected isNumber(text: string): boolean {
    const groups = text.replace(/[^\p{L}\d+/:\t]+/gu, ' ').trim();
    if (ownNumber.test(groups) || shortCode.test(groups)) return true;
    if (!this.domainUtilsService.isValidPhoneNumberSpecified(text)) return false;
    if (this.doNotCheckPhone() && /\p{L}/u.test(text)) return false;
    // "tel:202-555-0188" is a number, "204 W 42nd St, NY 10036" and "3/12/2026 9:00" have only as many digits.
    return [...phoneNumbersIn(text.replace(/[:<>]/g, ' '))].length === 1;
  }

  protected onHoverIn(): void {
    this.isExpanded.set(true);
    this.box()?.nativeElement.focus();
  }

  protected onHoverOut(): void {
    this.isExpanded.set(false);
  }

  protected toggleSelector(isOpen: boolean): void {
    this.phoneSelectorIsOpen.set(isOpen);
  }

  protected type(text: string): void {
    this.phoneNumber.set(text);
    // By the time the user leaves the box the answer is there, and the next click finds the recipient.
    if (this.domainUtilsService.isValidPhoneNumberSpecified(text)) void this.findContact(text);
  }

  protected selectPhoneNumberEnter(event: Event, typeahead: VlmTypeaheadDirective<ContactLookup>): void {
    // The press has chosen a suggestion.
    if (event.defaultPrevented) return;
    event.preventDefault();
    const text = this.phoneNumber().trim();
    if (text && !this.doNotCheckPhone() && !this.isNumber(text)) {
      const list = typeahead.vlmTypeahead();
      const isAnswered = typeahead.isOpen() && list.answeredText() === this.phoneNumber();
      const count = isAnswered ? list.filteredItems()?.length : 0;
      // Also for a text that is too short to be searched for by itself.
      if (!count) typeahead.search();
      else typeahead.focusNext();
      // Nobody else can be meant.
      if (count === 1) typeahead.focusNext();
      return;
    }
    typeahead.close();
    this.keepFocus();
    void this.selectPhoneNumber();
  }

  protected selectPhoneNumberBlur(box: HTMLElement): void {
    // Another window has the focus; the user comes back to type on.
    if (this.destroyRef.destroyed || box.ownerDocument.activeElement === box) return;
    void this.selectPhoneNumber();
    // By the next visit the contacts may have changed.
    this.asked = undefined;
  }

  protected selectContact(contact: ContactLookup): void {
    this.choose(this.addButton() ? noChoice : { text: this.nameOf(contact), contact, isError: false });
    this.keepFocus();
    this.selectPhone.emit({ phoneNumber: contact.phoneNumber, contact, isError: false });
  }

  protected remove(): void {
    const isKnown = this.choice().text !== '';
    this.choose(noChoice);
    this.keepFocus();
    if (isKnown) this.selectPhone.emit({ phoneNumber: '', isError: true });
  }

  /** Reports what is typed, unless it has been: Enter is followed by leaving the box. */
  protected async selectPhoneNumber(): Promise<void> {
    if (this.phoneNumber().trim() === this.choice().text) return;
    this.validatePhoneNumber();
    const choice = this.choice();
    const { text, isError, isLoading } = choice;
    if (!isLoading) {
      this.selectPhone.emit({ phoneNumber: text, isError });
      return;
    }
    const isAdded = this.addButton();
    if (isAdded) this.choose(noChoice);
    const contact = await this.findContact(text);
    // Another choice has taken the place of this one; numbers that are added stand side by side.
    if (this.destroyRef.destroyed || !(isAdded || this.choice() === choice)) return;
    // The box may hold the beginning of the next one already.
    if (!isAdded) this.choice.set({ text, contact, isError });
    const phoneNumber = contact?.phoneNumber ?? this.domainUtilsService.normalizePhoneNumber(text);
    this.selectPhone.emit({ phoneNumber, contact, isError });
  }

  private choose(choice: Choice): void {
    this.choice.set(choice);
    this.phoneNumber.set(choice.text);
  }

  /** The contact of the dashboard that is current by the time of the answer. */
  private async findContact(phoneNumber: string): Promise<ContactLookup | undefined> {
    const locationId = this.locationId();
    if (locationId === undefined) return undefined;
    // A number can be written to without knowing its contact.
    const contacts = await this.getContacts(locationId, phoneNumber).catch(() => []);
    if (locationId !== this.locationId()) return this.findContact(phoneNumber);
    return contacts.find((contact) => this.domainUtilsService.arePhonesTheSame(contact.phoneNumber, phoneNumber));
  }

  /** One request serves the suggestions and the number's contact. */
  private getContacts(locationId: LocationId, typed: string): Promise<ContactLookup[]> {
    const isWhole = this.domainUtilsService.isValidPhoneNumberSpecified(typed);
    const text = isWhole ? this.domainUtilsService.normalizePhoneNumber(typed) : typed.trim();
    if (this.asked?.locationId !== locationId || this.asked.text !== text) {
      const contacts = this.lookupApiService.getContactsLookup(locationId, text);
      const asked = { locationId, text, contacts };
      this.asked = asked;
      contacts.catch(() => this.asked === asked && (this.asked = undefined));
    }
    return this.asked.contacts;
  }

  private nameOf({ friendlyName, phoneNumber }: ContactLookup): string {
    return friendlyName || this.telPipe.transform(phoneNumber);
  }

  /** The focused control is about to give way to the other one. */
  private keepFocus(): void {
    afterNextRender(() => (this.box() ?? this.chosen())?.nativeElement.focus(), { injector: this.injector });
  }
}
