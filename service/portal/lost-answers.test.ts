/*
 * Checks that a request sent again under the same `requestUid` changes what the first one made
 * instead of adding another. A table holds, for each kind of record, the request, its content, a
 * correction and a way to read the list back. One loop runs all cases against one service, so
 * later cases find what earlier ones have made.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openService } from '../testing.ts';

test('whoever has lost an answer asks once more, with a correction, and nothing is made twice', async (t) => {
  const { signInStaff } = await openService(t, { portal: { port: 0 } });
  const ask = await signInStaff();
  const tendlc = 'adminportal/account/1/tendlc';
  const appStatus = 'adminportal/appstatus';
  const dashboards = 'adminportal/accountdashboards/1';
  const users = 'adminportal/staffusers';
  const brands = async () => (await ask('GET', tendlc)).body;
  // The campaign case needs a brand that exists before anything is added.
  const [{ id }] = await brands();

  // Each correction changes one field. For dashboards and users that is the phone number and the
  // sign-in name, so the second try cannot be matched to the first by these.
  const cases = [
    {
      request: ['POST', `${tendlc}/brands`],
      wanted: { name: 'Harbor Smiles', legalName: 'Harbor Smiles LLC', websiteUrl: 'https://smiles.example' },
      correction: { name: 'Harbor Grins' },
      list: brands,
    },
    {
      request: ['POST', `${tendlc}/brands/${id}/campaigns`],
      wanted: { useCaseId: 2, description: 'Offers' },
      correction: { useCaseId: 4 },
      list: async () => (await brands())[0].campaigns,
    },
    {
      request: ['PUT', `${appStatus}/incident`],
      wanted: { title: 'No texts', description: '', date: '2026-05-01', status: 3, components: [], updates: [] },
      correction: { title: 'No calls' },
      // Asks for a large page, so that one more incident can show as a longer list.
      list: async () => (await ask('GET', `${appStatus}/incidents?pageSize=50`)).body.incidents,
    },
    {
      request: ['POST', dashboards],
      wanted: { dashboard: 'West', phoneNumber: '2025550177', p2PEnabled: false, stopMessage: '' },
      correction: { phoneNumber: '2025550178' },
      list: async () => (await ask('GET', dashboards)).body,
    },
    {
      request: ['POST', users],
      wanted: { firstName: 'Vera', lastName: 'Lind', userName: 'vera@velmora.example', roleName: 'support' },
      correction: { userName: 'lind@velmora.example' },
      list: async () => (await ask('GET', users)).body.users,
    },
  ] as const;
  for (const { request, wanted, correction, list } of cases) {
    const [method, path] = request;
    const before = await list();
    // The first round sends the content as wanted, the second the same with the corrected field
    // laid over it, as from someone who never saw the first answer.
    for (const content of [wanted, { ...wanted, ...correction }]) {
      // The path serves as the identifier: the same for both tries, and different for each case.
      const { status, body } = await ask(method, path, { ...content, requestUid: path });
      assert.ok(status < 300, `${path}: ${body.message}`);
    }
    const after = await list();
    // One more, not two: the second try was accepted, yet made nothing.
    assert.equal(after.length, before.length + 1, path);
    // The list has to show the corrected value, so a second try that was merely ignored would fail
    // here.
    assert.ok(JSON.stringify(after).includes(JSON.stringify(Object.values(correction)[0])), path);
  }
});
