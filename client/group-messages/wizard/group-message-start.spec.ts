/*
 * Checks how a new wizard's request is filled: from a scheduled message, from a scheduled merge
 * message, and when some of the lookups fail. The lookups are stubs, while the start service, the
 * request and the mapping to the API's form are the real ones, so the tests cover their interplay.
 */
import { TestBed } from '@angular/core/testing';
import type { ContactLookup } from '../../business/contacts/contact-lookup';
import type { ScheduledGroupMessageDetail } from '../../business/group-messages/group-message-records';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import { provoked } from '../../testing/provoked';
import { TestSession } from '../../testing/test-session';
import { GroupMessagesMapService } from '../api/group-messages-map-service';
import { GroupMessageRequest } from './group-message-request';
import { GroupMessageStart } from './group-message-start';

/**
 * Only the number is filled in; the cast hides that the other properties are missing.
 */
const member = (phoneNumber: string) => ({ phoneNumber }) as Required<ContactLookup>;

/**
 * The given lookups come last in the spread and replace the defaults of the same name.
 */
function setUp(api: Partial<LookupApiService> = {}) {
  const lookups: Partial<LookupApiService> = {
    getStopMessage: async () => 'Reply STOP to opt out.',
    getGroupsForLocation: async () => [
      { id: 5, name: 'Patients' },
      { id: 6, name: 'Parents' },
    ],
    // The second of these is the number that `scheduled` leaves out, so a recount of the group
    // finds 2 of 3.
    getContactsForGroup: async () => ['2125550101', '2125550102', '2125550103'].map(member),
    getEligibleContactsCount: async () => 120,
    getGroupMembersCount: async () => 3,
    ...api,
  };
  TestBed.configureTestingModule({
    providers: [
      new TestSession().providers,
      GroupMessageStart,
      ComposeMessageService,
      { provide: LookupApiService, useValue: lookups },
    ],
  });
  return TestBed.inject(GroupMessageStart);
}

/**
 * Goes to one single number, to group 5 and to all contacts. The counts it brings, 3 and 120, do
 * not yet allow for the number left out.
 */
const scheduled: ScheduledGroupMessageDetail = {
  id: 9,
  message: 'Hello',
  individualRecipients: [member('2125550109')],
  groups: [{ id: 5, name: 'Patients', groupMembersCount: 3 }],
  signatureId: 4,
  mmsAttachments: [],
  scheduleDateTime: new Date('2027-03-01T15:00:00Z'),
  toEligibleContacts: true,
  eligibleContactsCount: 120,
  isMergeMessage: false,
  recipientsListId: null,
  excludedPhoneNumbers: ['2125550102'],
  mergeFields: [],
  isRecurring: false,
  recurrence: null,
};

it('gives back the recipients of a scheduled message as they were, without those who are left out', async () => {
  const start = setUp();
  const request = new GroupMessageRequest(1);
  await start.load(request, { editMessage: scheduled });
  // One single number, 3 members of the group less the one left out, and 120 eligible contacts
  // less the same one: 122 in all.
  expect(request.totalRecipients()).toBe(1 + 2 + 119);
  // Group 5 and all contacts are picked already, which leaves one group to offer.
  expect(request.offeredGroups().map(({ name }) => name)).toEqual(['Parents']);
  // All contacts travel as the flag, so their group's id must not turn up in `GroupIds`.
  expect(TestBed.inject(GroupMessagesMapService).mapSendGroupMessageRequest(request)).toMatchObject({
    GroupIds: [5],
    GroupMessageItems: [{ PhoneNumber: '2125550109' }],
    ToEligibleContacts: true,
    ExcludedPhoneNumbers: ['2125550102'],
  });
});

it('keeps the sheet of a scheduled merge message', async () => {
  const start = setUp();
  const request = new GroupMessageRequest(1, true);
  const mergeFields = [{ fieldName: 'City', averageLength: 7 }];
  const editMessage = { ...scheduled, isMergeMessage: true, recipientsListId: 'sheet', mergeFields };
  await start.load(request, { editMessage });
  // A merge message counts the rows of its sheet and not the groups. The number left out is not in
  // this sheet, so its one row still counts.
  expect([request.totalRecipients(), request.mergeFields()]).toEqual([1, mergeFields]);
  expect(TestBed.inject(GroupMessagesMapService).mapSendGroupMergeMessageRequest(request)).toMatchObject({
    RecipientsListId: 'sheet',
    ExcludedPhoneNumbers: ['2125550102'],
  });
});

it('goes on without what could not be loaded', async () => {
  provoked('Offline');
  const fail = () => Promise.reject(new Error('Offline'));
  // These two reject, while the groups and their counts still answer.
  const start = setUp({ getStopMessage: fail, getContactsForGroupMessage: fail });
  const request = new GroupMessageRequest(1);
  await start.load(request, { groupId: 5, srcGroupMessageId: 3, recipients: [member('2125550109')] });
  // The one recipient given directly and the 3 members of group 5.
  expect(request.totalRecipients()).toBe(4);
  // The group of all contacts, with the id -1, is still on offer, as only group 5 was picked.
  expect(request.offeredGroups().map(({ id }) => id)).toEqual([-1, 6]);
  // `load` does not wait for the notifications to be rendered, so their texts are polled for.
  await vi.waitFor(() => {
    expect(document.body.textContent).toContain('There was error loading location stop message.');
    expect(document.body.textContent).toContain('There was error loading contacts.');
  });
});
