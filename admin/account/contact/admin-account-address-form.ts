import { Component, computed, inject, linkedSignal } from '@angular/core';
import { FormControl, FormsModule } from '@angular/forms';
import { statesOf } from '@client/business/lookups/country-states';
import { HasChangesService } from '@client/core/lifecycle/has-changes-service';
import { VlmAddressFields } from '@client/kit/inputs/address/vlm-address-fields';
import { VlmValidators } from '@client/kit/inputs/validators/vlm-validators';
import { changesOf } from '@client/kit/requests/latest';
import { AdminAccountService } from '../admin-account-service';
import type { AdminAccountAddress } from '../api/admin-account-dto';

const countries = [
  { id: 'US', name: 'United States' },
  { id: 'CA', name: 'Canada' },
  // Any country without a list of its states.
  { id: 'XX', name: 'Other' },
];

/** The postal address of the account, of which each part is saved when its field is left, or by Enter. */
@Component({
  selector: 'vlm-admin-account-address-form',
  imports: [FormsModule, VlmAddressFields],
  template: `
    <section>
      <h2>Address</h2>
      <form class="vlm-admin-fields" (focusout)="hasChangesService.isAsking || save()" (keydown.enter)="save()">
        <vlm-address-fields
          [cityLength]="32"
          [streetLength]="64"
          [address]="address()"
          [countries]="countries"
          (onChange)="change($event)"
          (onChosen)="save()"
        />
      </form>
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
    const { country } = this.address();
    // Where no form is known, any will do.
    const isValid = !statesOf(country) || !VlmValidators.zip(country)(new FormControl(postalCode));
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
}
