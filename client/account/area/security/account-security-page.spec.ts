import { StandardDialogService } from '../../../kit/dialogs/standard/standard-dialog-service';
import { openAnsweredPage } from '../../../testing/answered-page';
import { TestSession } from '../../../testing/test-session';
import { AccountSecurityPage } from './account-security-page';

it('asks before the last login method that the server still has on goes off', async () => {
  const showDestructiveDialog = vi.fn(async () => false);
  const providers = [{ provide: StandardDialogService, useValue: { showDestructiveDialog } }];
  const session = new TestSession({ isAdministrator: true });
  const { request, openRequests, press, text } = openAnsweredPage(AccountSecurityPage, session, providers);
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
  expect(await openRequests()).toEqual([]);
});
