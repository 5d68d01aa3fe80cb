import { inject, Service } from '@angular/core';
import { isFuture } from 'date-fns';
import { Subject } from 'rxjs';
import { AccessTokenSource } from '../../core/api/access-token-source';
import { ApiResponse } from '../../core/api/api-messages';
import { apiPaths } from '../../core/api/api-paths';
import { ApiService } from '../../core/api/api-service';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { inTime } from '../../core/api/in-time';
import type { AccessToken, SessionRecord } from '../../core/api/session-records';
import { HasChangesService } from '../../core/lifecycle/has-changes-service';
import { AUTH_NAVIGATION } from '../../core/navigation/auth-navigation';
import { DialogService } from '../../kit/dialogs/dialog-service';
import type { TokenDto } from './authentication-map-service';
import { AuthenticationMapService } from './authentication-map-service';
import { formRequest } from './form-request';
import { LoginDialogService } from './login-dialog-service';
import type { RefreshTokenResponse } from './login-models';
import { SessionService } from './session-service';
import { VersionService } from './version-service';

type ValidToken = AccessToken | RefreshTokenResponse;

/** In milliseconds: a renewal without an answer must not hold up all requests for longer. */
const longestRenewal = 20_000;

/** The one place that yields a valid access token, renewed when it is asked for after its end. */
@Service()
export class AuthenticationTokenService extends AccessTokenSource {
  private readonly apiService = inject(ApiService);
  private readonly authenticationMapService = inject(AuthenticationMapService);
  private readonly sessionService = inject(SessionService);
  private readonly versionService = inject(VersionService);
  private readonly loginDialogService = inject(LoginDialogService);
  private readonly dialogService = inject(DialogService);
  private readonly hasChangesService = inject(HasChangesService);
  private readonly navigation = inject(AUTH_NAVIGATION);

  readonly onTokenRenewed$ = new Subject<AccessToken>();
  /** The refresh that everybody who needs a token meanwhile waits for. */
  private resolvePromise?: Promise<ValidToken | undefined>;
  /** The login page was opened because there is no session; once is enough until there is one again. */
  private isLoginShown = false;

  /** A valid token; none when the user has to sign in again, which the login page is then already open for. */
  async resolveAccessToken(): Promise<ValidToken | undefined> {
    const token = await this.sessionService.getAccessToken();
    if (!this.checkAccessTokenActual(token)) return (this.resolvePromise ??= this.refreshToken());
    this.isLoginShown = false;
    return token;
  }

  checkAccessTokenActual(token: AccessToken | undefined): token is AccessToken {
    return Boolean(token?.expireTime && isFuture(new Date(token.expireTime)));
  }

  async refreshToken(): Promise<ValidToken | undefined> {
    let token: ValidToken | undefined;
    try {
      // An answer that comes after that still renews the stored tokens.
      token = await inTime(this.renewTokens(), longestRenewal);
    } catch (error) {
      console.error('The session cannot be renewed.', error);
      // Users read why their own request has failed, as they would without the renewal.
      throw error instanceof ApiResponse ? error : new ApiResponse();
    } finally {
      this.resolvePromise = undefined;
    }
    if (token && 'webVersion' in token) await this.versionService.checkVersion(token);
    return token;
  }

  async refreshtokenCall(_userName: string, refreshToken: string): Promise<RefreshTokenResponse> {
    const url = `${this.apiService.getRoot()}/${apiPaths.api.root}/${apiPaths.api.accessToken}`;
    const fields = { grant_type: 'refresh_token', refresh_token: refreshToken };
    const { data } = await this.apiService.request<TokenDto>(
      formRequest(this.apiService.createPostRequest(url), fields),
    );
    return this.authenticationMapService.mapRefreshTokenResponse(data);
  }

  async isAuthenticated(): Promise<boolean> {
    return Boolean(await this.resolveAccessToken());
  }

  /** Whether a token is stored, valid or not. */
  async authTokenExists(): Promise<boolean> {
    return Boolean(await this.sessionService.getAccessToken());
  }

  localLogin(): void {
    this.dialogService.closeAll();
    this.navigation.navigateToLocalLogin();
  }

  /** Another tab, or another request, may have renewed it already. */
  async renewToken(accessToken: string): Promise<boolean> {
    await this.sessionService.changeSession((record) =>
      record?.accessToken?.accessToken === accessToken
        ? { ...record, accessToken: { ...record.accessToken, expireTime: '' } }
        : record,
    );
    return this.isAuthenticated();
  }

  /** Ends the session whose token the server has refused, unless another has taken its place by now. */
  async refuseToken(accessToken: string): Promise<void> {
    const session = await this.sessionService.changeSession((record) =>
      record?.accessToken?.accessToken === accessToken ? undefined : record,
    );
    if (!session) this.showLogin();
  }

  closeLoginDialog(): void {
    this.loginDialogService.closeLoginDialog();
  }

  /** Starts to clear the session, and does not wait for it. */
  logout(): void {
    this.sessionService.clearSession().catch((error: unknown) => console.warn('The session is still stored.', error));
  }

  private showLogin(): void {
    if (this.isLoginShown) return;
    this.isLoginShown = true;
    // Without a session no page can save its edits any more, and must not ask whether to.
    this.hasChangesService.clearChanges();
    this.localLogin();
  }

  /**
   * Renews the stored tokens. While the answer is on its way another tab may renew them too, and the user may sign out
   * or sign in anew; whatever is stored then counts, not the answer.
   */
  private async renewTokens(): Promise<ValidToken | undefined> {
    const { accessToken, refreshToken: sent } = (await this.sessionService.getSession()) ?? {};
    if (this.checkAccessTokenActual(accessToken)) return accessToken;
    if (!sent?.refreshToken) {
      this.showLogin();
      return undefined;
    }
    const replace = (next: SessionRecord | undefined) =>
      this.sessionService.changeSession((record) =>
        record?.refreshToken?.refreshToken === sent.refreshToken ? next && { ...record, ...next } : record,
      );
    try {
      const response = await this.refreshtokenCall(sent.userName, sent.refreshToken);
      if (!response.accessToken) throw new ApiResponse();
      const tokens = this.authenticationMapService.mapTokens(response, sent.userName);
      const session = await replace(tokens);
      if (session?.accessToken?.accessToken !== response.accessToken) return await this.renewTokens();
      this.isLoginShown = false;
      this.onTokenRenewed$.next(tokens.accessToken);
      return response;
    } catch (error) {
      if (!(error instanceof ApiResponse) || error.status !== HttpStatusCode.unauthorized) throw error;
      await replace(undefined);
      return this.renewTokens();
    }
  }
}
