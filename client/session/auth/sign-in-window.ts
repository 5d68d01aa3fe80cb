/** What a failed sign-in carries when the user has closed the provider's window, or refused there. */
export const USER_CANCELLED = 'USER_CANCELLED';

/** What it carries when the browser has not let the provider's window open. */
export const WINDOW_BLOCKED = 'WINDOW_BLOCKED';

export interface SignInRequest {
  /** The provider's page to sign in. */
  address: string;
  clientId: string;
  responseType: 'token' | 'id_token';
  /** The size and place of the window. */
  features: string;
  parameters?: Record<string, string>;
}

/** What no other page can guess, so that an answer can be told from one that was slipped in. */
function randomText(): string {
  return Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) => byte.toString(16).padStart(2, '0')).join('');
}

function nonceOf(idToken: string): unknown {
  const payload = idToken.split('.')[1] ?? '';
  return JSON.parse(atob(payload.replaceAll('-', '+').replaceAll('_', '/'))).nonce;
}

/** The parameters with which the provider's window comes back to the client's own address. */
function answerOf(popup: Window): Promise<URLSearchParams> {
  return new Promise((resolve, reject) => {
    let isClosed = false;
    const listen = ({ source, origin, data }: MessageEvent) => {
      if (source !== popup || origin !== location.origin) return;
      stop();
      resolve(new URLSearchParams(String(data)));
    };
    const timer = setInterval(() => {
      // The answer may arrive a moment after the window has closed itself.
      if (isClosed) {
        stop();
        reject(new Error(USER_CANCELLED));
      }
      isClosed = popup.closed;
    }, 500);
    const stop = () => {
      clearInterval(timer);
      removeEventListener('message', listen);
    };
    addEventListener('message', listen);
  });
}

/** Lets the user sign in with a provider in a window of its own, and resolves with the provider's token. */
export async function signInByWindow(request: SignInRequest): Promise<string> {
  const { address, clientId, responseType, features, parameters } = request;
  const state = randomText();
  const nonce = randomText();
  const query = new URLSearchParams({
    client_id: clientId,
    response_type: responseType,
    redirect_uri: location.origin,
    scope: 'openid email',
    state,
    ...(responseType === 'id_token' ? { nonce } : {}),
    ...parameters,
  });
  const popup = window.open(`${address}?${query}`, '_blank', features);
  if (!popup) throw new Error(WINDOW_BLOCKED);
  const answer = await answerOf(popup);
  const token = answer.get(responseType === 'token' ? 'access_token' : responseType);
  if (answer.get('state') !== state) throw new Error('The answer belongs to another sign-in.');
  if (answer.get('error') === 'access_denied') throw new Error(USER_CANCELLED);
  if (!token) throw new Error(answer.get('error') ?? 'The answer holds no token.');
  if (responseType === 'id_token' && nonceOf(token) !== nonce) throw new Error('The token belongs to another sign-in.');
  return token;
}

/**
 * To be asked before the client starts: whether this window only brings back a provider's answer. It then hands the
 * answer to the page that opened it, and closes.
 */
export function returnSignInAnswer(): boolean {
  const answer = new URLSearchParams(location.hash.slice(1));
  const isAnswer = answer.has('state') && ['access_token', 'id_token', 'error'].some((name) => answer.has(name));
  if (!window.opener || !isAnswer) return false;
  (window.opener as Window).postMessage(answer.toString(), location.origin);
  window.close();
  return true;
}
