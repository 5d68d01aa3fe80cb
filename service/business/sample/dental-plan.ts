import type { Business } from '../business.ts';
import type { Contact, Message } from '../records.ts';
import { noPayments } from './account-payments.ts';
import { firstNames, lastNames } from './names.ts';
import { addLists, dashboard, user, usualAccount } from './office.ts';
import { registered } from './registration.ts';
import { Random } from './random.ts';

const contactCount = 20_000;
const accountId = 4;
const day = 86_400_000;

const words = (text: string) => text.trim().split(/\s+/);
const towns = words(`
  Ashford Bayview Cedarville Dunmore Eastport Fairhaven Glenwood Hillcrest Ironbridge Juniper Kingsley Lakeside Millbrook
  Northgate Oakdale Pinehurst Quarry Riverton`);
const kinds = ['Family plan', 'Student plan', 'Yearly check-up'];
const tagNames = words(`
  Basic Plus Premium Monthly Yearly Employer Student Pensioner Staff Partner Children Spouse Moved Renewed Cancelled
  Waiting Invoice Reminder Refund Voucher Referral Newsletter Spanish French Portuguese Polish Wheelchair Implant Crown
  Bridge Denture Aligner Night-guard`);
const colours = ['#056fc7', '#ff7b29', '#288201', '#a10227', '#15c6d6', '#626572'];

/** A business of its own with one big dashboard, on which long lists can be tried; the same every time. */
export function addDentalPlan(business: Business, now = Date.now()): void {
  const random = new Random(146);
  const timeUTC = (daysAgo: number) => new Date(now - daysAgo * day).toISOString();
  const locationId = 105;
  const place = dashboard(locationId, 'Harbor Dental Plan', '2025550146', { accountId, isHighVolume: true });
  const owner = user(9, 'Ivy Rowe', { accountId, isAdministrator: true, favorites: [locationId] });
  business.accounts.push({
    ...usualAccount,
    id: accountId,
    companyName: 'Harbor Dental Plan',
    enabledFeatures: [],
    payments: structuredClone(noPayments),
    registration: registered('Harbor Dental Plan', accountId),
  });
  business.users.push(owner);
  business.dashboards.push(place);

  addLists(business, place, now);
  const groups = business.groups.filter((group) => group.locationId === locationId);
  for (const name of towns.flatMap((town) => kinds.map((kind) => `${kind}, ${town}`))) {
    const id = business.newId();
    const group = { id, locationId, name, isKeyword: false, dateCreatedUTC: timeUTC(random.below(900)) };
    groups.push(group);
    business.groups.push(group);
  }
  const tagIds = business.contactTags.filter((tag) => tag.locationId === locationId).map(({ id }) => id);
  for (const tag of tagNames) {
    const id = business.newId();
    const tagColor = colours[tagIds.length % colours.length];
    business.contactTags.push({ id, accountId, locationId, tag, tagColor, sortIndex: tagIds.length });
    tagIds.push(id);
  }

  for (let i = 0; i < contactCount; i++) {
    // Numbers that belong to nobody, in no order.
    const phoneNumber = `${200 + ((i * 7) % 800)}55501${String(Math.floor(i / 800)).padStart(2, '0')}`;
    const name = random.chance(0.04) ? '' : `${random.of(firstNames)} ${random.of(lastNames)}`;
    const contact = business.newContact(locationId, phoneNumber, name);
    for (let count = random.below(3); count > 0; count--) {
      const { id } = random.of(groups);
      if (!contact.groupIds.includes(id)) contact.groupIds.push(id);
    }
    if (random.chance(0.3)) contact.tagIds.push(random.of(tagIds));
    contact.isActive = !random.chance(0.04);
    contact.isBlocked = random.chance(0.004);
    contact.isSuppressed = random.chance(0.01);
    if (random.chance(0.02)) contact.optedOutUTC = timeUTC(random.below(500));
  }

  // Every seventh has been reminded, a hundred at a time, and some of them have answered.
  const reminded = business.contactsOf(locationId).filter((_, i) => i % 7 === 0);
  const text = 'Your yearly check-up is due. Reply Y and we will call you.';
  const add = (contact: Contact, message: Pick<Message, 'direction' | 'text' | 'userId'>, daysAgo: number) => {
    const id = business.newId();
    const known = { id, contactId: contact.id, uniqueIdentifier: `sample-${id}`, status: 'delivered' } as const;
    business.addMessage({ ...known, ...message, timeUTC: timeUTC(daysAgo) });
    return id;
  };
  for (let i = 0; i < reminded.length; i += 100) {
    const contacts = reminded.slice(i, i + 100);
    const sent = 400 * (1 - i / reminded.length) + 1;
    const recipients = contacts.map((contact) => ({
      phoneNumber: contact.phoneNumber,
      contactId: contact.id,
      messageId: add(contact, { direction: 'S', text, userId: owner.id }, sent),
    }));
    for (const contact of contacts) if (random.chance(0.4)) add(contact, { direction: 'R', text: 'Y' }, sent - 0.02);
    const id = business.newId();
    const times = { startedUTC: timeUTC(sent), completedUTC: timeUTC(sent) };
    business.groupMessages.set(id, { id, locationId, userId: owner.id, text, ...times, recipients, excluded: [] });
  }
}
