/*
 * Holds the choices of the registration forms: entity types, exchanges, verticals, countries, use
 * cases and ways to opt in. The map service finds rows here by id, or countries by name, and hands
 * out the rows themselves, so a change to a row would show wherever it is in use. Named ids stand
 * beside the tables for rows that code has to tell apart.
 */
import type { IdNameRecord } from '../../core/id-name-record';
import type { TenDlcOption, TenDlcUseCaseDefinition } from './tendlc-records';

/**
 * Sorts a copy, because sort works in place and would reorder a shared table. The entity types
 * come out as Government, Individual, Non-profit organization, Private company, Publicly traded
 * company, with the ids 5, 3, 4, 1, 2.
 */
export const byName = <T extends IdNameRecord>(rows: readonly T[]): T[] =>
  [...rows].sort((a, b) => a.name.localeCompare(b.name));

// The ids are those of the service.

export const publicCompanyId = 2;
/**
 * Used in the table below as well, so that the row and the code that asks for it can't drift
 * apart.
 */
export const individualId = 3;
/**
 * An id among the verticals. The use case of the same name has another one, 14, so the two must
 * not be compared.
 */
export const politicalVerticalId = 18;

/**
 * Here the ids are written out, so rows may change places without changing what is sent.
 */
export const tenDLCEntityTypes: IdNameRecord[] = [
  { id: 1, name: 'Private company' },
  { id: publicCompanyId, name: 'Publicly traded company' },
  { id: individualId, name: 'Individual' },
  { id: 4, name: 'Non-profit organization' },
  { id: 5, name: 'Government' },
];

/**
 * The id is the place in the list, counted from 1: the first has 1 and 'Other', the twentieth, has
 * 20. A name that is put in or taken out before the end shifts the ids of those after it, and
 * stored registrations would then show another exchange.
 */
export const tenDLCStockExchanges: IdNameRecord[] = [
  'NASDAQ',
  'NYSE',
  'AMEX',
  'TSX',
  'TSXV',
  'LSE',
  'Euronext',
  'Frankfurt',
  'SIX Swiss Exchange',
  'Nasdaq Nordic',
  'ASX',
  'JPX',
  'SEHK',
  'SGX',
  'BSE',
  'NSE',
  'B3',
  'BMV',
  'JSE',
  'Other',
].map((name, i) => ({ id: i + 1, name }));

/**
 * An id that is missing here still shows, as 'Other (23)' for 23, and goes back unchanged.
 */
export const tenDLCVerticals: TenDlcOption[] = [
  { id: 1, name: 'Agriculture', description: 'Farms, forestry, fishing and their suppliers' },
  { id: 2, name: 'Communication', description: 'Telephone, internet and media services' },
  { id: 3, name: 'Construction', description: 'Builders, craftspeople and materials' },
  { id: 4, name: 'Education', description: 'Schools, colleges, courses and tutoring' },
  { id: 5, name: 'Energy', description: 'Power, gas, water and waste' },
  { id: 6, name: 'Entertainment', description: 'Events, sports, arts and leisure' },
  { id: 7, name: 'Financial services', description: 'Banks, accounting, investment and tax advice' },
  { id: 8, name: 'Gambling', description: 'Lotteries, betting and casinos' },
  { id: 9, name: 'Government', description: 'Offices and services of towns, states and the country' },
  { id: 10, name: 'Healthcare', description: 'Practices, hospitals, pharmacies and care' },
  { id: 11, name: 'Hospitality', description: 'Hotels, restaurants and travel' },
  { id: 12, name: 'Insurance', description: 'Insurers, brokers and agents' },
  { id: 13, name: 'Legal', description: 'Law firms and legal services' },
  { id: 14, name: 'Manufacturing', description: 'Makers of goods and parts' },
  { id: 15, name: 'Non-profit', description: 'Charities, churches and associations' },
  { id: 16, name: 'Postal and delivery', description: 'Letters, parcels and couriers' },
  { id: 17, name: 'Professional services', description: 'Consulting, staffing, marketing and personal care' },
  { id: politicalVerticalId, name: 'Political', description: 'Campaigns, parties and committees' },
  { id: 19, name: 'Real estate', description: 'Sales, rentals and property management' },
  { id: 20, name: 'Retail', description: 'Shops, online shops and consumer products' },
  { id: 21, name: 'Technology', description: 'Software, computers and IT services' },
  { id: 22, name: 'Transportation', description: 'Car sales and repair, freight and passenger transport' },
];

