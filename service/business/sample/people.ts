import type { Business } from '../business.ts';
import type { Contact, Dashboard, GroupDraft, GroupMessage, GroupRecipient, Keyword, Message } from '../records.ts';
import { audienceOf } from '../../group-messages/audience.ts';
import { outgoingText } from '../../messaging/outgoing-text.ts';
import { dialogues, featured, laboratoryDialogues } from './dialogues.ts';
import { pictures } from './files.ts';
import { areaCodes, firstNames, lastNames } from './names.ts';
import { Random } from './random.ts';

const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;

const laboratoryNumber = '2125550150';

const days = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday'];
const times = ['8:30', '9:15', '10:00', '11:45', '1:30', '2:00', '3:20', '4:45'];

/** A text before it is known which came first. */
interface Line {
  contact: Contact;
  time: number;
  text: string;
  media?: string[];
  /** Set for a text that went to many. */
  group?: { userId: number; recipient: GroupRecipient };
  /** Sent by the system. */
  isAutomatic?: boolean;
}

/** The given moment, or the earlier one of its day at which the practice was open: 8 AM to 6 PM on the east coast. */
export function whileOpen(time: number): number {
  const sinceOpening = (time - 13 * hour) % day;
  return time - sinceOpening + (sinceOpening % (10 * hour));
}

/** Fills dashboards with contacts and what was texted with them. */
export class People {
  private readonly random = new Random(142);
  private readonly business: Business;
  private readonly now: number;
  private readonly lines: Line[] = [];
  private readonly freeNumbers: string[];

  constructor(business: Business, now: number) {
    this.business = business;
    this.now = now;
    const taken = new Set([
      laboratoryNumber,
      ...business.dashboards.map((each) => each.phoneNumber),
      ...featured.map((each) => each.phone),
    ]);
    this.freeNumbers = areaCodes
      .flatMap((area) => Array.from({ length: 100 }, (_, i) => `${area}55501${String(i).padStart(2, '0')}`))
      .filter((number) => !taken.has(number));
  }

  addFeatured(dashboard: Dashboard): void {
    const tags = this.business.contactTags.filter(({ locationId }) => locationId === dashboard.id);
    for (const { name, phone, tags: names, minutes, earlier, texts, isResolved, pictureCount } of featured) {
      const contact = this.business.newContact(dashboard.id, phone, name);
      contact.tagIds = tags.filter(({ tag }) => names.includes(tag)).map(({ id }) => id);
      contact.isResolved = isResolved ?? false;
      const end = this.now - minutes * minute;
      const [last] = this.addDialogue(contact, texts, end);
      if (pictureCount) last.media = pictures.slice(0, pictureCount).map(({ id }) => id);
      this.addDialogues(contact, dialogues, end - day, earlier, 40);
    }
  }

  /** Somebody the practice has texted with every day for years. */
  addLaboratory(dashboard: Dashboard, length: number): void {
    const contact = this.business.newContact(dashboard.id, laboratoryNumber, 'Bright Smile Laboratory');
    const before = this.lines.length;
    this.addDialogues(contact, laboratoryDialogues, this.now - 3 * hour, length, 0.4);
    this.lines.length = before + length;
  }

  addOthers(dashboard: Dashboard, count: number): void {
    const { random } = this;
    const idsOf = (list: { id: number; locationId: number }[]) =>
      list.filter(({ locationId }) => locationId === dashboard.id).map(({ id }) => id);
    const tagIds = idsOf(this.business.contactTags);
    const groupIds = idsOf(this.business.groups);
    const [birthField, insuranceField] = idsOf(this.business.customFields);
    const keywords = this.business.keywords.filter(({ locationId }) => locationId === dashboard.id);
    for (let i = 0; i < count; i++) {
      const name = random.chance(0.04) ? '' : `${random.of(firstNames)} ${random.of(lastNames)}`;
      const [phoneNumber] = this.freeNumbers.splice(random.below(this.freeNumbers.length), 1);
      const contact = this.business.newContact(dashboard.id, phoneNumber, name);
      contact.tagIds = tagIds.filter(() => random.chance(0.08));
      contact.groupIds = groupIds.filter(() => random.chance(0.12));
      if (random.chance(0.6)) {
        const year = 1940 + random.below(75);
        contact.customFields[birthField] = `${1 + random.below(12)}/${1 + random.below(28)}/${year}`;
        contact.customFields[insuranceField] = random.of(['Harbor Health', 'Blue Pine', 'None', 'Union plan']);
      }
      contact.isActive = !random.chance(0.04);
      contact.isBlocked = random.chance(0.004);
      contact.isSuppressed = random.chance(0.01);
      // Somebody new, taken over from a list, has no conversation yet.
      if (random.chance(0.05)) continue;
      const end = whileOpen(this.now - 4 * hour - 540 * day * random.next() ** 2);
      for (const keyword of keywords) if (contact.groupIds.includes(keyword.groupId)) this.join(contact, keyword, end);
      contact.isResolved = random.chance(this.now - end < 2 * day ? 0.5 : 0.95);
      if (random.chance(0.02)) {
        this.lines.push({ contact, time: end + minute, text: 'STOP' });
        contact.optedOutUTC = new Date(end + minute).toISOString();
      }
      // Most write once or twice, a few hundreds of times.
      const count = Math.min(Math.floor((1 - random.next()) ** -0.7), 200);
      this.addDialogues(contact, dialogues, end, count, Math.min(60, 1000 / count));
    }
  }

