import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { statesOf } from '../../../business/lookups/country-states';
import { fieldsOfForm } from '../control/submitted-form';
import { VlmMdDropdown } from '../dropdowns/vlm-md-dropdown';
import { VlmMdInput } from '../text/vlm-md-input';
import { VlmZip } from '../validators/vlm-zip';

export interface PostalAddress {
  /** Its two letters. */
  country: string;
  state: string;
  city: string;
  streetAddress: string;
  postalCode: string;
}

/** The fields of an address, which belong to the form around them and to its grid. */
@Component({
  selector: 'vlm-address-fields',
  imports: [FormsModule, VlmMdDropdown, VlmMdInput, VlmZip],
  template: `
    <vlm-md-dropdown
      name="country"
      label="Country"
      [required]="required()"
      [items]="countries()"
      [ngModel]="country()"
      (ngModelChange)="chooseCountry($event.id)"
    />
    @if (states(); as states) {
      <vlm-md-dropdown
        name="state"
        titleField="description"
        valueField="name"
        [label]="address().country === 'CA' ? 'Province' : 'State'"
        [required]="required()"
        [items]="states"
        [ngModel]="state()"
        (ngModelChange)="choose({ state: $event.name })"
      />
    } @else if (!required()) {
      <vlm-md-input
        name="state"
        label="State"
        smaxlength="2"
        [ngModel]="address().state"
        (ngModelChange)="onChange.emit({ state: $event })"
      />
    }
    <vlm-md-input
      name="city"
      label="City"
      editIcon
      [smaxlength]="cityLength()"
      [required]="required()"
      [ngModel]="address().city"
      (ngModelChange)="onChange.emit({ city: $event })"
    />
    <vlm-md-input
      name="streetAddress"
      autocomplete="street-address"
      editIcon
      [label]="streetLabel()"
      [smaxlength]="streetLength()"
      [required]="required()"
      [ngModel]="address().streetAddress"
      (ngModelChange)="onChange.emit({ streetAddress: $event })"
    />
    <vlm-md-input
      name="postalCode"
      label="Postal code"
      autocomplete="postal-code"
      editIcon
      smaxlength="10"
      [required]="required()"
      [vlmZip]="states() ? address().country : null"
      [ngModel]="address().postalCode"
      (ngModelChange)="onChange.emit({ postalCode: $event })"
    />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  viewProviders: [fieldsOfForm],
})
export class VlmAddressFields {
  readonly address = input.required<PostalAddress>();
  readonly countries = input.required<readonly { id: string; name: string }[]>();
  readonly required = input(false, { transform: booleanAttribute });
  readonly streetLabel = input('Street address');
  readonly cityLength = input(100);
  readonly streetLength = input(100);
  readonly onChange = output<Partial<PostalAddress>>();
  /** A country or state was taken from its list, which is a finished entry. */
  readonly onChosen = output();

  /** One that the list lacks shows by its letters. */
  protected readonly country = computed(() => {
    const { country: id } = this.address();
    return this.countries().find((country) => country.id === id) ?? (id ? { id, name: id } : undefined);
  });
  protected readonly states = computed(() => statesOf(this.address().country));
  protected readonly state = computed(() => this.states()?.find(({ name }) => name === this.address().state));

  protected chooseCountry(country: string): void {
    // The states of the former country are none of the new one.
    this.choose(country === this.address().country ? { country } : { country, state: '' });
  }

  protected choose(part: Partial<PostalAddress>): void {
    this.onChange.emit(part);
    this.onChosen.emit();
  }
}
