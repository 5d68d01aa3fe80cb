/*
 * Checks how access tokens are renewed, shared and given up, with the real session and token
 * services over a fake HTTP backend. The tests store a session, ask for a token, and then answer
 * the renewal request by hand, which lets them change the session while the answer is still on its
 * way. Navigation, dialogs and the version check are mocks, so the opening of the login page can
 * be counted.
 */
import { provideHttpClient } from '@angular/common/http';
import type { TestRequest } from '@angular/common/http/testing';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { addSeconds, formatISO } from 'date-fns';
import { AccessTokenSource } from '../../core/api/access-token-source';
import { AuthApiService } from '../../core/api/auth-api-service';
import { API_CONFIG, AppConfig } from '../../core/config/app-config';
import { AUTH_NAVIGATION } from '../../core/navigation/auth-navigation';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { provoked } from '../../testing/provoked';
import { AuthenticationTokenService } from './authentication-token-service';
import { SessionService } from './session-service';
import { VersionService } from './version-service';

const userName = 'ada@harbor.example';

/**
 * Makes a session that ends the given number of seconds from now: -1 is already over, 60 is still
 * valid. The service judges by expireTime, so the fixed expiresIn has no say in that.
 */
function tokens(name: string, seconds: number) {
  const expireTime = formatISO(addSeconds(new Date(), seconds));
  return {
    accessToken: { accessToken: name, expiresIn: 3600, tokenType: '', expireTime },
    refreshToken: { refreshToken: `${name}-refresh`, userName },
  };
}

