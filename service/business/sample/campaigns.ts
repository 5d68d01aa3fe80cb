import type { Business } from '../business.ts';
import type { Campaign, Dashboard } from '../records.ts';
import type { People } from './people.ts';

const day = 86_400_000;

/** A campaign that the practice has sent, and one that is ready to be. */
export function addCampaigns(business: Business, people: People, { id: locationId }: Dashboard, now: number): void {
  const groupIn = (groupName: string) =>
    business.groups.filter((each) => each.locationId === locationId && each.name === groupName).map(({ id }) => id);

  function add(name: string, groupName: string, text: string, time: number, isSent: boolean): void {
    const draft = {
      ...{ locationId, userId: 2, text, media: [], signatureId: 0, mergeFields: [], isForAllEligible: false },
      ...{ groupIds: groupIn(groupName), phoneNumbers: [], excludedNumbers: [] },
    };
    const message = people.addGroupMessage(draft, time, isSent ? {} : { sentShare: 0 });
    // It went out by hand, one text after the other.
    business.groupMessages.delete(message.id);
    const timeUTC = new Date(time).toISOString();
    const campaign: Campaign = {
      id: message.id,
      locationId,
      userId: draft.userId,
      name,
      uniqueIdentifier: `sample-${message.id}`,
      summary: groupName,
      text,
      media: [],
      createdUTC: timeUTC,
      readyUTC: timeUTC,
      ...(isSent ? { beganUTC: timeUTC, completedUTC: timeUTC } : {}),
      // The same records, which learn of their texts later.
      recipients: message.recipients.map((recipient) =>
        Object.assign(recipient, {
          id: business.newId(),
          name: business.contacts.get(recipient.contactId)!.displayName,
        }),
      ),
    };
    business.campaigns.set(campaign.id, campaign);
  }
  const survey = 'Are you happy with your last visit? Tell us here: https://harbordental.example/survey';
  add('Patient survey', 'Recall list, Mondays', survey, now - 12 * day, true);
  add('Spring cleaning', 'Whitening offer', 'Spring is here! Time for a cleaning? Reply Y.', now - day, false);
}
