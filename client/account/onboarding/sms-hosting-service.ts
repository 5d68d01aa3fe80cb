import { Service } from '@angular/core';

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

  countryOf(code?: string): SmsHostingCountry {
    return this.countries.find((country) => country.code === code) ?? this.countries[0];
  }
}
