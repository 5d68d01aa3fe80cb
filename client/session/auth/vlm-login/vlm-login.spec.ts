import { TestBed } from '@angular/core/testing';
import { Subscription } from 'rxjs';
import { ApiResponse } from '../../../core/api/api-messages';
import { AUTH_NAVIGATION } from '../../../core/navigation/auth-navigation';
import { NavigationService } from '../../../core/navigation/navigation-service';
import { PlatformService } from '../../../core/platform/platform-service';
import { DialogService } from '../../../kit/dialogs/dialog-service';
import { AuthService } from '../auth-service';
import { VlmLoginComponent } from './vlm-login';

it('lets a user with a second factor through, back to the open screen', async () => {
  const closeAll = vi.fn();
  const navigateByUrl = vi.fn(async () => true);
  const wrong = new ApiResponse(403);
  const authService = {
    login: vi.fn(async () => ({ status: 'mfaCode', mfaCommunicationType: 1, maskedPhoneNumber: '***-***-0186' })),
    loginWithMfaCode: vi.fn().mockRejectedValueOnce(wrong).mockResolvedValue({ token: {} }),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: AuthService, useValue: authService },
      { provide: AUTH_NAVIGATION, useValue: {} },
      { provide: NavigationService, useValue: { getCurrentUrl: () => '/app/thread/7', navigateByUrl } },
      { provide: PlatformService, useValue: { isNavigateToLoginPage: true } },
      {
        provide: DialogService,
        useValue: {
          closeAll,
          getData: () => undefined,
          subscribeDialogEvent: () => new Subscription(),
          getModalSafe: () => undefined,
        },
      },
    ],
  });
  const fixture = TestBed.createComponent(VlmLoginComponent);
  const page = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  const type = (selector: string, texts: string[]) => {
    page.querySelectorAll<HTMLInputElement>(selector).forEach((box, i) => {
      box.value = texts[i]!;
      box.dispatchEvent(new Event('input'));
    });
    return fixture.whenStable();
  };

  await type('form input', ['eve@harbor.example', 'secret']);
  page.querySelector<HTMLButtonElement>('button[type=submit]')!.click();
  await vi.waitFor(() => expect(page.textContent).toContain('via SMS ***-***-0186'));

  await type('vlm-code-input input', [...'000000']);
  await vi.waitFor(() => expect(page.textContent).toContain('This code is not right'));
  await fixture.whenStable();
  // One digit of the next code must not be taken for a whole one.
  await type('vlm-code-input input:first-of-type', ['1']);
  expect(authService.loginWithMfaCode).toHaveBeenCalledTimes(1);

  await type('vlm-code-input input', [...'123456']);
  await vi.waitFor(() => expect(closeAll).toHaveBeenCalled());
  expect(authService.loginWithMfaCode).toHaveBeenLastCalledWith('eve@harbor.example', 'secret', '123456');
  expect(navigateByUrl).toHaveBeenCalledWith('/app/thread/7');
});
