import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, withHashLocation } from '@angular/router';
import { NavigationService } from './navigation-service';

@Component({ selector: 'vlm-test-page', template: '' })
class TestPage {}

const routes = [{ path: '**', component: TestPage }];

describe.each([
  ['path', provideRouter(routes)],
  ['hash', provideRouter(routes, withHashLocation())],
])('NavigationService with %s addresses', (_kind, router) => {
  let navigation: NavigationService;
  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [router] });
    navigation = TestBed.inject(NavigationService);
  });

  const open = async (url: string): Promise<string> => {
    await navigation.navigateByUrl(url);
    return navigation.getCurrentUrl();
  };

  it('tells one conversation from another whose id begins alike', async () => {
    await open('/app/thread/123');
    expect(navigation.isUserInTheThread(12)).toBe(false);
    expect(navigation.isUserInTheThread(123)).toBe(true);
    expect(navigation.isUserInTheThreadPath()).toBe(true);
  });

  it('leaves a user who verifies an e-mail address there, unless forced to the login page', async () => {
    const address = '/app/sms-hosting/7/c0de?emailVerification=true';
    expect(await open(address)).toBe(address);
    expect(navigation.isEmailVerification()).toBe(true);
    navigation.navigateToLocalLogin();
    expect(await open(address)).toBe(address);
    navigation.navigateToLocalLogin(true);
    await vi.waitFor(() => expect(navigation.getCurrentUrl()).toBe('/app/login'));
    expect(navigation.isHosting()).toBe(false);
  });

  it('knows the number set-up and its debug mark by the full address', async () => {
    await open('/app/sms-hosting?debug');
    expect([navigation.isHosting(), navigation.isHostingDebug(), navigation.isEmailVerification()]).toEqual([
      true,
      true,
      false,
    ]);
  });
});
