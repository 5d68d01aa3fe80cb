import type { Business } from '../business.ts';
import type { Account, Autoresponse, Dashboard, User } from '../records.ts';
import { newReviewCampaign } from '../../reviews/new-review-campaign.ts';
import { noPayments } from './account-payments.ts';
import { notRegistered, registered } from './registration.ts';
import { mapPicture, pictures } from './files.ts';
import { newSmsChat, practiceChat } from './sms-chat.ts';

export const samplePassword = 'velmora-sample';

const northId = 101;
const southId = 102;
const kidsId = 103;

export const usualAccount = {
  isEmailVerified: true,
  isVerified: true,
  isHIPAA: false,
  highDashboardCountAllowed: false,
  isMFAEmailEnabled: false,
};

const accounts: Account[] = [
  {
    ...usualAccount,
    id: 1,
    companyName: 'Harbor Dental',
    enabledFeatures: ['Reviews', 'Payments', 'Campaigns'],
    payments: {
      ...noPayments,
      settings: {
        ...noPayments.settings,
        merchantName: 'Harbor Dental',
        daysUntilDelinquent: 30,
        brandColor: '#00596b',
      },
    },
    registration: registered('Harbor Dental', 1),
  },
  {
    ...usualAccount,
    id: 2,
    companyName: 'Harbor Kayaks',
    lockedReasonId: 3,
    enabledFeatures: [],
    payments: noPayments,
    registration: registered('Harbor Kayaks', 2),
  },
  {
    ...usualAccount,
    id: 3,
    companyName: 'Harbor Bakery',
    isEmailVerified: false,
    enabledFeatures: [],
    payments: noPayments,
    registration: notRegistered,
  },
];

const preferences: User['preferences'] = {
  messageViewId: 'CLASSIC',
  sortMessageBy: 2,
  resolvedOnly: false,
  conversationsResolvedOnSend: false,
  isContactSidebarPersisted: false,
  visualNotificationsEnabled: true,
  visualNotificationMode: 1,
  visualNotifiedDashboardIds: [],
  soundNotification: { notificationSoundTone: 1, notificationSoundFrequency: 1 },
};

export const user = (id: number, name: string, rest: Partial<User>): User => {
  const [firstName = '', lastName = ''] = name.split(' ');
  return {
    id,
    accountId: 1,
    userName: `${firstName.toLowerCase()}@harbor.example`,
    password: samplePassword,
    firstName,
    lastName,
    profileImageUrl: '',
    isAdministrator: false,
    managerOf: [],
    csrOf: [],
    favorites: [],
    isMFARequired: false,
    signInWith: ['password'],
    preferences: structuredClone(preferences),
    queueTags: [],
    signsAll: false,
    ...rest,
  };
};

const users: User[] = [
  user(1, 'Ada Lindqvist', { isAdministrator: true, favorites: [northId] }),
  user(2, 'Max Ferrer', { managerOf: [northId, southId], csrOf: [kidsId] }),
  user(3, 'Cleo Marsh', { csrOf: [northId, southId] }),
  user(4, 'Eve Tanaka', { csrOf: [northId], mfaPhoneNumber: '2025550186' }),
  user(5, 'Mia Reyes', { csrOf: [northId, kidsId], isMFARequired: true }),
  user(6, 'Gus Novak', { managerOf: [southId], signInWith: ['password', 'google', 'microsoft'] }),
  user(7, 'Lou Brandt', { accountId: 2, isAdministrator: true }),
  user(8, 'New Baker', { accountId: 3, isAdministrator: true }),
];

/** Who can sign in, and what each shows. */
export const signIns: Record<string, string> = {
  'ada@harbor.example': 'Admin',
  'max@harbor.example': 'Manager',
  'cleo@harbor.example': 'Customer Service Rep',
  'eve@harbor.example': 'signs in with a second factor',
  'mia@harbor.example': 'must set up a phone for the second factor',
  'gus@harbor.example': 'signs in with Google or Microsoft',
  'lou@harbor.example': 'locked account',
  'new@harbor.example': 'still has to set up a number',
  'ivy@harbor.example': 'Admin of a dashboard with 20,000 contacts',
};

export const dashboard = (
  id: number,
  description: string,
  phoneNumber: string,
  rest: Partial<Dashboard> = {},
): Dashboard => ({
  id,
  accountId: 1,
  description,
  phoneNumber,
  timeZoneId: 'Eastern Standard Time',
  dateCreatedUTC: '2023-03-06T14:00:00Z',
  isHighVolume: false,
  carrier: 2,
  authViaEnabled: true,
  reviews: {
    reminder: { isEnabled: true, message: '', days: 3, receiver: 'everyone' },
    thanks: { isEnabled: true, message: '' },
    companyName: description,
    brandColor: '#00596b',
  },
  stopMessage: 'Reply STOP to opt out.',
  receptionist: {
    mode: 'standardMessage',
    settings: { phoneNumber: '202-555-0100', organizationName: description, callForwardingPhoneNumber: '' },
  },
  smsChat: newSmsChat(id, description),
  settings: {
    autoresponderMessage: 'Thank you for your text. We are closed now and will answer first thing in the morning.',
    useAutoResponder: true,
    callLocationName: description,
    callNumber: '2025550100',
    callType: 1,
    useEscalation: false,
    escalationPhoneNumber: '',
    minutesUntilEscalation: 15,
    isAutoResolveEscalatedMessages: false,
  },
  autoresponder: {
    officeHours: [1, 2, 3, 4, 5].map((dayNumber) => ({ dayNumber, periodStart: '08:00:00', periodEnd: '18:00:00' })),
    cooldownTimerInMinutes: 60,
    isIgnoreEscalatedMessages: false,
  },
  ...rest,
});

