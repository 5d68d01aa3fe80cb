import type { MessageRecurrenceDtoVm } from '../../../client/business/messages/messaging-dto.ts';
import type { Business } from '../business.ts';
import type { Dashboard, GroupDraft } from '../records.ts';
import { pictures } from './files.ts';
import type { People } from './people.ts';

const hour = 3_600_000;
const day = 24 * hour;

const everyMonday = {
  repeatMode: 2,
  repeatInDays: 1,
  repeatInWeeks: 1,
  repeatInWeekdaysMask: 2,
  repeatInMonths: 1,
  repeatInMonthsMode: 0,
  repeatInMonthsKind: 1,
  repeatInYears: 1,
  repeatStopMode: 1,
  repeatStopDate: null,
  repeatStopAfter: 1,
} satisfies Record<keyof MessageRecurrenceDtoVm, unknown> as MessageRecurrenceDtoVm;

/** What the practice has texted to its groups, and what it is going to. */
export function addGroupMessages(business: Business, people: People, { id: locationId }: Dashboard, now: number): void {
  const draftFor = (groupName: string, text: string, rest: Partial<GroupDraft> = {}): GroupDraft => ({
    locationId,
    userId: 2,
    text,
    media: [],
    signatureId: 0,
    mergeFields: [],
    isForAllEligible: false,
    groupIds: business.groups
      .filter((each) => each.locationId === locationId && each.name === groupName)
      .map(({ id }) => id),
    phoneNumbers: [],
    excludedNumbers: [],
    ...rest,
  });
  const firstName = '$[MF_static.firstName]';
  const addSent = (draft: GroupDraft, time: number, options?: Parameters<People['addGroupMessage']>[2]) => {
    people.addGroupMessage(draft, time, options);
    for (const group of business.groups) {
      if (draft.groupIds.includes(group.id)) group.lastMessageSentUTC = new Date(time).toISOString();
    }
  };

  addSent(
    draftFor('Recall list, Mondays', 'We have free times for a cleaning this week. Reply Y and we will call you.'),
    now - 20 * day,
    { sentShare: 0.3 },
  );
  addSent(
    draftFor(
      'Whitening offer',
      `Hi ${firstName}, whitening is a fifth off until the end of the month: https://harbordental.example/whitening`,
      { mergeFields: [{ id: 'static.firstName', wrappedId: firstName, missingBehavior: 3 }] },
    ),
    now - 9 * day,
  );
  addSent(
    draftFor('Orthodontics', 'Dr. Park is away next week. For a loose bracket, please call 202-555-0142.', {
      userId: 1,
    }),
    now - 3 * day,
    { isScheduled: true },
  );

  // On a full hour, as people choose it.
  const today = now - (now % hour);
  const add = (draft: GroupDraft, timeUTC: number, recurrence: MessageRecurrenceDtoVm | null = null) => {
    const id = business.newId();
    const time = new Date(timeUTC).toISOString();
    business.scheduledGroupMessages.set(id, { ...draft, id, timeUTC: time, recurrence, timesSent: 0 });
    business.attach(draft.media, draft.locationId);
  };
  const signature = business.signatures.find(({ userId }) => userId === 1)!;
  add(
    draftFor('Parents', `Hi ${firstName}, children’s day is on Saturday from 9 to 1. Come and meet our new dentist!`, {
      userId: 1,
      media: [pictures[4].id],
      signatureId: signature.id,
      phoneNumbers: ['2025550131'],
      mergeFields: [{ id: 'static.firstName', wrappedId: firstName, missingBehavior: 1, replacementText: 'there' }],
    }),
    today + 2 * day,
  );
  const daysToMonday = (8 - new Date(today).getUTCDay()) % 7 || 7;
  add(
    draftFor('Recall list, Mondays', 'It has been six months since your last cleaning. Reply Y and we will call you.'),
    today + daysToMonday * day,
    everyMonday,
  );
  const rows = new Map([
    ['2025550131', ['Dana', '$85.00']],
    ['2025550177', ['Luis', '$40.50']],
    ['4155550120', ['Aiko', '$120.00']],
  ]);
  const sheetId = 'sample-balances';
  business.mergeSheets.set(sheetId, { id: sheetId, accountId: 1, columns: ['Name', 'Balance'], rows });
  add(draftFor('', 'Hi [Name], your balance is [Balance]. You can pay at the desk.', { sheetId }), today + 4 * day);
}
