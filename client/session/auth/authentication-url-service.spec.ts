/*
 * Checks the sign-in by tokens in the address, with a real router and the real guard. The variable
 * for the stored session ties the mocks together: the session mock writes it, and the token
 * service mock calls the user signed in as soon as it is set. A test opens an address through one
 * helper, which starts the sign-in before the navigation and waits for both, and then looks at the
 * address, the session and the remembered user name.
 */
import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { differenceInSeconds, parseISO } from 'date-fns';
import { ApiResponse } from '../../core/api/api-messages';
import { ApiService } from '../../core/api/api-service';
import type { SessionRecord } from '../../core/api/session-records';
import { API_CONFIG } from '../../core/config/app-config';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { provoked } from '../../testing/provoked';
import { AuthGuard } from './auth-guard';
import { AuthenticationTokenService } from './authentication-token-service';
import { AuthenticationUrlService } from './authentication-url-service';
import { SessionService } from './session-service';

@Component({ template: '' })
class Page {}

describe('AuthenticationUrlService', () => {
  let stored: SessionRecord | undefined;
  // Stands for the user's reply to the question whether to change the signed-in user.
  const ask = vi.fn();
  const sessions = {
    getRefreshToken: async () => stored?.refreshToken,
    // Takes its time, so that guards which do not wait would refuse.
    setTokens: (tokens: SessionRecord) => new Promise((resolve) => setTimeout(() => resolve((stored = tokens)))),
  };

  beforeEach(() => {
    stored = undefined;
    localStorage.clear();
    ask.mockReset();
    // The login page has no guard and can be opened without a session; the queue and the thread
    // need one, and the bare app path leads to the queue.
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'app', pathMatch: 'full', redirectTo: 'app/queue' },
          { path: 'app/queue', component: Page, canActivate: [AuthGuard] },
          { path: 'app/login', component: Page },
          { path: 'app/thread', component: Page, canActivate: [AuthGuard] },
        ]),
        { provide: SessionService, useValue: sessions },
        { provide: API_CONFIG, useValue: {} },
        { provide: DialogService, useValue: { ask } },
        { provide: AuthenticationTokenService, useValue: { isAuthenticated: async () => stored !== undefined } },
      ],
    });
  });

  async function open(url: string): Promise<boolean> {
    const service = TestBed.inject(AuthenticationUrlService);
    const result = service.tryLoginByUrl();
    // Not awaited, so that the request mock below is in place before the first await lets pending
    // work go on.
    void TestBed.inject(Router).navigateByUrl(url);
    // The server knows one token.
    vi.spyOn(TestBed.inject(ApiService), 'request').mockImplementation(async ({ httpRequest }) => {
      // The address carries a%2Bb, so this matches only if the token was decoded exactly once:
      // neither a%2Bb nor "a b" would be accepted.
      if (httpRequest.headers.get('Authorization') !== 'Bearer a+b') throw new ApiResponse();
      // The server's answer names the user, and the tests can set it against the name in the
      // address.
      return new ApiResponse(0, { userName: 'ada@harbor.example' });
    });
    await result;
    // The sign-in may settle while the router is still on its way, and the address is final only
    // once no navigation is left.
    await vi.waitFor(() => expect(TestBed.inject(Router).currentNavigation()).toBeNull());
    return result;
  }

  it('signs in and opens the queue, with no token left in the address or behind "Back"', async () => {
    const location = TestBed.inject(Location);
    // Collects the addresses on the way, since the last one alone would not show a token that was
    // there for a moment.
    const seen: string[] = [];
    location.onUrlChange((url) => seen.push(url));
    const name = encodeURIComponent('ada@harbor.example');
    const isSignedIn = await open(`/app/thread?access_token=a%2Bb&refresh_token=c&expires_in=3600&username=${name}`);
    expect(isSignedIn).toBe(true);
    expect(location.path()).toBe('/app/queue');
    expect(seen.join()).not.toContain('token');
    // The lifetime in the address is 3600 seconds, and the check below allows at most 3570, so the
    // stored end must lie at least 30 seconds early.
    expect(stored?.accessToken?.accessToken).toBe('a+b');
    // It is renewed before it ends.
    expect(differenceInSeconds(parseISO(stored!.accessToken!.expireTime), new Date())).toBeLessThanOrEqual(3570);
    expect(localStorage.getItem('vlmSelectedUserStorageKey')).toBe('ada@harbor.example');
  });

  // In these cases max is signed in and the address says max too, but the server knows the good
  // token as ada. So the question comes up for a%2Bb, and an undefined answer counts as a no; x is
  // refused before there is anything to ask.
  it.each([
    { what: 'keeps who is signed in, whatever the address says', token: 'a%2Bb', answer: undefined, user: 'max' },
    { what: 'changes the user who agrees', token: 'a%2Bb', answer: true, user: 'ada@harbor.example' },
    { what: 'asks nothing for tokens that the server refuses', token: 'x', user: 'max' },
  ])('$what', async ({ token, answer, user }) => {
    provoked('The address does not sign in.');
    stored = { refreshToken: { refreshToken: 'd', userName: 'max' } };
    ask.mockResolvedValue(answer);
    await open(`/app/thread?access_token=${token}&refresh_token=c&expires_in=3600&username=max`);
    expect(stored?.refreshToken?.userName).toBe(user);
    expect(ask).toHaveBeenCalledTimes(token === 'x' ? 0 : 1);
    // Without a change of user the requested thread opens, as the guard still finds the session of
    // max, and the sign-in parameters are gone from the address all the same.
    expect(TestBed.inject(Location).path()).toBe(answer ? '/app/queue' : '/app/thread');
  });

  it('goes on without a sign-in when a parameter is missing, and remembers the user name', async () => {
    // The lifetime is missing here, so the two tokens are not enough for a sign-in.
    expect(await open('/app/login?access_token=a&refresh_token=b&username=ada&tab=2')).toBe(false);
    expect(stored).toBeUndefined();
    // The sign-in parameters are removed even though they were not used, while a foreign one such
    // as tab stays.
    expect(TestBed.inject(Location).path()).toBe('/app/login?tab=2');
    expect(localStorage.getItem('vlmSelectedUserStorageKey')).toBe('ada');
  });
});
