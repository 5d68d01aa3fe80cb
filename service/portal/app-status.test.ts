/*
 * Takes one incident through its life by way of staff requests: saved as new, given an update
 * twice, resolved, and sent with an id that nobody has. After the steps that matter it reads one
 * component again, whose levels have to follow from the incident. Each step needs what the one
 * before has stored, so their order can't change.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

test('components are as the incidents say that still go on, and times stay what they are', async (t) => {
  const { signInStaff } = await openService(t, { portal: { port: 0 } });
  const staff = await signInStaff();
  const texts = async () =>
    (await staff('GET', 'adminportal/appstatus/details')).body.componentStatuses.find(
      ({ appComponent }: { appComponent: { name: string } }) => appComponent.name === 'Local numbers',
    );
  const { appComponent, statuses } = await texts();
  assert.equal(statuses, null);

  const save = (incident: object) => staff('PUT', 'adminportal/appstatus/incident', incident);
  const stored = await save({
    title: 'No texts',
    description: '',
    date: '2026-05-01T08:00:00-04:00',
    status: 3,
    components: [{ appComponent, statuses: [3] }],
    updates: [{ text: 'We look into it.', timestamp: '2026-05-01T09:00:00-04:00' }],
  });
  // Eight o'clock at four hours behind UTC is twelve o'clock in UTC, and the answer names no zone.
  assert.deepEqual(
    [stored.body.date, stored.body.updates[0].timestamp],
    ['2026-05-01T12:00:00.000', '2026-05-01T13:00:00.000'],
  );
  assert.deepEqual((await texts()).statuses, [3]);
  const { body } = await staff('GET', 'adminportal/appstatus/incidents?statuses=3&orderBy=date');
  assert.deepEqual(body, { totalCount: 1, incidents: [stored.body] });

  // As the portal sends it, with the zones of its times.
  const { body: incident } = stored;
  // Without the Z, JavaScript would read such a date and time in the local zone, and each save
  // could shift it.
  const zoned = (update: { timestamp: string }) => ({ ...update, timestamp: `${update.timestamp}Z` });
  const saveWith = (...updates: object[]) => save({ ...incident, date: `${incident.date}Z`, updates });
  // Its answer was lost, so that the second try brings the stored update and the new one again.
  const mended = { requestUid: 'mended', text: 'Mended', timestamp: '2026-05-01T14:00:00Z' };
  const first = await saveWith(...incident.updates.map(zoned), mended);
  const second = await saveWith(...first.body.updates.map(zoned), mended);
  // The new update comes once with its id and once by its requestUid. Both lead to the same id, so
  // one is kept.
  assert.deepEqual(second.body.updates, first.body.updates);

  // The component still carries level 3 in this save, but a resolved incident no longer counts for
  // it.
  assert.equal((await save({ ...stored.body, status: 1 })).status, 200);
  assert.equal((await texts()).statuses, null);
  assert.equal((await save({ ...stored.body, id: 99_999 })).status, 404);
});
