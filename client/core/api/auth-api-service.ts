import type { HttpParams } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { AUTH_NAVIGATION } from '../navigation/auth-navigation';
import { AccessTokenSource } from './access-token-source';
import type { Answered } from './answered';
import type { ApiRequest, FileResponse } from './api-messages';
import { ApiResponse, NoSessionError } from './api-messages';
import { ApiService } from './api-service';
import { apiPaths } from './api-paths';
import { HttpStatusCode } from './http-status-code';
import type { AnsweredPage, RequestPath } from './service-root';
import { ServiceRoot } from './service-root';

export function withToken(request: ApiRequest, accessToken: string): ApiRequest {
  const Authorization = `${apiPaths.api.headerSchema} ${accessToken}`;
  return { ...request, httpRequest: request.httpRequest.clone({ setHeaders: { Authorization } }) };
}

/**
 * Sends requests in the signed-in user's name; a user whose session has ended is shown the login page. `get`, `post`,
 * `put` and `delete` go to the web services, and those of its roots, as in `onboarding.get`, elsewhere.
 */
@Service()
export class AuthApiService {
  private readonly apiService = inject(ApiService);
  private readonly accessTokenSource = inject(AccessTokenSource);
  private readonly navigation = inject(AUTH_NAVIGATION);

  readonly contactsMassAction = this.under(this.getContactsMassActionRoot());
  readonly contactsExport = this.under(this.getContactsExportRoot());
  readonly uploadCampaign = this.under(this.getUploadCampaignRoot());
  readonly p2pSend = this.under(this.getP2pSendRoot());
  readonly onboarding = this.under(this.getOnboardingRoot());
  private readonly webServices = this.under(this.getWSRoot());

  get<T>(path: RequestPath, query?: object, expand?: boolean): Promise<Answered<T>> {
    return this.webServices.get(path, query, expand);
  }

  getPage<T>(path: RequestPath, query?: object, expand?: boolean): Promise<AnsweredPage<T>> {
    return this.webServices.getPage(path, query, expand);
  }

  post<T>(path: RequestPath, body?: unknown, query?: object): Promise<Answered<T>> {
    return this.webServices.post(path, body, query);
  }

  getForText(path: RequestPath, query?: object): Promise<string> {
    return this.webServices.getForText(path, query);
  }

  postForText(path: RequestPath, body?: unknown, query?: object): Promise<string> {
    return this.webServices.postForText(path, body, query);
  }

  put<T>(path: RequestPath, body?: unknown, query?: object): Promise<Answered<T>> {
    return this.webServices.put(path, body, query);
  }

  delete<T>(path: RequestPath, query?: object, body?: unknown): Promise<Answered<T>> {
    return this.webServices.delete(path, query, body);
  }

  /** The address of a path, for downloads and for requests of which more than the data is wanted. */
  url(path: RequestPath): string {
    return this.webServices.url(path);
  }

  request<T>(request: ApiRequest): Promise<ApiResponse<T>> {
    return this.send(request, true);
  }

  async requestFile(request: ApiRequest): Promise<FileResponse> {
    return this.apiService.requestFile(withToken(request, await this.getToken()));
  }

  requestUnauthorized<T>(request: ApiRequest): Promise<ApiResponse<T>> {
    return this.apiService.request<T>(request);
  }

  /** As that of `ApiService`, but lists are always joined. */
  convertToParams(params: object): HttpParams {
    return this.apiService.convertToParams(params);
  }

  createGetRequest(url: string, params?: object, expand?: boolean): ApiRequest {
    return this.apiService.createGetRequest(url, params, expand);
  }

  createDeleteRequest(url: string, params?: object, body?: unknown, expand?: boolean): ApiRequest {
    return this.apiService.createDeleteRequest(url, params, body, expand);
  }

  createPutRequest(url: string, body?: unknown, params?: object, expand?: boolean): ApiRequest {
    return this.apiService.createPutRequest(url, body, params, expand);
  }

  createPatchRequest(url: string, body?: unknown, params?: object, expand?: boolean): ApiRequest {
    return this.apiService.createPatchRequest(url, body, params, expand);
  }

  createPostRequest(url: string, body?: unknown, params?: object, expand?: boolean): ApiRequest {
    return this.apiService.createPostRequest(url, body, params, expand);
  }

  getRoot(): string {
    return this.apiService.getRoot();
  }

  getWSRoot(): string {
    return this.apiService.getWSRoot();
  }

  getAPIRoot(): string {
    return this.apiService.getAPIRoot();
  }

  getBackofficeRoot(): string {
    return this.apiService.getBackofficeRoot();
  }

  getContactsMassActionRoot(): string {
    return this.apiService.getContactsMassActionRoot();
  }

  getContactsExportRoot(): string {
    return this.apiService.getContactsExportRoot();
  }

  getUploadCampaignRoot(): string {
    return this.apiService.getUploadCampaignRoot();
  }

  getP2pSendRoot(): string {
    return this.apiService.getP2pSendRoot();
  }

  getOnboardingRoot(): string {
    return this.apiService.getOnboardingRoot();
  }

  /** For addresses that are opened outside the client. */
  async getToken(): Promise<string> {
    const token = await this.accessTokenSource.resolveAccessToken();
    if (!token?.accessToken) throw new NoSessionError('Can not get actual access token');
    return token.accessToken;
  }

  private async send<T>(request: ApiRequest, mayRenew: boolean): Promise<ApiResponse<T>> {
    const accessToken = await this.getToken();
    try {
      const response = await this.apiService.request<T>(withToken(request, accessToken));
      this.navigation.checkHttpCode(response.status);
      return response;
    } catch (failure) {
      if (failure instanceof ApiResponse) {
        if (failure.status === HttpStatusCode.unauthorized) {
          if (mayRenew && (await this.accessTokenSource.renewToken(accessToken))) return this.send(request, false);
          void this.accessTokenSource.refuseToken(accessToken);
        }
        this.navigation.checkHttpCode(failure.status);
      }
      throw failure;
    }
  }

  private under(root: string): ServiceRoot {
    return new ServiceRoot(root, this.apiService, (request) => this.request(request));
  }
}
