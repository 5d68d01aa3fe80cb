/*
 * Turns a password, a one-time code or a provider's token into a stored session. A password or
 * code grant goes out as a form request, and its answer is mapped and then either handed back as a
 * status, when the server wants a further step, or completed as a sign-in. Microsoft and Google
 * sign-ins post the provider's token instead and join the same final step. That step must store
 * the tokens before it navigates. The class holds no state of its own, so a caller passes the user
 * name and password again for the step with the code.
 */
import { inject, Service } from '@angular/core';
import { formatISO } from 'date-fns';
import type { ApiRequest } from '../../core/api/api-messages';
import { apiPaths } from '../../core/api/api-paths';
import { ApiService } from '../../core/api/api-service';
import type { AccessToken } from '../../core/api/session-records';
import { AUTH_NAVIGATION } from '../../core/navigation/auth-navigation';
import { AppBusService } from '../bus/app-bus-service';
import type { AuthProviderDto, TokenDto } from './authentication-map-service';
import { AuthenticationMapService } from './authentication-map-service';
import { formRequest } from './form-request';
import type { AuthenticationResponse, AuthProviders, LoginResult } from './login-models';
import { AuthPlatform } from './login-models';
import { ProviderTokenService } from './provider-token-service';
import { SessionService } from './session-service';
import { VersionService } from './version-service';

/** Signs users in. A failed request rejects with its `ApiResponse`. */
@Service()
export class AuthService {
  private readonly apiService = inject(ApiService);
  private readonly authenticationMapService = inject(AuthenticationMapService);
  private readonly providerTokenService = inject(ProviderTokenService);
  private readonly sessionService = inject(SessionService);
  private readonly versionService = inject(VersionService);
  private readonly navigation = inject(AUTH_NAVIGATION);
  private readonly bus = inject(AppBusService);

  /**
   * Only fetches the mapped answer: no session is stored until the answer has passed through
   * complete or processLoginResponse.
   */
  token(username: string, password: string): Promise<AuthenticationResponse> {
    return this.grant(apiPaths.api.token, {
      grant_type: 'password',
      username,
      password,
      localTime: this.localTime(),
    });
  }

  /**
   * This grant goes to the accessToken path, unlike the password and setup grants, which go to the
   * token path.
   */
  tokenWithMfaCode(username: string, password: string, code: string): Promise<AuthenticationResponse> {
    return this.grant(apiPaths.api.accessToken, { grant_type: 'mfa_code', username, password, code });
  }

  tokenWithMfaCodeSetup(
    username: string,
    password: string,
    code: string,
    phone: string,
  ): Promise<AuthenticationResponse> {
    return this.grant(apiPaths.api.token, { grant_type: 'mfa_code_setup', username, password, phone, code });
  }

  /**
   * The first step of a sign-in. With a status in the answer nothing is stored, and the caller
   * goes on with one of the two code methods.
   */
  async login(userName: string, password: string): Promise<LoginResult> {
    const response = await this.token(userName, password);
    // These are read from the answer itself because complete hands back nothing but a status or a
    // token.
    const { maskedPhoneNumber, mfaCommunicationType, mfaPhoneSetupRequired } = response;
    const result = await this.complete(userName, response);
    return { ...result, maskedPhoneNumber, mfaCommunicationType, mfaPhoneSetupRequired };
  }

  async loginWithMfaCode(userName: string, password: string, code: string): Promise<LoginResult> {
    return this.complete(userName, await this.tokenWithMfaCode(userName, password, code));
  }

  async loginWithMfaCodeSetup(userName: string, password: string, code: string, phone: string): Promise<LoginResult> {
    return this.complete(userName, await this.tokenWithMfaCodeSetup(userName, password, code, phone));
  }

  /** Has a code texted to the phone that a user sets up; the one-time code came by e-mail. */
  requestMfaEnrollment(phoneNumber: string, username: string, password: string, otp: string): Promise<unknown> {
    const body = { phoneNumber, username, password, otp, localTime: this.localTime() };
    return this.send(this.apiService.createPostRequest(`${this.apiService.getWSRoot()}/user/requestenrollment`, body));
  }

