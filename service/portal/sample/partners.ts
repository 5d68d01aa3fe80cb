/*
 * Fills the directory's list of partners with made-up companies, their contacts and their users.
 * All draws come from one generator with a fixed seed, so their order matters: one more draw
 * changes whatever is drawn after it. Dates count back from the given time.
 */
import { areaCodes, firstNames, lastNames } from '../../business/sample/names.ts';
import { Random } from '../../business/sample/random.ts';
import type { Directory } from '../directory.ts';

const day = 86_400_000;
const names = [
  'Anchor Communications',
  'Bright Practice Software',
  'Cobalt Telecom',
  'Dovetail Systems',
  'Everline Networks',
  'Fieldstone Marketing',
  'Gateway Office Supply',
  'Horizon Dental Supply',
  'Inkwell Agency',
  'Juno Voice & Data',
  'Keystone Franchise Group',
  'Lantern Church Software',
];

/** The partners to which some of the accounts belong. */
export function addPartners({ partners }: Directory, now: number): void {
  const random = new Random(17);
  const timeUTC = (daysAgo: number) => new Date(now - daysAgo * day).toISOString();
  names.forEach((name, i) => {
    // A run of other characters becomes one hyphen: 'Juno Voice & Data' gives
    // juno-voice-data.example.
    const domain = `${name.toLowerCase().replace(/[^a-z]+/g, '-')}.example`;
    const person = () => {
      const [firstName, lastName] = [random.of(firstNames), random.of(lastNames)];
      const email = `${firstName}.${lastName}@${domain}`.toLowerCase().replace(/[^a-z@.-]/g, '');
      return { firstName, lastName, email };
    };
    const contact = () => ({ ...person(), phoneNumber: `${random.of(areaCodes)}55501${10 + random.below(90)}` });
    // Drawn before the users, because it limits how long ago they were created: nobody is older
    // than the partner's sign-up.
    const age = 300 + random.below(2000);
    partners.push({
      id: 501 + i,
      name,
      signUpUTC: timeUTC(age),
      status: i === 8 ? 'Paused' : 'Active',
      contacts: [contact(), contact()],
      users: Array.from({ length: random.below(6) }, () => ({ ...person(), createdUTC: timeUTC(random.below(age)) })),
    });
  });
}
