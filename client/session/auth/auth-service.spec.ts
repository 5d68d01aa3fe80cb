import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { differenceInSeconds, parseISO } from 'date-fns';
import { API_CONFIG, AppConfig } from '../../core/config/app-config';
import { AUTH_NAVIGATION } from '../../core/navigation/auth-navigation';
import { PlatformService } from '../../core/platform/platform-service';
import { AppBusService } from '../bus/app-bus-service';
import { provoked } from '../../testing/provoked';
import { AuthService } from './auth-service';
import { SessionService } from './session-service';
import { VersionService } from './version-service';

const user = 'eve@harbor.example';

describe('AuthService', () => {
  const platform = { device: 'electron', invoke: vi.fn() };
  const navigateToRoot = vi.fn();
  let service: AuthService;
  let http: HttpTestingController;

  beforeEach(() => {
    localStorage.clear();
    provoked('IndexedDB cannot be used.');
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: API_CONFIG, useValue: AppConfig.api.apiConfig },
        { provide: AUTH_NAVIGATION, useValue: { navigateToRoot } },
        { provide: VersionService, useValue: { checkVersion: async () => undefined } },
        { provide: PlatformService, useValue: platform },
      ],
    });
    service = TestBed.inject(AuthService);
    http = TestBed.inject(HttpTestingController);
  });

  const granted = { access_token: 'abc', expires_in: 3600, refresh_token: 'def' };

  it('stores nothing before the second-factor code is accepted', async () => {
    const sessions = TestBed.inject(SessionService);
    const signedIn = vi.fn();
    TestBed.inject(AppBusService).onLogin$.subscribe(signedIn);
    const password = 'a+b&c=d%20é ';
    const login = service.login(user, password);
    const sent = http.expectOne(({ url }) => url.endsWith('/api/token'));
    expect(new URLSearchParams(sent.request.body as string).get('password')).toBe(password);
    sent.flush({ status: 'mfaCode', maskedPhoneNumber: '***-***-0199', mfaCommunicationType: 1 });
    expect(await login).toMatchObject({
      status: 'mfaCode',
      maskedPhoneNumber: '***-***-0199',
      mfaCommunicationType: 1,
    });
    expect(await sessions.getSession()).toBeUndefined();
    expect(signedIn).not.toHaveBeenCalled();

    const accepted = service.loginWithMfaCode(user, password, '123456');
    http.expectOne(() => true).flush(granted);
    const { token } = await accepted;
    // Half a minute less than the server grants.
    expect(differenceInSeconds(parseISO(token!.expireTime), new Date())).toBeCloseTo(3570, -1);
    expect(await sessions.getSession()).toEqual({
      accessToken: token,
      refreshToken: { refreshToken: 'def', userName: user },
    });
    expect(signedIn).toHaveBeenCalledTimes(1);
  });

  it('fails a sign-in whose answer holds neither token nor status', async () => {
    const login = service.login(user, 'x');
    http.expectOne(() => true).flush({});
    await expect(login).rejects.toThrow('Get token error');
  });

  it('gathers the providers of all platforms', async () => {
    const providers = service.getAuthenticationProviders(user, 'web');
    const sent = http.expectOne(({ url }) => url.endsWith('/auth/providers'));
    expect(sent.request.params.get('platform')).toBe('1');
    sent.flush([
      { authenticationProvider: 1, supportedPlatform: 1 },
      { authenticationProvider: 2, supportedPlatform: 1, clientId: 'g-web' },
      { authenticationProvider: 2, supportedPlatform: 3, clientId: 'g-android' },
      { authenticationProvider: 3, supportedPlatform: 2, clientId: 'm', tenantId: 't' },
    ]);
    expect(await providers).toEqual({
      1: { authenticationProvider: 1 },
      2: { authenticationProvider: 2, clientId: 'g-web', androidClientId: 'g-android' },
      3: { authenticationProvider: 3, clientId: 'm', tenantId: 't' },
    });
  });

  it('encodes the address of a forgotten password once more than a query needs', async () => {
    const sent = service.forgotPassword('ada@harbor.example');
    const { request } = http.expectOne(({ url }) => url.endsWith('/auth/forgot-password'));
    expect(request.urlWithParams).toMatch(/\?email=ada%2540harbor.example$/);
    void sent;
  });

  it('takes the token out of the desktop shell’s answer, and fails without one', async () => {
    platform.invoke.mockResolvedValueOnce('access_token=abc%2Fdef%3D&token_type=Bearer&state=1');
    const login = service.microsoftLogin(user, 'm', 't');
    const sent = await vi.waitFor(() => http.expectOne(({ url }) => url.endsWith('/auth/microsoft')));
    expect(sent.request.body).toEqual({ userName: user, idToken: 'abc/def=' });
    sent.flush(granted);
    await login;
    platform.invoke.mockResolvedValueOnce('error=access_denied&state=1');
    await expect(service.microsoftLogin(user, 'm', 't')).rejects.toThrow('no token');
    platform.invoke.mockResolvedValueOnce({ body: '{"error":"invalid_grant"}' });
    await expect(service.googleLogin(user, 'g')).rejects.toThrow('no token');
  });
});
