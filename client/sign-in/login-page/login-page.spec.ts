import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { ApiResponse } from '../../core/api/api-messages';
import { PlatformService } from '../../core/platform/platform-service';
import { VlmFocusService } from '../../kit/inputs/control/vlm-focus-service';
import { AuthService } from '../../session/auth/auth-service';
import { AuthenticationTokenService } from '../../session/auth/authentication-token-service';
import { SELECTED_USER_KEY } from '../../session/auth/authentication-url-service';
import type { AuthProviders } from '../../session/auth/login-models';
import { SignInEntry } from '../sign-in-entry';
import { LoginPageComponent } from './login-page';

describe('LoginPageComponent', () => {
  const password = { 1: { authenticationProvider: 1 } } as AuthProviders;
  const authService = { getAuthenticationProviders: vi.fn(), login: vi.fn(), loginWithMfaCode: vi.fn() };

  beforeEach(() => {
    vi.useFakeTimers();
    vi.resetAllMocks();
    authService.getAuthenticationProviders.mockResolvedValue(password);
    localStorage.setItem(SELECTED_USER_KEY, 'eve@harbor.example');
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        { provide: AuthService, useValue: authService },
        { provide: AuthenticationTokenService, useValue: { authTokenExists: async () => false } },
        { provide: PlatformService, useValue: { device: 'web' } },
        { provide: SignInEntry, useValue: { leave: vi.fn() } },
        { provide: VlmFocusService, useValue: { focus: vi.fn(), focus$: { pipe: () => ({ subscribe: vi.fn() }) } } },
      ],
    });
  });
  afterEach(() => {
    localStorage.clear();
    vi.useRealTimers();
  });

  async function open() {
    const fixture = TestBed.createComponent(LoginPageComponent);
    const page = fixture.nativeElement as HTMLElement;
    const settle = async (time = 0) => {
      await vi.advanceTimersByTimeAsync(time);
      // The next frame shows what has changed.
      await vi.advanceTimersByTimeAsync(20);
    };
    const click = (text: string) => {
      [...page.querySelectorAll('button')].find((button) => button.textContent?.includes(text))!.click();
      return settle();
    };
    const type = (selector: string, texts: string[]) => {
      page.querySelectorAll<HTMLInputElement>(selector).forEach((box, i) => {
        if (texts[i] === undefined) return;
        box.value = texts[i];
        box.dispatchEvent(new Event('input'));
      });
      return settle();
    };
    await settle();
    return { page, settle, click, type };
  }

  it('drops the answers that were meant for another user', async () => {
    let answer = (_: AuthProviders) => {};
    authService.getAuthenticationProviders.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    const { page, settle, click } = await open();
    await click('Change user');
    answer(password);
    await settle();
    expect(page.querySelector('input[type=password]')).toBeNull();
    expect(localStorage.getItem(SELECTED_USER_KEY)).toBeNull();
  });

  it('sends another code once a minute has passed, and takes a wrong one away', async () => {
    authService.login.mockResolvedValue({ status: 'mfaCode', mfaCommunicationType: 2 });
    authService.loginWithMfaCode.mockRejectedValue(new ApiResponse(403));
    const { page, settle, click, type } = await open();
    await type('input[type=password]', ['secret']);
    await click('LOG IN');
    expect(page.textContent).toContain('we sent to eve@harbor.example');

    await settle(59_000);
    await click('Resend');
    expect(authService.login).toHaveBeenCalledTimes(1);
    await settle(2000);
    await click('Resend');
    await settle(59_000);
    await click('Resend');
    expect(authService.login).toHaveBeenCalledTimes(2);

    await type('vlm-code-input input', [...'000000']);
    expect(page.textContent).toContain('This code is not right');
    await type('vlm-code-input input', ['1']);
    expect(authService.loginWithMfaCode).toHaveBeenCalledTimes(1);

    await click('Change user');
    expect(page.querySelector('vlm-code-input')).toBeNull();
  });
});
