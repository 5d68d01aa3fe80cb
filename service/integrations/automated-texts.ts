import type { AttachmentDto } from '../../client/business/media/media-dto.ts';
import { dashboardFor } from '../business/access.ts';
import type { Business } from '../business/business.ts';
import type { StoredFile, User } from '../business/records.ts';
import { number, optional, read, text } from '../http/checks.ts';
import { addition } from '../http/dialect.ts';
import { tenDigits } from '../business/phone-number.ts';
import { HttpError } from '../http/router.ts';
import { isEligible } from '../lookups.ts';
import { attachmentsOf, copyOf, mediaCheck, storedMedia } from '../messaging/attached-media.ts';
import { fullName } from '../messaging/message-event.ts';
import type { Parts } from '../parts.ts';
import type { Person } from './lists.ts';

/** A text that a provider makes Velmora send. */
export interface AutomatedText {
  /** Without one it is switched off. */
  locationId?: number | null;
  message: string;
  media: string[];
  signatureId: number;
}

/** What a request says about where such a text comes from and what is attached. */
export const senderChecks = {
  locationId: optional(number),
  signatureId: optional(number, 0),
  MMSMedias: mediaCheck,
};

interface Sender {
  locationId?: number;
  signatureId?: number;
  MMSMedias: ReturnType<typeof mediaCheck>;
}

/** The dashboard that is to send a text. One that the user may not open can stay, but not be chosen. */
export function sendingDashboard(business: Business, user: User, id: unknown, stored?: number | null): number | null {
  if (!id) return null;
  return Number(id) === stored ? stored : dashboardFor(business, user, id).id;
}

/** What such a request sets. With the signature it is as with the dashboard. */
export function senderOf(
  { business, addresses }: Parts,
  user: User,
  sender: Sender,
  stored?: AutomatedText,
): Omit<AutomatedText, 'message'> {
  const { signatureId = 0, MMSMedias } = sender;
  const locationId = sendingDashboard(business, user, sender.locationId, stored?.locationId);
  const isOwn = business.signatures.some(({ id, userId }) => id === signatureId && userId === user.id);
  if (signatureId && !isOwn && signatureId !== stored?.signatureId) {
    throw new HttpError(403, 'You have no such signature.');
  }
  const media = storedMedia(business, addresses, user, MMSMedias);
  for (const file of storedFiles(business, media)) {
    delete file.draftOf;
    file.automatedFor = user.accountId;
  }
  return { locationId, media, signatureId };
}

/** Some may have been deleted while somebody else saved the text with them. */
const storedFiles = (business: Business, media: string[]): StoredFile[] =>
  media.flatMap((id) => business.files.get(id) ?? []);

export const filesOf = ({ business, addresses }: Parts, { media }: AutomatedText): AttachmentDto[] =>
  attachmentsOf(
    business,
    addresses,
    storedFiles(business, media).map(({ id }) => id),
  );

/** The signature in an answer. Users know only their own ones; of another one they learn whose it is. */
export function signatureOf({ business }: Parts, reader: User, { signatureId }: AutomatedText) {
  const signature = business.signatures.find(({ id }) => id === signatureId);
  const owner = business.users.find(({ id }) => id === signature?.userId && id !== reader.id);
  return { signatureId: signature?.id ?? 0, ...addition({ signatureOwner: fullName(owner) }) };
}

/** Somebody of whom a provider tells. */
export function readPerson(body: unknown): Person {
  const { name, phoneNumber } = read(body, { name: text, phoneNumber: text });
  const digits = tenDigits(phoneNumber);
  if (!digits) throw new HttpError(400, '"phoneNumber" must be a telephone number of ten digits.');
  return [name, digits];
}

/** Texts such a person, who becomes a contact with it. */
export function sendAutomated(
  { business, texts }: Parts,
  automated: AutomatedText,
  [name, phoneNumber]: Person,
  values: Record<string, string> = {},
): void {
  const { locationId, message, media, signatureId } = automated;
  if (!locationId) return;
  const contact =
    business.contactByPhone(locationId, phoneNumber) ?? business.newContact(locationId, phoneNumber, name);
  if (!isEligible(contact)) return;
  const signature = business.signatures.find(({ id }) => id === signatureId);
  const text = [message, signature?.signature].filter(Boolean).join(' ');
  texts.send(contact, undefined, {
    text,
    media: storedFiles(business, media).map((file) => copyOf(business, file)),
    signatureId: 0,
    isLocationRequest: message.includes('[LocationRequest]'),
    values,
  });
}

/** The tokens of a person's names, such as "[LEAD FIRST NAME]". */
export function nameValues([name]: Person, prefix = ''): Record<string, string> {
  const [firstName = '', ...others] = name.split(' ');
  return {
    [`[${prefix}FIRST NAME]`]: firstName,
    [`[${prefix}LAST NAME]`]: others.join(' '),
    [`[${prefix}FULL NAME]`]: name,
  };
}
