import { NEVER } from 'rxjs';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { openAnsweredPage } from '../../testing/answered-page';
import { TestSession } from '../../testing/test-session';
import { UserEditDialogComponent } from './user-edit-dialog';

it('adds nobody whose name is in use on the dashboard, since that would change whoever has it', async () => {
  const location = { id: 1, hasManagerPermissions: true };
  const dialogs = {
    getData: () => ({ data: { location } }),
    getModalSafe: () => undefined,
    subscribeDialogEvent: () => NEVER.subscribe(),
    closeDialog: vi.fn(),
  };
  const session = new TestSession({ phoneNumbers: [location] });
  const providers = [
    { provide: DialogService, useValue: dialogs },
    { provide: VlmNotificationService, useValue: { showError2: vi.fn() } },
  ];
  const { text, request, openRequests, press, type } = openAnsweredPage(UserEditDialogComponent, session, providers);
  const users = [{ id: 7, firstName: 'Max', lastName: 'Ferrer', userName: 'max@harbor.example', roleId: 2 }];
  await type('First name', 'Nina');
  await type('Last name', 'Berg');
  await type('User name (e-mail address)', 'MAX@harbor.example');
  await press('Add User');
  (await request('users/dashboard/1')).flush({}, { status: 500, statusText: 'Down' });
  expect(await openRequests()).toEqual([]);

  await press('Add User');
  (await request('users/dashboard/1')).flush(users);
  await vi.waitFor(() => expect(text()).toContain('This dashboard has a user with this name already'));
  expect(await openRequests()).toEqual([]);

  await type('User name (e-mail address)', 'nina@harbor.example');
  await press('Add User');
  (await request('users/dashboard/1')).flush(users);
  const added = await request('users/dashboard/1');
  expect(added.request.body).toEqual({
    userName: 'nina@harbor.example',
    firstName: 'Nina',
    lastName: 'Berg',
    roleId: 1,
  });
});
