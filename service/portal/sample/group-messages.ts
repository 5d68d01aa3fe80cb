import type { Business } from '../../business/business.ts';
import type { GroupRecipient } from '../../business/records.ts';
import { areaCodes } from '../../business/sample/names.ts';
import { Random } from '../../business/sample/random.ts';

const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;

const texts = [
  'is closed on Monday. We are back on Tuesday at 8.',
  'has free times this week. Reply Y and we will call you.',
  'thanks you for last year: a tenth off everything until Saturday.',
  'has moved around the corner. The number stays the same.',
  'opens an hour earlier from next week on.',
  'reminds you that it is time for your yearly visit. Reply Y for a call.',
];
const sentCount = 140;
const scheduledCount = 12;
/** The ids that a business gives to what is new begin far above. */
const firstId = 50_001;

/** What the other accounts have texted to many, and what they are going to. */
export function addGroupMessages(business: Business, now: number): void {
  const random = new Random(140);
  const somebody = () => `${random.of(areaCodes)}55501${10 + random.below(90)}`;
  // Nobody opens these texts, so that all messages can have the same ones.
  const reached = Array.from({ length: 6000 }, (_, i): GroupRecipient => ({
    contactId: i + 1,
    phoneNumber: somebody(),
    messageId: i + 1,
  }));
  const missed = reached.map(({ contactId, phoneNumber }): GroupRecipient => ({ contactId, phoneNumber }));

  function content(id: number) {
    const { id: locationId, accountId, description } = random.of(business.dashboards);
    return { id, locationId, userId: accountId * 10 + 1, text: `${description} ${random.of(texts)}` };
  }

  for (let i = 0; i < sentCount; i++) {
    // More of them lately than long ago, and a few of the latest hang before the first text.
    const age = 10 * minute + 60 * day * (i / sentCount) ** 2;
    const startedUTC = new Date(now - age).toISOString();
    const total = random.chance(0.15) ? 1000 + random.below(5000) : 20 + random.below(400);
    const isStuck = i % 9 === 4 && age < 2 * day;
    const isCancelled = !isStuck && random.chance(0.06);
    const sent = isStuck ? 0 : isCancelled ? random.below(total) : total;
    const message = {
      ...content(firstId + i),
      startedUTC,
      ...(random.chance(0.3) ? { scheduledUTC: startedUTC } : {}),
      ...(isCancelled ? { cancelledUTC: startedUTC } : isStuck ? {} : { completedUTC: startedUTC }),
      recipients: [...reached.slice(0, sent), ...missed.slice(sent, total)],
      excluded: [],
    };
    business.groupMessages.set(message.id, message);
  }

  for (let i = 0; i < scheduledCount; i++) {
    const id = firstId + sentCount + i;
    business.scheduledGroupMessages.set(id, {
      ...content(id),
      // On a full hour, as people choose it.
      timeUTC: new Date(now - (now % hour) + (1 + i * i) * hour).toISOString(),
      recurrence: null,
      timesSent: 0,
      media: [],
      signatureId: 0,
      mergeFields: [],
      isForAllEligible: false,
      groupIds: [],
      phoneNumbers: Array.from({ length: 20 + random.below(200) }, somebody),
      excludedNumbers: [],
    });
  }
}
