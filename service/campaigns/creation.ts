/*
 * Turns a user's wish into a stored campaign. Repeats are answered first, then the wish is
 * checked, and only then are recipients gathered and media attached. The campaign is stored last,
 * with its people and signed text fixed, for sending to work through.
 */
import type { Business } from '../business/business.ts';
import type { Campaign, Dashboard, User } from '../business/records.ts';
import { HttpError } from '../http/router.ts';
import { emptyMessage, withoutDeadLinks } from '../messaging/outgoing-text.ts';
import { campaignRecipients } from './sending.ts';

/** So long a campaign is set up, in milliseconds. */
const settingUp = 12_000;

/** A campaign as a user wants it. */
interface Wish extends Pick<Campaign, 'name' | 'summary' | 'text' | 'media' | 'uniqueIdentifier' | 'request'> {
  /** None to let it be sent at once. */
  scheduledFor?: string;
  /**
   * Looked up among the user's own signatures; if none has this id, the text goes unsigned.
   */
  signatureId: number;
  groupIds: number[];
  isForAllEligible: boolean;
  blobIds: string[];
}

/** Answers the id of a new campaign, which can be sent a while later. */
export function createCampaign(business: Business, user: User, dashboard: Dashboard, wish: Wish): number {
  const { name, summary, media, uniqueIdentifier, request, scheduledFor, signatureId } = wish;
  // Comes before the other checks, so a repeat gets its id even if, say, an uploaded list has gone
  // since.
  const known = [...business.campaigns.values()].find((campaign) => campaign.uniqueIdentifier === uniqueIdentifier);
  if (known && known.request !== request)
    throw new HttpError(409, 'This campaign is in the list already, as it was before you changed it.');
  if (known) return known.id;
  if (!dashboard.isHighVolume) throw new HttpError(400, 'Campaigns need a number with high volume messaging.');
  if (!name.trim()) throw new HttpError(400, 'Please name your campaign.');
  // Judged before the signature is added, so a signature alone does not make a message.
  const isEmpty = !media.length && !withoutDeadLinks(business, dashboard.id, wish.text);
  if (isEmpty) throw new HttpError(400, emptyMessage);
  // A list of another account is answered just like a missing one.
  if (!wish.blobIds.every((id) => business.mergeSheets.get(id)?.accountId === user.accountId)) {
    throw new HttpError(400, 'An uploaded list is gone. Please upload it again.');
  }
  // Whoever sends the texts, they bear the signature that was chosen for them.
  const signature = business.signatures.find(({ id, userId }) => id === signatureId && userId === user.id);
  // Dropping the missing part avoids a trailing space when there is no signature.
  const text = [wish.text, signature?.signature].filter(Boolean).join(' ');
  const draft = { ...wish, locationId: dashboard.id, userId: user.id };
  // Can add contacts for unknown numbers, so it waits until the checks above have passed.
  const recipients = campaignRecipients(business, draft, wish.blobIds);
  if (!recipients.length) throw new HttpError(400, 'Nobody among these recipients can be texted.');
  business.attach(media, dashboard.id);
  // Read once, so that readyUTC is exactly 12 seconds after createdUTC.
  const now = Date.now();
  const campaign: Campaign = {
    id: business.newId(),
    locationId: dashboard.id,
    userId: user.id,
    name: name.trim(),
    uniqueIdentifier,
    request,
    summary,
    text,
    media,
    createdUTC: new Date(now).toISOString(),
    readyUTC: new Date(now + settingUp).toISOString(),
    ...(scheduledFor ? { scheduledUTC: new Date(scheduledFor).toISOString() } : {}),
    recipients,
  };
  business.campaigns.set(campaign.id, campaign);
  return campaign.id;
}
