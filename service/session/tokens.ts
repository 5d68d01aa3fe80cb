import { randomBytes } from 'node:crypto';
import type { IncomingMessage } from 'node:http';
import project from '../../package.json' with { type: 'json' };
import type { User } from '../business/records.ts';
import { HttpError } from '../http/router.ts';

const refreshLifetime = 30 * 24 * 60 * 60;

/** What begins with a sign-in and lasts while its tokens are renewed. */
export interface Session {
  user: User;
  /** It began with a password, not with Google or Microsoft. */
  isByPassword: boolean;
  isRevoked?: boolean;
}

interface Grant {
  session: Session;
  expires: number;
  /** The refresh token that it was renewed with. */
  before?: Grant;
}

const newToken = () => randomBytes(32).toString('base64url');

export function bearerOf({ headers }: Pick<IncomingMessage, 'headers'>): string | undefined {
  return /^Bearer (.+)$/i.exec(headers.authorization ?? '')?.[1];
}

/** The token of a request. A browser that opens a file sends no headers of the client's: there the address has it. */
export function tokenOf(request: IncomingMessage): string | undefined {
  const address = request.method === 'GET' ? URL.parse(request.url ?? '', 'http://localhost') : null;
  return bearerOf(request) ?? address?.searchParams.get('token') ?? undefined;
}

/** The tokens that are in use, and whose they are. */
export class Tokens {
  private readonly access = new Map<string, Grant>();
  private readonly refresh = new Map<string, Grant>();
  private readonly lifetime: number;
  private readonly revoked: ((user: User) => void)[] = [];

  /** @param lifetime of an access token, in seconds */
  constructor(lifetime: number) {
    this.lifetime = lifetime;
  }

  /** The token endpoint's answer for somebody who has signed in. */
  issue(user: User, isByPassword = true): object {
    return this.grant({ user, isByPassword });
  }

  private grant(session: Session, before?: Grant): object {
    const [accessToken, refreshToken] = [newToken(), newToken()];
    this.access.set(accessToken, { session, expires: Date.now() + this.lifetime * 1000, before });
    const refreshExpires = Date.now() + refreshLifetime * 1000;
    this.refresh.set(refreshToken, { session, expires: refreshExpires });
    return {
      access_token: accessToken,
      token_type: 'Bearer',
      expires_in: this.lifetime,
      refresh_token: refreshToken,
      refresh_token_expires: new Date(refreshExpires).toISOString(),
      webVersion: project.version,
    };
  }

  renew(refreshToken: string): object {
    const grant = this.refresh.get(refreshToken);
    if (!grant || grant.expires <= Date.now()) throw new HttpError(401, 'The session has ended.');
    return this.grant(grant.session, grant);
  }

  sessionOf(accessToken: string | undefined): Session | undefined {
    const grant = this.access.get(accessToken ?? '');
    if (!grant || grant.expires <= Date.now()) return undefined;
    // Only its use shows that the answer has arrived. Another window may be renewing at the same moment.
    if (grant.before) grant.before.expires = Math.min(grant.before.expires, Date.now() + 30_000);
    return grant.session;
  }

  userOf(accessToken: string | undefined): User | undefined {
    return this.sessionOf(accessToken)?.user;
  }

  beganWithPassword(accessToken: string | undefined): boolean {
    return Boolean(this.sessionOf(accessToken)?.isByPassword);
  }

  onRevoked(callback: (user: User) => void): void {
    this.revoked.push(callback);
  }

  /** Ends all sessions of a user, but for one that is to go on. */
  revoke(user: User, kept?: Session): void {
    for (const grants of [this.access, this.refresh]) {
      for (const [token, { session }] of grants) {
        if (session.user !== user || session === kept) continue;
        session.isRevoked = true;
        grants.delete(token);
      }
    }
    for (const callback of this.revoked) callback(user);
  }
}
