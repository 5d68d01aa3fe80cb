/*
 * Tests the password rules by themselves and the reset form with a stubbed AuthService.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { AuthService } from '../../session/auth/auth-service';
import { passwordRules } from '../../session/auth/password-rules';
import { ResetPasswordComponent } from './reset-password';

// Length alone does not earn '8 Characters': '1234567!' and 'abcdef_1' both have eight, yet the
// first lacks that rule. The space in 'abc de1' and the é in the last row count as symbols. The
// names are compared in the order of passwordRules.
it.each([
  ['1234567!', ['Number', 'Symbol']],
  ['abcdef_1', ['8 Characters', 'Number', 'Symbol']],
  ['abc de1', ['Number', 'Symbol']],
  ['abcdefgh1', ['8 Characters', 'Number']],
  ['abcdefghé', ['8 Characters', 'Symbol']],
])('"%s" keeps the rules %j', (password, kept) => {
  expect(passwordRules.filter(({ isMet }) => isMet(password)).map(({ name }) => name)).toEqual(kept);
});

it('sends no password that was changed after it had been confirmed', async () => {
  const resetPassword = vi.fn();
  TestBed.configureTestingModule({
    providers: [provideRouter([]), { provide: AuthService, useValue: { resetPassword } }],
  });
  const fixture = TestBed.createComponent(ResetPasswordComponent);
  const page = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  const [password, confirmation] = page.querySelectorAll<HTMLInputElement>('input[type=password]');
  // The password changes last, so the mismatch must be noticed although the confirmation box gets
  // no further event.
  for (const [box, text] of [
    [password, 'harbor-1'],
    [confirmation, 'harbor-1'],
    [password, 'harbor-2'],
  ] as const) {
    box.value = text;
    box.dispatchEvent(new Event('input'));
  }
  page.querySelector<HTMLButtonElement>('button[type=submit]')!.click();
  await fixture.whenStable();
  expect(page.textContent).toContain("Passwords don't match");
  expect(resetPassword).not.toHaveBeenCalled();
});
