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
  await press('Off');
  (await request('user/preferences')).flush(preferences);
  const on = await request('user/preferences');
  await press('Chime');
  expect(await openRequests()).toEqual([]);
  on.flush({});
  // Another window has changed something else.
  (await request('user/preferences')).flush({ ...preferences, messageViewId: 'CONDENSED' });
  const chime = await request('user/preferences');
  expect(chime.request.body).toMatchObject({
    messageViewId: 'CONDENSED',
    soundNotification: { notificationSoundTone: 2, notificationSoundFrequency: 1 },
  });
  chime.flush({}, { status: 500, statusText: 'Down' });
  await openRequests();

  const stored = TestBed.inject(UserPreferencesService).userPreferences;
  expect(stored).toMatchObject({ isSoundNotification: true, soundNotification: { notificationSoundTone: 1 } });
  const chosen = [...document.querySelectorAll<HTMLInputElement>('.tone input')].findIndex(({ checked }) => checked);
  expect(chosen).toBe(1);
});
