import { DOCUMENT } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { ShellEvents } from '../../../app/bridge';
import { NavigationService } from '../../core/navigation/navigation-service';
import { PlatformService } from '../../core/platform/platform-service';
import { ShellBridgeService } from '../../core/platform/shell-bridge-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { SessionService } from '../auth/session-service';
import { AppBusService } from '../bus/app-bus-service';
import { provoked } from '../../testing/provoked';
import { DesktopPushService } from './desktop-push-service';
import { PushNotificationsApiService } from './push-notifications-api-service';

describe('DesktopPushService', () => {
  const listeners = new Map<string, (value?: unknown) => void>();
  const send = vi.fn();
  const api = { pushNotifications: vi.fn(), removePushNotifications: vi.fn() };
  const session = { getSession: vi.fn(), getPushRegistration: vi.fn(), setPushRegistration: vi.fn() };
  const page = { hasFocus: vi.fn() };
  const tell = (channel: keyof ShellEvents, value?: unknown) => listeners.get(channel)?.(value);
  const user = { userId: 7, userName: 'ada@harbor.example', accountId: 1 };
  let bus: AppBusService;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.resetAllMocks();
    provoked('Offline');
    const on = (channel: string, listener: () => void) => listeners.set(channel, listener);
    TestBed.configureTestingModule({
      providers: [
        { provide: ShellBridgeService, useValue: { isInShell: () => true, on, send } },
        { provide: PushNotificationsApiService, useValue: api },
        { provide: SessionService, useValue: session },
        { provide: PlatformService, useValue: { device: 'electron' } },
        { provide: NavigationService, useValue: {} },
        { provide: DialogService, useValue: {} },
        { provide: DOCUMENT, useValue: page },
      ],
    });
    TestBed.inject(DesktopPushService);
    bus = TestBed.inject(AppBusService);
  });
  afterEach(() => vi.useRealTimers());

  it('keeps one registration, also where the first try fails, and takes it back before the session ends', async () => {
    const released = vi.fn();
    bus.resourseWasDisposed$.subscribe(released);
    bus.onPermissions(user);
    bus.onPermissions(user);
    expect(send).toHaveBeenCalledTimes(1);

    session.getSession.mockResolvedValue({ pushRegistrationData: { registrationId: 'old' } });
    api.pushNotifications.mockRejectedValueOnce(new Error('Offline')).mockResolvedValue({ registrationId: 'new' });
    tell('TOKEN_UPDATED', 'token');
    tell('NOTIFICATION_SERVICE_STARTED', 'token');
    await vi.advanceTimersByTimeAsync(60_000);
    expect(send).toHaveBeenCalledTimes(2);
    tell('NOTIFICATION_SERVICE_STARTED', 'token');
    await vi.advanceTimersByTimeAsync(0);
    expect(api.pushNotifications).toHaveBeenCalledTimes(2);
    expect(session.setPushRegistration).toHaveBeenCalledWith({ registrationId: 'new' });
    expect(api.removePushNotifications).toHaveBeenCalledExactlyOnceWith('old');

    bus.onLogin();
    bus.onPermissions(user);
    tell('NOTIFICATION_SERVICE_STARTED', 'token');
    await vi.advanceTimersByTimeAsync(0);
    expect(api.pushNotifications).toHaveBeenCalledTimes(3);

    session.getPushRegistration.mockResolvedValue({ registrationId: 'new' });
    bus.onBeforeLogout();
    expect(released).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(0);
    expect(api.removePushNotifications).toHaveBeenLastCalledWith('new');
    expect(released).toHaveBeenCalledOnce();
  });

  it('asks for a notification only while a signed-in user looks elsewhere', async () => {
    const message = { notification: { title: 'Ann', body: 'Hello' }, data: { contactId: '5' } };
    const receive = async () => {
      send.mockClear();
      tell('NOTIFICATION_RECEIVED', message);
      await vi.advanceTimersByTimeAsync(0);
      return send.mock.calls;
    };
    session.getSession.mockResolvedValue({});
    expect(await receive()).toEqual([]);
    bus.onPermissions(user);
    expect(await receive()).toEqual([['notificaiton:show', { title: 'Ann', body: 'Hello', contactId: '5' }]]);
    page.hasFocus.mockReturnValue(true);
    expect(await receive()).toEqual([]);
    page.hasFocus.mockReturnValue(false);
    session.getSession.mockResolvedValue(undefined);
    expect(await receive()).toEqual([]);
    session.getSession.mockResolvedValue({});
    bus.onLogout();
    expect(await receive()).toEqual([]);
  });
});
