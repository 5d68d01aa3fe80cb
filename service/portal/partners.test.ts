/*
 * Assigns an account to a partner and follows what that does to the partner's count of active
 * accounts and to its usage. Every figure is compared with one read earlier, so the test doesn't
 * depend on the sample's numbers.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

test('a partner shows the accounts that staff assign to it, and what they text', async (t) => {
  const { request, signInStaff } = await openService(t, { portal: { port: 0 } });
  const staff = await signInStaff();
  const activeAccounts = async () => (await staff('GET', 'adminportal/partners')).body[2].activeAccounts;
  const usage = async () => (await staff('GET', 'adminportal/partnerusage/503')).body;
  const [countBefore, before] = [await activeAccounts(), await usage()];

  const { body: account } = await staff('GET', 'adminportal/account/1');
  // Sends the whole account back with one field changed.
  await staff('PUT', 'adminportal/account/1', { ...account, partnerId: 503 });
  assert.equal(await activeAccounts(), countBefore + 1);
  const ofHarbor = async () => (await usage()).accounts.find(({ accountId }: { accountId: number }) => accountId === 1);
  const { received, sent } = await ofHarbor();
  await request('POST', 'simulate/text', { from: '202-555-0131', to: '202-555-0142', text: 'Hello' });
  assert.equal((await ofHarbor()).received, received + 1);
  // At least, not exactly: other texts may go out between the two readings.
  assert.ok((await usage()).lifetime.sent >= before.lifetime.sent + sent);

  // A locked account no longer counts as active, though it still belongs to the partner.
  await staff('PUT', 'adminportal/account/1', { ...account, partnerId: 503, accountLockedReasonId: 1 });
  assert.equal(await activeAccounts(), countBefore);
});
