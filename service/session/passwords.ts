import { randomBytes } from 'node:crypto';
import type { Business } from '../business/business.ts';
import type { User } from '../business/records.ts';
import type { Router } from '../http/router.ts';
import { HttpError } from '../http/router.ts';
import type { Tokens } from './tokens.ts';

const hour = 3_600_000;

interface PasswordParts {
  router: Router;
  business: Business;
  tokens: Tokens;
  /** Where the client is served. */
  address: string;
  log(line: string): void;
}

function isStrong(password: string): boolean {
  return password.length >= 8 && /[a-z]/i.test(password) && /\d/.test(password) && /[^a-z\d]/i.test(password);
}

/** The client encodes the address once more than a query needs. */
function decodedTwice(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** A forgotten password: the link to set a new one stands in the service's log. */
export function addPasswords({ router, business, tokens, address, log }: PasswordParts): void {
  const resets = new Map<string, { user: User; expires: number }>();

  router.on(
    'POST',
    'webservices/auth/forgot-password',
    ({ query }) => {
      const user = business.userByName(decodedTwice(query.get('email') ?? ''));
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
      const reset = resets.get(body?.Token);
      if (!reset || reset.expires <= Date.now() || reset.user !== business.userByName(body.UserName)) {
        throw new HttpError(400, 'The password reset token is no longer valid.');
      }
      const password = String(body.Password ?? '');
      if (!isStrong(password) || password !== body.ComparePassword) {
        throw new HttpError(400, 'The password does not meet the requirements.');
      }
      reset.user.password = password;
      resets.delete(body.Token);
      tokens.revoke(reset.user);
      return { result: true };
    },
    { open: true },
  );
}
