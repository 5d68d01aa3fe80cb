/*
 * Plays a customer's whole path against a running service: a text with a review link is sent, the
 * link opened, an impression given, and a review left and then changed. The steps build on each
 * other, so their order matters.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

const dashboardId = 101;

test('whoever follows the link of a request leaves one review on each platform and can change it', async (t) => {
  const { request, signIn } = await openService(t);
  const token = await signIn('ada');
  const get = async (path: string) => (await request('GET', `webservices/${path}`, undefined, token)).body;
  const { campaigns } = await get(`reviews/campaigns/${dashboardId}?archivedMode=false`);
  // The tag in the message is replaced by the link. Since the text holds nothing else, the whole
  // answered message can be fetched as an address.
  const text = { locationId: dashboardId, toPhoneNumber: '(202) 555-0131', message: `[review:${campaigns[0].id}]` };
  const { message: link } = (await request('POST', 'webservices/messages', text, token)).body;
  const send = async (fields: Record<string, string>) => {
    const answer = await fetch(link, { method: 'POST', body: new URLSearchParams(fields) });
    return { status: answer.status, page: await answer.text() };
  };
  // Newest first with one row per page, so this is the request just sent.
  const sent = async () => (await get(`reviews/sent/${dashboardId}?pageSize=1&sort=desc`)).requests[0];

  assert.equal((await sent()).clickedLink, null);
  assert.match(await (await fetch(link)).text(), /How was your experience/);
  assert.notEqual((await sent()).clickedLink, null);
  assert.match((await send({ impression: 'good' })).page, /Google.*Facebook/s);
  // No such grade exists, so the form is refused.
  assert.equal((await send({ platform: '2', grade: '7' })).status, 400);
  await send({ platform: '2', grade: '4', text: 'Good <b>work</b>' });
  assert.match((await send({ platform: '2' })).page, /value="4" checked.*Good &#60;b&#62;work/s);
  await send({ platform: '2', grade: '5', text: 'Great work' });
  // A single score of 5 shows that the second form replaced the 4 instead of adding a review.
  const { initialSentiment, platformsLeftReview } = await sent();
  assert.deepEqual([initialSentiment, platformsLeftReview.map(({ score }: { score: number }) => score)], [true, [5]]);
});
