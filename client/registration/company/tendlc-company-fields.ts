/*
 * Edits the details of a company as part of a surrounding form. The details live in a two-way
 * model and are replaced by a changed copy on every edit, through change(); the computed fields
 * derive from them which inputs, labels and formats apply. Typing changes the model silently,
 * while a choice, Enter or leaving an input also emits onEntered, which tells the parent that an
 * entry is finished.
 */
import { Component, computed, model, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { IdNameRecord } from '../../core/id-name-record';
import { fieldsOfForm } from '../../kit/inputs/control/submitted-form';
import { VlmErrorsSlot } from '../../kit/inputs/control/vlm-errors-slot';
import type { PostalAddress } from '../../kit/inputs/address/vlm-address-fields';
import { VlmAddressFields } from '../../kit/inputs/address/vlm-address-fields';
import { VlmMdDropdown } from '../../kit/inputs/dropdowns/vlm-md-dropdown';
import { patternMask } from '../../kit/inputs/masked/box-mask';
import { VlmMdMaskedInput } from '../../kit/inputs/masked/vlm-md-masked-input';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmEmail, VlmPhone, VlmUri } from '../../kit/inputs/validators/edit-validators';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import type { TenDlcCompanyDetails } from '../../business/registration/tendlc-records';
import {
  byName,
  eINCountries,
  individualId,
  politicalVerticalId,
  publicCompanyId,
  tenDLCAltBusinessTypes,
  tenDLCEntityTypes,
  tenDLCStockExchanges,
  tenDLCVerticals,
} from '../../business/registration/tendlc-tables';

/**
 * Turns region codes into English names: 'CA' becomes 'Canada'.
 */
const countryNames = new Intl.DisplayNames('en', { type: 'region' });
/**
 * Stands in the list for having no business type, as chooseBusinessType() turns it into undefined.
 * Its id 0 must not be used by a real type.
 */
const nothing: IdNameRecord = { id: 0, name: '(Empty)' };

/** How those countries write the number under which a business pays taxes. */
const einFormats: Partial<Record<string, { label: string; mask: string; pattern: string }>> = {
  CA: { label: 'Business number', mask: '000000000', pattern: String.raw`\d{9}` },
  US: { label: 'EIN', mask: '00-0000000', pattern: String.raw`\d{2}-\d{7}` },
};

/** What the carriers want to know of a company: the fields of the form around it. */
@Component({
  selector: 'vlm-tendlc-company-fields',
  imports: [
    FormsModule,
    VlmAddressFields,
    VlmEmail,
    VlmErrorsSlot,
    VlmMdDropdown,
    VlmMdInput,
    VlmMdMaskedInput,
    VlmPhone,
    VlmPopperTooltip,
    VlmUri,
  ],
  templateUrl: './tendlc-company-fields.html',
  styleUrl: './tendlc-company-fields.scss',
  viewProviders: [fieldsOfForm],
  host: { '(focusout)': 'finishText($event)', '(keydown.enter)': 'finishText($event)' },
})
export class TendlcCompanyFields {
  readonly details = model.required<TenDlcCompanyDetails>();
  /** A choice was taken, or a text is finished. */
  readonly onEntered = output();

  protected readonly tenDLCEntityTypes = byName(tenDLCEntityTypes);
  protected readonly tenDLCStockExchanges = tenDLCStockExchanges;
  protected readonly tenDLCVerticals = byName(tenDLCVerticals);
  protected readonly tenDLCAltBusinessTypes = [nothing, ...tenDLCAltBusinessTypes];
  /**
   * The table keeps the letters of a country in name. They become the id here and the readable
   * name takes their place, so { name: 'CA' } turns into { id: 'CA', name: 'Canada' }.
   */
  protected readonly eINCountries = eINCountries.map(({ name: id }) => ({ id, name: countryNames.of(id) ?? id }));

