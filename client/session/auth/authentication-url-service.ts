import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { apiPaths } from '../../core/api/api-paths';
import { ApiService } from '../../core/api/api-service';
import { withToken } from '../../core/api/auth-api-service';
import type { AccessToken, RefreshToken } from '../../core/api/session-records';
import { remember } from '../../core/storage/page-storage';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';
import { AppBusService } from '../bus/app-bus-service';
import { AuthenticationTokenService } from './authentication-token-service';
import { expireTimeIn } from './expire-time';
import { SessionService } from './session-service';

/** Where the last user name is remembered, also over a logout. */
export const SELECTED_USER_KEY = 'vlmSelectedUserStorageKey';

/** The parameters of an address, still percent-encoded. */
type Query = Record<string, string>;

interface Tokens {
  accessToken: AccessToken;
  refreshToken: RefreshToken;
}

const parameters = ['access_token', 'refresh_token', 'expires_in', 'username'];

/**
 * Signs in from an address that carries the tokens, as pages of the service outside the client open it. Anybody can
 * write such an address into a text, so the server has to know its tokens, and nobody is signed out for it unasked.
 */
@Service()
export class AuthenticationUrlService {
  private readonly apiService = inject(ApiService);
  private readonly dialogService = inject(DialogService);
  private readonly vlmSpinnerService = inject(VlmSpinnerService);
  private readonly sessionService = inject(SessionService);
  private readonly authenticationTokenService = inject(AuthenticationTokenService);
  private readonly bus = inject(AppBusService);
  private readonly router = inject(Router);
  private readonly location = inject(Location);

  /** Whether the address has signed the user in. The guards wait for it: the tokens may be on their way to the store. */
  settled: Promise<boolean> = Promise.resolve(false);

  /** To be called before the first navigation starts. */
  tryLoginByUrl(): Promise<boolean> {
    const start = firstValueFrom(this.router.events.pipe(filter((event) => event instanceof NavigationStart)));
    this.settled = start
      .then(({ url }) => this.loginByAddress(url))
      .catch((error: unknown) => {
        console.error('The address does not sign in.', error);
        return false;
      });
    return this.settled;
  }

  async tryLoginByParams(query: Query): Promise<boolean> {
    const tokens = await this.acceptTokens(this.checkAuthParams(query));
    const isSignedIn = tokens !== undefined && (await this.saveAndCheckTokens(tokens));
    if (isSignedIn) this.bus.onLogin();
    return isSignedIn;
  }

  /** The tokens of an address that has all four parameters. Its user name is remembered in any case. */
  checkAuthParams(query: Query): Tokens | undefined {
    const [accessToken, refreshToken, userName] = ['access_token', 'refresh_token', 'username'].map((name) =>
      decodeURIComponent(query[name] ?? ''),
    );
    if (userName) remember(SELECTED_USER_KEY, userName);
    const expiresIn = parseInt(query['expires_in'] ?? '', 10);
    if (!accessToken || !refreshToken || !userName || Number.isNaN(expiresIn)) return undefined;
    const expireTime = expireTimeIn(expiresIn);
    return {
      accessToken: { accessToken, expiresIn, expireTime },
      refreshToken: { refreshToken, userName },
    };
  }

  async saveAndCheckTokens(tokens: Tokens): Promise<boolean> {
    await this.sessionService.setTokens(tokens);
    return this.authenticationTokenService.isAuthenticated();
  }

  /** The parameters of an address as they stand there; one whose value holds an unencoded "=" does not count. */
  parseUrl(url: string): { path: string; query: Query } {
    const [path = '', text = ''] = url.split('?');
    const pairs = text.split('&').map((pair) => pair.split('='));
    return { path, query: Object.fromEntries(pairs.filter((pair) => pair.length === 2)) };
  }

  /** Opens the client as another user, whose tokens the caller has, in a tab of its own. */
  openAuthWindow(accessToken: string, refreshToken: string, expiresIn: number, userName: string): void {
    const [access, refresh, name] = [accessToken, refreshToken, userName].map(encodeURIComponent);
    const query = `access_token=${access}&refresh_token=${refresh}&expires_in=${expiresIn}&username=${name}`;
    window.open(`${window.location.origin}/app?${query}`, '_blank')?.focus();
  }

  /** The tokens with the name of the user to whom the server gave them, unless another user stays signed in. */
  private async acceptTokens(tokens: Tokens | undefined): Promise<Tokens | undefined> {
    if (!tokens) return undefined;
    const { accessToken, refreshToken } = tokens;
    const request = this.apiService.createGetRequest(`${this.apiService.getWSRoot()}/${apiPaths.user.permissions}`);
    const { data } = await this.apiService.request<{ userName: string }>(withToken(request, accessToken.accessToken));
    const { userName } = data;
    const present = await this.getSignedInUser();
    const isOther = present !== undefined && present.toLowerCase() !== userName.toLowerCase();
    if (isOther && !(await this.askForChange(present, userName))) return undefined;
    return { accessToken, refreshToken: { ...refreshToken, userName } };
  }

  private async getSignedInUser(): Promise<string | undefined> {
    const userName = (await this.sessionService.getRefreshToken())?.userName;
    // A session that the server has ended counts no more; without a connection it does.
    const isValid = userName && (await this.authenticationTokenService.isAuthenticated().catch(() => true));
    return isValid ? userName : undefined;
  }

  private async askForChange(present: string, next: string): Promise<boolean> {
    this.vlmSpinnerService.showGlobalSpinner(false);
    const load = async () =>
      (await import('../../kit/dialogs/standard/vlm-destructive-dialog')).VlmDestructiveDialogComponent;
    const answer = await this.dialogService.ask(load, {
      header: 'Log in as another user?',
      preText: `You are logged in as ${escapeMarkup(present)}. The link that you opened would log you in as`,
      boldText: escapeMarkup(next),
      postText: 'Go on only if you know where the link comes from.',
      cancelText: 'Stay logged in',
      destructiveText: 'Change user',
    });
    return answer === true;
  }

  private async loginByAddress(url: string): Promise<boolean> {
    const { query } = this.parseUrl(url);
    if (parameters.some((name) => name in query)) this.cleanAddress(url);
    const isSignedIn = await this.tryLoginByParams(query);
    // Not awaited: the guards of the queue wait for this login to settle.
    if (isSignedIn) void this.router.navigateByUrl('/app', { replaceUrl: true });
    return isSignedIn;
  }

  /** Takes the tokens out of the address bar, and has the router forget them before it writes its address there. */
  private cleanAddress(url: string): void {
    const tree = this.router.parseUrl(url);
    for (const name of parameters) delete tree.queryParams[name];
    this.location.replaceState(this.router.serializeUrl(tree));
    void this.router.navigateByUrl(tree, { replaceUrl: true });
  }
}
