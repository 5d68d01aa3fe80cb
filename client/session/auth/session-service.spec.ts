import { SessionService } from './session-service';

const accessToken = { accessToken: 'abc', expiresIn: 3600, tokenType: '', expireTime: '' };
const refreshToken = { refreshToken: 'def', userName: 'ada@harbor.example' };

// The tests' browser has no IndexedDB, as one whose settings forbid it.
describe('SessionService without IndexedDB', () => {
  beforeEach(() => {
    localStorage.clear();
    vi.spyOn(console, 'warn').mockReturnValue();
  });

  it('keeps what is stored at the same time, also over a restart', async () => {
    const service = new SessionService();
    await service.setPushRegistration({ registrationId: 'none yet' });
    expect(await service.getSession()).toBeUndefined();

    await service.setRefreshToken(refreshToken);
    const pushRegistrationData = { registrationId: 'push' };
    await Promise.all([service.setAccessToken(accessToken), service.setPushRegistration(pushRegistrationData)]);
    expect(await new SessionService().getSession()).toEqual({ accessToken, refreshToken, pushRegistrationData });
  });

  it('notices who is signed in by another tab, not that the same user’s tokens were renewed there', async () => {
    const changed = vi.fn();
    new SessionService().userChanged$.subscribe(changed);
    const change = (from: string | null, to: string) =>
      dispatchEvent(new StorageEvent('storage', { key: 'vlm.vlm.refreshTokenData', oldValue: from, newValue: to }));
    change('{"refresh_token":"a","username":"ada"}', '{"refresh_token":"b","username":"ada"}');
    change(null, 'null');
    expect(changed).not.toHaveBeenCalled();
    change('{"refresh_token":"b","username":"ada"}', 'null');
    change('{"refresh_token":"b","username":"ada"}', '{"refresh_token":"c","username":"max"}');
    expect(changed).toHaveBeenCalledTimes(2);
  });

  it('tells the pages outside the client who is signed in', async () => {
    const entries = () => ['vlm.accessTokenData', 'vlm.vlm.refreshTokenData'].map((key) => localStorage.getItem(key));
    const service = new SessionService();
    await service.setTokens({ accessToken, refreshToken });
    expect(entries()).toEqual(['{"access_token":"abc"}', '{"refresh_token":"def","username":"ada@harbor.example"}']);
    await service.clearSession();
    expect(entries()).toEqual(['null', 'null']);
  });

  it('signs in with a full local storage too, and leaves no former user there', async () => {
    const service = new SessionService();
    await service.setTokens({ accessToken, refreshToken });
    const setItem = Storage.prototype.setItem;
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, key, text) {
      if (key.startsWith('vlm.')) throw new DOMException('Full', 'QuotaExceededError');
      setItem.call(this, key, text);
    });
    await service.setTokens({ accessToken, refreshToken: { ...refreshToken, userName: 'max@harbor.example' } });
    expect((await service.getRefreshToken())?.userName).toBe('max@harbor.example');
    expect(localStorage.getItem('vlm.vlm.refreshTokenData')).toBeNull();
  });
});
