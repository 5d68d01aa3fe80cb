import type { Business } from '../business.ts';
import { Random } from './random.ts';

/** What a text is about, by the words in it; the first that fits. */
const subjects: [tag: string, words: RegExp][] = [
  ['Payment', /\$|receipt|insurance|price/i],
  ['Complaint', /hurt|loose|blurred|again/i],
  ['Appointment', /^[CR]$|time|visit|cancel|tomorrow/i],
  ['Question', /\?$/],
  ['Follow up', /thank/i],
];

/** The practice has tagged some of the texts that it got. */
export function tagMessages(business: Business): void {
  const random = new Random(148);
  for (const contact of business.contacts.values()) {
    for (const message of business.thread(contact.id)) {
      const name = subjects.find(([, words]) => words.test(message.text))?.[0];
      if (message.direction !== 'R' || !name || !random.chance(0.3)) continue;
      const tag = business.messageTags.find((each) => each.locationId === contact.locationId && each.name === name);
      message.tagIds = [tag!.id];
    }
  }
}
