/*
 * Checks over HTTP who can manage the staff's users and what is refused. Each test opens a service
 * of its own, and each sign-in returns a function that sends requests in that session, so a change
 * made by one user shows in the next request of another.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

const path = 'adminportal/staffusers';
const vera = { firstName: 'Vera', lastName: 'Dahl', userName: 'Vera@velmora.example' };

test('an added user signs in, does only what the permission level allows, and is out once deleted', async (t) => {
  const { signInStaff } = await openService(t, { portal: { port: 0 } });
  const sam = await signInStaff();
  const { body: added } = await sam('POST', path, { ...vera, roleName: 'support' });
  assert.equal((await sam('POST', path, { ...vera, roleName: 'support' })).status, 400);

  const asVera = await signInStaff('vera');
  assert.equal((await asVera('GET', 'adminportal/kpi')).status, 200);
  const one = `${path}/${added.id}`;
  // The level is checked before the body is read, so even the POST without a body gets 403 and not
  // 400.
  for (const [method, address] of [
    ['GET', path],
    ['POST', path],
    ['PUT', `${one}?roleName=administrator`],
    ['DELETE', one],
  ]) {
    assert.equal((await asVera(method, address)).status, 403, method);
  }
  assert.equal((await sam('PUT', `${one}?roleName=administrator`)).status, 200);
  // The same session as before: the new level counts without another sign-in.
  assert.equal((await asVera('GET', path)).status, 200);
  await sam('DELETE', one);
  assert.equal((await asVera('GET', path)).status, 401);
});

test('nobody takes their own rights away, so an administrator always remains', async (t) => {
  const { signInStaff } = await openService(t, { portal: { port: 0 } });
  const sam = await signInStaff();
  assert.equal((await sam('PUT', `${path}/1?roleName=support`)).status, 400);
  assert.equal((await sam('DELETE', `${path}/1`)).status, 400);
  // An @ that is encoded twice, first to %40 and then to %2540.
  const { body } = await sam('GET', `${path}?roleSearch=administrator&search=sam%2540velmora&orderBy=username`);
  assert.deepEqual([body.users.length, body.users[0].role], [1, 'administrator']);
});
