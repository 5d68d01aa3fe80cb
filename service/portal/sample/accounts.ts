/*
 * Builds the directory that staff search: the sample business that users sign in to, and 5000
 * invented accounts around it. Partners are made first, as accounts are assigned to them; then
 * each account gets its record, staff file, integrations, users and dashboards in one pass. All
 * chance comes from one generator with a fixed seed and all dates are counted back from `now`, so
 * everything but the dates repeats at each start.
 */
import { Business } from '../../business/business.ts';
import { firstNames, lastNames } from '../../business/sample/names.ts';
import { dashboard, user } from '../../business/sample/office.ts';
import { noPayments } from '../../business/sample/account-payments.ts';
import { Random } from '../../business/sample/random.ts';
import { notRegistered, registered } from '../../business/sample/registration.ts';
import { usualAccount } from '../../business/sample/office.ts';
import type { Provider } from '../../integrations/providers.ts';
import { Directory } from '../directory.ts';
import type { AccountFile } from '../records.ts';
import { addGroupMessages } from './group-messages.ts';
import { addPartners } from './partners.ts';

const day = 86_400_000;
/**
 * The lists below begin with a line break; without the trim their first item would be empty.
 */
const words = (text: string) => text.trim().split(/\s+/);
/**
 * Split at commas, as many trades have two words. The spaces around a comma go too, and with them
 * the line breaks.
 */
const phrases = (text: string) => text.trim().split(/\s*,\s*/);

/**
 * The order counts: an account's place in the sequence picks its town, so adding or moving one
 * renames accounts.
 */
const towns = words(`
  Alder Ashford Bayview Birch Bluewater Briar Canyon Cedar Clearwater Copper Crescent Dunmore Eastport Elm Evergreen
  Fairhaven Foxglove Glenwood Granite Hillcrest Hollow Ironbridge Juniper Kingsley Lakeside Larkspur Lighthouse Maple
  Meadow Millbrook Northgate Oakdale Orchard Pinehurst Prairie Quarry Redwood Ridgeview Riverton Sandstone Silver Spruce
  Stonebrook Summit Sunrise Thistle Valley Westfield Willow Windmill`);
const trades = phrases(`
  Accounting, Air & Heating, Animal Clinic, Appliance Repair, Auto Body, Auto Glass, Bakery, Barbers, Bicycles, Books,
  Bridal, Builders, Café, Camp, Car Wash, Carpets, Catering, Chiropractic, Cleaners, Coffee, Collision, Community Church,
  Credit Union, Dance Studio, Day Care, Dental, Dermatology, Driving School, Electric, Equipment Rental, Events,
  Eye Care, Family Practice, Farm Supply, Financial, Fitness, Flooring, Florist, Food Bank, Furniture, Garage, Gardens,
  Golf Club, Grocers, Hair Studio, Hardware, Hearing Aids, Home Care, Homes, Hotel, Insurance, Interiors, Jewelers,
  Kennels, Kitchens, Landscaping, Law Office, Library, Locksmiths, Marina, Martial Arts, Medical Group, Mortgage,
  Motors, Movers, Music School, Nail Bar, Nursery, Optical, Orthodontics, Painting, Pediatrics, Pest Control, Pet Salon,
  Pharmacy, Photography, Physical Therapy, Pizza, Plumbing, Pools, Preschool, Printing, Property, Realty, Recruiting,
  Roofing, Sailing School, Salon, School District, Security, Self Storage, Shoes, Skin Care, Solar, Spa, Staffing,
  Surveyors, Swim Club, Tax Services, Tire Center, Travel, Tree Service, Tutoring, Urgent Care, Veterinary, Wine Bar`);
const places = [
  { state: 'WA', city: 'Seattle', postalCode: '98101' },
  { state: 'TX', city: 'Austin', postalCode: '78701' },
  { state: 'NY', city: 'Albany', postalCode: '12207' },
  { state: 'GA', city: 'Atlanta', postalCode: '30303' },
  { state: 'CO', city: 'Denver', postalCode: '80202' },
  { state: 'OH', city: 'Columbus', postalCode: '43215' },
];
const providers: Provider[] = [
  { platform: 'clio', name: 'Clio' },
  { platform: 'hubspot', name: 'Hubspot' },
  { platform: 'mailChimp', name: 'Mailchimp' },
  { platform: 'mindBody', name: 'MindBody' },
  { platform: 'pipedrive', name: 'Pipedrive' },
  { platform: 'quickBooks', name: 'Quickbooks' },
  { platform: 'square', name: 'Square' },
  { platform: 'zoho', name: 'Zoho CRM' },
];
/**
 * Also sets how the ages are spread, since each account's age depends on its place among all.
 */
const accountCount = 5000;

/**
 * The file of the sample business nearly as it stands, and the ground on which those of the other
 * accounts are laid.
 */
const usualFile: AccountFile = {
  accountTypeId: 1,
  signUpUTC: '2023-03-06T14:00:00Z',
  carrierId: 2,
  twilioAccountSid: 'AC0000000000000000000000000000000a',
  isSalesQualified: true,
  stopMessage: 'Text STOP to opt out',
  optedOutOfStopMessage: false,
  isRegistrationExempt: false,
  country: 'US',
  state: 'VA',
  city: 'Washington',
  streetAddress: '12 Harbor Street',
  postalCode: '22747',
};

