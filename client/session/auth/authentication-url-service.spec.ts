import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { differenceInSeconds, parseISO } from 'date-fns';
import type { SessionRecord } from '../../core/api/session-records';
import { AuthGuard } from './auth-guard';
import { AuthenticationTokenService } from './authentication-token-service';
import { AuthenticationUrlService } from './authentication-url-service';
import { SessionService } from './session-service';

@Component({ template: '' })
class Page {}

describe('AuthenticationUrlService', () => {
  let stored: SessionRecord | undefined;
  const sessions = {
    // Takes its time, so that guards which do not wait would refuse.
    setTokens: (tokens: SessionRecord) => new Promise((resolve) => setTimeout(() => resolve((stored = tokens)))),
  };

  beforeEach(() => {
    stored = undefined;
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'app/queue', component: Page, canActivate: [AuthGuard] },
          { path: 'app/login', component: Page },
          { path: 'app/thread', component: Page, canActivate: [AuthGuard] },
        ]),
        { provide: SessionService, useValue: sessions },
        { provide: AuthenticationTokenService, useValue: { isAuthenticated: async () => stored !== undefined } },
      ],
    });
  });

  async function open(url: string): Promise<boolean> {
    const service = TestBed.inject(AuthenticationUrlService);
    const result = service.tryLoginByUrl();
    void TestBed.inject(Router).navigateByUrl(url);
    await result;
    await vi.waitFor(() => expect(TestBed.inject(Router).currentNavigation()).toBeNull());
    return result;
  }

  it('signs in and opens the queue, with no token left in the address or behind "Back"', async () => {
    const location = TestBed.inject(Location);
    const seen: string[] = [];
    location.onUrlChange((url) => seen.push(url));
    const name = encodeURIComponent('ada@harbor.example');
    const isSignedIn = await open(`/app/thread?access_token=a%2Bb&refresh_token=c&expires_in=3600&username=${name}`);
    expect(isSignedIn).toBe(true);
    expect(location.path()).toBe('/app/queue');
    expect(seen.join()).not.toContain('token');
    expect(stored?.accessToken?.accessToken).toBe('a+b');
    expect(differenceInSeconds(parseISO(stored!.accessToken!.expireTime), new Date())).toBeCloseTo(3600, -1);
    expect(localStorage.getItem('vlmSelectedUserStorageKey')).toBe('ada@harbor.example');
  });

  it('goes on without a sign-in when a parameter is missing, and remembers the user name', async () => {
    expect(await open('/app/login?access_token=a&refresh_token=b&username=ada&tab=2')).toBe(false);
    expect(stored).toBeUndefined();
    expect(TestBed.inject(Location).path()).toBe('/app/login?tab=2');
    expect(localStorage.getItem('vlmSelectedUserStorageKey')).toBe('ada');
  });
});
