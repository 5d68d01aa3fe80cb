import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

const dashboardId = 101;
const toPhoneNumber = '(202) 555-0131';

test('a campaign in a text becomes a link and a request, and feedback behind it is answered in the same thread', async (t) => {
  const { request, signIn } = await openService(t);
  const token = await signIn('ada');
  const ask = (method: string, path: string, body?: object) => request(method, `webservices/${path}`, body, token);
  const { id } = (await ask('POST', `reviews/campaigns/${dashboardId}`, { name: 'Spring' })).body;
  assert.equal((await ask('POST', `reviews/campaigns/${dashboardId}`, { name: ' spring' })).status, 409);

  const text = { locationId: dashboardId, toPhoneNumber, message: `How was it? [review:${id}]` };
  const sent = (await ask('POST', 'messages', text)).body;
  assert.match(sent.message, /^How was it\? http:\S+\/webservices\/rate\/\S+$/);
  const list = async () => (await ask('GET', `reviews/sent/${dashboardId}?reviewCampaignId=${id}`)).body;
  const { requests } = await list();
  assert.deepEqual(
    requests.map((each: { phoneNumber: string; clickedLink: null }) => [each.phoneNumber, each.clickedLink]),
    [['202-555-0131', null]],
  );

  const reply = { locationId: dashboardId, toPhoneNumber, message: 'Sorry! We will call you.', MessageUid: 'a' };
  const answer = () => ask('POST', `reviews/request/${requests[0].id}/response`, reply);
  assert.equal((await answer()).body.messageId, (await answer()).body.messageId);
  assert.equal(
    (await ask('POST', `reviews/request/${requests[0].id}/response`, { ...reply, locationId: 102 })).status,
    409,
  );

  await ask('PUT', `reviews/campaign/${id}/archived`, { isArchived: true });
  assert.equal((await ask('POST', 'messages', text)).body.message, 'How was it?');
  // Nobody gets an empty text, or only a signature.
  const [{ id: AutoSignatureId }] = (await ask('GET', 'lookup/signatures')).body;
  const link = { ...text, message: `[review:${id}]`, AutoSignatureId };
  for (const schedule of [{}, { ScheduleDateTime: '2100-01-01T00:00:00Z' }]) {
    assert.equal((await ask('POST', 'messages', { ...link, ...schedule })).status, 400);
  }
  assert.equal((await list()).totalCount, 1);
});

test('a reply is refused when it is too long for the platform or meant for another dashboard', async (t) => {
  const { request, signIn } = await openService(t);
  const token = await signIn('cleo');
  const ask = (method: string, path: string, body?: object) =>
    request(method, `webservices/reviews/${path}`, body, token);
  const { reviews } = (await ask('GET', `inbox/${dashboardId}?sourcePlatformIds=2&pageSize=1`)).body;
  const post = (message: string, locationId = dashboardId) =>
    ask('PUT', `review/${reviews[0].id}/response`, { locationId, message });
  assert.match((await post('a'.repeat(4097))).body.message, /up to 4096 characters/);
  assert.equal((await post('Thanks!', 102)).status, 409);
  assert.equal((await post('a'.repeat(4096))).status, 200);
  assert.equal((await request('GET', 'webservices/locations/101/review/settings', undefined, token)).status, 403);
});

test('the chart of reviews begins no earlier than the dashboard, however early it is asked for', async (t) => {
  const { request, signIn } = await openService(t);
  const path = `webservices/reviews/${dashboardId}/performance?startDateUtc=0001-01-01T00:00:00Z`;
  const { newReviewsTimeSeries } = (await request('GET', path, undefined, await signIn('ada'))).body;
  assert.equal(newReviewsTimeSeries.timeSeries[0].yearLabel, '2023');
});