  /** A text that went to many, and that some have answered. */
  addGroupMessage(draft: GroupDraft, time: number, { sentShare = 1, isScheduled = false } = {}): GroupMessage {
    const { business } = this;
    const { locationId, userId, text } = draft;
    const random = new Random(time % day);
    const user = business.users.find(({ id }) => id === userId)!;
    const { recipients, excluded } = audienceOf(business, draft);
    const timeUTC = new Date(time).toISOString();
    const message: GroupMessage = {
      id: business.newId(),
      locationId,
      userId,
      text,
      startedUTC: timeUTC,
      ...(isScheduled ? { scheduledUTC: timeUTC } : {}),
      ...(sentShare < 1 ? { cancelledUTC: timeUTC } : { completedUTC: timeUTC }),
      recipients: [],
      excluded: excluded.map(({ phoneNumber, contact, reason }) => ({ phoneNumber, contactId: contact!.id, reason })),
    };
    recipients.forEach(({ phoneNumber, contact, values }, i) => {
      const recipient: GroupRecipient = { phoneNumber, contactId: contact!.id };
      message.recipients.push(recipient);
      if (i >= sentShare * recipients.length) return;
      const sent = outgoingText(business, contact!, user, { ...draft, values, isLocationRequest: false });
      this.lines.push({ contact: contact!, time, text: `> ${sent}`, group: { userId, recipient } });
      if (!random.chance(0.15)) return;
      const answer = random.of(['Y', 'Yes please!', 'Not this time, thanks', 'Thank you!']);
      this.lines.push({ contact: contact!, time: time + (1 + random.below(300)) * minute, text: answer });
    });
    business.groupMessages.set(message.id, message);
    return message;
  }

  /** Hands the texts to the business in the order in which they were sent. */
  finish(): void {
    const { random, business } = this;
    this.lines.sort((a, b) => a.time - b.time);
    const teams = new Map(
      business.dashboards.map(({ id }) => [
        id,
        business.users.filter((user) => user.managerOf.includes(id) || user.csrOf.includes(id)).map((user) => user.id),
      ]),
    );
    this.lines.forEach(({ contact, time, text, media, group, isAutomatic }, i) => {
      const isSent = text.startsWith('> ');
      const isByUser = isSent && !isAutomatic && !group;
      const isLost = isByUser && random.chance(0.004);
      const message: Message = {
        id: i + 1,
        contactId: contact.id,
        uniqueIdentifier: `sample-${i + 1}`,
        direction: isSent ? 'S' : 'R',
        text: isSent ? text.slice(2) : text,
        timeUTC: new Date(time).toISOString(),
        status: isLost ? 'undelivered' : 'delivered',
      };
      if (isLost) message.errorCode = '30003';
      if (isByUser) message.userId = random.of(teams.get(contact.locationId)!);
      if (group) {
        message.userId = group.userId;
        group.recipient.messageId = message.id;
      }
      if (media) message.media = media;
      business.addMessage(message);
      if (contact.isResolved && isByUser) {
        contact.lastResolvedByUserId = message.userId!;
        contact.lastResolvedUTC = message.timeUTC;
      }
    });
  }

  /** Whoever follows a keyword has texted it, some days before the latest dialogue. */
  private join(contact: Contact, { key, response, dateCreatedUTC }: Keyword, latest: number): void {
    const time = whileOpen(latest - (1 + (contact.id % 9)) * day);
    if (time < Date.parse(dateCreatedUTC)) return;
    this.lines.push({ contact, time, text: key });
    this.lines.push({ contact, time: time + 1000, text: `> ${response}`, isAutomatic: true });
  }

  /** Dialogues on different days, the last one ending at the given time. */
  private addDialogues(contact: Contact, choice: string[][], end: number, count: number, daysBetween: number): void {
    for (let i = 0; i < count; i++) {
      this.addDialogue(contact, this.random.of(choice), end);
      end = whileOpen(end - (0.2 + this.random.next()) * daysBetween * day - hour);
    }
  }

  /** The lines of one dialogue, minutes apart, the latest first. */
  private addDialogue(contact: Contact, texts: string[], end: number): Line[] {
    const { random } = this;
    const values: Record<string, string> = {
      name: contact.firstName || 'there',
      day: random.of(days),
      time: random.of(times),
      number: String(2000 + random.below(7000)),
    };
    let time = end;
    const lines = texts.toReversed().map((text) => {
      const line: Line = { contact, time, text: text.replace(/\{(\w+)\}/g, (_, name: string) => values[name] ?? '') };
      time -= Math.ceil(random.next() * 9) * minute;
      return line;
    });
    this.lines.push(...lines);
    return lines;
  }
}
