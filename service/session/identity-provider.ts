import { createHash, createHmac, randomBytes } from 'node:crypto';
import type { User } from '../business/records.ts';
import type { Call } from '../http/router.ts';
import { HttpError, Reply } from '../http/router.ts';
import type { Parts } from '../parts.ts';

type Provider = 'google' | 'microsoft';

interface Claims {
  iss: Provider;
  aud: string;
  email: string;
  nonce?: string;
  exp: number;
}

const encoded = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** Signs and checks the tokens by which a provider says who has signed in there. */
export class IdentityProvider {
  private readonly secret = randomBytes(32);

  sign(claims: Claims): string {
    const content = `${encoded({ alg: 'HS256', typ: 'JWT' })}.${encoded(claims)}`;
    return `${content}.${this.signatureOf(content)}`;
  }

  /** The e-mail address that a token vouches for. */
  emailOf(token: string, provider: Provider): string | undefined {
    const [head, body, signature] = token.split('.');
    if (!body || signature !== this.signatureOf(`${head}.${body}`)) return undefined;
    const claims = JSON.parse(Buffer.from(body, 'base64url').toString()) as Claims;
    const isMeant = claims.iss === provider && claims.aud === clientIds[provider] && claims.exp * 1000 > Date.now();
    return isMeant ? claims.email : undefined;
  }

  private signatureOf(content: string): string {
    return createHmac('sha256', this.secret).update(content).digest('base64url');
  }
}

export const clientIds: Record<Provider, string> = { google: 'velmora-google', microsoft: 'velmora-microsoft' };

const escaped = (text: string) => text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);

function page(provider: Provider, choices: { address: string; text: string }[]): string {
  const name = provider === 'google' ? 'Google' : 'Microsoft';
  const links = choices.map(({ address, text }) => `<a href="${escaped(address)}">${escaped(text)}</a>`);
  return `<!doctype html><html lang="en"><meta charset="utf-8"><title>Sign in with ${name}</title>
<style>body{font:16px/1.5 system-ui;margin:2rem auto;max-width:22rem}a{display:block;margin:.5rem 0;padding:.75rem 1rem;
border:1px solid #626572;border-radius:6px;color:inherit;text-decoration:none}a:hover,a:focus{background:#eef1f4}</style>
<h1>${name}</h1><p>This page stands in for ${name} on this machine. Choose an account:</p>${links.join('')}</html>`;
}

/** Tokens are handed only to programs on this machine. */
const registeredRedirect = /^https?:\/\/(localhost|127\.0\.0\.1)(:\d+)?(\/|$)/;

/** Plays Google and Microsoft: their pages to sign in with OAuth 2.0, under the paths that theirs have. */
export function addIdentityProvider({ router, business, identityProvider }: Parts): void {
  const codes = new Map<string, { token: string; challenge: string | null }>();

  const authorize =
    (provider: Provider) =>
    ({ query }: Call) => {
      const redirect = query.get('redirect_uri') ?? '';
      if (!registeredRedirect.test(redirect)) throw new HttpError(400, 'This redirect address is not registered.');
      const type = query.get('response_type') ?? '';
      if (!['code', 'token', 'id_token'].includes(type)) throw new HttpError(400, 'This response type is not known.');
      const back = (answer: Record<string, string>) => {
        const parameters = new URLSearchParams(answer);
        if (query.has('state')) parameters.set('state', query.get('state')!);
        return `${redirect}${type === 'code' ? '?' : '#'}${parameters}`;
      };
      const choose = ({ userName }: User) => {
        const token = identityProvider.sign({
          iss: provider,
          aud: query.get('client_id') ?? '',
          email: userName,
          exp: Math.floor(Date.now() / 1000) + 300,
          ...(query.has('nonce') ? { nonce: query.get('nonce')! } : {}),
        });
        if (type !== 'code') return back({ [type === 'token' ? 'access_token' : type]: token });
        const code = randomBytes(24).toString('base64url');
        codes.set(code, { token, challenge: query.get('code_challenge') });
        return back({ code });
      };
      const accounts = business.users.filter(({ signInWith }) => signInWith.includes(provider));
      const choices = accounts.map((user) => ({ address: choose(user), text: user.userName }));
      const html = page(provider, [...choices, { address: back({ error: 'access_denied' }), text: 'Cancel' }]);
      return new Reply(html, { 'Content-Type': 'text/html; charset=utf-8' });
    };

  const exchange = ({ form }: Call) => {
    const granted = codes.get(form.get('code') ?? '');
    codes.delete(form.get('code') ?? '');
    const proof = createHash('sha256')
      .update(form.get('code_verifier') ?? '')
      .digest('base64url');
    if (!granted || (granted.challenge && granted.challenge !== proof)) throw new HttpError(400, 'invalid_grant');
    return { access_token: granted.token, id_token: granted.token, token_type: 'Bearer', expires_in: 300 };
  };

  router.on('GET', 'api/identity/o/oauth2/auth', authorize('google'), { open: true });
  router.on('POST', 'api/identity/oauth2/v4/token', exchange, { open: true });
  router.on('GET', 'api/identity/:tenant/oauth2/v2.0/authorize', authorize('microsoft'), { open: true });
  router.on('POST', 'api/identity/:tenant/oauth2/v2.0/token', exchange, { open: true });
}
