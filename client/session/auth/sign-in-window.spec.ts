import { signInByWindow } from './sign-in-window';

const idToken = (nonce: string | null) => `x.${btoa(JSON.stringify({ nonce }))}.x`;

describe('signInByWindow', () => {
  const popup = { closed: false };
  let query: URLSearchParams;

  beforeEach(() => {
    vi.useFakeTimers();
    popup.closed = false;
    vi.spyOn(window, 'open').mockImplementation((url) => {
      query = new URL(String(url)).searchParams;
      return popup as Window;
    });
  });
  afterEach(() => vi.useRealTimers());

  const signIn = () =>
    signInByWindow({ address: 'https://id.example/auth', clientId: 'c', responseType: 'id_token', features: '' });
  const answer = (parameters: Record<string, string>, source: unknown = popup) =>
    dispatchEvent(
      new MessageEvent('message', {
        data: new URLSearchParams(parameters).toString(),
        origin: location.origin,
        source: source as Window,
      }),
    );

  it('takes the token that its own window brings back', async () => {
    const result = signIn();
    const state = query.get('state')!;
    const token = idToken(query.get('nonce'));
    answer({ state, id_token: 'another window’s' }, { closed: false });
    popup.closed = true;
    await vi.advanceTimersByTimeAsync(500);
    answer({ state, id_token: token });
    expect(await result).toBe(token);
  });

  const refused: [why: string, answer: (state: string, nonce: string) => Record<string, string>, error: string][] = [
    ['another state', (_, nonce) => ({ state: 'x', id_token: idToken(nonce) }), 'belongs to another sign-in'],
    ['no state', (_, nonce) => ({ id_token: idToken(nonce) }), 'belongs to another sign-in'],
    ['another nonce', (state) => ({ state, id_token: idToken('x') }), 'belongs to another sign-in'],
    ['an error', (state) => ({ state, error: 'server_error' }), 'server_error'],
    ['a refusal', (state) => ({ state, error: 'access_denied' }), 'USER_CANCELLED'],
    ['no token', (state) => ({ state }), 'no token'],
  ];
  it.each(refused)('fails on an answer with %s', async (_, parameters, error) => {
    const result = signIn();
    answer(parameters(query.get('state')!, query.get('nonce')!));
    await expect(result).rejects.toThrow(error);
  });

  it('is cancelled when the user closes the window', async () => {
    const result = expect(signIn()).rejects.toThrow('USER_CANCELLED');
    popup.closed = true;
    await vi.advanceTimersByTimeAsync(1000);
    await result;
  });
});
