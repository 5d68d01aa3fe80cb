import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { EMPTY, ReplaySubject } from 'rxjs';
import { HasChangesService } from '../../core/lifecycle/has-changes-service';
import { NavigationService } from '../../core/navigation/navigation-service';
import { PlatformService } from '../../core/platform/platform-service';
import { UserSettingsService } from '../../core/storage/user-settings-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { AuthenticationTokenService } from '../auth/authentication-token-service';
import { SessionService } from '../auth/session-service';
import { AppBusService } from '../bus/app-bus-service';
import { SignalRService } from '../hub/signal-r-service';
import { provoked } from '../../testing/provoked';
import { FeatureFlags } from './feature-flags';
import { FeatureFlagsApiService } from './feature-flags-api-service';
import { FeatureFlagsService } from './feature-flags-service';
import type { Location, UserPermissions } from './permissions';
import { PermissionsApiService } from './permissions-api-service';
import { PermissionsService } from './permissions-service';

@Component({ template: '' })
class Page {}

const north = { id: 1, description: 'North', hasManagerPermissions: true } as Location;
const south = { id: 2, description: 'South', hasCSRPermissions: true } as Location;

function user(userId: number, phoneNumbers = [north, south]): UserPermissions {
  return { userId, userName: `${userId}@harbor.example`, accountId: 9, isEmailVerified: true, phoneNumbers } as never;
}

