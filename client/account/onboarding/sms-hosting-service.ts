import { Service } from '@angular/core';
import { madeOnce } from '../../core/api/made-once';

export interface SmsHostingCountry {
  code: string;
  name: string;
}

@Service()
export class SmsHostingService {
  /** Where numbers can be had; the first is the default. */
  readonly countries: readonly SmsHostingCountry[] = [
    { code: 'US', name: 'United States' },
    { code: 'CA', name: 'Canada' },
  ];

  readonly getNumber = madeOnce();
  /** Numbers that the account may have got although no answer came, also to screens that have closed since. */
  readonly ordered = new Set<string>();

  countryOf(code?: string): SmsHostingCountry {
    return this.countries.find((country) => country.code === code) ?? this.countries[0];
  }
}
