/*
 * Tests the reports through the service's routes, from request to JSON or CSV. Each test opens a
 * service through openReports, which signs a user in and returns helpers to query a report and to
 * simulate an incoming text. Most tests cause something, such as a text, a sign-in or a deletion,
 * and then read the reports to see that it is counted, kept or hidden. Several compare a report
 * before and after the change, so they don't depend on the figures that the service starts with.
 */
import assert from 'node:assert/strict';
import type { TestContext } from 'node:test';
import { test } from 'node:test';
import { TZDate } from '@date-fns/tz';
import { endOfDay } from 'date-fns/endOfDay';
import { format } from 'date-fns/format';
import { startOfDay } from 'date-fns/startOfDay';
import { subDays } from 'date-fns/subDays';
import { openService } from '../testing.ts';

const minute = 60_000;

async function openReports(t: TestContext, name = 'ada') {
  const service = await openService(t);
  const token = await service.signIn(name);
  // A minute to either side of now takes in what a test is about to do and leaves out older
  // records. The range is set once, so a test has a minute before its later events fall outside.
  const range = { startDate: new Date(Date.now() - minute), endDate: new Date(Date.now() + minute) };
  const ask = (path: string, query: object = {}, as = token) => {
    const parameters = new URLSearchParams();
    // The query is spread last, so a test can replace either end of the range and keep the other.
    // Dates go out as ISO strings, everything else through String.
    for (const [key, value] of Object.entries({ ...range, ...query })) {
      parameters.set(key, value instanceof Date ? value.toISOString() : String(value));
    }
    return service.request('GET', `webservices/${path}?${parameters}`, undefined, as);
  };
  const text = (from: string, content: string) =>
    service.request('POST', 'simulate/text', { from, to: '202-555-0142', text: content });
  return { ...service, token, ask, text };
}

test('what happens now stands in the reports and their files at once', async (t) => {
  const { ask, text, grant, request, token } = await openReports(t);
  const locationId = 101;
  const inbound = async () => {
    // The days of this report are those on the dashboard's clocks.
    const days = { startDate: new Date(Date.now() - 1440 * minute), endDate: new Date(Date.now() + 1440 * minute) };
    // The range of a day to either side contains today on whatever clock the dashboard has, so a
    // text that arrives now is inside it.
    return (await ask('Reports/GetUsageReport', days)).body.Items[0].InboundMessagesCount as number;
  };
  // Counted as a difference, because the dashboard may have received other messages within these
  // days.
  const before = await inbound();
  await text('907-555-0001', 'STOP');
  assert.equal(await inbound(), before + 1);
  const optOuts = await ask('Reports/GetOptedOutsReport', { locationId });
  assert.equal(optOuts.body[0].PhoneNumber, '9075550001');
  assert.match((await ask('reports/opted-out/export', { locationId })).body, /"907-555-0001"/);

  // Three attempts were made by now, ada's in openReports and these two, but the report counts
  // two: it keeps to the account of its reader, and lou's attempt must not appear. The latest
  // stands first, so max comes before ada.
  await grant('password', { username: 'max@harbor.example', password: 'wrong' });
  await grant('password', { username: 'lou@harbor.example', password: 'wrong' });
  const { Items: signIns, TotalCount } = (await ask('Reports/login-audit')).body;
  assert.equal(TotalCount, 2);
  assert.partialDeepStrictEqual(signIns, [
    { userName: 'max@harbor.example', success: false },
    { userName: 'ada@harbor.example', success: true },
  ]);

  const [, tag] = (await request('GET', 'webservices/lookup/message-tags?locationId=101', undefined, token)).body;
  const { id } = (await text('907-555-0002', 'Are you open?')).body;
  await request('POST', `webservices/messages/${id}/tags`, { tagIds: [tag.id] }, token);
  // The tag is set after the text has arrived; the report filters by the time of the message, not
  // by that of the tagging.
  const tagged = await ask('Reports/GetTaggedMessagesReport', { locationId, tags: tag.id });
  assert.partialDeepStrictEqual(tagged.body, [{ MessageText: 'Are you open?', MessageDirection: 'R', Tag: tag.name }]);
});

