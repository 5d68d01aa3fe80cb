/*
 * Decides whom a campaign reaches and sends its texts one at a time. campaignRecipients fixes the
 * people at creation; sendTo later gives each a messageId or marks them as skipped, and completes
 * the campaign when nobody waits. Some delivered texts then get a made-up answer.
 */
import type { Business } from '../business/business.ts';
import type { Campaign, CampaignRecipient, GroupDraft, MergeSheet, User } from '../business/records.ts';
import { Random } from '../business/sample/random.ts';
import { audienceOf, reasonAgainst } from '../group-messages/audience.ts';
import { later } from '../later.ts';
import type { Texts } from '../messaging/texts.ts';

const second = 1000;
/**
 * Between them these give figures.ts high, medium and low sentiments and an opt-out.
 */
const answers = ['Yes, please!', 'Thanks, sounds great', 'Who is this?', 'No thank you', 'Call me', 'STOP'];

/** Plain lists hold at most the names, those of voters have a column for them. */
function nameIn({ columns, rows }: MergeSheet, phoneNumber: string): string | undefined {
  // If a sheet has columns but no 'FullName', indexOf gives -1 and the name is undefined.
  return rows.get(phoneNumber)?.[columns.length ? columns.indexOf('FullName') : 0];
}

/** Those that a campaign is meant for, each once and in the order of the first list that names them. */
export function campaignRecipients(
  business: Business,
  draft: Omit<GroupDraft, 'phoneNumbers' | 'excludedNumbers' | 'mergeFields' | 'sheetId'>,
  blobIds: string[],
): CampaignRecipient[] {
  const common = { ...draft, phoneNumbers: [], excludedNumbers: [], mergeFields: [] };
  // Used for the uploaded lists, so that groups are read once and not again with each sheet.
  const nobody = { ...common, groupIds: [], isForAllEligible: false };
  const lists = [common, ...blobIds.map((sheetId) => ({ ...nobody, sheetId }))];
  const found = new Map<string, CampaignRecipient>();
  for (const list of lists) {
    const sheet = business.mergeSheets.get('sheetId' in list ? String(list.sheetId) : '');
    for (const { phoneNumber, contact, values } of audienceOf(business, list).recipients) {
      // The first list wins, along with its merge values; a later one adds nothing to a known
      // number.
      if (found.has(phoneNumber)) continue;
      const uploadedName = sheet && nameIn(sheet, phoneNumber);
      const known = contact ?? business.newContact(draft.locationId, phoneNumber, uploadedName);
      // A contact's own name goes before the uploaded one.
      const name = known.displayName || (uploadedName ?? '');
      found.set(phoneNumber, { id: business.newId(), contactId: known.id, phoneNumber, name, values });
    }
  }
  return [...found.values()];
}

/**
 * A recipient leaves this state by either mark, and nothing here removes one.
 */
export const isWaiting = ({ messageId, isSkipped }: CampaignRecipient) => !messageId && !isSkipped;

/** Texts one recipient, whoever asks and however often, unless that one has opted out by now. */
export function sendTo(
  { business, texts }: { business: Business; texts: Texts },
  campaign: Campaign,
  recipient: CampaignRecipient,
  user: User,
): void {
  // No await lies between this check and the marks below, so two requests at once cannot both
  // send.
  if (!isWaiting(recipient)) return;
  const now = new Date().toISOString();
  campaign.beganUTC ??= now;
  const contact = business.contacts.get(recipient.contactId);
  const { text, media } = campaign;
  // No signature here, since createCampaign has already put it into the text.
  const draft = { text, media, signatureId: 0, values: recipient.values, isLocationRequest: false };
  const sent = contact && !reasonAgainst(contact) ? texts.send(contact, user, draft) : undefined;
  if (sent) {
    recipient.messageId = sent.id;
    letAnswer(business, texts, campaign, sent.id);
  } else recipient.isSkipped = true;
  // Keeps an earlier end if the campaign has one.
  if (!campaign.recipients.some(isWaiting)) campaign.completedUTC ??= now;
}

function letAnswer(business: Business, texts: Texts, { locationId }: Campaign, messageId: number): void {
  const random = new Random(messageId);
  if (!random.chance(0.2)) return;
  // Waits at least 2 and less than 17 seconds, then looks everything up again, because delivery, a
  // block or the dashboard may have changed meanwhile.
  later((2 + random.below(15)) * second, () => {
    const message = business.message(messageId);
    const contact = message?.status === 'delivered' && business.contacts.get(message.contactId);
    const dashboard = business.dashboards.find(({ id }) => id === locationId);
    if (contact && dashboard && !contact.isBlocked) texts.receive(dashboard, contact.phoneNumber, random.of(answers));
  });
}