  /** Whether a link to set a new password was sent. */
  async forgotPassword(email: string): Promise<boolean> {
    // These account calls start from getWSRoot, while the grants start from getRoot.
    const url = `${this.apiService.getWSRoot()}/${apiPaths.api.forgotpassword}`;
    // The server decodes the address once more than a query needs.
    const parameters = { email: encodeURIComponent(email) };
    return (await this.send<{ result: boolean }>(this.apiService.createPostRequest(url, null, parameters))).result;
  }

  /**
   * The parameter names become the keys of the request body through the shorthand below, so
   * renaming one, or just its capital letter, changes what the server receives.
   */
  resetPassword(UserName: string, Token: string, Password: string, ComparePassword: string): Promise<unknown> {
    const url = `${this.apiService.getWSRoot()}/${apiPaths.api.resetpassword}`;
    return this.send(this.apiService.createPostRequest(url, { UserName, Token, Password, ComparePassword }));
  }

  async getAuthenticationProviders(userName: string, device: string): Promise<AuthProviders> {
    const url = `${this.apiService.getWSRoot()}/${apiPaths.api.authProviders}`;
    const request = this.apiService.createGetRequest(url, { userName, platform: AuthPlatform.getByDevice(device) });
    return this.authenticationMapService.mapAuthenticationProviders(await this.send<AuthProviderDto[]>(request));
  }

  async microsoftLogin(userName: string, clientId: string, tenantId: string): Promise<void> {
    // The provider's token comes first; if that fails, nothing is sent to the server and the
    // stored session stays as it was.
    const token = await this.providerTokenService.getMicrosoftToken(clientId, tenantId);
    await this.loginWithProvider(apiPaths.api.microsoft, userName, token);
  }

  /** The ids of the phone platforms belong to the same registration; a browser and the desktop use the first. */
  async googleLogin(
    userName: string,
    clientId: string,
    _androidClientId?: string,
    _iosClientId?: string,
  ): Promise<void> {
    const token = await this.providerTokenService.getGoogleToken(clientId);
    await this.loginWithProvider(apiPaths.api.google, userName, token);
  }

  /** Ends every sign-in: stores the tokens and announces that a user is signed in. */
  async processLoginResponse(userName: string, response: AuthenticationResponse): Promise<AccessToken> {
    // The mapping turns a missing token into an empty string, which this check catches too. It
    // throws before anything is stored, so an earlier session survives a bad answer.
    if (!response.accessToken) throw new Error('Get token error');
    const tokens = this.authenticationMapService.mapTokens(response, userName);
    // Awaited before the navigation and the announcement, so that whatever they set off already
    // finds the new session.
    await this.sessionService.setTokens(tokens);
    this.navigation.navigateToRoot();
    this.bus.onLogin();
    await this.versionService.checkVersion(response);
    return tokens.accessToken;
  }

  private async complete(userName: string, response: AuthenticationResponse): Promise<LoginResult> {
    const { status } = response;
    // A status wins even if the answer also has a token. An empty status has become undefined in
    // the mapping, so it counts as a finished sign-in and the tokens are stored.
    return status ? { status } : { token: await this.processLoginResponse(userName, response) };
  }

  private async loginWithProvider(path: string, userName: string, idToken: string): Promise<void> {
    const url = `${this.apiService.getWSRoot()}/${path}`;
    const answer = await this.send<TokenDto>(this.apiService.createPostRequest(url, { userName, idToken }));
    // No status is looked at on this path: an answer without an access token ends in the error of
    // processLoginResponse.
    await this.processLoginResponse(userName, this.authenticationMapService.mapAuthenticationResponse(answer));
  }

  private async grant(path: string, fields: Record<string, string>): Promise<AuthenticationResponse> {
    const url = `${this.apiService.getRoot()}/${apiPaths.api.root}/${path}`;
    const request = formRequest(this.apiService.createPostRequest(url), fields);
    return this.authenticationMapService.mapAuthenticationResponse(await this.send<TokenDto>(request));
  }

  private async send<T>(request: ApiRequest): Promise<T> {
    // Unwraps the data alone; a rejection passes through untouched, which is how callers get to
    // see the ApiResponse.
    return (await this.apiService.request<T>(request)).data;
  }

  private localTime(): string {
    // formatISO writes the local time with its offset, such as 14:30:00+02:00, so the server can
    // tell the user's time zone offset as well.
    return formatISO(new Date());
  }
}
