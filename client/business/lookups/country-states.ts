/**
 * Holds the states of the United States and the provinces of Canada as entries of code and full
 * name. Each table is written compactly as code to name and expanded once, when the module loads.
 * Lookups go by the country's two-letter code and must match its case. They hand out the shared
 * array itself, not a copy, so a caller that sorts or changes it alters it for everyone.
 */
export interface StateLookup {
  /** The postal code. */
  name: string;
  description: string;
}

export interface CountryStates {
  country: string;
  states: StateLookup[];
}

/**
 * AL: 'Alabama' becomes { name: 'AL', description: 'Alabama' }. Object.entries keeps the written
 * order for such keys, so the tables' order by full name, with AL before AK, is also the order of
 * the result.
 */
function states(table: Record<string, string>): StateLookup[] {
  return Object.entries(table).map(([name, description]) => ({ name, description }));
}

/** The states and provinces of the countries that accounts can lie in. */
export const countryStates: CountryStates[] = [
  {
    country: 'US',
    states: states({
      AL: 'Alabama',
      AK: 'Alaska',
      AZ: 'Arizona',
      AR: 'Arkansas',
      CA: 'California',
      CO: 'Colorado',
      CT: 'Connecticut',
      DE: 'Delaware',
      FL: 'Florida',
      GA: 'Georgia',
      HI: 'Hawaii',
      ID: 'Idaho',
      IL: 'Illinois',
      IN: 'Indiana',
      IA: 'Iowa',
      KS: 'Kansas',
      KY: 'Kentucky',
      LA: 'Louisiana',
      ME: 'Maine',
      MD: 'Maryland',
      MA: 'Massachusetts',
      MI: 'Michigan',
      MN: 'Minnesota',
      MS: 'Mississippi',
      MO: 'Missouri',
      MT: 'Montana',
      NE: 'Nebraska',
      NV: 'Nevada',
      NH: 'New Hampshire',
      NJ: 'New Jersey',
      NM: 'New Mexico',
      NY: 'New York',
      NC: 'North Carolina',
      ND: 'North Dakota',
      OH: 'Ohio',
      OK: 'Oklahoma',
      OR: 'Oregon',
      PA: 'Pennsylvania',
      RI: 'Rhode Island',
      SC: 'South Carolina',
      SD: 'South Dakota',
      TN: 'Tennessee',
      TX: 'Texas',
      UT: 'Utah',
      VT: 'Vermont',
      VA: 'Virginia',
      WA: 'Washington',
      WV: 'West Virginia',
      WI: 'Wisconsin',
      WY: 'Wyoming',
    }),
  },
  {
    country: 'CA',
    states: states({
      AB: 'Alberta',
      BC: 'British Columbia',
      MB: 'Manitoba',
      NB: 'New Brunswick',
      NL: 'Newfoundland and Labrador',
      NT: 'Northwest Territories',
      NS: 'Nova Scotia',
      NU: 'Nunavut',
      ON: 'Ontario',
      PE: 'Prince Edward Island',
      QC: 'Quebec',
      SK: 'Saskatchewan',
      YT: 'Yukon Territory',
    }),
  },
];

/** None for the countries that have no list. */
export const statesOf = (code: string) => countryStates.find(({ country }) => country === code)?.states;