describe('PermissionsService', () => {
  let answers: Promise<UserPermissions>[];
  let session: object | undefined;
  const hub = {
    connectionStatedChanged: new ReplaySubject<boolean>(1),
    start: vi.fn(async () => undefined),
    stop: vi.fn(async () => undefined),
    joinGroup: vi.fn(),
    joinAllGroups: vi.fn(),
    setEventListener: vi.fn(),
  };
  const navigation = {
    navigateToLogin: vi.fn(),
    navigateToLockedOut: vi.fn(),
    navigateToUnautorized: vi.fn(),
    navigateToSmsHosting: vi.fn(),
  };
  const tokens = { closeLoginDialog: vi.fn(), isAuthenticated: async () => session !== undefined, logout: vi.fn() };
  const notifications = { showErrorWithPhone: vi.fn(), showError: vi.fn() };
  const dialogs = { ask: vi.fn(), closeAll: vi.fn() };

  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    hub.connectionStatedChanged = new ReplaySubject<boolean>(1);
    localStorage.clear();
    answers = [];
    session = { accessToken: {} };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'groups', component: Page, data: { accessRole: 'Manager' } },
          { path: 'queue', component: Page },
        ]),
        { provide: PermissionsApiService, useValue: { getPermissions: () => answers.shift() } },
        { provide: FeatureFlagsApiService, useValue: { getFeatureFlags: async () => new FeatureFlags() } },
        {
          provide: SessionService,
          useValue: { getSession: async () => session, isSessionExist: Boolean, userChanged$: EMPTY },
        },
        { provide: AuthenticationTokenService, useValue: tokens },
        { provide: SignalRService, useValue: hub },
        { provide: NavigationService, useValue: navigation },
        { provide: PlatformService, useValue: { isNavigateToLoginPage: true } },
        { provide: VlmSpinnerService, useValue: { showGlobalSpinner: vi.fn() } },
        { provide: VlmNotificationService, useValue: notifications },
        { provide: DialogService, useValue: dialogs },
      ],
    });
  });
  afterEach(() => vi.useRealTimers());

  /** The store after its first load, with the dashboards that it has announced since. */
  async function load(permissions = user(7)) {
    answers.push(Promise.resolve(permissions));
    const service = TestBed.inject(PermissionsService);
    const announced: string[] = [];
    service.subscribeLocationChanged(({ description }) => announced.push(description));
    await service.whenLoaded();
    return { service, announced };
  }

  it('asks for the permissions and flags at once, and waits for no flags and no hub', async () => {
    hub.start.mockReturnValueOnce(new Promise(() => {}));
    const flags = vi.spyOn(TestBed.inject(FeatureFlagsApiService), 'getFeatureFlags');
    flags.mockReturnValueOnce(new Promise(() => {}));
    let answer: (permissions: UserPermissions) => void = () => {};
    answers.push(new Promise((resolve) => (answer = resolve)));
    const service = TestBed.inject(PermissionsService);
    await vi.advanceTimersByTimeAsync(0);
    expect(flags).toHaveBeenCalledTimes(1);
    answer(user(7));
    expect(await service.getPermissionsAsync()).toEqual(user(7));
  });

  it('opens the dashboard that was used last, else the first', async () => {
    const settings = TestBed.inject(UserSettingsService);
    await settings.saveSettings(7, { lastLocationId: 2 });
    await settings.saveSettings(8, { lastLocationId: 3 });
    const { service, announced } = await load(user(7));
    answers.push(Promise.resolve(user(8)));
    TestBed.inject(AppBusService).onLogin();
    await service.whenLoaded();
    expect(announced).toEqual(['South', 'North']);
  });

  it('tells nobody of a silent reload, unless the current dashboard is gone', async () => {
    const { service, announced } = await load();
    const renamed = { ...north, description: 'Harbor North' };
    // As another tab does it.
    await TestBed.inject(UserSettingsService).saveSettings(7, { lastLocationId: 2 });
    answers.push(...[[renamed, south], [renamed, south], [south]].map(async (list) => user(7, list)));
    await service.reloadPermissions();
    expect(announced).toEqual(['North']);
    expect(service.currentLocation).toBe(renamed);
    await service.reloadPermissions(true);
    expect(announced).toEqual(['North', 'South']);
    await service.setCurrentLocationId(1);
    await service.reloadPermissions();
    expect(announced).toEqual(['North', 'South', 'Harbor North', 'South']);
  });

  it('loads rights that have changed when the hub has come or gone, and disturbs nobody for the same ones', async () => {
    const { service, announced } = await load();
    const change = async (isConnected: boolean, ...lists: Location[][]) => {
      answers.push(...lists.map(async (list) => user(7, list)));
      hub.connectionStatedChanged.next(isConnected);
      await vi.advanceTimersByTimeAsync(0);
    };
    await change(true, [{ ...north }, south]);
    expect(service.currentLocation).toBe(north);
    await service.checkPermission('Manager');
    await change(false, [south], [south]);
    expect(announced).toEqual(['North', 'South']);
    expect(navigation.navigateToUnautorized).toHaveBeenCalledTimes(1);
  });

  it('leads to the page that tells of a lock as soon as the hub does, but leaves no open page', async () => {
    const { service } = await load();
    const [event, tell] = hub.setEventListener.mock.lastCall!;
    expect(event).toBe('accountLocked');
    tell(3);
    expect(navigation.navigateToLockedOut).toHaveBeenCalledTimes(1);
    service.isInPortal = true;
    tell(3);
    expect(navigation.navigateToLockedOut).toHaveBeenCalledTimes(1);
    tell(null);
    expect(service.checkAccountLockedInternal()).toBe(true);
  });

  it('changes the dashboard also when that cannot be remembered', async () => {
    const { service, announced } = await load();
    provoked('The current dashboard will not be remembered.');
    vi.spyOn(TestBed.inject(UserSettingsService), 'saveSettings').mockRejectedValue(new Error('full'));
    expect(await service.setCurrentLocationId(2)).toBe(south);
    expect(await service.setCurrentLocationId(3)).toBeUndefined();
    expect(announced).toEqual(['North', 'South']);
  });

  it('leaves a page whose role the new dashboard does not give, not one with a hidden button', async () => {
    const { service } = await load();
    const router = TestBed.inject(Router);
    await service.checkPermission('Manager', false);
    await service.setCurrentLocationId(2);
    expect(navigation.navigateToUnautorized).not.toHaveBeenCalled();

    await service.setCurrentLocationId(1);
    await service.checkPermission('Manager');
    await router.navigateByUrl('/groups');
    expect(service.pageLocationId).toBe(1);
    await service.setCurrentLocationId(2);
    expect(navigation.navigateToUnautorized).toHaveBeenCalledTimes(1);
    // Until it is left, the page must not ask for what the server would refuse.
    expect(service.pageLocationId).toBeUndefined();

    await router.navigateByUrl('/queue');
    expect(service.pageLocationId).toBe(2);
    await service.setCurrentLocationId(1);
    await service.setCurrentLocationId(2);
    expect(navigation.navigateToUnautorized).toHaveBeenCalledTimes(1);
  });

  it('completes a logout once and within 5 seconds, also when the hub does not stop', async () => {
    const { service } = await load();
    const bus = TestBed.inject(AppBusService);
    const loggedOut = vi.fn();
    bus.onLogout$.subscribe(loggedOut);
    bus.onRegisterResourseToDispose('push');
    hub.stop.mockReturnValueOnce(new Promise(() => {}));
    void service.logout();
    await vi.advanceTimersByTimeAsync(4999);
    expect(navigation.navigateToLogin).toHaveBeenCalledTimes(1);
    expect(loggedOut).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    expect(tokens.logout).toHaveBeenCalledTimes(1);
    bus.onResourseWasDisposed('push');
    await vi.advanceTimersByTimeAsync(10_000);
    expect(loggedOut).toHaveBeenCalledTimes(1);
    expect(service.logoutInProcess).toBe(false);
  });

  it('keeps the session of a user who signs in while the last logout still waits', async () => {
    const { service, announced } = await load();
    const bus = TestBed.inject(AppBusService);
    bus.onRegisterResourseToDispose('push');
    await service.logout();
    answers.push(Promise.resolve(user(8, [south])));
    bus.onLogin();
    expect(await service.getPermissionsAsync()).toEqual(user(8, [south]));
    await vi.advanceTimersByTimeAsync(10_000);
    expect(tokens.logout).not.toHaveBeenCalled();
    expect(announced).toEqual(['North', 'South']);
  });

  it('shows nobody the data of the user before', async () => {
    const { service, announced } = await load();
    const flags = vi.spyOn(TestBed.inject(FeatureFlagsApiService), 'getFeatureFlags');
    const bus = TestBed.inject(AppBusService);
    // The session has expired, and somebody else signs in on the same page while an old answer is still on its way.
    let answerLate: (permissions: UserPermissions) => void = () => {};
    answers.push(new Promise((resolve) => (answerLate = resolve)), Promise.resolve(user(8, [south])));
    const reload = service.reloadPermissions();
    bus.onLogin();
    const next = service.getPermissionsAsync();
    answerLate(user(7));
    expect((await next).userId).toBe(8);
    expect((await reload)?.userId).toBe(8);
    expect(service.userId).toBe(8);
    expect(hub.stop).toHaveBeenCalledTimes(1);
    expect(flags).toHaveBeenCalledTimes(1);
    expect(TestBed.inject(FeatureFlagsService).loaded).toBe(true);
    expect(announced).toEqual(['North', 'South']);
  });

  it('offers another try in the empty window when the first load fails', async () => {
    provoked('The permissions cannot be loaded.');
    let tryAgain = () => {};
    dialogs.ask.mockReturnValueOnce(new Promise<void>((resolve) => (tryAgain = resolve)));
    answers.push(Promise.reject(new Error('offline')), Promise.resolve(user(7)));
    const service = TestBed.inject(PermissionsService);
    const opened = service.getPermissionsAsync();
    expect(await service.whenLoaded()).toBeUndefined();
    expect(service.state()).toBe('failed');
    tryAgain();
    expect((await opened).userId).toBe(7);
  });

  it('lets the user out of the empty window, so that somebody else can sign in', async () => {
    provoked('The permissions cannot be loaded.');
    dialogs.ask.mockResolvedValueOnce(true);
    answers.push(Promise.reject(new Error('offline')));
    await TestBed.inject(PermissionsService).whenLoaded();
    await vi.advanceTimersByTimeAsync(100);
    expect(tokens.logout).toHaveBeenCalledOnce();
    expect(navigation.navigateToLogin).toHaveBeenCalledOnce();
  });

  it('asks about unsaved edits before a logout, and not when the account is locked', async () => {
    const { service } = await load();
    const changes = TestBed.inject(HasChangesService);
    const asked = vi.fn(() => changes.notifyCanMoveChanges(false));
    changes.notifyChanges();
    changes.subscribeNeedMove(() => setTimeout(asked));
    void service.logout();
    await vi.advanceTimersByTimeAsync(10_000);
    expect(asked).toHaveBeenCalledOnce();
    expect(tokens.logout).not.toHaveBeenCalled();

    answers.push(Promise.resolve({ ...user(7), isLockedOut: true }));
    await service.reloadPermissions();
    void service.logout();
    await vi.advanceTimersByTimeAsync(10_000);
    expect(asked).toHaveBeenCalledOnce();
    expect(tokens.logout).toHaveBeenCalledOnce();
  });

  it('tells a failed load on an open page; a lost session is no failure', async () => {
    provoked('The permissions cannot be loaded.');
    const { service } = await load();
    await TestBed.inject(Router).navigateByUrl('/queue');
    const fail = () => answers.push(Promise.reject(new Error('any')));
    fail();
    expect(await service.reloadPermissions()).toBeUndefined();
    expect(notifications.showErrorWithPhone).toHaveBeenCalledTimes(1);
    expect(service.currentLocation).toBe(north);

    fail();
    const reload = service.reloadPermissions();
    await Promise.resolve();
    session = undefined;
    await reload;
    expect(await service.getPermissionsOrNotLoggedAsync()).toBeUndefined();
    expect(notifications.showErrorWithPhone).toHaveBeenCalledTimes(1);
  });
});
