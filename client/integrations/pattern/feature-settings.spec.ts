/*
 * Opens the Clio page with a stored text, edits it in its dialog and lets the server answer the
 * read before saving with something newer. The body sent then shows which fields came from the
 * server and which from the dialog. Requests are answered in the order in which the page makes
 * them: load, read again, save if there is one, load.
 */
import { Component } from '@angular/core';
import { VlmDialogHost } from '../../kit/dialogs/vlm-dialog-host';
import { openAnsweredPage } from '../../testing/answered-page';
import { silentHub } from '../../testing/silent-hub';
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
  // No `billingLocationId`, so no dashboard sends the text any more.
  const off = {};
  /** The dashboard of somebody else, who lets it send the text. */
  const unseen = 3;
  it.each([
    {
      result: 'keeps both changes',
      latest: billing(unseen, 'New', true, false),
      sent: billing(unseen, 'New', false, false),
    },
    { result: 'stays switched off', latest: off },
    { result: 'begins anew on another dashboard', latest: off, sender: 'South', sent: billing(2, 'Old', false, true) },
  ])('$result', async ({ latest, sender, sent }) => {
    const session = new TestSession({
      phoneNumbers: [
        { id: 1, descriptionOrPhone: 'North' },
        { id: 2, descriptionOrPhone: 'South' },
      ],
    });
    const { request, press, openRequests } = openAnsweredPage(Page, session, silentHub);
    (await request(path)).flush(billing(unseen, 'Old', true, true));
    await press('Billing Notifications');
    // Clears a tick, since the text was opened with the file attached. This is the one change in
    // the first two cases: 'New' and the missing link come from the server, `false` for the file
    // from the dialog.
    await press('Attach PDF');
    // Choosing a sender is what switches a text on again, so all that the dialog shows is sent,
    // 'Old' and the link included.
    if (sender) {
      await press('Which dashboard');
      await press(sender);
    }
    await press('Save');
    // Saving reads the record once more before it sends anything.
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
