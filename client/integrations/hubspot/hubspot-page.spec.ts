/*
 * Runs the HubSpot page with a real dialog host against requests that each test answers by hand.
 * The opening helper answers the two reads of the page, and after that the order of request, flush
 * and press plays out changes that somebody else makes meanwhile. The tests cover merging on save,
 * data that comes too late and the reach of unlinking.
 */
import { Component } from '@angular/core';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmDialogHost } from '../../kit/dialogs/vlm-dialog-host';
import { openAnsweredPage } from '../../testing/answered-page';
import { settled } from '../../testing/settled';
import { silentHub } from '../../testing/silent-hub';
import { TestSession } from '../../testing/test-session';
import { HubspotPageComponent } from './hubspot-page';

@Component({
  selector: 'vlm-page',
  imports: [HubspotPageComponent, VlmDialogHost],
  template: `<vlm-hubspot-page />
    <div vlmDialogHost></div>`,
})
class Page {}

/**
 * Builds the server's answer for an integration: synced(1, 2) gives locations with the ids 1 and
 * 2.
 */
const synced = (...ids: number[]) => ({ locations: ids.map((locationId) => ({ locationId })) });
const [ada, max] = [
  { name: 'Ada', ownerId: 9001 },
  { name: 'Max', ownerId: 9002 },
];

/**
 * The user sees only dashboards 1 and 2, and the stubbed confirmation agrees at once. Dashboard 1
 * syncs at the start, which makes "Unlink" available; no owner is linked yet.
 */
async function open() {
  const session = new TestSession({
    phoneNumbers: [
      { id: 1, descriptionOrPhone: 'North' },
      { id: 2, descriptionOrPhone: 'South' },
    ],
  });
  const page = openAnsweredPage(Page, session, [
    silentHub,
    { provide: StandardDialogService, useValue: { showDestructiveDialog: async () => true } },
  ]);
  (await page.request('/hubspot/integration')).flush(synced(1));
  (await page.request('/hubspot/owners')).flush([ada, max]);
  return page;
}

describe('the page of HubSpot', () => {
  it('links an owner beside those whom somebody else has linked meanwhile', async () => {
    const { request, press } = await open();
    await press('Choose default dashboards');
    // Answers the fresh read that comes before the dialog opens. These rows are the base of the
    // later merge.
    (await request('/hubspot/owners')).flush([ada, max]);
    await press('Default dashboard of Ada');
    await press('North');
    await press('Save');
    // Answers the read inside submit, where Max has meanwhile got dashboard 2. The next request to
    // the same path is the write, whose body must hold both links.
    (await request('/hubspot/owners')).flush([ada, { ...max, locationId: 2 }]);
    const { body } = (await request('/hubspot/owners')).request;
    expect(body).toEqual([
      { ...ada, locationId: 1 },
      { ...max, locationId: 2 },
    ]);
  });

  it('opens no dialog over another one when its data comes late', async () => {
    const { request, press, text } = await open();
    await press('Choose default dashboards');
    // Left open on purpose while the other feature's dialog opens; it is flushed only after that.
    const late = await request('/hubspot/owners');
    await press('Sync Velmora conversations');
    late.flush([ada, max]);
    await settled();
    expect(text()).toContain('HubSpot: Conversation Sync');
    expect(text()).not.toContain('HubSpot: Workflow Actions');
  });

  it('unlinks the dashboards that sync by now, and none that its user can’t see', async () => {
    const { request, press, openRequests } = await open();
    await press('Sync Velmora conversations');
    await press('Unlink');
    // By now 2 and 3 sync too. A request for 2 shows that the latest state counts and not the
    // loaded one; none for 3 shows that dashboards outside the user's permissions are left alone.
    (await request('/hubspot/integration')).flush(synced(1, 2, 3));
    expect(await openRequests()).toEqual(
      [1, 2].map((id) => expect.stringContaining(`locationId=${id}&isEnabled=false`)),
    );
  });
});