test('a file has the times and days of the clocks that its reader has, in summer and in winter', async (t) => {
  const { ask, text } = await openReports(t);
  await text('907-555-0001', 'SMILE');
  // The first three zones change their clocks, and 300 days are long enough to include at least
  // one change in each. UTC has none and serves as the plain case.
  for (const zone of ['America/New_York', 'Australia/Sydney', 'America/Los_Angeles', 'UTC']) {
    const now = new TZDate(Date.now(), zone);
    // Converted to plain Dates, since ask calls toISOString and a TZDate would answer with its
    // zone's offset instead of UTC.
    const [startDate, endDate] = [startOfDay(subDays(now, 300)), endOfDay(now)].map((date) => new Date(+date));
    const range = { startDate, endDate };
    // The timestamps carry no zone of their own, so the Z makes them read as UTC before they are
    // shown on the zone's clock.
    const local = (timeUTC: string) => format(new TZDate(`${timeUTC}Z`, zone), 'yyyy-MM-dd HH:mm');
    // Drops the captions and what follows the last line break, then takes the 16 characters of
    // "yyyy-MM-dd HH:mm" after the opening quote of each row.
    const timesIn = (file: string) =>
      file
        .split('\r\n')
        .slice(1, -1)
        .map((row) => row.slice(1, 17));

    // Only the offset of this moment is sent, yet the expected times follow the zone through
    // summer and winter. A service that applied the one offset to all rows would be an hour off
    // for part of them.
    const chats = { ...range, phoneNumberId: 101, timeZoneOffset: now.getTimezoneOffset() };
    // The file has no pages, so the page has to be large enough to hold the same messages.
    const { items } = (await ask('sms-chat/messages2', { ...chats, pageSize: 1000 })).body;
    assert.deepEqual(
      timesIn((await ask('sms-chat/messages/export', chats)).body),
      items.map(({ messageTimestamp }: { messageTimestamp: string }) => local(messageTimestamp)),
    );

    const uses = { ...range, locationId: 101, utcOffset: now.getTimezoneOffset() };
    const [{ keywordId }] = (await ask('reports/keywords/by-dashboard', uses)).body.items;
    const days = timesIn((await ask('reports/keywords/by-keyword/export', { ...uses, keywordId })).body);
    // Cutting off the date leaves the time of each point. The set shrinks to a single 00:00 only
    // if no day slipped to 23:00 or 01:00 after a change of the clocks.
    assert.deepEqual([...new Set(days.map((day) => day.slice(11)))], ['00:00'], zone);
    // The range ends with today's last minute, but the series stops at the present, so today is
    // its last day.
    assert.equal(days.at(-1)?.slice(0, 10), format(now, 'yyyy-MM-dd'));
  }
});

test('a clock that is more than a day behind or ahead is refused', async (t) => {
  const { ask } = await openReports(t);
  // A day has 1440 minutes, so -1441 is just past the limit. 1e308 is still a finite number, which
  // a check for finiteness alone would let through.
  for (const utcOffset of ['1e308', -1441]) {
    const query = { startDate: new Date(0), endDate: new Date(), locationId: 101, utcOffset };
    assert.equal((await ask('reports/keywords/by-dashboard/export', query)).status, 400);
  }
});

test('website chats stay in their report when the dashboard that got them is deleted', async (t) => {
  const { ask, request, token } = await openReports(t);
  const query = { phoneNumberId: 101, startDate: new Date(0), endDate: new Date(), pageSize: 1000, recalcStats: true };
  // The report is asked of dashboard 101 but includes chats that 102 got, as the last assertion
  // shows; that is why deleting 102 could change it.
  const before = (await ask('sms-chat/messages2', query)).body;
  assert.equal((await request('DELETE', 'webservices/location/102/delete', undefined, token)).status, 200);
  const after = (await ask('sms-chat/messages2', query)).body;
  assert.deepEqual(after.items, before.items);
  assert.ok(after.dashboardsStat.some(({ dashboardId }: { dashboardId: number }) => dashboardId === 102));
});

test('a deleted user keeps the texts and campaigns that were theirs', async (t) => {
  const { ask, request, token } = await openReports(t);
  const sent = { locationId: 101, startDate: new Date(0) };
  const before = (await ask('reports/users/by-dashboard', sent)).body;
  const [campaign] = (await ask('p2p-campaigns/active', { locationId: 101 })).body.campaigns;
  const { createdBy } = (await ask(`p2p-campaigns/${campaign.id}`)).body;
  // The campaign gives its creator only as a name, so the user's id is found by matching the first
  // name with the start of it.
  const { userId } = before.items.find((item: { firstName: string }) => createdBy.startsWith(item.firstName));
  // RemoveUser takes one dashboard at a time, so the user is removed from each of the three in
  // turn.
  for (const locationId of [101, 102, 103]) {
    const path = `webservices/users/RemoveUser?locationId=${locationId}&userId=${userId}`;
    assert.equal((await request('DELETE', path, undefined, token)).status, 200);
  }
  assert.deepEqual((await ask('reports/users/by-dashboard', sent)).body, before);
  assert.equal((await ask(`p2p-campaigns/${campaign.id}`)).body.createdBy, createdBy);
});

