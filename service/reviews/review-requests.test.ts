import assert from 'node:assert/strict';
import { test } from 'node:test';
import { harborDental } from '../business/sample/harbor-dental.ts';
import { Hub } from '../hub/hub.ts';
import { MediaAddresses } from '../media-addresses.ts';
import { Texts } from '../messaging/texts.ts';
import { ReviewRequests } from './review-requests.ts';

const day = 86_400_000;

test('whoever is meant and has not answered is reminded once, after as many days as are set', (t) => {
  t.mock.timers.enable({ apis: ['setTimeout', 'Date'], now: Date.now() });
  const business = harborDental();
  const hub = new Hub();
  t.after(() => hub.close());
  const address = 'http://localhost';
  const texts = new Texts(business, hub, new MediaAddresses(address));
  const requests = new ReviewRequests({ business, hub, texts, address });
  const [campaign] = business.reviewCampaigns;
  campaign.reminder = { option: 3, message: 'Still there?', days: 2, receiver: 'clicked' };

  const reachable = business.contactsOf(campaign.locationId).filter(({ phoneNumber }) => !phoneNumber.endsWith('13'));
  const asked = reachable.slice(0, 3).map((contact) => {
    texts.send(contact, undefined, {
      ...{ text: `[review:${campaign.id}]`, media: [], signatureId: 0, isLocationRequest: false },
    });
    return { contact, request: [...business.reviewRequests.values()].at(-1)! };
  });
  const [, opened, answered] = asked;
  for (const { request } of [opened, answered]) requests.open(request);
  const { locationId } = campaign;
  requests.add({ platformId: 2, locationId, text: '', reviewerName: '', stars: 5, requestId: answered.request.id });

  const reminders = () =>
    asked.map(
      ({ contact }) => business.thread(contact.id).filter(({ text }) => text.startsWith('Still there?')).length,
    );
  t.mock.timers.tick(2 * day - 1000);
  assert.deepEqual(reminders(), [0, 0, 0]);
  t.mock.timers.tick(5 * day);
  assert.deepEqual(reminders(), [0, 1, 0]);
});
