import type { PaymentStatus } from '../../../client/business/payments/payment-status.ts';
import type { Business } from '../business.ts';
import type { PaymentRequest } from '../records.ts';
import { whileOpen } from './people.ts';
import { Random } from './random.ts';

const hour = 3_600_000;
const day = 24 * hour;
const termsInDays = 30;

const treatments: [description: string, amount: number][] = [
  ['Balance of your last visit', 85],
  ['Night guard', 240],
  ['Whitening, first part', 80],
  ['Cleaning', 112.5],
  ['Crown, your share', 560],
  ['Retainer', 199],
  ['Braces, monthly rate', 145],
  ['Missed visit', 25],
  ['Full treatment plan', 2450.75],
];

const sent: PaymentStatus = 2;
const pastDue: PaymentStatus = 6;
const answers: [status: PaymentStatus, event: string][] = [
  [3, 'Paid by card'],
  [3, 'Paid by card'],
  [3, 'Paid by card'],
  [3, 'Paid by bank transfer'],
  [4, 'Request cancelled'],
  [5, 'Card declined'],
  [7, 'Marked as paid'],
];

/** What the practice asked its patients to pay by text. */
export function addPayments(business: Business, now: number): void {
  const random = new Random(147);
  const dashboards = business.dashboards.filter(({ authViaEnabled, accountId }) => authViaEnabled && accountId === 1);
  for (const { id } of dashboards) {
    const patients = business.contactsOf(id).filter(({ displayName }) => displayName);
    for (let i = 0; i < 400; i++) {
      const [description, amount] = random.of(treatments);
      const time = whileOpen(now - 6 * hour - 400 * day * random.next() ** 2);
      const events: PaymentRequest['events'] = [];
      const happened = (after: number, text: string) =>
        events.push({ timeUTC: new Date(time + after).toISOString(), text });
      happened(0, 'Request sent');

      const age = now - time;
      const isReminded = age > 8 * day && random.chance(0.4);
      if (isReminded) happened(7 * day, 'Reminder sent');
      let status = age > termsInDays * day ? pastDue : sent;
      if (random.chance(0.85)) {
        const [answer, event] = random.of(answers);
        status = answer;
        happened((isReminded ? 7 * day : 0) + 600_000 + random.below(4 * hour), event);
      }
      const { id: contactId, displayName } = random.of(patients);
      business.payments.push({
        conversationId: `sample-${id}-${i}`,
        locationId: id,
        contactId,
        recipient: displayName,
        amount,
        description,
        reference: random.chance(0.7) ? `HD-${20_000 + i}` : '',
        status,
        timeUTC: new Date(time).toISOString(),
        isReminded,
        events,
      });
    }
  }
  business.payments.sort((a, b) => a.timeUTC.localeCompare(b.timeUTC));
}
