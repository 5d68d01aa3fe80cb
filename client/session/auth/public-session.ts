import { readStored } from '../../core/storage/page-storage';

/** Where pages of the service outside the client learn as whom a user is signed in. */
export const PUBLIC_REFRESH_KEY = 'vlm.vlm.refreshTokenData';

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
