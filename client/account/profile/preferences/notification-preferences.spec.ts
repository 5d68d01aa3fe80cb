/*
 * Runs the notification section against answered requests and checks what is sent and what is
 * kept. Each save is a pair of requests to the same path: a read of the stored preferences, then
 * the write built on it. The order in which the tests answer them therefore matters, as an answer
 * given to the wrong one would break the sequence.
 */
import { TestBed } from '@angular/core/testing';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { UserPreferencesService } from '../../../session/preferences/user-preferences-service';
import { openAnsweredPage } from '../../../testing/answered-page';
import { TestSession } from '../../../testing/test-session';
import { UserProfileService } from '../user-profile-service';
import { NotificationPreferences } from './notification-preferences';

it('saves one change after the other, and lets alerts follow what the server has taken', async () => {
  const session = new TestSession();
  const { request, openRequests, press, text } = openAnsweredPage(NotificationPreferences, session, [
    UserProfileService,
    { provide: VlmNotificationService, useValue: { showFailure: vi.fn() } },
  ]);
  (await request('user/profile')).flush({ autoSignatures: [] });
  const preferences = {
    visualNotificationsEnabled: true,
    visualNotificationMode: 1,
    visualNotifiedDashboardIds: [],
    isSoundNotification: false,
    soundNotification: null,
  };
  (await request('user/preferences')).flush(preferences);
  await vi.waitFor(() => expect(text()).toContain('Sound Off'));
  // The sound is off, so this press turns it on, with the default tone since none is stored.
  await press('Off');
  (await request('user/preferences')).flush(preferences);
  const on = await request('user/preferences');
  await press('Chime');
  // The second change waits: not even its read may go out while the first write is unanswered.
  expect(await openRequests()).toEqual([]);
  on.flush({});
  // Another window has changed something else.
  (await request('user/preferences')).flush({ ...preferences, messageViewId: 'CONDENSED' });
  const chime = await request('user/preferences');
  // The write carries the other window's view along with the new tone, which shows that it was
  // built on the fresh read and not on the copy loaded at the start.
  expect(chime.request.body).toMatchObject({
    messageViewId: 'CONDENSED',
    soundNotification: { notificationSoundTone: 2, notificationSoundFrequency: 1 },
  });
  chime.flush({}, { status: 500, statusText: 'Down' });
  await openRequests();

  // The refused tone 2 must not reach the session's copy, which still holds tone 1 from the write
  // that succeeded.
  const stored = TestBed.inject(UserPreferencesService).userPreferences;
  expect(stored).toMatchObject({ isSoundNotification: true, soundNotification: { notificationSoundTone: 1 } });
  // The index counts from zero, so 1 is Chime: the form keeps the refused choice although the
  // stored tone is Bell.
  const chosen = [...document.querySelectorAll<HTMLInputElement>('.tone input')].findIndex(({ checked }) => checked);
  expect(chosen).toBe(1);
});

it('plays the sound again that was chosen before it was turned off', async () => {
  const { request, openRequests, press, text } = openAnsweredPage(NotificationPreferences, new TestSession(), [
    UserProfileService,
  ]);
  (await request('user/profile')).flush({ autoSignatures: [] });
  const soundNotification = { notificationSoundTone: 2, notificationSoundFrequency: 1 };
  const visual = { visualNotificationsEnabled: true, visualNotificationMode: 1, visualNotifiedDashboardIds: [] };
  const preferences = { ...visual, isSoundNotification: true, soundNotification };
  (await request('user/preferences')).flush(preferences);
  await vi.waitFor(() => expect(text()).toContain('Sound On'));
  // Answers one read and one write in turn and returns the body that was written. The argument
  // overrides what the server claims to have stored.
  const save = async (stored: object) => {
    (await request('user/preferences')).flush({ ...preferences, ...stored });
    const saved = await request('user/preferences');
    saved.flush({});
    await openRequests();
    return saved.request.body;
  };
  const profile = TestBed.inject(UserProfileService);
  profile.savePreferences({ isSoundNotification: false });
  await save({});
  // Once the sound is off the server gives back no tone at all, so the earlier one can only come
  // from what the page remembers.
  const off = { isSoundNotification: false, soundNotification: null };
  profile.savePreferences({ messageViewId: 'CONDENSED' });
  await save(off);
  await press('Off');
  // Falling back to the default would send tone 1 here; the expected body has tone 2.
  expect(await save(off)).toMatchObject({ soundNotification });
});
