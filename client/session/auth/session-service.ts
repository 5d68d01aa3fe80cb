import { Service } from '@angular/core';
import { filter, fromEvent } from 'rxjs';
import type { AccessToken, PushRegistration, RefreshToken, SessionRecord } from '../../core/api/session-records';
import { PUBLIC_REFRESH_KEY, saveForPublicSite, userIn } from './public-session';
import type { SessionChange } from './session-store';
import { SessionStore } from './session-store';

/** Owns the signed-in user's stored session: the tokens, and the push registration of this client. */
@Service()
export class SessionService {
  private readonly store = new SessionStore();

  /** Another tab has signed the user out, or somebody else in; the tabs share one session. */
  readonly userChanged$ = fromEvent<StorageEvent>(window, 'storage').pipe(
    filter(({ key, oldValue, newValue }) => key === PUBLIC_REFRESH_KEY && userIn(oldValue) !== userIn(newValue)),
  );

  async saveSession(record: SessionRecord): Promise<SessionRecord> {
    await this.changeSession(() => record);
    return record;
  }

  getSession(): Promise<SessionRecord | undefined> {
    return this.store.get();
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
  async changeSession(change: SessionChange): Promise<SessionRecord | undefined> {
    const record = await this.store.change(change);
    saveForPublicSite(record);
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
}
