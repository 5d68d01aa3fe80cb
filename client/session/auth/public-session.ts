import type { SessionRecord } from '../../core/api/session-records';
import { readStored, remember } from '../../core/storage/page-storage';

const PUBLIC_ACCESS_KEY = 'vlm.accessTokenData';
export const PUBLIC_REFRESH_KEY = 'vlm.vlm.refreshTokenData';

/** Pages of the service outside the client learn from these entries whether, and as whom, a user is signed in. */
export function saveForPublicSite({ accessToken, refreshToken }: SessionRecord = {}): void {
  const access = accessToken ? { access_token: accessToken.accessToken } : null;
  const refresh = refreshToken ? { refresh_token: refreshToken.refreshToken, username: refreshToken.userName } : null;
  remember(PUBLIC_ACCESS_KEY, JSON.stringify(access));
  remember(PUBLIC_REFRESH_KEY, JSON.stringify(refresh));
}

/** The session as far as those pages know it: when its access token ends is not told, so it is renewed before use. */
export function readPublicSession(): SessionRecord | undefined {
  const access = readStored<{ access_token: string }>(localStorage.getItem(PUBLIC_ACCESS_KEY));
  const refresh = readStored<{ refresh_token: string; username: string }>(localStorage.getItem(PUBLIC_REFRESH_KEY));
  if (!access || !refresh) return undefined;
  return {
    accessToken: { accessToken: access.access_token, expiresIn: 0, expireTime: '' },
    refreshToken: { refreshToken: refresh.refresh_token, userName: refresh.username },
  };
}

export function userIn(publicEntry: string | null): string | undefined {
  return readStored<{ username?: string }>(publicEntry)?.username;
}

/** Who is signed in, as far as can be told at once. */
export function likelyUser(): string | undefined {
  try {
    return userIn(localStorage.getItem(PUBLIC_REFRESH_KEY));
  } catch {
    return undefined;
  }
}
