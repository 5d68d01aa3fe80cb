/*
 * Drives the settings section through its fields and buttons, with the server's answers given by
 * hand. The timing is the point: each test holds a request open or fires two events close
 * together, and then checks that no input is lost, doubled or shown wrongly. Every test starts
 * from the same loaded profile with two signatures.
 */
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { openAnsweredPage } from '../../../testing/answered-page';
import { settled } from '../../../testing/settled';
import { TestSession } from '../../../testing/test-session';
import { UserProfileService } from '../user-profile-service';
import { ProfileSettings } from './profile-settings';

const profile = {
  firstName: 'Ada',
  lastName: 'Lindqvist',
  profileImageUrl: null,
  passwordChangedDate: null,
  allowChangePassword: true,
  setAutoSignatureToAllMessages: false,
  autoSignatures: [
    { id: 1, signature: 'Ada', isDefault: true, userId: 1 },
    { id: 2, signature: 'Your team', isDefault: false, userId: 1 },
  ],
};

/**
 * Answers the first load, so each test begins with a filled form.
 */
async function open() {
  const page = openAnsweredPage(ProfileSettings, new TestSession(), [
    UserProfileService,
    { provide: VlmNotificationService, useValue: { showFailure: vi.fn(), showSuccess: vi.fn() } },
  ]);
  (await page.request('user/profile')).flush(profile);
  return page;
}

it('saves what is typed into a name while the last change is still on its way', async () => {
  const { request, type, leave } = await open();
  await type('First name', 'Adah');
  leave('First name');
  // An administrator has corrected the other name.
  const corrected = { ...profile, lastName: 'Lindquist' };
  // A save of the names reads the profile before it writes, and this answer already has the
  // corrected last name.
  (await request('user/profile')).flush(corrected);
  const first = await request('user/name');
  // Typed while the first write is unanswered, so leaving the field cannot save yet; the save has
  // to follow by itself.
  await type('First name', 'Adaline');
  leave('First name');
  first.flush({});
  (await request('user/profile')).flush(corrected);
  const second = await request('user/name');
  // The untouched last name follows the correction, while the typed first name is kept. Sending
  // "Lindqvist" would undo the administrator's change.
  expect(second.request.body).toEqual({ firstName: 'Adaline', lastName: 'Lindquist' });
});

it('makes one signature of a press on Enter and the step out of the field that follows', async () => {
  const { request, openRequests, type, leave, text } = await open();
  await type('New signature', 'Kind regards');
  document
    .querySelector('[label="New signature"] input')!
    .dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
  // The field still holds the text at this point, as the request from Enter has not been answered.
  leave('New signature');
  (await request('user/signatures')).flush({ Id: 3, Signature: 'Kind regards', IsDefault: false, UserId: 1 });
  await vi.waitFor(() => expect(text()).toContain('Kind regards'));
  // A second signature request would be open by now if leaving the field had sent one.
  expect((await openRequests()).filter((path) => path.includes('signatures'))).toEqual([]);
});

it.each([
  ['stores', 200],
  ['refuses', 500],
])('has one default signature chosen, the new one, when the server %s it', async (_what, status) => {
  const { request, press, text } = await open();
  await vi.waitFor(() => expect(text()).toContain('Your team'));
  // Reads the state of the radio buttons in the page itself, where a mismatch with the signal
  // would show.
  const chosen = () =>
    [...document.querySelectorAll<HTMLInputElement>('.signature input')].map(({ checked }) => checked);
  await press('Your team');
  const asked = await request('user/signatures/2/default');
  // Lets the page render the new choice before the answer arrives, so that the answer has
  // something it could wrongly undo.
  await settled();
  asked.flush({}, { status, statusText: 'Answered' });
  await settled();
  expect(chosen()).toEqual([false, true]);
});
