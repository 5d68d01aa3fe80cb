/*
 * Checks what the greeting dialog sends when the record has been changed elsewhere since the
 * dialog was opened. One field is typed, the reply to the fresh read brings other values, and the
 * body that is then sent has to combine the two.
 */
import { NEVER } from 'rxjs';
import { DialogService } from '../../../kit/dialogs/dialog-service';
import { openAnsweredPage } from '../../../testing/answered-page';
import { TestSession } from '../../../testing/test-session';
import { AutomatedGreetingDialogComponent } from './automated-greeting-dialog';

it.each([
  [false, 'callForwarding'],
  [true, 'automatedGreeting'],
])('changes the number alone, and the mode only if it is to be switched on: %s', async (enableMode, mode) => {
  const settings = { phoneNumber: '2025550100', organizationName: 'Harbor', callForwardingPhoneNumber: '' };
  const dialogs = {
    // The dialog is opened on standardMessage while the server will answer callForwarding. With
    // enableMode false the body must carry the server's mode, with true the dialog's own, so the
    // stale standardMessage is wrong in both cases.
    getData: () => ({ data: { receptionist: { mode: 'standardMessage', settings }, locationId: 2, enableMode } }),
    getModalSafe: () => undefined,
    subscribeDialogEvent: () => NEVER.subscribe(),
    closeDialog: vi.fn(),
  };
  const { request, press, type } = openAnsweredPage(AutomatedGreetingDialogComponent, new TestSession(), [
    { provide: DialogService, useValue: dialogs },
  ]);
  await type('Phone number', '2025550111');
  await press('Save');
  const byOthers = { organizationName: 'Harbor Dental', callForwardingPhoneNumber: '2025550188' };
  // Saving reads before it writes: this answers the read, and the next request to the same path is
  // the write.
  (await request('locations/2/receptionist')).flush({ mode: 'callForwarding', settings: { ...settings, ...byOthers } });
  const { body } = (await request('locations/2/receptionist')).request;
  // The typed number wins, while the name and the forwarding number come from the fresh read.
  expect(body).toEqual({ mode, settings: { phoneNumber: '2025550111', ...byOthers } });
});
