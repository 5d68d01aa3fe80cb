import { Component, computed, inject, linkedSignal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { countryStates } from '@client/business/lookups/country-states';
import { VlmBlackInput } from '@client/kit/inputs/black/vlm-black-input';
import { VlmErrorsSlot } from '@client/kit/inputs/control/vlm-errors-slot';
import { VlmZip } from '@client/kit/inputs/validators/vlm-zip';
import { VlmAdminChoice } from '../../core/choice/vlm-admin-choice';
import { AdminAccountService } from '../admin-account-service';
import type { AdminAccountAddress } from '../api/admin-account-dto';

/** Any country without a list of its states. */
const elsewhere = 'XX';
const countries = [
  { id: 'US', name: 'United States' },
  { id: 'CA', name: 'Canada' },
  { id: elsewhere, name: 'Other' },
];

/** The postal address of the account, of which each part is saved when its field is left. */
@Component({
  selector: 'vlm-admin-account-address-form',
  imports: [FormsModule, VlmAdminChoice, VlmBlackInput, VlmErrorsSlot, VlmZip],
  template: `
    <h2>Address</h2>
    <div class="vlm-admin-fields">
      <vlm-admin-choice
        label="Country"
        [items]="countries"
        [placeholder]="address().country"
        [selectedId]="address().country"
        (choose)="selectCountry($event.id)"
      />
      @if (states(); as states) {
        <vlm-admin-choice
          label="State"
          [items]="states"
          [placeholder]="address().state"
          [selectedId]="address().state"
          (choose)="save({ state: $event.id })"
        />
      } @else {
        <vlm-black-input
          label="State"
          smaxlength="2"
          [ngModel]="address().state"
          (ngModelChange)="change({ state: $event })"
          (focusout)="save({ state: address().state })"
        />
      }
      <vlm-black-input
        label="City"
        smaxlength="32"
        [ngModel]="address().city"
        (ngModelChange)="change({ city: $event })"
        (focusout)="save({ city: address().city })"
      />
      <vlm-black-input
        label="Street Address"
        smaxlength="64"
        [ngModel]="address().streetAddress"
        (ngModelChange)="change({ streetAddress: $event })"
        (focusout)="save({ streetAddress: address().streetAddress })"
      />
      <vlm-black-input
        #postalCode="ngModel"
        label="Postal Code"
        smaxlength="10"
        [vlmZip]="states() ? address().country.toLowerCase() : null"
        [ngModel]="address().postalCode"
        (ngModelChange)="change({ postalCode: $event })"
        (focusout)="postalCode.valid && save({ postalCode: address().postalCode })"
      >
        <ng-template vlmErrorsSlot>Please enter a valid postal code</ng-template>
      </vlm-black-input>
    </div>
  `,
  styles: `
    h2 {
      margin-bottom: var(--space-3);
    }
  `,
})
export class AdminAccountAddressForm {
  private readonly adminAccountService = inject(AdminAccountService);
  private readonly stored = computed<AdminAccountAddress>(
    () => {
      const {
        country = '',
        state = '',
        city = '',
        streetAddress = '',
        postalCode = '',
      } = this.adminAccountService.accountOverview() ?? {};
      return { country, state, city, streetAddress, postalCode };
    },
    { equal: (a, b) => JSON.stringify(a) === JSON.stringify(b) },
  );
  /** As it is being typed. */
  protected readonly address = linkedSignal(() => this.stored());

  protected readonly countries = countries;
  protected readonly states = computed(() =>
    countryStates
      .find(({ country }) => country === this.address().country)
      ?.states.map(({ name, description }) => ({ id: name, name: description })),
  );

  protected change(change: Partial<AdminAccountAddress>): void {
    this.address.update((address) => ({ ...address, ...change }));
  }

  protected save(change: Partial<AdminAccountAddress>): void {
    const stored = this.stored();
    const isNew = Object.entries(change).some(([name, value]) => stored[name as keyof AdminAccountAddress] !== value);
    if (isNew) this.adminAccountService.changeAddress(change);
  }

  /** The states of the former country are none of the new one. */
  protected selectCountry(country: string): void {
    this.save({ country, state: country === this.stored().country ? this.stored().state : '' });
  }
}
