import { TestBed } from '@angular/core/testing';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { AppBusService } from '../bus/app-bus-service';
import { TestSession } from '../../testing/test-session';
import { UserApiService } from './user-api-service';
import type { UserPreferences } from './user-preferences';
import type { SoundSettings } from './user-preferences-service';
import { UserPreferencesService } from './user-preferences-service';

const preferences = {
  visualNotificationsEnabled: true,
  visualNotificationMode: 1,
  visualNotifiedDashboardIds: [2],
  isSoundNotification: true,
  soundNotification: { notificationSoundTone: 2, notificationSoundFrequency: 2 },
} as UserPreferences;

describe('UserPreferencesService', () => {
  const getUserPreferences = vi.fn();
  const showError2 = vi.fn();
  let session: TestSession;
  let bus: AppBusService;

  beforeEach(() => {
    vi.clearAllMocks();
    session = new TestSession({ userId: 7 });
    getUserPreferences.mockResolvedValue(preferences);
    TestBed.configureTestingModule({
      providers: [
        session.providers,
        { provide: UserApiService, useValue: { getUserPreferences } },
        { provide: VlmNotificationService, useValue: { showError2 } },
      ],
    });
    bus = TestBed.inject(AppBusService);
    bus.onPermissions({ userId: 7, userName: '', accountId: 9 });
  });

  const chime = { hasVisualNotification: true, sound: 'Chime.txt', soundInterval: 30_000 };
  const selected = { visualNotificationMode: 2 } as const;
  const cases: [changes: Partial<UserPreferences>, expected: SoundSettings][] = [
    [{}, chime],
    [
      { soundNotification: { notificationSoundTone: 4, notificationSoundFrequency: 1 } },
      { ...chime, sound: 'TwoTone.txt', soundInterval: 1 },
    ],
    [{ isSoundNotification: false }, { hasVisualNotification: true }],
    [{ visualNotificationsEnabled: false }, { hasVisualNotification: false }],
    [selected, { hasVisualNotification: false }],
    [{ ...selected, visualNotifiedDashboardIds: [1] }, chime],
    [
      { ...selected, visualNotifiedDashboardIds: [1], visualNotificationsEnabled: false },
      { hasVisualNotification: false },
    ],
  ];
  it.each(cases)('with %j alerts by %j', (changes, expected) => {
    const service = TestBed.inject(UserPreferencesService);
    service.userPreferencesChanged({ ...preferences, ...changes });
    const heard = vi.fn();
    service.subscribeSoundSettingsChanged(heard);
    expect(heard.mock.calls).toEqual([[expected]]);
  });

  it('follows the current dashboard', async () => {
    getUserPreferences.mockResolvedValue({ ...preferences, visualNotificationMode: 2 });
    const service = TestBed.inject(UserPreferencesService);
    const heard: boolean[] = [];
    service.subscribeSoundSettingsChanged(({ hasVisualNotification }) => heard.push(hasVisualNotification));
    await vi.waitFor(() => expect(heard).toEqual([false]));
    session.show({ id: 2 });
    expect(heard).toEqual([false, true]);
  });

  it('loads the next user’s preferences, and drops what still arrives for the last one', async () => {
    let answerLate: (value: UserPreferences) => void = () => {};
    getUserPreferences.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
    const service = TestBed.inject(UserPreferencesService);
    session.signOut();
    bus.onLogout();
    answerLate({ ...preferences, messageViewId: 'last user' });
    await Promise.resolve();
    expect(service.userPreferences).toBeUndefined();

    session.signIn({ userId: 8 });
    bus.onPermissions({ userId: 8, userName: '', accountId: 9 });
    await vi.waitFor(() => expect(service.userPreferences).toBe(preferences));
    expect(getUserPreferences).toHaveBeenCalledTimes(2);
  });

  it('tells when the preferences cannot be loaded', async () => {
    getUserPreferences.mockRejectedValue(new Error('offline'));
    TestBed.inject(UserPreferencesService);
    await vi.waitFor(() =>
      expect(showError2).toHaveBeenCalledWith('Error Loading User Preferences', expect.stringMatching(/at [\d-]+\.$/)),
    );
  });
});
