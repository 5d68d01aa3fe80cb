/*
 * Drives the group message endpoints of a running service over HTTP and checks what recipients
 * get, who is left out and which status codes come back. Each test opens its own service through
 * one helper, which signs in and hands back request functions and message bodies to spread and
 * alter. Sending goes on after the answer to the POST, so the tests wait for the completion date
 * before they read figures or rows. The three tests cover sending to groups with merge fields,
 * scheduled messages, and messages whose recipients come from an uploaded sheet.
 */
import assert from 'node:assert/strict';
import type { TestContext } from 'node:test';
import { test } from 'node:test';
import type { GroupMessageItemDto } from '../../client/group-messages/api/group-messages-dto.ts';
import { openService } from '../testing.ts';

const locationId = 103;

async function openGroupMessages(t: TestContext) {
  const { signIn, request } = await openService(t);
  const token = await signIn('ada');
  // Carries the token with each call, unlike the simulated events below.
  const ws = (method: string, path: string, body?: object) => request(method, `webservices/${path}`, body, token);
  const content = {
    LocationId: locationId,
    Message: 'Hello',
    ExcludedPhoneNumbers: [],
    AutosignatureId: null,
    Attachments: null,
    ScheduleDateTime: null,
    GroupMessageMergeFields: [],
    RecurringMessageSettings: null,
    IsRecurring: false,
    MessageUid: crypto.randomUUID(),
  };
  // Bodies for groups need these further members, while the one for a sheet is posted with the
  // plain content. The casts keep the empty arrays from narrowing what a test may put in them.
  const toGroups = {
    ...content,
    GroupIds: [] as number[],
    GroupMessageItems: [] as object[],
    ToEligibleContacts: false,
  };
  /** The latest message, once it has gone out. */
  const sent = async () => {
    // The list is sorted by start, newest first, so its first brief is the message just posted.
    // CompletedDate stays null until the last portion is out. A stopped message gets no such date,
    // so waiting for one here would not end.
    for (;;) {
      const { GroupMessageBriefs } = (await ws('GET', `group-messages?locationId=${locationId}`)).body;
      const { body } = await ws('GET', `group-messages/${GroupMessageBriefs[0].Id}`);
      if (body.CompletedDate) return body;
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
  };
  // Sorted by number so that whole collections can be compared. The tests expect a page size of 0
  // to bring every row.
  const rows = async (id: number, kind: 'recipients' | 'excluded') =>
    (await ws('GET', `group-messages/${id}/${kind}?page=1&pageSize=0&orderBy=phoneNumber&direction=asc`)).body;
  // A form instead of a plain object, since the sheet travels as a file in the field "file".
  const upload = (kind: string, text: string) => {
    const form = new FormData();
    form.append('file', new Blob([text]), 'sheet.csv');
    return ws('POST', `group-messages/${kind}`, form);
  };
  const play = (path: string, body: object) => request('POST', `simulate/${path}`, body);
  return { ws, content, toGroups, sent, rows, upload, play };
}

test('a message goes once to everybody who is meant, and tells why others were left out', async (t) => {
  const { ws, toGroups, sent, rows, play } = await openGroupMessages(t);
  const group = (await ws('POST', `contacts/groups?locationId=${locationId}&name=Five`)).body;
  // Gives 9075550001 to 9075550005. The first four become members of the group, and the last is
  // left unknown to the service until the message goes to it.
  const [named, optedOut, nameless, excluded, stranger] = [1, 2, 3, 4, 5].map((i) => `907555000${i}`);
  for (const phoneNumber of [named, optedOut, nameless, excluded]) {
    const { contact } = (await ws('POST', 'contact', { locationId, phoneNumber, groupId: group.id })).body;
    if (phoneNumber !== named) continue;
    // "$&" means the matched text in the replacement string of String.replace. The name has to
    // arrive as it stands, so filling in a value must not treat it as a pattern.
    const changes = { firstName: '$& Noa', displayName: 'Noa', tagIds: [], groupIds: [group.id] };
    assert.equal((await ws('PUT', `contacts/${locationId}/${contact.id}`, { ...contact, ...changes })).status, 200);
  }
  await play('text', { from: optedOut, to: '303-555-0144', text: 'STOP' });

  const wrappedId = '$[MF_static.firstName]';
  // The first single number is a member of the group as well, only written differently, so it must
  // be recognised and get one text. Behavior 1 puts the replacement text where a contact has no
  // first name.
  const message = {
    ...toGroups,
    Message: `Hi ${wrappedId}`,
    GroupIds: [group.id],
    GroupMessageItems: [{ PhoneNumber: '+1 (907) 555-0001' }, { PhoneNumber: stranger }],
    ExcludedPhoneNumbers: [excluded],
    GroupMessageMergeFields: [{ id: 'static.firstName', wrappedId, missingBehavior: 1, replacementText: 'friend' }],
  };
  assert.equal((await ws('POST', 'group-messages', message)).status, 200);
  // Asked again by somebody who has lost the answer.
  assert.equal((await ws('POST', 'group-messages', message)).status, 200);
  // The same MessageUid with the same content is taken as a repeat and answered with 200, but with
  // other content it is a conflict.
  assert.equal((await ws('POST', 'group-messages', { ...message, Message: 'Bye' })).status, 409);

  // Three go out, to the named, the nameless and the unknown number. The one who sent STOP is the
  // only one counted as excluded; the number in ExcludedPhoneNumbers appears in neither list.
  const { Id, MessagesSent, TotalExcludedByStatus } = await sent();
  assert.deepEqual([MessagesSent, TotalExcludedByStatus], [3, 1]);
  const { collection } = await rows(Id, 'recipients');
  assert.deepEqual(
    collection.map((row: GroupMessageItemDto) => [row.PhoneNumber, row.OverridingMessage]),
    [
      [named, 'Hi $& Noa'],
      [nameless, 'Hi friend'],
      [stranger, 'Hi friend'],
    ],
  );
  const left = (await rows(Id, 'excluded')).collection;
  assert.deepEqual([left.length, left[0].PhoneNumber, left[0].Reason], [1, optedOut, 2]);
  // The repeated request and the conflicting one have added no message of their own.
  assert.equal((await ws('GET', `group-messages?locationId=${locationId}`)).body.TotalCount, 1);

  // Behavior 3 leaves out a recipient without the value. The only one asked for has no first name,
  // so nobody remains and the request is refused.
  const strict = { ...message, MessageUid: 'strict', GroupMessageItems: [{ PhoneNumber: stranger }], GroupIds: [] };
  strict.GroupMessageMergeFields = [{ id: 'static.firstName', wrappedId, missingBehavior: 3, replacementText: '' }];
  const refused = await ws('POST', 'group-messages', strict);
  assert.deepEqual([refused.status, refused.body.message], [400, 'There is nobody whom this message could go to.']);

  // Those of whom nothing is known would get an empty text.
  const bare = { ...message, MessageUid: 'bare', Message: wrappedId };
  // Behavior 2 leaves the place empty. The text is nothing but the field, so the nameless and the
  // unknown number are excluded for the missing value, and only the named contact gets it.
  bare.GroupMessageMergeFields = [{ id: 'static.firstName', wrappedId, missingBehavior: 2, replacementText: '' }];
  assert.equal((await ws('POST', 'group-messages', bare)).status, 200);
  const last = await sent();
  assert.deepEqual([last.MessagesSent, last.TotalExcludedByMissingMergeFields], [1, 2]);
});

test('a scheduled message comes back as it was written, and cannot be changed once it has gone out', async (t) => {
  const { ws, toGroups, sent } = await openGroupMessages(t);
  const inAnHour = new Date(Date.now() + 3_600_000).toISOString();
  const [group] = (await ws('GET', `lookup/groups?locationId=${locationId}`)).body;
  const [member] = (await ws('GET', `lookup/group-contacts?groupId=${group.id}`)).body;
  const [signature] = (await ws('GET', 'lookup/signatures')).body;
  const message = {
    ...toGroups,
    GroupIds: [group.id],
    GroupMessageItems: [{ PhoneNumber: '9075550009' }],
    ExcludedPhoneNumbers: [member.phoneNumber],
    AutosignatureId: signature.id,
    ScheduleDateTime: inAnHour,
  };
  assert.equal((await ws('POST', 'group-messages', message)).status, 200);
  const [{ Id }] = (await ws('GET', `group-messages/scheduled?locationId=${locationId}`)).body.GroupMessageBriefs;
  const detail = (await ws('GET', `group-messages/scheduled/${Id}`)).body;
  // The time comes back without its closing Z, hence the slice. The excluded number belongs to a
  // member of the group, and the group is listed all the same.
  assert.deepEqual(
    [detail.scheduleDateTime, detail.signatureId, detail.excludedPhoneNumbers, detail.groups[0].id],
    [inAnHour.slice(0, -1), signature.id, [member.phoneNumber], group.id],
  );
  assert.equal(detail.individualRecipients[0].phoneNumber, '9075550009');

  const change = (Message: string) => ws('PUT', `group-messages/scheduled/${Id}`, { ...message, Message });
  // Changed twice, to show that the message keeps its id and the last text wins.
  for (const text of ['We are closed.', 'We are open.']) assert.equal((await change(text)).status, 200);
  assert.equal((await ws('GET', `group-messages/scheduled/${Id}`)).body.message, 'We are open.');

  // Without a time the change sends the message at once, and it goes out under the id it was
  // scheduled with. Dropping the group leaves a single recipient.
  const atOnce = { ...message, GroupIds: [], ScheduleDateTime: null, MessageUid: 'at once' };
  assert.equal((await ws('PUT', `group-messages/scheduled/${Id}`, atOnce)).status, 200);
  assert.equal((await sent()).Id, Id);
  const late = await ws('PUT', `group-messages/scheduled/${Id}`, { ...atOnce, MessageUid: 'late' });
  assert.equal(late.status, 409);
  assert.equal((await ws('GET', `group-messages/scheduled?locationId=${locationId}`)).body.TotalCount, 0);
});

test('a sheet gives each recipient its own values, and errors name what is wrong in it', async (t) => {
  const { ws, content, sent, rows, upload } = await openGroupMessages(t);
  // Row two repeats the number of row one, row three has no number, and row four lacks its city.
  // That makes errors 1, 1 and 2, while rows one and four are kept.
  const sheet =
    'Phone,City,Cost ($)\n907-555-0001,Nome,$5\n(907) 555 0001,Anchorage,$6\nnobody,Homer,$7\n9075550002,,$8\n';
  const { Id, Recipients, MergeFields, Errors } = (await upload('merge-data', sheet)).body;
  assert.deepEqual(Recipients, ['9075550001', '9075550002']);
  // "Nome" has 4 characters and the missing city 0, so the average over two rows is 2.
  assert.deepEqual(MergeFields[0], { FieldName: 'City', AverageLength: 2 });
  assert.deepEqual(
    Errors.map(({ ErrorType }: { ErrorType: number }) => ErrorType),
    [1, 1, 2],
  );
  // In turn: a doubled and a nameless column, a number where the names belong, no valid number at
  // all, and a first column "Record" whose values don't count as telephone numbers. The last two
  // give one general failure and one invalid row each.
  for (const [broken, count] of [
    ['Phone,City,City,\n9075550001,a,b,c\n', 2],
    ['9075550001,Nome\n', 1],
    ['Phone,City\nnobody,Nome\n', 2],
    ['Record,Phone\n3125550001,9075550001\n', 2],
  ] as const) {
    const { body } = await upload('merge-data', broken);
    assert.deepEqual([body.IsSuccessfull, body.Errors.length, body.Errors[0].ErrorType], [false, count, 0], broken);
  }

  // "[sic]" names no column and has to stay as written. The column name and the values hold
  // characters special to patterns, and the empty city leaves nothing before the colon.
  const message = { ...content, Message: '[City]: [Cost ($)], [sic]', RecipientsListId: Id };
  assert.equal((await ws('POST', 'group-messages/merge', message)).status, 200);
  const { collection } = await rows((await sent()).Id, 'recipients');
  assert.deepEqual(
    collection.map((row: GroupMessageItemDto) => row.OverridingMessage),
    ['Nome: $5, [sic]', ': $8, [sic]'],
  );
});
