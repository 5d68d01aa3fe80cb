import type {
  HostedPhoneNumber,
  HostingEligibility,
  HostingStatus,
} from '../../client/account/onboarding/sms-hosting-records.ts';
import { dashboardFor } from '../business/access.ts';
import { formatted, tenDigits } from '../business/phone-number.ts';
import type { Dashboard, NumberHosting, User } from '../business/records.ts';
import { dashboard } from '../business/sample/office.ts';
import { number, oneOf, read, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import { later } from '../later.ts';
import type { Parts } from '../parts.ts';
import { hostingTeller } from './hosting-teller.ts';

const tollFreeCodes = ['800', '833', '844', '855', '866', '877', '888'];
const canadianCodes = [
  ...['204', '226', '236', '249', '250', '289', '306', '343', '365', '403', '416', '418', '431', '437', '438', '450'],
  ...['506', '514', '519', '548', '579', '581', '587', '604', '613', '639', '647', '672', '705', '709', '778', '780'],
  ...['807', '819', '825', '867', '873', '902', '905'],
];
const numbersNearby = 20;
/** Nothing else tells a mobile phone from a landline here. */
const mobileEnding = '7';
/** Until its letter is signed, the set-up of a number can begin again. */
export const unsigned: readonly string[] = ['notStarted', 'loaSubmitted', 'failed'];

const countryOf = (phoneNumber: string) => (canadianCodes.includes(phoneNumber.slice(0, 3)) ? 'CA' : 'US');
/** Which of the two carriers serves a number. */
const carrierOf = (phoneNumber: string) => (countryOf(phoneNumber) === 'CA' ? 1 : 2);

/** From a new account to its first number: the address is verified, a number bought or an office number taken on. */
export function addNumberSetup(parts: Parts): void {
  const { router, business, hub, emailVerification } = parts;
  const tell = hostingTeller(parts);
  const byNumber = (phoneNumber: string) => business.dashboards.find((each) => each.phoneNumber === phoneNumber);

  function wantedNumber(value: string): string {
    const phoneNumber = tenDigits(value);
    if (!phoneNumber) throw new HttpError(400, 'This is not a telephone number of ten digits.');
    return phoneNumber;
  }

  /** A request that comes twice, as after a lost answer, gets the dashboard that the first one has made. */
  function addDashboard({ accountId, isAdministrator }: User, phoneNumber: string, rest: Partial<Dashboard>) {
    if (!isAdministrator) throw new HttpError(403, 'Only administrators can set up numbers.');
    const known = byNumber(phoneNumber);
    if (known && known.accountId !== accountId) {
      throw new HttpError(400, 'Somebody else has just taken this number. Please choose another one.');
    }
    if (known) return known;
    const { companyName } = business.accounts.find(({ id }) => id === accountId)!;
    const others = business.dashboards.filter((each) => each.accountId === accountId).length;
    const name = others ? `${companyName} ${others + 1}` : companyName;
    const added = dashboard(business.newId(), name, phoneNumber, {
      accountId,
      dateCreatedUTC: new Date().toISOString(),
      carrier: carrierOf(phoneNumber),
      ...rest,
    });
    business.dashboards.push(added);
    return added;
  }
  const answer = ({ id, phoneNumber }: Dashboard): HostedPhoneNumber => ({ locationId: id, phoneNumber });

  // After the lines that tell what appears here.
  later(0, () => {
    for (const account of business.accounts) if (!account.isEmailVerified) emailVerification.send(account);
  });
  router.on(
    'POST',
    'webservices/Authentication/VerifyEmail',
    ({ body }) => {
      const { accountId, code } = read(body, { accountId: number, code: text });
      const result = emailVerification.take(accountId, code);
      if (result) {
        business.accounts.find(({ id }) => id === accountId)!.isEmailVerified = true;
        hub.send(`account_${accountId}`, 'accountEmailVerifiedChanged', true);
      }
      return { result };
    },
    { open: true },
  );

  router.on('GET', 'functions/onboarding/api/webservices/phoneNumbersLookup', ({ query }) => {
    const areaCode = query.get('areaCode') ?? '';
    const isServed = /^[2-9]\d\d$/.test(areaCode) && !areaCode.endsWith('11') && !tollFreeCodes.includes(areaCode);
    const isThere = isServed && countryOf(areaCode) === query.get('countryCode');
    const numbers = Array.from({ length: 60 }, (_, i) => `${areaCode}55501${String(i + 40).padStart(2, '0')}`);
    return { phoneNumbers: isThere ? numbers.filter((each) => !byNumber(each)).slice(0, numbersNearby) : [] };
  });
  router.on('POST', 'webservices/PhoneNumbers/PurchasePhoneNumber', ({ user, body }) => {
    const { phoneNumber } = read(body, { countryCode: text, phoneNumber: text });
    return answer(addDashboard(user, wantedNumber(phoneNumber), {}));
  });

  router.on(
    'GET',
    'functions/onboarding/api/webservices/phoneNumbers/hostingEligibility',
    ({ user, query }): HostingEligibility => {
      const phoneNumber = wantedNumber(query.get('phoneNumber') ?? '');
      const known = byNumber(phoneNumber);
      const isOwnOrder = known?.accountId === user.accountId && unsigned.includes(known.hosting?.status ?? 'hosted');
      return {
        phoneNumber,
        countryCode: countryOf(phoneNumber),
        hostingProvider: carrierOf(phoneNumber),
        isHostingEligible: !phoneNumber.endsWith(mobileEnding),
        isToolFree: tollFreeCodes.includes(phoneNumber.slice(0, 3)),
        alreadyInService: Boolean(known) && !isOwnOrder,
      };
    },
  );
  router.on('POST', 'functions/onboarding/api/webservices/hostedPhoneNumber', ({ user, body }) => {
    const { phoneNumber } = read(body, { countryCode: text, phoneNumber: text });
    const hosting: NumberHosting = {
      orderId: business.newId(),
      status: 'notStarted',
      signerEmail: '',
      notifyPhoneNumber: '',
    };
    return answer(addDashboard(user, wantedNumber(phoneNumber), { isSmsHosted: true, hosting }));
  });

  router.on('GET', 'functions/onboarding/api/webservices/status', ({ user, query }): HostingStatus => {
    const { hosting } = dashboardFor(business, user, query.get('locationId'));
    return {
      status: hosting?.status ?? 'hosted',
      readyNotificationPhoneNumber: hosting?.notifyPhoneNumber ?? '',
      email: hosting?.signerEmail ?? '',
    };
  });
  router.on('POST', 'functions/onboarding/api/webservices/readyNotificationChannels', ({ user, body }) => {
    const { locationId, phoneNumber } = read(body, { locationId: number, phoneNumber: text });
    const { hosting } = dashboardFor(business, user, locationId);
    if (!hosting) throw new HttpError(400, 'This number is ready already.');
    hosting.notifyPhoneNumber = wantedNumber(phoneNumber);
  });

  router.on(
    'POST',
    'simulate/hosting',
    ({ body }) => {
      const { number: wanted, status } = read(body, {
        number: text,
        status: oneOf('notStarted', 'loaSubmitted', 'loaSigned', 'carrierProcessing', 'failed', 'completed', 'hosted'),
      });
      const place = byNumber(wantedNumber(wanted));
      if (!place?.hosting) throw new HttpError(400, `${formatted(wantedNumber(wanted))} is not being set up.`);
      tell(place, status);
    },
    { open: true },
  );
}
