import { randomBytes } from 'node:crypto';
import { BrowserWindow } from 'electron';
import type { PageRequests } from '../bridge.ts';
import { keepToOneWindow } from './limits.ts';
import { identityProviders } from './settings.ts';

type GoogleSignIn = PageRequests['sso:google'];
type MicrosoftSignIn = PageRequests['sso:microsoft'];

/** Nothing has to answer there: the window's way back to this address ends the sign-in. */
const redirectAddress = 'http://localhost/app';

/** What the page knows a sign-in by that the user gave up. */
const cancelled = 'USER_CANCELLED';

const isRedirect = (address: string) => address.split(/[?#]/)[0] === redirectAddress;

/** Lets the user sign in with a provider in a window of its own, and resolves with the provider's answer. */
async function authorize(address: string, parameters: Record<string, string>): Promise<string> {
  const state = randomBytes(16).toString('hex');
  const query = new URLSearchParams({
    ...parameters,
    redirect_uri: redirectAddress,
    scope: 'email openid',
    // Otherwise the provider goes on with whoever signed in there last, and nobody else could sign in here.
    prompt: 'select_account',
    state,
  });
  const window = new BrowserWindow({ width: 800, height: 800, show: false });
  keepToOneWindow(window.webContents);
  window.removeMenu();
  window.once('ready-to-show', () => window.show());
  try {
    const answer = await new Promise<string>((resolve, reject) => {
      const watch = (event: { url: string; preventDefault(): void }) => {
        if (!isRedirect(event.url)) return;
        event.preventDefault();
        resolve(event.url.slice(redirectAddress.length + 1));
      };
      window.webContents.on('will-redirect', watch);
      window.webContents.on('will-navigate', watch);
      window.once('closed', () => reject(new Error(cancelled)));
      window.loadURL(`${address}?${query}`).catch((error: NodeJS.ErrnoException) => {
        // Pages that lead on before they are complete, the last one among them, also end this load.
        if (error.code !== 'ERR_ABORTED') reject(error);
      });
    });
    const given = new URLSearchParams(answer);
    if (given.get('state') !== state) throw new Error('The answer belongs to another sign-in.');
    const error = given.get('error');
    if (error) throw new Error(error === 'access_denied' ? cancelled : error);
    return answer;
  } finally {
    if (!window.isDestroyed()) window.close();
  }
}

function nonceOf(idToken: string): unknown {
  return JSON.parse(Buffer.from(idToken.split('.')[1] ?? '', 'base64url').toString() || '{}').nonce;
}

/** Resolves with what Google's token endpoint answers. */
export async function signInWithGoogle({
  clientId,
  clientSecret,
}: GoogleSignIn['question']): Promise<GoogleSignIn['answer']> {
  const nonce = randomBytes(16).toString('hex');
  const answer = await authorize(`${identityProviders.google}/o/oauth2/auth`, {
    response_type: 'code',
    client_id: clientId,
    nonce,
  });
  const code = new URLSearchParams(answer).get('code');
  if (!code) throw new Error('The provider gave no code.');
  const response = await fetch(`${identityProviders.googleTokens}/oauth2/v4/token`, {
    method: 'POST',
    body: new URLSearchParams({
      grant_type: 'authorization_code',
      code,
      client_id: clientId,
      client_secret: clientSecret,
      redirect_uri: redirectAddress,
    }),
  });
  const body = await response.text();
  if (!response.ok) throw new Error(`The provider refused its code with ${response.status}.`);
  const { id_token: idToken } = JSON.parse(body) as { id_token?: string };
  if (!idToken) throw new Error('The provider gave no token.');
  if (nonceOf(idToken) !== nonce) throw new Error('The token belongs to another sign-in.');
  return { body };
}

/** Resolves with the parameters of Microsoft's answer, the access token first. */
export async function signInWithMicrosoft({
  clientId,
  tenantId,
}: MicrosoftSignIn['question']): Promise<MicrosoftSignIn['answer']> {
  const address = `${identityProviders.microsoft}/${encodeURIComponent(tenantId)}/oauth2/v2.0/authorize`;
  const answer = await authorize(address, { response_type: 'token', client_id: clientId });
  const parameters = answer.split('&');
  const token = parameters.find((parameter) => /^access_token=./.test(parameter));
  if (!token) throw new Error('The provider gave no token.');
  return [token, ...parameters.filter((parameter) => parameter !== token)].join('&');
}
