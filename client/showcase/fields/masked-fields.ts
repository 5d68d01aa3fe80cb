import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { PostalAddress } from '../../kit/inputs/address/vlm-address-fields';
import { VlmAddressFields } from '../../kit/inputs/address/vlm-address-fields';
import { VlmBlackAreaInput } from '../../kit/inputs/black/vlm-black-area-input';
import { VlmBlackCurrencyInput } from '../../kit/inputs/black/vlm-black-currency-input';
import { VlmBlackInput } from '../../kit/inputs/black/vlm-black-input';
import { VlmMdCurrencyInput } from '../../kit/inputs/masked/vlm-md-currency-input';
import { VlmMdMaskedInput } from '../../kit/inputs/masked/vlm-md-masked-input';
import { VlmEin } from '../../kit/inputs/validators/edit-validators';
import { Sample } from '../sample';

@Component({
  selector: 'vlm-showcase-masked-fields',
  imports: [
    FormsModule,
    Sample,
    VlmAddressFields,
    VlmBlackAreaInput,
    VlmBlackCurrencyInput,
    VlmBlackInput,
    VlmEin,
    VlmMdCurrencyInput,
    VlmMdMaskedInput,
  ],
  templateUrl: './masked-fields.html',
  styles: `
    .vlm-address {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--space-3);
      width: 100%;
    }

    vlm-md-currency-input,
    vlm-md-masked-input,
    vlm-black-input,
    vlm-black-currency-input,
    vlm-black-area-input {
      width: 320px;
      max-width: 100%;
      align-self: flex-start;
    }
  `,
})
export class MaskedFields {
  protected readonly nothing = signal<number | null>(null);
  protected readonly amount = signal<number | null>(1234.5);
  protected readonly ein = signal('123456789');
  protected readonly empty = signal('');
  protected readonly company = signal('Harbor Dental');
  protected readonly key = signal('hk-20-555-0142');
  protected readonly reason = signal('');
  protected readonly countries = [
    { id: 'CA', name: 'Canada' },
    { id: 'MX', name: 'Mexico' },
  ];
  protected readonly address = signal<PostalAddress>({
    country: 'CA',
    state: 'ON',
    city: 'Toronto',
    streetAddress: '12 Harbor Street',
    postalCode: 'M5V 2T6',
  });

  protected changeAddress(part: Partial<PostalAddress>): void {
    this.address.update((address) => ({ ...address, ...part }));
  }
}