  /** One that the list lacks shows by its letters. */
  protected readonly einCountry = computed(() => {
    const id = this.details().einCountry?.name;
    return this.eINCountries.find((country) => country.id === id) ?? (id ? { id, name: id } : undefined);
  });
  /**
   * Flattens the country record to its letters and fills missing parts with empty strings, as the
   * address fields work with plain strings. changeAddress() is the way back.
   */
  protected readonly address = computed((): PostalAddress => {
    const { country, state = '', city = '', streetAddress = '', postalCode = '' } = this.details();
    return { country: country?.name ?? '', state, city, streetAddress, postalCode };
  });

  protected readonly isPublicTrade = computed(() => this.details().entityType?.id === publicCompanyId);
  protected readonly isIndividual = computed(() => this.details().entityType?.id === individualId);
  protected readonly isCanadaBA = computed(() => this.details().einCountry?.name === 'CA');
  /**
   * Undefined for a country without an entry in einFormats, and also while no country is chosen,
   * since there is no entry under the empty string.
   */
  protected readonly einFormat = computed(() => einFormats[this.details().einCountry?.name ?? '']);
  protected readonly isPoliticalVert = computed(() => this.details().tenDlcVertical?.id === politicalVerticalId);

  protected readonly einHelp = computed(() =>
    this.isCanadaBA()
      ? 'The first nine digits of the business number that the Canada Revenue Agency gave you.'
      : 'The number under which your business pays taxes, as in the letter in which you got it.',
  );
  /**
   * The literal types from "as const" let each field name pass as a key of the details, as enter()
   * requires.
   */
  protected readonly sites = [
    { field: 'website', label: 'Website' },
    { field: 'privacyPolicyUrl', label: 'Privacy policy (optional)' },
    { field: 'termsAndConditionsUrl', label: 'Terms & conditions (optional)' },
  ] as const;

  protected enter(field: keyof TenDlcCompanyDetails, value: string): void {
    this.change({ [field]: value });
  }

  protected change(part: Partial<TenDlcCompanyDetails>): void {
    // Builds a new object, because a signal does not notice a change inside the old one. A key
    // that is present with the value undefined clears that field; a key that is absent leaves it
    // alone.
    this.details.update((details) => ({ ...details, ...part }));
  }

  /** Takes a choice, which is a finished entry. */
  protected choose(part: Partial<TenDlcCompanyDetails>): void {
    // The change comes first, so a parent that reacts to onEntered finds the new value in the
    // details.
    this.change(part);
    this.onEntered.emit();
  }

  protected chooseBusinessType(businessType: IdNameRecord): void {
    // The key is passed even when the value is undefined, and this is what removes an earlier
    // choice.
    this.choose({ businessType: businessType.id === nothing.id ? undefined : businessType });
  }

  protected chooseEinCountry(id: string): void {
    const einCountry = eINCountries.find(({ name }) => name === id);
    const format = einFormats[id];
    // Without a format for the country, or without a number, ein is left out of the change
    // altogether and whatever was typed remains.
    const { ein } = this.details();
    // The digits stay, as that country writes them.
    this.choose({ einCountry, ...(format && ein ? { ein: patternMask(format.mask).write(ein) } : {}) });
  }

  /**
   * The address names its country by letters and the details hold a record, so it is looked up. If
   * the part has no country, or one that the table lacks, the earlier country stays. This goes
   * through change(), so it does not count as a finished entry.
   */
  protected changeAddress({ country: id, ...part }: Partial<PostalAddress>): void {
    const country = eINCountries.find(({ name }) => name === id);
    this.change(country ? { ...part, country } : part);
  }

  /**
   * The host hears focusout and Enter from everything inside it. Checking for an input element
   * keeps buttons and other elements from counting as finished text. Leaving an input emits even
   * if its text is unchanged.
   */
  protected finishText({ target }: Event): void {
    if (target instanceof HTMLInputElement) this.onEntered.emit();
  }
}
