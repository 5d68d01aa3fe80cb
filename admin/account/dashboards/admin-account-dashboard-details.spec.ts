/*
 * Changes the name of a dashboard through the dialog, then checks the body sent and the reading
 * that follows. The same path is answered with different statuses before and during the save, so
 * the body shows which reading it was built on. The host stands in for the page around the
 * details, with a dialog host and a list to reload.
 */
import { Component } from '@angular/core';
import { VlmDialogHost } from '@client/kit/dialogs/vlm-dialog-host';
import { openAnsweredPage } from '@client/testing/answered-page';
import { TestSession } from '@client/testing/test-session';
import { AdminAccountDashboardDetailsView } from './admin-account-dashboard-details';

/**
 * Nobody edits these, and they have the same names in the answer and in the request, so they are
 * expected back unchanged.
 */
const kept = { phoneNumber: '442079460123', carrierId: 7, phoneNumberStatusId: 42, stopMessage: 'Stop texts: END' };

@Component({
  imports: [AdminAccountDashboardDetailsView, VlmDialogHost],
  template:
    '<div vlmDialogHost></div><vlm-admin-account-dashboard-details [accountId]="1" [dashboardId]="101" [list]="list" />',
})
class Host {
  protected readonly list = { reload: vi.fn() };
}

it('sends back the rest of a dashboard as it is by now, known here or not, when something is changed', async () => {
  const { request, press, type, text } = openAnsweredPage(Host, new TestSession());
  const details = { ...kept, phoneNumberType: 3, isP2pEnabled: true, deliveryRate: 0.125, authViaMerchantId: 'm1' };
  const path = 'accountdashboards/1/101';
  const stored = { id: 101, description: 'North', dateCreated: '2026-03-06T14:00:00', users: [], ...details };
  // Status 6 is what the dialog opens with, and 42 is what the later reading brings. The update
  // has to send 42, as staff did not touch the status.
  (await request(path)).flush({ ...stored, phoneNumberStatusId: 6 });
  // The answer's 0.125 makes 12.5 per cent, which is rounded up to 13.
  await vi.waitFor(() => expect(text()).toContain('Delivery Rate 13%'));

  await press('Edit dashboard');
  await type('Name', 'Far North');
  await press('Save');
  // The carrier has gone on with the number since.
  (await request(path)).flush(stored);
  const save = await request(path);
  expect(save.request.body).toMatchObject({
    ...kept,
    description: 'Far North',
    phoneNumberTypeId: 3,
    p2PEnabled: true,
    authViaMerchantId: 'm1',
  });

  // What is on show follows although nobody waits for the dialog any more.
  await press('Cancel');
  await vi.waitFor(() => expect(document.querySelector('[role="dialog"]')).toBeNull());
  save.flush(null);
  // Another GET on the same path, sent after the save was answered, shows that the details are
  // read again without the dialog.
  expect((await request(path)).request.method).toBe('GET');
});