test('attempts to sign in stay in their report when the user is deleted', async (t) => {
  const { ask, request, signIn, token } = await openReports(t);
  const nina = { userName: 'nina@harbor.example', firstName: 'Nina', lastName: 'Ek', roleId: 2 };
  // Nina is added to dashboard 101 alone, so the one removal below is enough.
  const { id } = (await request('POST', 'webservices/users/dashboard/101', nina, token)).body;
  await signIn('nina');
  const removal = `webservices/users/RemoveUser?userId=${id}&locationId=101`;
  assert.equal((await request('DELETE', removal, undefined, token)).status, 200);
  assert.equal((await ask('Reports/login-audit')).body.Items[0].userName, nina.userName);
});

test('a report tells nothing of dashboards and users that its reader may not see', async (t) => {
  const { ask, signIn } = await openReports(t);
  const gus = await signIn('gus');
  assert.equal((await ask('Reports/GetUsageReport', {}, gus)).body.Items.length, 1);
  // Ada fetches a real conversation id. With an invented one the events route would answer 404
  // before it came to check the user's access.
  const [payment] = (await ask('authvia/payments', { dashboardId: 101, startDate: new Date(0) })).body.paymentRequests;
  for (const [path, query] of [
    ['Reports/GetOptedOutsReport', { locationId: 101 }],
    ['reports/opted-out/export', { locationId: 101 }],
    ['reports/users/by-dashboard', { locationId: 101 }],
    ['reports/users/by-user', { userId: 7 }],
    ['Reports/GetTaggedMessagesReport', { locationId: 101 }],
    ['reports/tagged-messages/export', { phoneNumberId: 101 }],
    ['sms-chat/messages2', { phoneNumberId: 101 }],
    ['sms-chat/messages/export', { phoneNumberId: 101 }],
    ['authvia/payments', { dashboardId: 101 }],
    ['authvia/payments/export', { dashboardId: 101 }],
    [`authvia/conversations/${payment.authviaConversationId}/events`, {}],
  ] as const) {
    // Either status will do: the reader is refused, or is told that there is no such thing.
    assert.match(String((await ask(path, query, gus)).status), /403|404/, path);
  }
});

test('the texts that a user sends count by user and by dashboard, with the conversations they went to', async (t) => {
  const { ask, request, token } = await openReports(t);
  const contacts = (
    await request('GET', 'webservices/lookup/contacts?locationId=101&search=202-555-01', undefined, token)
  ).body;
  // Contacts who opted out or are suppressed are left out, so that each reply below can be
  // expected to succeed.
  const reachable = contacts.filter(
    (each: { optedOutUTC: unknown; isSuppressed: boolean }) => !each.optedOutUTC && !each.isSuppressed,
  );
  for (const [contact, message] of [
    [reachable[0], 'Hello'],
    [reachable[0], 'x'.repeat(161)],
    [reachable[1], 'Hello'],
  ]) {
    const body = { customerDetailsId: contact.customerId, locationId: 101, message };
    assert.equal((await request('POST', 'webservices/messages/reply', body, token)).status, 200);
  }
  // Three messages go to two contacts. The one of 161 characters is one over what a single text
  // holds and counts as two, so the texts are 1 + 2 + 1 = 4.
  const counts = { sentMsg: 3, sentTexts: 4, conversationsCount: 2 };
  const { items, ...totals } = (await ask('reports/users/by-dashboard', { locationId: 101 })).body;
  assert.partialDeepStrictEqual(totals, counts);
  assert.partialDeepStrictEqual(items[0], { email: 'ada@harbor.example', ...counts });
  const byUser = (await ask('reports/users/by-user', { userId: 1 })).body;
  assert.partialDeepStrictEqual(byUser, { ...counts, totalCount: 3 });
});

test('a keyword counts whatever its letters, and all of it stands in the series by the hour and by the day', async (t) => {
  const { ask, text } = await openReports(t);
  await text('907-555-0001', 'smile ');
  await text('907-555-0001', 'SMILE');
  await text('907-555-0001', 'I smile');
  const [row] = (await ask('reports/keywords/by-dashboard', { locationId: 101 })).body.items;
  const counts = { keywordName: 'SMILE', inboundMsgCount: 2, contactsCount: 1 };
  assert.partialDeepStrictEqual(row, counts);
  const wanted = { locationId: 101, keywordId: row.keywordId, endDate: new Date() };
  // Both ends count: 24 hours give 25 hourly points, and 60 days, being over the limit of 48
  // hours, give 61 daily ones.
  for (const [hours, points] of [
    [24, 25],
    [24 * 60, 61],
  ]) {
    const startDate = new Date(Date.now() - hours * 60 * minute);
    const { items, inboundMsgCount } = (await ask('reports/keywords/by-keyword', { ...wanted, startDate })).body;
    // A change of the clocks can add a day.
    assert.ok(Math.abs(items.length - points) <= 1, `${items.length} points`);
    // The points have to add up to the total, which fails if a message falls between two of them
    // or into both.
    const sum = items.reduce((total: number, item: typeof row) => total + item.inboundMsgCount, 0);
    assert.equal(sum, inboundMsgCount);
  }
});
