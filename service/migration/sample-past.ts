/*
 * Builds invented records such as another texting service might export, for one location. The
 * people come first, and groups and messages are copied from them, so the same numbers and names
 * recur in all three lists.
 */
import type { PastRecord } from './past.ts';

const names = ['Aria Holt', 'Basil Crane', 'Cora Whitby', 'Dev Mistry', 'Elin Strand', 'Farid Noor', 'Gwen Tully'];
const texts = ['Do you have time on Friday?', 'Yes, at ten. Shall I book it?', 'Please do, thank you!'];
const day = 24 * 60 * 60 * 1000;

/** What a number has at the other service. */
export function samplePast(locationId: number): Record<'contacts' | 'groups' | 'messages', PastRecord[]> {
  // With locationId 101 the endings run from 10 to 16; the remainder keeps them at two digits.
  const contacts = names.map((name, i) => ({
    phoneNumber: `61755502${String((locationId * 10 + i) % 100).padStart(2, '0')}`,
    name,
    group: '',
    text: '',
    timeUTC: '',
    isReceived: false,
    isOptedOut: i === 6,
  }));
  const groups = contacts.slice(0, 4).map((contact, i) => ({ ...contact, group: i % 2 ? 'Regulars' : 'Newsletter' }));
  // Texts of one contact lie a minute apart, and the middle one is the business's answer.
  const messages = contacts.slice(0, 3).flatMap((contact, i) =>
    texts.map((text, j) => ({
      ...contact,
      text,
      timeUTC: new Date(Date.now() - (400 + i) * day + j * 60_000).toISOString(),
      isReceived: j !== 1,
    })),
  );
  return { contacts, groups, messages };
}
