import { Component, computed, inject, linkedSignal } from '@angular/core';
import { FormControl, FormsModule } from '@angular/forms';
import { countryStates } from '@client/business/lookups/country-states';
import { HasChangesService } from '@client/core/lifecycle/has-changes-service';
import { VlmBlackInput } from '@client/kit/inputs/black/vlm-black-input';
import { VlmValidators } from '@client/kit/inputs/validators/vlm-validators';
import { VlmZip } from '@client/kit/inputs/validators/vlm-zip';
import { changesOf } from '@client/kit/requests/latest';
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
  imports: [FormsModule, VlmAdminChoice, VlmBlackInput, VlmZip],
  template: `
    <section>
      <h2>Address</h2>
      <div class="vlm-admin-fields" (focusout)="hasChangesService.isAsking || save()">
        <vlm-admin-choice
          label="Country"
          [items]="countries"
          [selectedId]="address().country"
          (choose)="selectCountry($event.id)"
        />
        @if (states(); as states) {
          <vlm-admin-choice
            label="State"
            [items]="states"
            [selectedId]="address().state"
            (choose)="change({ state: $event.id }); save()"
          />
        } @else {
          <vlm-black-input
            label="State"
            smaxlength="2"
            [ngModel]="address().state"
            (ngModelChange)="change({ state: $event })"
          />
        }
        <vlm-black-input
          label="City"
          smaxlength="32"
          [ngModel]="address().city"
          (ngModelChange)="change({ city: $event })"
        />
        <vlm-black-input
          label="Street Address"
          smaxlength="64"
          [ngModel]="address().streetAddress"
          (ngModelChange)="change({ streetAddress: $event })"
        />
        <vlm-black-input
          label="Postal Code"
          smaxlength="10"
          [vlmZip]="zipCountry()"
          [ngModel]="address().postalCode"
          (ngModelChange)="change({ postalCode: $event })"
        />
      </div>
    </section>
  `,
})
export class AdminAccountAddressForm {
  private readonly adminAccountService = inject(AdminAccountService);
  protected readonly hasChangesService = inject(HasChangesService);
  private readonly stored = computed((): AdminAccountAddress => {
    const account = this.adminAccountService.accountOverview();
    const { country = '', state = '', city = '', streetAddress = '', postalCode = '' } = account ?? {};
    return { country, state, city, streetAddress, postalCode };
  });
  /** What has been typed and not saved yet. */
  private readonly edits = linkedSignal<number | undefined, Partial<AdminAccountAddress>>({
    source: this.adminAccountService.accountId,
    computation: () => ({}),
  });
  protected readonly address = computed(() => ({ ...this.stored(), ...this.edits() }));

  protected readonly countries = countries;
  protected readonly states = computed(() =>
    countryStates
      .find(({ country }) => country === this.address().country)
      ?.states.map(({ name, description }) => ({ id: name, name: description })),
  );
  /** Where no form is known, any will do. */
  protected readonly zipCountry = computed(() => (this.states() ? this.address().country.toLowerCase() : null));

  protected change(change: Partial<AdminAccountAddress>): void {
    this.edits.update((edits) => ({ ...edits, ...change }));
  }

  hasChanges(): boolean {
    return Object.keys(changesOf(this.stored(), this.address())).length > 0;
  }

  discard(): void {
    this.edits.set({});
  }

  /** A postal code of another form waits until it is mended, or the country that it belongs to is chosen. */
  async save(): Promise<boolean> {
    const { postalCode, ...edits } = this.edits();
    const country = this.zipCountry();
    const isValid = country === null || !VlmValidators.zip(country)(new FormControl(postalCode));
    const change: Partial<AdminAccountAddress> = isValid && postalCode !== undefined ? { ...edits, postalCode } : edits;
    if (!(await this.adminAccountService.changeAddress(change))) return false;
    // Typing may have gone on meanwhile.
    this.edits.update((now) =>
      Object.fromEntries(
        Object.entries(now).filter(([name, value]) => value !== change[name as keyof AdminAccountAddress]),
      ),
    );
    return isValid;
  }

  /** The states of the former country are none of the new one. */
  protected selectCountry(country: string): void {
    if (country !== this.address().country) this.change({ country, state: '' });
    void this.save();
  }
}
