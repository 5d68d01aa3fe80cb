import { Component } from '@angular/core';
import { EMPTY } from 'rxjs';
import { VlmDialogHost } from '../../kit/dialogs/vlm-dialog-host';
import { ServerEventsService } from '../../session/events/server-events-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import { ClioPageComponent } from '../clio/clio-page';

@Component({
  selector: 'vlm-page',
  imports: [ClioPageComponent, VlmDialogHost],
  template: `<vlm-clio-page />
    <div vlmDialogHost></div>`,
})
class Page {}

const path = '/integrations/clio/integration';
const billing = (locationId: number, message: string, hasFile: boolean, hasLink: boolean) => ({
  billingLocationId: locationId,
  billSentNotificationMessage: message,
  billRenderedShouldBeAttached: hasFile,
  billLawPayShouldBeAttached: hasLink,
});

describe('a text that somebody else changes while its dialog is open', () => {
  const off = {};
  it.each([
    { result: 'keeps both changes', latest: billing(1, 'New', true, false), sent: billing(1, 'New', false, false) },
    { result: 'stays switched off', latest: off },
    { result: 'begins anew on another dashboard', latest: off, sender: 'South', sent: billing(2, 'Old', false, true) },
  ])('$result', async ({ latest, sender, sent }) => {
    const session = new TestSession({
      phoneNumbers: [
        { id: 1, descriptionOrPhone: 'North' },
        { id: 2, descriptionOrPhone: 'South' },
      ],
    });
    const events = { subscribeOnIntegrationCompleted: () => EMPTY.subscribe() };
    const { request, press, openRequests } = openAnsweredPage(Page, session, [
      { provide: ServerEventsService, useValue: events },
    ]);
    (await request(path)).flush(billing(1, 'Old', true, true));
    await press('Billing Notifications');
    await press('Attach PDF');
    if (sender) {
      await press('Which dashboard');
      await press(sender);
    }
    await press('Save');
    (await request(path)).flush(latest);
    if (sent) {
      const saving = await request(`${path}/billing`);
      expect(saving.request.body).toEqual(sent);
      saving.flush(null);
    }
    // The page follows in any case.
    (await request(path)).flush(latest);
    expect(await openRequests()).toEqual([]);
  });
});