const dashboards: Dashboard[] = [
  dashboard(northId, 'Harbor Dental North', '2025550142', {
    isHighVolume: true,
    smsChat: practiceChat(northId, 'Harbor Dental North'),
  }),
  dashboard(southId, 'Harbor Dental South', '2025550143'),
  dashboard(kidsId, 'Harbor Dental Kids', '3035550144', {
    timeZoneId: 'Mountain Standard Time',
    authViaEnabled: false,
    isSmsHosted: true,
  }),
  dashboard(104, 'Harbor Kayaks', '2025550145', { accountId: 2 }),
];

const contactTags = {
  'New patient': '#056fc7',
  Recall: '#ff7b29',
  Braces: '#288201',
  VIP: '#a10227',
  Family: '#15c6d6',
  'Insurance open': '#F7E400',
  'Needs a call': '#ef123e',
};

const groups = ['Recall list, Mondays', 'Orthodontics', 'Whitening offer', 'Parents', 'SMILE'];

const templates = {
  Appointments: {
    'Confirm a visit': 'Hi $[MF_static.firstName], your visit is on Thursday at 2:00. Reply C to confirm.',
    'Running late': 'We are running fifteen minutes late today. Sorry for the wait!',
    'Missed visit': 'Hi $[MF_static.firstName], we missed you today. Shall we look for a new time?',
  },
  'Finding us': {
    'How to find us': 'We are behind the old mill. Parking is free in the yard: https://harbordental.example/way',
  },
  '': {
    'Insurance card': 'Could you send us a picture of your insurance card, both sides?',
    Greeting: 'Hello! This is $[UMF_static.userFirstName] of Harbor Dental. How can I help?',
  },
};

/** All are off at first, so that what happens in the sample business does not depend on the hour. */
const autoresponses: Pick<Autoresponse, 'name' | 'type' | 'message'>[] = [
  {
    name: 'After hours',
    type: 'OfficeClosed',
    message: 'Thank you for your text. We are closed now and will answer first thing in the morning.',
  },
  {
    name: 'Holidays',
    type: 'Manual',
    message: 'Happy holidays! We are back on January 4. In an emergency call 202-555-0100.',
  },
];

const daysAgo = (now: number, days: number) => new Date(now - days * 86_400_000).toISOString();

/** What every dashboard begins with. */
export function addLists(business: Business, { id: locationId, accountId }: Dashboard, now: number): void {
  const id = () => business.newId();
  Object.entries(contactTags).forEach(([tag, tagColor], sortIndex) =>
    business.contactTags.push({ id: id(), accountId, locationId, tag, tagColor, sortIndex }),
  );
  ['Appointment', 'Question', 'Complaint', 'Payment', 'Follow up'].forEach((name, sortKey) =>
    business.messageTags.push({ id: id(), locationId, name, sortKey }),
  );
  ['Date of birth', 'Insurance', 'Dentist'].forEach((fieldName, sortIndex) =>
    business.customFields.push({ id: id(), accountId, locationId, fieldName, sortIndex }),
  );
  groups.forEach((name, i) => {
    const group = {
      id: id(),
      locationId,
      name,
      isKeyword: name === 'SMILE',
      dateCreatedUTC: daysAgo(now, 400 - i * 60),
    };
    business.groups.push(group);
    if (group.isKeyword) {
      business.keywords.push({
        id: id(),
        locationId,
        key: name,
        response: 'Welcome! Once a month we will text you how to keep your smile bright.',
        sendResponse: true,
        groupId: group.id,
        dateCreatedUTC: group.dateCreatedUTC,
        createdByUserId: business.users.find((each) => each.accountId === accountId && each.isAdministrator)!.id,
        attachments: [],
      });
    }
  });
  Object.entries(templates).forEach(([folderName, entries], folderKey) => {
    const folder = { id: id(), locationId, name: folderName, sortKey: folderKey };
    if (folderName) business.templateFolders.push(folder);
    Object.entries(entries).forEach(([name, response], sortKey) => {
      const template = { id: id(), locationId, name, response, sortKey, attachments: [] };
      business.templates.push(folderName ? { ...template, templateFolderId: folder.id } : template);
    });
  });
  autoresponses.forEach((each, sortKey) =>
    business.autoresponses.push({
      ...each,
      id: id(),
      locationId,
      isEnabled: false,
      schedule: [],
      sortKey,
      attachments: [],
    }),
  );
  Object.entries({ 'After a visit': 420, 'Long-time patients': 90 }).forEach(([name, age]) => {
    const known = {
      id: id(),
      key: `campaign-${locationId}-${age}`,
      locationId,
      name,
      dateCreatedUTC: daysAgo(now, age),
    };
    business.reviewCampaigns.push(newReviewCampaign(known));
  });
}

/** The business's side: its users, numbers and what they have set up. */
export function addOffice(business: Business, now: number): void {
  business.accounts.push(...structuredClone(accounts));
  business.users.push(...structuredClone(users));
  business.dashboards.push(...structuredClone(dashboards));
  for (const user of business.users) {
    const { companyName } = business.account(user);
    [`${user.firstName}, ${companyName}`, `Your team at ${companyName}`].forEach((signature, i) =>
      business.signatures.push({ id: business.newId(), userId: user.id, signature, isDefault: i === 0 }),
    );
  }
  for (const each of business.dashboards) addLists(business, each, now);
  for (const file of [...pictures, mapPicture]) business.files.set(file.id, file);
}
