import {
  booleanAttribute,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { FormsModule, NgForm } from '@angular/forms';
import { countryStates } from '../../../business/lookups/country-states';
import type { IdNameRecord } from '../../../core/id-name-record';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { injectFirstErrorFocus } from '../../../kit/inputs/control/first-error-focus';
import { VlmErrorsSlot } from '../../../kit/inputs/control/vlm-errors-slot';
import { VlmMdDropdown } from '../../../kit/inputs/dropdowns/vlm-md-dropdown';
import { patternMask } from '../../../kit/inputs/masked/box-mask';
import { VlmMdMaskedInput } from '../../../kit/inputs/masked/vlm-md-masked-input';
import { VlmCheckbox } from '../../../kit/inputs/switches/vlm-checkbox';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmEmail, VlmPhone, VlmUri } from '../../../kit/inputs/validators/edit-validators';
import { VlmZip } from '../../../kit/inputs/validators/vlm-zip';
import { VlmPopperTooltip } from '../../../kit/popups/vlm-popper-tooltip';
import { attempt } from '../../../kit/requests/attempt';
import { loadedRecord } from '../../../kit/requests/loaded-record';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { AccountTendlcApiService } from '../api/account-tendlc-api-service';
import { DraftSaver } from '../draft-saver';
import type { TenDlcCompanyDetails } from '../tendlc-records';
import {
  eINCountries,
  individualId,
  politicalVerticalId,
  publicCompanyId,
  tenDLCAltBusinessTypes,
  tenDLCEntityTypes,
  tenDLCStockExchanges,
  tenDLCVerticals,
} from '../tendlc-tables';
import { TendlcCompanyDetails } from './tendlc-company-details';

const byName = <T extends IdNameRecord>(rows: readonly T[]) => [...rows].sort((a, b) => a.name.localeCompare(b.name));
const countryNames = new Intl.DisplayNames('en', { type: 'region' });

/** How those countries write the number under which a business pays taxes. */
const einFormats: Partial<Record<string, { label: string; mask: string; pattern: string }>> = {
  CA: { label: 'Business number', mask: '000000000', pattern: String.raw`\d{9}` },
  US: { label: 'EIN', mask: '00-0000000', pattern: String.raw`\d{2}-\d{7}` },
};

/** Registers the company with the carriers. What is entered is kept as a draft. */
@Component({
  selector: 'vlm-account2-tendlc-company-setup',
  imports: [
    FormsModule,
    TendlcCompanyDetails,
    VlmButton2,
    VlmCheckbox,
    VlmContentSpinner,
    VlmEmail,
    VlmErrorsSlot,
    VlmLoadFailed,
    VlmMdDropdown,
    VlmMdInput,
    VlmMdMaskedInput,
    VlmPhone,
    VlmPopperTooltip,
    VlmUri,
    VlmZip,
  ],
  templateUrl: './tendlc-company-setup.html',
  styleUrl: './tendlc-company-setup.scss',
})
export class TendlcCompanySetup {
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly onSubmit = output();
  /** The company may have arrived all the same, when only the answer was lost. */
  readonly onFailure = output();

  private readonly api = inject(AccountTendlcApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly form = viewChild(NgForm);
  private readonly drafts = new DraftSaver<TenDlcCompanyDetails>((details, doComplete) =>
    this.api.saveTenDlcRegistration(details, doComplete),
  );

  protected readonly loading = loadedRecord({
    owner: () => this.permissionsService.accountId,
    load: () => this.api.getTendlcCompany(),
    failure: 'There was error loading Account 10DLC company',
  });
  protected readonly data = linkedSignal(() => this.loading.value());
  protected readonly submitting = attempt();
  protected readonly isSubmitted = signal(false);
  private readonly focusFirstError = injectFirstErrorFocus();

  protected readonly tenDLCEntityTypes = byName(tenDLCEntityTypes);
  protected readonly tenDLCStockExchanges = tenDLCStockExchanges;
  protected readonly tenDLCVerticals = byName(tenDLCVerticals);
  protected readonly tenDLCAltBusinessTypes = tenDLCAltBusinessTypes;
  protected readonly eINCountries = eINCountries.map((country) => ({
    ...country,
    title: countryNames.of(country.name) ?? country.name,
  }));

  protected readonly isPublicTrade = computed(() => this.data()?.entityType?.id === publicCompanyId);
  protected readonly isIndividual = computed(() => this.data()?.entityType?.id === individualId);
  protected readonly isCanadaBA = computed(() => this.data()?.einCountry?.name === 'CA');
  protected readonly einFormat = computed(() => einFormats[this.data()?.einCountry?.name ?? '']);
  protected readonly isPoliticalVert = computed(() => this.data()?.tenDlcVertical?.id === politicalVerticalId);
  /** None for the countries that have no list. */
  protected readonly states = computed(
    () => countryStates.find(({ country }) => country === this.data()?.country?.name)?.states,
  );
  protected readonly selectedState = computed(() => this.states()?.find(({ name }) => name === this.data()?.state));

  protected readonly einHelp = computed(() =>
    this.isCanadaBA()
      ? 'The first nine digits of the business number that the Canada Revenue Agency gave you.'
      : 'The number under which your business pays taxes, as in the letter in which you got it.',
  );
  protected readonly sites = [
    { field: 'website', label: 'Website' },
    { field: 'privacyPolicyUrl', label: 'Privacy policy (optional)' },
    { field: 'termsAndConditionsUrl', label: 'Terms & conditions (optional)' },
  ] as const;

  protected readonly confirmations = [
    'The details above are those of our official registration documents.',
    'I may register this company with the carriers.',
    'We only text people who have agreed to hear from us.',
  ];
  protected readonly confirmed = signal<readonly boolean[]>(this.confirmations.map(() => false));

  /** The country as its list shows it. */
  protected titled(country?: IdNameRecord): IdNameRecord | undefined {
    return this.eINCountries.find(({ id }) => id === country?.id);
  }

  protected enter(field: keyof TenDlcCompanyDetails, value: string): void {
    this.change({ [field]: value });
  }

  protected change(part: Partial<TenDlcCompanyDetails>): void {
    this.data.update((data) => data && { ...data, ...part });
  }

  /** Takes a choice, which is a finished entry. */
  protected choose(part: Partial<TenDlcCompanyDetails>): void {
    this.change(part);
    this.save();
  }

  protected chooseEinCountry(einCountry: IdNameRecord): void {
    const format = einFormats[einCountry.name];
    const { ein } = this.data() ?? {};
    // The digits stay, as that country writes them.
    this.choose({ einCountry, ...(format && ein ? { ein: patternMask(format.mask).write(ein) } : {}) });
  }

  protected chooseCountry(country: IdNameRecord): void {
    const isOther = country.name !== this.data()?.country?.name;
    this.choose({ country, ...(isOther ? { state: '' } : {}) });
  }

  protected confirm(index: number, isConfirmed: boolean): void {
    this.confirmed.update((all) => all.map((each, i) => (i === index ? isConfirmed : each)));
  }

  protected save(): void {
    const data = this.data();
    if (data && !this.readonly()) this.drafts.save(data);
  }

  protected async submit(): Promise<void> {
    this.isSubmitted.set(true);
    const data = this.data();
    if (!data || this.form()?.invalid || !this.confirmed().every(Boolean)) {
      this.focusFirstError();
      return;
    }
    const isSent = await this.submitting.run('There was error submit Account 10DLC company', () =>
      this.drafts.submit(data),
    );
    (isSent ? this.onSubmit : this.onFailure).emit();
  }
}
