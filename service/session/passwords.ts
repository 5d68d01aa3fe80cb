import { randomBytes } from 'node:crypto';
import type { User } from '../business/records.ts';
import { read, text } from '../http/checks.ts';
import { decodedTwice } from '../http/lists.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';

const hour = 3_600_000;

export function isStrong(password: string): boolean {
  return password.length >= 8 && /[a-z]/i.test(password) && /\d/.test(password) && /[^a-z\d]/i.test(password);
}

/** A forgotten password: the link to set a new one stands in the service's log. */
export function addPasswords({ router, business, tokens, address, log }: Parts): void {
  const resets = new Map<string, { user: User; expires: number }>();

  router.on(
    'POST',
    'webservices/auth/forgot-password',
    ({ query }) => {
      const user = business.userByName(decodedTwice(query.get('email')));
      if (!user) return { result: false };
      const token = randomBytes(24).toString('base64url');
      resets.set(token, { user, expires: Date.now() + hour });
      const parameters = new URLSearchParams({ userName: user.userName, token });
      log(`Link for ${user.userName} to set a new password: ${address}/app/reset-password?${parameters}`);
      return { result: true };
    },
    { open: true },
  );

  router.on(
    'POST',
    'webservices/auth/reset-password',
    ({ body }) => {
      const { UserName, Token, Password, ComparePassword } = read(body, {
        UserName: text,
        Token: text,
        Password: text,
        ComparePassword: text,
      });
      const reset = resets.get(Token);
      if (!reset || reset.expires <= Date.now() || reset.user !== business.userByName(UserName)) {
        throw new HttpError(400, 'The password reset token is no longer valid.');
      }
      if (!isStrong(Password) || Password !== ComparePassword) {
        throw new HttpError(400, 'The password does not meet the requirements.');
      }
      reset.user.password = Password;
      resets.delete(Token);
      tokens.revoke(reset.user);
      return { result: true };
    },
    { open: true },
  );
}
