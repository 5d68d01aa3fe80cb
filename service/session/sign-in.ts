/*
 * Turns proof of who somebody is into tokens. A password is checked first and then leads to
 * tokens, to a code that was sent or to the set-up of a phone; the client returns with the
 * password and the code in a second call. Google and Microsoft tokens take a route of their own,
 * without a code. The code store holds codes and locks between the calls, and attempts to sign in
 * pass through noteSignIn, which records how they ended.
 */
import { needsSecondFactor, signInMethods } from '../account/account-settings.ts';
import { formatted, tenDigits } from '../business/phone-number.ts';
import type { User } from '../business/records.ts';
import { read, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { clientIds } from './identity-provider.ts';
import { noteSignIn } from './sign-in-log.ts';

/** The ways to a session: password, second factor and its set-up, Google and Microsoft. */
export function addSignIn({ router, business, tokens, codes, identityProvider }: Parts): void {
  /** When each user was last sent a code to set up a phone. */
  const enrolments = new Map<User, number>();

  const checkAccount = (user: User) => {
    if (business.account(user).closedUTC) throw new HttpError(401, 'This account has been closed.');
  };
  const userOf = (name: unknown, password: unknown): User => {
    const user = business.userByName(name);
    // An unknown name, an account without sign-in by password and a wrong password give the same
    // answer, so it does not tell which of them was the cause.
    if (!user || !signInMethods(business, user).includes('password') || user.password !== password) {
      throw new HttpError(401, 'Wrong user name or password.');
    }
    // Comes after the password, so that just those who know it learn that the account is closed.
    checkAccount(user);
    return user;
  };

  const withCode = (user: User, address: string, code: string | null): object => {
    if (codes.isLocked(user)) return { status: 'mfaLocked' };
    if (!codes.isRight(user, address, code)) {
      // The failed attempt may have been the one that set the lock, so the lock is looked at again
      // before a plain error is thrown.
      if (codes.isLocked(user)) return { status: 'mfaLocked' };
      throw new HttpError(403, 'Wrong code.');
    }
    codes.forget(user);
    // An address without @ is a phone number. In the set-up this is where the new number is
    // stored, after its code has proved right; otherwise the same number is written again.
    if (!address.includes('@')) user.mfaPhoneNumber = address;
    return tokens.issue(user);
  };

  const grants: Record<string, (form: URLSearchParams) => object> = {
    password: (form) => {
      const user = userOf(form.get('username'), form.get('password'));
      // While the lock lasts no new code is sent.
      if (codes.isLocked(user)) return { status: 'mfaLocked' };
      // The order decides: a known phone comes first, then a required set-up, and a code by mail
      // just for accounts that chose it and do not need a phone.
      if (user.mfaPhoneNumber) {
        codes.send(user, user.mfaPhoneNumber);
        const maskedPhoneNumber = `***-***-${user.mfaPhoneNumber.slice(-4)}`;
        return { status: 'mfaCode', maskedPhoneNumber, mfaCommunicationType: 1, mfaPhoneSetupRequired: false };
      }
      if (needsSecondFactor(business, user)) {
        codes.send(user, user.userName);
        return { status: 'mfaSetupRequired', mfaCommunicationType: 2, mfaPhoneSetupRequired: true };
      }
      if (business.account(user).isMFAEmailEnabled) {
        codes.send(user, user.userName);
        return { status: 'mfaCode', mfaCommunicationType: 2, mfaPhoneSetupRequired: false };
      }
      return tokens.issue(user);
    },
    mfa_code: (form) => {
      const user = userOf(form.get('username'), form.get('password'));
      // The same choice as when the code was sent: the phone if there is one, otherwise the mail
      // address. A different one would make the right code fail.
      return withCode(user, user.mfaPhoneNumber ?? user.userName, form.get('code'));
    },
    mfa_code_setup: (form) => {
      const user = userOf(form.get('username'), form.get('password'));
      return withCode(user, tenDigits(form.get('phone')) ?? '', form.get('code'));
    },
  };

  router.on(
    'POST',
    'api/token',
    (call) => {
      const { form } = call;
      const name = form.get('grant_type') ?? '';
      // Renewing goes on with an existing session, so it is not noted as a sign-in.
      if (name === 'refresh_token') return tokens.renew(form.get('refresh_token') ?? '');
      // Names that plain objects inherit, such as toString, must not count as grants, hence
      // hasOwn.
      if (!Object.hasOwn(grants, name)) throw new HttpError(400, 'This grant type is not known.');
      return noteSignIn(business, call, form.get('username'), () => grants[name](form));
    },
    { open: true },
  );

  router.on(
    'GET',
    'webservices/auth/providers',
    ({ query }) => {
      // Whether somebody has an account is not told here.
      const user = business.userByName(query.get('userName'));
      // For an unknown name the answer is the same as for a user who has just a password.
      const signInWith = user ? signInMethods(business, user) : (['password'] as const);
      const platform = Number(query.get('platform') ?? 1);
      return signInWith.map((name) => ({
        authenticationProvider: { password: 1, google: 2, microsoft: 3 }[name],
        supportedPlatform: platform,
        ...(name === 'password' ? {} : { clientId: clientIds[name] }),
        ...(name === 'microsoft' ? { tenantId: 'harbor' } : {}),
      }));
    },
    { open: true },
  );

  for (const [provider, path] of [
    ['google', 'webservices/auth/google'],
    ['microsoft', 'webservices/auth/microsoft'],
  ] as const) {
    router.on(
      'POST',
      path,
      (call) => {
        const { userName, idToken } = read(call.body, { userName: text, idToken: text });
        return noteSignIn(business, call, userName, () => {
          const user = business.userByName(userName);
          // Called inside the callback, so that an error thrown here is noted as a failed sign-in
          // too.
          const email = identityProvider.emailOf(idToken, provider);
          if (!user || !signInMethods(business, user).includes(provider) || email !== user.userName) {
            throw new HttpError(401, 'This account may not sign in.');
          }
          checkAccount(user);
          // Marks the session as not begun with a password, which decides whether it is later
          // asked to set up a phone.
          return tokens.issue(user, false);
        });
      },
      { open: true },
    );
  }

  router.on(
    'POST',
    'webservices/user/requestenrollment',
    ({ body }) => {
      const { username, password, otp, ...wanted } = read(body, {
        username: text,
        password: text,
        otp: text,
        phoneNumber: text,
      });
      const user = userOf(username, password);
      if (codes.isLocked(user)) throw new HttpError(403, 'Your account is locked.');
      // The mail code is not forgotten here, so the client can try again with it after a number
      // that is refused below.
      if (!codes.isRight(user, user.userName, otp)) throw new HttpError(401, 'Wrong code.');
      const phoneNumber = tenDigits(wanted.phoneNumber);
      if (!phoneNumber) throw new HttpError(400, 'This number cannot receive texts.');
      // Somebody without an entry counts as last served at 0 and passes. After 59 seconds the call
      // is refused, after 60 it goes through.
      if (Date.now() - (enrolments.get(user) ?? 0) < 60_000) {
        throw new HttpError(408, 'Less than one minute has passed since the last code was sent.');
      }
      // Set after the checks above, so refused calls do not extend the wait.
      enrolments.set(user, Date.now());
      codes.send(user, phoneNumber);
      return { phoneNumber: formatted(phoneNumber) };
    },
    { open: true },
  );
}