/** Accounts of which staff see the records, while nobody signs in to them; the same every time but for the dates. */
function others(now: number, partnerIds: readonly number[]) {
  // Each call takes the next value, so a call added or left out anywhere below changes everything
  // drawn after it.
  const random = new Random(5000);
  const business = new Business();
  const files = new Map<number, AccountFile>();
  const someone = user(0, '', {});
  const somewhere = dashboard(0, '', '');
  const timeUTC = (daysAgo: number) => new Date(now - daysAgo * day).toISOString();
  // Runs on across accounts, so that no two dashboards get the same number.
  let numbers = 0;
  for (let i = 0; i < accountCount; i++) {
    // Ids run from 1001 to 6000. The names begin with "Alder Accounting" for 0 and "Ashford
    // Florist" for 1, whose trade is at 37; at 50 the towns start over with "Alder Hotel", whose
    // trade is at 49.
    const id = 1001 + i;
    // Each town has every trade once, in an order that looks like none.
    const companyName = `${towns[i % towns.length]} ${trades[(i * 37 + Math.floor(i / towns.length)) % trades.length]}`;
    // In days, falling from about 2402 for the first account to 2 or 3 for the last, so higher ids
    // signed up later. Those under 30 days are new: not yet verified or registered.
    const age = 2 + Math.floor(2400 * (1 - i / accountCount)) + random.next();
    const isClosed = random.chance(0.08);
    const isNew = age < 30;
    business.accounts.push({
      ...usualAccount,
      id,
      companyName,
      isEmailVerified: !isNew || random.chance(0.6),
      isVerified: !isNew,
      isHIPAA: random.chance(0.05),
      ...(random.chance(isNew ? 0.3 : 0.02) ? { lockedReasonId: 1 + random.below(3) } : {}),
      ...(isClosed ? { closedUTC: timeUTC(age * random.next()) } : {}),
      enabledFeatures: [],
      payments: noPayments,
      registration: isNew ? { ...notRegistered } : registered(companyName, id),
    });
    // Kept beside the business, by account id; `sampleDirectory` brings the two together.
    files.set(id, {
      ...usualFile,
      ...random.of(places),
      streetAddress: `${1 + random.below(900)} ${random.of(towns)} Street`,
      accountTypeId: random.chance(0.9) ? 1 : random.of([2, 4, 5]),
      carrierId: 1 + random.below(2),
      ...(random.chance(0.3) ? { partnerId: random.of(partnerIds) } : {}),
      ...(random.chance(0.5) ? { hubSpotCompanyId: String(7_000_000 + id * 31) } : {}),
      signUpUTC: timeUTC(age),
      isSalesQualified: !isNew,
      textsADay: 4 + ((i * 29) % 90),
    });
    const { closedUTC } = business.accounts.at(-1)!;
    // How many days ago the account closed, or 0 while it is open.
    const endAge = closedUTC ? (now - Date.parse(closedUTC)) / day : 0;
    // A moment between sign-up and closing: for an account 100 days old and closed 40 days ago, it
    // falls between 100 and 40 days back.
    const whileOpen = () => timeUTC(endAge + (age - endAge) * random.next());
    for (const provider of providers) {
      if (!random.chance(0.12)) continue;
      const dates = { connectedUTC: whileOpen() };
      business.integrations.push({ provider, accountId: id, ...dates, isForAll: true, locationIds: [] });
    }
    // "Alder Air & Heating" becomes "alder-air-heating.example": each run of other characters
    // turns into one hyphen.
    const domain = `${companyName.toLowerCase().replace(/[^a-z]+/g, '-')}.example`;
    // One to three users, counted down to 1, so each account has exactly one administrator. Their
    // ids are ten times the account's plus the count, such as 10011 to 10013 for account 1001, and
    // cannot meet those of the next account.
    for (let count = 1 + random.below(3); count > 0; count--) {
      const [firstName, lastName] = [random.of(firstNames), random.of(lastNames)];
      const userName = `${firstName}.${lastName}@${domain}`.toLowerCase().replace(/[^a-z@.-]/g, '');
      const rights = { isAdministrator: count === 1, managerOf: [], csrOf: [] as number[] };
      business.users.push({ ...someone, ...rights, id: id * 10 + count, accountId: id, userName, firstName, lastName });
    }
    for (let count = 1 + random.below(3); count > 0; count--) {
      // Numbers that belong to nobody.
      const phoneNumber = `${200 + (numbers % 800)}55501${String(Math.floor(numbers / 800)).padStart(2, '0')}`;
      // The first number is 2005550100, the next 2015550100, and after 800 of them comes
      // 2005550101. At most 15,000 are needed, so the last two digits stay at 18 or below.
      numbers++;
      const dates = { dateCreatedUTC: whileOpen() };
      // The dashboards of a closed account end at the moment it closed, and go to the deleted ones
      // below.
      const end = closedUTC ? { deletedUTC: closedUTC } : {};
      const known = { ...somewhere, ...dates, ...end, id: id * 10 + count, accountId: id, phoneNumber };
      // The dashboard counted 1 bears the plain company name, 2 adds "South" and 3 adds "East".
      const description = count === 1 ? companyName : `${companyName} ${['', '', 'South', 'East'][count]}`;
      (closedUTC ? business.deletedDashboards : business.dashboards).push({ ...known, description });
    }
  }
  // Comes after the loop, when the business holds all its accounts, users and dashboards.
  addGroupMessages(business, now);
  return { business, files };
}

/** The sample business, as staff see it, among the accounts of everybody else. */
export function sampleDirectory(business: Business, now = Date.now()): Directory {
  const directory = new Directory();
  // Has to come before `others`, which draws from the ids of these partners.
  addPartners(directory, now);
  // The file is made for each account id; account 1 alone gets a company id on top of the usual
  // values.
  directory.add(business, (id) => ({ ...usualFile, ...(id === 1 ? { hubSpotCompanyId: '7000001' } : {}) }));
  const { business: rest, files } = others(
    now,
    directory.partners.map(({ id }) => id),
  );
  // `others` sets a file for each account it adds, so the lookup finds one for every id.
  directory.add(rest, (id) => files.get(id)!);
  return directory;
}
