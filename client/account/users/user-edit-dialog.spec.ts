/*
 * Checks what the dialog for a dashboard's user sends when the users have changed on the server
 * since it was opened. Saving has two steps: the dialog reads the current users, and posts only if
 * they allow it. Both requests go to the same path, so the tests tell them apart by their order.
 * The post adds or changes by user name, which is why a wrong one could overwrite or bring back
 * somebody.
 */
import { NEVER } from 'rxjs';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import type { LocationUser } from './location-user';
import { roles } from './location-user';
import { UserEditDialogComponent } from './user-edit-dialog';

const max = { id: 7, firstName: 'Max', lastName: 'Ferrer', userName: 'max@harbor.example' };

/**
 * Without a user the dialog adds one, with a user it edits that one.
 */
function openDialog(user?: LocationUser) {
  const location = { id: 1, hasManagerPermissions: true };
  const dialogs = {
    getData: () => ({ data: { location, user } }),
    getModalSafe: () => undefined,
    subscribeDialogEvent: () => NEVER.subscribe(),
    closeDialog: vi.fn(),
  };
  const session = new TestSession({ phoneNumbers: [location] });
  const showFailure = vi.fn();
  const providers = [
    { provide: DialogService, useValue: dialogs },
    { provide: VlmNotificationService, useValue: { showFailure } },
  ];
  return { ...openAnsweredPage(UserEditDialogComponent, session, providers), showFailure };
}

it('adds nobody whose name is in use on the dashboard, since that would change whoever has it', async () => {
  const { text, request, openRequests, press, type } = openDialog();
  const users = [{ ...max, roleId: 2 }];
  await type('First name', 'Nina');
  await type('Last name', 'Berg');
  // The capitals differ from the stored name on purpose: the dialog has to find the user all the
  // same.
  await type('User name (email address)', 'MAX@harbor.example');
  await press('Add User');
  (await request('users/dashboard/1')).flush({}, { status: 500, statusText: 'Down' });
  // When the users can't be read, nothing may be posted, because nobody knows whether the name is
  // in use.
  expect(await openRequests()).toEqual([]);

  await press('Add User');
  (await request('users/dashboard/1')).flush(users);
  await vi.waitFor(() => expect(text()).toContain('This dashboard has a user with this name already'));
  expect(await openRequests()).toEqual([]);

  await type('User name (email address)', 'nina@harbor.example');
  await press('Add User');
  (await request('users/dashboard/1')).flush(users);
  // This second request is the post. It carries role 1, the least, as no permission level was
  // chosen.
  const added = await request('users/dashboard/1');
  expect(added.request.body).toEqual({
    userName: 'nina@harbor.example',
    firstName: 'Nina',
    lastName: 'Berg',
    roleId: 1,
  });
});

it('gives nobody back what a colleague has taken away since: neither a permission level nor the dashboard', async () => {
  // The dialog opens with role 2, but the server answers with role 1 below. The post must carry
  // the 1, or saving a last name would restore the old level.
  const { request, openRequests, press, type, showFailure } = openDialog({ ...max, role: roles[1] });
  await type('Last name', 'Ferrer-Bell');
  await press('Save Changes');
  (await request('users/dashboard/1')).flush([{ ...max, roleId: 1 }]);
  const save = await request('users/dashboard/1');
  expect(save.request.body).toMatchObject({ userName: max.userName, lastName: 'Ferrer-Bell', roleId: 1 });
  save.flush({}, { status: 500, statusText: 'Down' });
  await openRequests();

  await press('Save Changes');
  // The user is no longer in the list, and a post would add them again.
  (await request('users/dashboard/1')).flush([]);
  // One failure is from the post that was answered with 500, the other from the user who is gone.
  await vi.waitFor(() => expect(showFailure).toHaveBeenCalledTimes(2));
  expect(showFailure.mock.lastCall?.[1].data.message).toContain('deleted meanwhile');
  expect(await openRequests()).toEqual([]);
});
