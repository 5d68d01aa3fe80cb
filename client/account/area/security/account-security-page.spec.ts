/*
 * Checks that the security page decides by what the server holds now and not by what its switches
 * showed when it was opened. Each test answers the first load, acts on the page, and then answers
 * a second read of the sign-in methods with a change made elsewhere. The order of the answers
 * matters, as the page waits for each one before it goes on.
 */
import { Component } from '@angular/core';
import { StandardDialogService } from '../../../kit/dialogs/standard/standard-dialog-service';
import { VlmDialogHost } from '../../../kit/dialogs/vlm-dialog-host';
import { openAnsweredPage } from '../../../testing/answered-page';
import { TestSession } from '../../../testing/test-session';
import { AccountSecurityPage } from './account-security-page';
// Loaded beforehand, as it comes late otherwise.
import './microsoft-sso-settings-dialog';

it('asks before the last login method that the server still has on goes off', async () => {
  // The question is answered with no, so the method has to stay on.
  const showDestructiveDialog = vi.fn(async () => false);
  const providers = [{ provide: StandardDialogService, useValue: { showDestructiveDialog } }];
  const session = new TestSession({ isAdministrator: true });
  const { request, openRequests, press, text } = openAnsweredPage(AccountSecurityPage, session, providers);
  // Here 2 is Google and 1 the password. Only Google's state differs between the two answers.
  const methods = (isGoogleActive: boolean) => [
    { id: 2, isActive: isGoogleActive },
    { id: 1, isActive: true },
  ];
  (await request('account/security')).flush({ isMFARequired: false });
  (await request('account/sign-in-methods')).flush(methods(true));
  await vi.waitFor(() => expect(text()).toContain('GOOGLE On'));

  await press('Allow users to log in with a password');
  // Somebody else has switched Google off since.
  (await request('account/sign-in-methods')).flush(methods(false));
  await vi.waitFor(() => expect(showDestructiveDialog).toHaveBeenCalledOnce());
  // After the refusal no write may be under way.
  expect(await openRequests()).toEqual([]);
});

it('leaves Microsoft off, as a colleague has set it, when its settings are changed', async () => {
  // The settings open in a dialog, so the page needs a host that offers a place for it.
  @Component({
    imports: [AccountSecurityPage, VlmDialogHost],
    template: '<vlm-account2-security /><div vlmDialogHost></div>',
  })
  class Host {}
  const { request, press, type, text } = openAnsweredPage(Host, new TestSession({ isAdministrator: true }));
  const microsoft = { id: 3, isActive: true, tenantId: 'harbor', clientId: 'old' };
  (await request('account/security')).flush({ isMFARequired: false });
  (await request('account/sign-in-methods')).flush([microsoft]);
  await press('Edit');
  await type('Application (client) ID', 'new');
  await press('Save');
  // This is the read that comes just before the write: the colleague's switch is off by now.
  (await request('account/sign-in-methods')).flush([{ ...microsoft, isActive: false }]);
  const save = await request('account/sign-in-methods');
  // isActive comes from the second read and clientId from the form, so the edit does not turn the
  // method on again.
  expect(save.request.body).toEqual({ ...microsoft, isActive: false, clientId: 'new' });
  // The page shows the record it has sent, so the content of this answer does not matter.
  save.flush([]);
  await vi.waitFor(() => expect(text()).toContain('MICROSOFT Off'));
});
