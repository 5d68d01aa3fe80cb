import { provoked } from '../../testing/provoked';
import { SessionService } from './session-service';

const accessToken = { accessToken: 'abc', expiresIn: 3600, tokenType: '', expireTime: '' };
const refreshToken = { refreshToken: 'def', userName: 'ada@harbor.example' };

// The tests' browser has no IndexedDB, as one whose settings forbid it.
describe('SessionService without IndexedDB', () => {
  beforeEach(() => {
    localStorage.clear();
    provoked('IndexedDB cannot be used.', 'cannot be stored.');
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
      if (text !== 'null') throw new DOMException('Full', 'QuotaExceededError');
      setItem.call(this, key, text);
    });
    await service.setTokens({ accessToken, refreshToken: { ...refreshToken, userName: 'max@harbor.example' } });
    expect((await service.getRefreshToken())?.userName).toBe('max@harbor.example');
    expect(localStorage.getItem('vlm.vlm.refreshTokenData')).toBeNull();
    expect(await new SessionService().getSession()).toBeUndefined();
  });
});

/** As much of IndexedDB as the session needs, which can be made to fail. */
class Database {
  state: 'answers' | 'refuses' | 'hangs' = 'answers';
  private record?: object;
  private written?: object;

  open = () => this.answer(() => ({ transaction: () => ({ objectStore: () => this }) }));
  get = () => this.answer(() => this.record);
  put = (record: object) => (this.written = record);
  delete = () => (this.written = undefined);

  get transaction() {
    return this.answer(() => (this.record = this.written));
  }

  private answer(result: () => unknown) {
    const request = { result: undefined as unknown, onsuccess: () => {}, onerror: () => {} };
    setTimeout(() => {
      if (this.state === 'refuses') request.onerror();
      if (this.state !== 'answers') return;
      request.result = result();
      request.onsuccess();
    });
    return request;
  }
}

describe('SessionService with an IndexedDB that fails after it has worked', () => {
  let database: Database;
  let service: SessionService;
  /** The longest that a user waits. */
  const within = async <T>(answer: Promise<T>) => {
    await vi.advanceTimersByTimeAsync(3000);
    return answer;
  };

  beforeEach(async () => {
    vi.useFakeTimers();
    localStorage.clear();
    provoked('IndexedDB cannot be used.');
    database = new Database();
    vi.stubGlobal('indexedDB', database);
    service = new SessionService();
    await within(service.setTokens({ accessToken, refreshToken }));
  });
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.useRealTimers();
  });

  it.each(['refuses', 'hangs'] as const)('changes over with all tabs when it %s, and never back', async (state) => {
    const otherTab = new SessionService();
    expect(await within(otherTab.getSession())).toEqual({ accessToken, refreshToken });
    database.state = state;
    await within(service.setAccessToken({ ...accessToken, accessToken: 'renewed' }));
    database.state = 'answers';
    expect((await within(otherTab.getAccessToken()))?.accessToken).toBe('renewed');
    await within(otherTab.clearSession());
    expect(await within(service.getSession())).toBeUndefined();
    expect(await within(new SessionService().getSession())).toBeUndefined();
  });

  it('keeps who is signed in when it is slow at the start', async () => {
    database.state = 'hangs';
    const session = await within(new SessionService().getSession());
    // Its access token counts as ended, so that the first request renews it.
    expect(session).toMatchObject({ accessToken: { expireTime: '' }, refreshToken });
  });
});
