import { Business } from '../business/business.ts';
import { noPayments } from '../business/sample/account-payments.ts';
import { samplePassword, user, usualAccount } from '../business/sample/office.ts';
import { notRegistered } from '../business/sample/registration.ts';
import type { User } from '../business/records.ts';

const staffAccountId = 1;

/** Somebody of the service's own staff; administrators also manage the others. */
export function staffUser(id: number, userName: string, name: string, rest: Partial<User> = {}): User {
  return user(id, name, { accountId: staffAccountId, userName, password: samplePassword, ...rest });
}

/** Who can sign in to the portal, and what each shows. */
export const staffSignIns: Record<string, string> = {
  'sam@velmora.example': 'Administrator',
  'tess@velmora.example': 'signs in with a second factor',
  'uli@velmora.example': 'must set up a phone for the second factor',
};

/** The service's staff, who sign in as the users of a business do, but only here. */
export function staffOffice(): Business {
  const office = new Business();
  office.accounts.push({
    ...usualAccount,
    id: staffAccountId,
    companyName: 'Velmora',
    enabledFeatures: [],
    payments: noPayments,
    registration: notRegistered,
  });
  office.users.push(
    staffUser(1, 'sam@velmora.example', 'Sam Okafor', { isAdministrator: true }),
    staffUser(2, 'tess@velmora.example', 'Tess Moreau', { isAdministrator: true, mfaPhoneNumber: '2025550187' }),
    staffUser(3, 'uli@velmora.example', 'Uli Brandt', { isMFARequired: true }),
  );
  return office;
}
