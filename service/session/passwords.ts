import { read, text } from '../http/checks.ts';
import { decodedTwice } from '../http/lists.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';

export function isStrong(password: string): boolean {
  return password.length >= 8 && /[a-z]/i.test(password) && /\d/.test(password) && /[^a-z\d]/i.test(password);
}

/** A forgotten password: who asks for it gets a link to set a new one. */
export function addPasswords({ router, business, tokens, passwordResets }: Parts): void {
  router.on(
    'POST',
    'webservices/auth/forgot-password',
    ({ query }) => {
      const user = business.userByName(decodedTwice(query.get('email')));
      if (user) passwordResets.send(user);
      return { result: user !== undefined };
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
      const user = passwordResets.userOf(Token, UserName);
      if (!user) throw new HttpError(400, 'The password reset token is no longer valid.');
      if (!isStrong(Password) || Password !== ComparePassword) {
        throw new HttpError(400, 'The password does not meet the requirements.');
      }
      user.password = Password;
      passwordResets.end(Token);
      tokens.revoke(user);
      return { result: true };
    },
    { open: true },
  );
}