/**
 * Kinds of identifier rather than kinds of company. The chosen row is sent as businessTypeId, and
 * its key is left out when none is chosen.
 */
export const tenDLCAltBusinessTypes: IdNameRecord[] = [
  { id: 1, name: 'DUNS' },
  { id: 2, name: 'GIIN' },
  { id: 3, name: 'LEI' },
];

/** By their two letters. */
export const eINCountries: IdNameRecord[] = [
  'US',
  'CA',
  'AU',
  'AT',
  'BE',
  'BR',
  'CH',
  'DE',
  'DK',
  'ES',
  'FI',
  'FR',
  'GB',
  'IE',
  'IL',
  'IN',
  'IT',
  'JP',
  'MX',
  'NL',
  'NO',
  'NZ',
  'PL',
  'PT',
  'SE',
  'SG',
].map((name, i) => ({ id: i + 1, name }));

/**
 * The rows 11 to 15 are marked notsub, which leaves 1 to 10 as possible parts of another use case.
 * Only 11 and 12 have parts. A new row is offered as a part unless it is marked, and the parts
 * appear in the order of this table.
 */
export const useCaseDefinitions: TenDlcUseCaseDefinition[] = [
  { id: 1, name: 'Customer Care', description: 'Questions, answers and help for your customers' },
  { id: 2, name: 'Marketing', description: 'Offers, promotions and news about what you sell' },
  { id: 3, name: 'Account Notifications', description: 'Changes and reminders about a customer’s account' },
  { id: 4, name: 'Delivery Notifications', description: 'Where an order is and when it arrives' },
  { id: 5, name: 'Higher Education', description: 'Messages of colleges and universities to their students' },
  { id: 6, name: 'Polling and Voting', description: 'Surveys and votes that are not political' },
  {
    id: 7,
    name: 'Public Service Announcement',
    description: 'Information that raises awareness of an important topic',
  },
  { id: 8, name: 'Security Alert', description: 'Notices that a system may be at risk' },
  { id: 9, name: 'Two-Factor Authentication', description: 'Codes with which people log in' },
  { id: 10, name: 'Fraud Alert', description: 'Notices about suspicious activity on an account' },
  {
    id: 11,
    name: 'Mixed',
    description: 'Two to five of the use cases above in one',
    hasSubUseCases: true,
    notsub: true,
  },
  {
    id: 12,
    name: 'Low Volume Mixed',
    description: 'Two to five of the use cases above, with few messages a day',
    hasSubUseCases: true,
    notsub: true,
  },
  { id: 13, name: 'Charity', description: 'Messages of a registered charity to its supporters', notsub: true },
  { id: 14, name: 'Political', description: 'Messages of a campaign, party or committee', notsub: true },
  { id: 15, name: 'Emergency', description: 'Notices in a natural disaster or another emergency', notsub: true },
];

/**
 * Plain numbers, as they are stored in optInMethodId. Keyword and form, 2 and 3, count as document
 * methods below; a missing id does not.
 */
export const OptInMethod = { verbal: 1, keyword: 2, form: 3, website: 4 } as const;

/**
 * Takes its ids from OptInMethod, so a choice in the form and the checks in code mean the same
 * number.
 */
export const optInMethods: IdNameRecord[] = [
  { id: OptInMethod.verbal, name: 'Verbally, by phone or in person' },
  { id: OptInMethod.keyword, name: 'By texting the built-in keyword “optin”' },
  { id: OptInMethod.form, name: 'On a paper or digital form' },
  { id: OptInMethod.website, name: 'On our website' },
];

/** Those that need an uploaded document. */
export const isDocumentMethod = (id?: number): boolean => id === OptInMethod.keyword || id === OptInMethod.form;

/** The forms that can be downloaded, by the service's names. */
export const TenDlcOptInFormKind = { DigitalPaper: 'DigitalPaper', Keyword: 'Keyword' } as const;
/**
 * The union 'DigitalPaper' | 'Keyword', drawn from the values of the constant; a kind that is
 * added there is allowed here at once. The text itself goes into the download's query.
 */
export type TenDlcOptInFormKind = (typeof TenDlcOptInFormKind)[keyof typeof TenDlcOptInFormKind];