describe('AuthenticationTokenService', () => {
  const navigation = { navigateToLocalLogin: vi.fn(), checkHttpCode: vi.fn() };
  const checkVersion = vi.fn(async () => undefined);
  let service: AuthenticationTokenService;
  let sessions: SessionService;
  let http: HttpTestingController;

  beforeEach(() => {
    vi.clearAllMocks();
    localStorage.clear();
    provoked('IndexedDB cannot be used.', 'The session cannot be renewed.');
    // AccessTokenSource is an alias made with useExisting, so API requests and the tests share one
    // service and with it one pending renewal. A second instance would send a renewal of its own.
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: API_CONFIG, useValue: AppConfig.api.apiConfig },
        { provide: AccessTokenSource, useExisting: AuthenticationTokenService },
        { provide: AUTH_NAVIGATION, useValue: navigation },
        { provide: VersionService, useValue: { checkVersion } },
        { provide: DialogService, useValue: { closeAll: vi.fn() } },
      ],
    });
    service = TestBed.inject(AuthenticationTokenService);
    sessions = TestBed.inject(SessionService);
    http = TestBed.inject(HttpTestingController);
  });
  // Fails a test that leaves a request open, so a renewal that was not expected does not go
  // unnoticed.
  afterEach(() => http.verify());

  // The service reads the stored session before it sends anything, so the request has to be waited
  // for. expectOne also fails if two renewals are open at once.
  const tokenRequest = (): Promise<TestRequest> =>
    vi.waitFor(() => http.expectOne(({ url }) => url.endsWith('/token')));
  const answer = (name: string) => ({ access_token: name, expires_in: 3600, refresh_token: `${name}-refresh` });

  it('renews an expired token once for all who wait, and sends them on with the new one', async () => {
    await sessions.setTokens(tokens('old', -1));
    const api = TestBed.inject(AuthApiService);
    // All five start while the stored token is over, so they have to meet in the same pending
    // renewal.
    const results = ['/1', '/2', '/3', '/4', '/5'].map((url) => api.request(api.createGetRequest(url)));
    const sent = await tokenRequest();
    expect(sent.request.body).toBe('grant_type=refresh_token&refresh_token=old-refresh');
    sent.flush(answer('new'));
    const requests = await vi.waitFor(() => {
      const found = http.match(({ url }) => /^\/\d$/.test(url));
      expect(found).toHaveLength(5);
      return found;
    });
    // A set drops duplicates, so a single entry proves that none of the five went out with the old
    // token.
    expect(new Set(requests.map(({ request }) => request.headers.get('Authorization')))).toEqual(
      new Set(['Bearer new']),
    );
    for (const request of requests) request.flush({});
    await Promise.all(results);
    expect(checkVersion).toHaveBeenCalledTimes(1);
    expect(await sessions.getRefreshToken()).toEqual({ refreshToken: 'new-refresh', userName });
  });

  it('keeps the session when the renewal fails, and tries afresh at the next request', async () => {
    await sessions.setTokens(tokens('old', -1));
    // Settling both at once gives the rejections a handler before the answer is flushed.
    const results = Promise.allSettled([service.resolveAccessToken(), service.resolveAccessToken()]);
    // Only a 401 ends a session; a 503 is passed on to both callers and leaves the refresh token
    // stored.
    (await tokenRequest()).flush({ message: 'Closed' }, { status: 503, statusText: 'any' });
    for (const result of await results) {
      expect(result).toMatchObject({ status: 'rejected', reason: { status: 503, data: { message: 'Closed' } } });
    }
    // The failed promise has been dropped by now, so this call sends a new renewal and does not
    // get the old error again.
    const next = service.resolveAccessToken();
    (await tokenRequest()).flush(answer('new'));
    expect((await next)?.accessToken).toBe('new');
    expect(navigation.navigateToLocalLogin).not.toHaveBeenCalled();
  });

  it('gives up a renewal that is not answered, tries again, and keeps the session of whichever answer comes', async () => {
    await sessions.setTokens(tokens('old', -1));
    // The fake clock also runs along with real time, so that the polling of waitFor still gets on.
    vi.useFakeTimers({ shouldAdvanceTime: true });
    try {
      // The catch turns the rejection into a value at once; otherwise it would go unhandled while
      // the clock is moved.
      const result = service.resolveAccessToken().catch((error: unknown) => error);
      const unanswered = await tokenRequest();
      // Exactly the limit that the service sets for a renewal. The caller is released with status
      // 0, but the request itself stays open.
      await vi.advanceTimersByTimeAsync(20_000);
      expect(await result).toMatchObject({ status: 0 });
      const next = service.resolveAccessToken();
      const second = await tokenRequest();
      // The stored refresh token is still old-refresh, the one this request was sent with, so the
      // late answer may replace the session.
      unanswered.flush(answer('late'));
      await vi.waitFor(async () => expect((await sessions.getAccessToken())?.accessToken).toBe('late'));
      // The refusal concerns old-refresh, but late-refresh is stored by now. Nothing is cleared,
      // and the service looks again and finds the valid late token.
      second.flush({}, { status: 401, statusText: 'any' });
      expect((await next)?.accessToken).toBe('late');
      expect(navigation.navigateToLocalLogin).not.toHaveBeenCalled();
    } finally {
      vi.useRealTimers();
    }
  });

  it('opens the login page once when there is nothing to renew, and again after the next session', async () => {
    // Two calls at once share one attempt, and the call after them makes another; the page must
    // open once for all three.
    expect(await Promise.all([service.isAuthenticated(), service.isAuthenticated()])).toEqual([false, false]);
    expect(await service.isAuthenticated()).toBe(false);
    expect(navigation.navigateToLocalLogin).toHaveBeenCalledTimes(1);
    await sessions.setTokens(tokens('next', 60));
    // Finding a valid token is what resets the mark that the login page is open. Without this call
    // the second opening below would not happen.
    expect(await service.isAuthenticated()).toBe(true);
    await sessions.clearSession();
    expect(await service.isAuthenticated()).toBe(false);
    expect(navigation.navigateToLocalLogin).toHaveBeenCalledTimes(2);
  });

  it('clears a session whose renewal is refused', async () => {
    await sessions.setTokens(tokens('old', -1));
    const result = service.resolveAccessToken();
    (await tokenRequest()).flush({}, { status: 401, statusText: 'any' });
    // A refusal resolves to no token instead of rejecting: the session is cleared, and the next
    // look finds nothing to renew and opens the login page.
    expect(await result).toBeUndefined();
    expect(await sessions.getSession()).toBeUndefined();
    expect(navigation.navigateToLocalLogin).toHaveBeenCalledTimes(1);
  });

  const lateAnswers: [name: string, status: number][] = [
    ['late', 200],
    ['refused', 401],
  ];
  it.each(lateAnswers)('lets a newer session win over a %s answer', async (name, status) => {
    await sessions.setTokens(tokens('old', -1));
    const result = service.resolveAccessToken();
    const sent = await tokenRequest();
    // Replaces the session while the renewal is under way. The stored refresh token is then
    // newer-refresh, not the old-refresh that was sent, so the answer may neither overwrite the
    // session nor clear it.
    await sessions.setTokens(tokens('newer', 60));
    sent.flush(answer(name), { status, statusText: 'any' });
    expect((await result)?.accessToken).toBe('newer');
    expect((await sessions.getSession())?.accessToken?.accessToken).toBe('newer');
    expect(navigation.navigateToLocalLogin).not.toHaveBeenCalled();
  });

  it('does not bring a session back that a logout has ended meanwhile', async () => {
    await sessions.setTokens(tokens('old', -1));
    const result = service.resolveAccessToken();
    const sent = await tokenRequest();
    // With the record gone there is no refresh token to compare with, so the answer is discarded
    // even though it succeeded.
    await sessions.clearSession();
    sent.flush(answer('late'));
    expect(await result).toBeUndefined();
    expect(await sessions.getSession()).toBeUndefined();
  });

  it('renews a token that the server refuses before its time, unless there is another one already', async () => {
    await sessions.setTokens(tokens('first', 60));
    // The token has 60 seconds left, so the service first empties its expireTime; only then does
    // it count as over and get renewed.
    const result = service.renewToken('first');
    (await tokenRequest()).flush(answer('second'));
    expect(await result).toBe(true);
    // The stored token is second by now, so nothing is marked and no request goes out; the check
    // after each test would find one.
    expect(await service.renewToken('first')).toBe(true);
    expect((await service.resolveAccessToken())?.accessToken).toBe('second');
  });

  it('ends the session whose token the server refuses, not the one after it', async () => {
    await sessions.setTokens(tokens('second', 60));
    // The name does not match the stored token, so the record stays as it is.
    await service.refuseToken('first');
    expect(await service.isAuthenticated()).toBe(true);
    expect(navigation.navigateToLocalLogin).not.toHaveBeenCalled();
    await service.refuseToken('second');
    // This finds no session either, but the refusal has already opened the login page, so the
    // count stays at one.
    expect(await service.isAuthenticated()).toBe(false);
    expect(navigation.navigateToLocalLogin).toHaveBeenCalledTimes(1);
  });
});
