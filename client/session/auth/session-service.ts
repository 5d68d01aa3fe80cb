import { Service } from '@angular/core';
import { filter, fromEvent } from 'rxjs';
import type { AccessToken, PushRegistration, RefreshToken, SessionRecord } from '../../core/api/session-records';
import { remember } from '../../core/storage/page-storage';
import { openKeyValueStore } from './key-value-store';
import { PUBLIC_REFRESH_KEY, userIn } from './public-session';

const SESSION_KEY = 'sessionStorageKey';
const PUBLIC_ACCESS_KEY = 'vlm.accessTokenData';

/** Owns the signed-in user's stored session: the tokens, and the push registration of this client. */
@Service()
export class SessionService {
  private readonly store = openKeyValueStore('velmora');

  /** Another tab has signed the user out, or somebody else in; the tabs share one session. */
  readonly userChanged$ = fromEvent<StorageEvent>(window, 'storage').pipe(
    filter(({ key, oldValue, newValue }) => key === PUBLIC_REFRESH_KEY && userIn(oldValue) !== userIn(newValue)),
  );

  async saveSession(record: SessionRecord): Promise<SessionRecord> {
    await this.changeSession(() => record);
    return record;
  }

  /** The stored session; none also when it cannot be read. */
  async getSession(): Promise<SessionRecord | undefined> {
    try {
      return await (await this.store).get<SessionRecord>(SESSION_KEY);
    } catch (error) {
      console.error('The stored session cannot be read.', error);
      return undefined;
    }
  }

  async clearSession(): Promise<void> {
    await this.changeSession(() => undefined);
  }

  isSessionExist(record: SessionRecord | undefined): record is SessionRecord {
    return Boolean(record?.accessToken);
  }

  /**
   * Replaces the stored session by what is made of it, in one step. Whoever waited for an answer in between can so
   * test whether the session is still the one that was asked for.
   */
  async changeSession(
    change: (record: SessionRecord | undefined) => SessionRecord | undefined,
  ): Promise<SessionRecord | undefined> {
    const record = await (await this.store).change(SESSION_KEY, change);
    this.saveForPublicSite(record);
    return record;
  }

  async getAccessToken(): Promise<AccessToken | undefined> {
    return (await this.getSession())?.accessToken;
  }

  async getRefreshToken(): Promise<RefreshToken | undefined> {
    return (await this.getSession())?.refreshToken;
  }

  async getPushRegistration(): Promise<PushRegistration | undefined> {
    return (await this.getSession())?.pushRegistrationData;
  }

  setAccessToken(accessToken: AccessToken): Promise<SessionRecord | undefined> {
    return this.changeSession((record) => ({ ...record, accessToken }));
  }

  setRefreshToken(refreshToken: RefreshToken): Promise<SessionRecord | undefined> {
    return this.changeSession((record) => ({ ...record, refreshToken }));
  }

  /** Both tokens in one step, so that an access token never stands beside another user's refresh token. */
  setTokens({ accessToken, refreshToken }: SessionRecord): Promise<SessionRecord | undefined> {
    return this.changeSession((record) => ({ ...record, accessToken, refreshToken }));
  }

  /** Without a session nothing is stored: the registration belongs to a signed-in user. */
  setPushRegistration(pushRegistrationData: PushRegistration): Promise<SessionRecord | undefined> {
    return this.changeSession((record) => record && { ...record, pushRegistrationData });
  }

  /** Pages of the service outside the client learn from these entries whether, and as whom, a user is signed in. */
  saveForPublicSite(record: SessionRecord | undefined): void {
    const { accessToken, refreshToken } = record ?? {};
    const access = accessToken ? { access_token: accessToken.accessToken } : null;
    const refresh = refreshToken ? { refresh_token: refreshToken.refreshToken, username: refreshToken.userName } : null;
    remember(PUBLIC_ACCESS_KEY, JSON.stringify(access));
    remember(PUBLIC_REFRESH_KEY, JSON.stringify(refresh));
  }
}
