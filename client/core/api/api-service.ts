import type { HttpErrorResponse, HttpHeaders } from '@angular/common/http';
import { HttpClient, HttpParams, HttpRequest, HttpResponse } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { lightFormat } from 'date-fns';
import { lastValueFrom } from 'rxjs';
import { API_CONFIG } from '../config/app-config';
import { ApiRequest, ApiResponse, FileResponse } from './api-messages';
import { fileDataOf } from './content-disposition';
import { HttpStatusCode } from './http-status-code';
import { mapLinkHeader } from './link-header';

/** What an answer carries: the member `data` of its body where there is one, else the whole body. */
function payloadOf(body: unknown): unknown {
  const isWrapped = typeof body === 'object' && body !== null && !Array.isArray(body) && Object.hasOwn(body, 'data');
  return isWrapped ? (body as { data: unknown }).data : body;
}

/** A gateway between the client and the service answers with a whole page, such as its login. */
const isPage = (headers: HttpHeaders) => !!headers.get('Content-Type')?.startsWith('text/html');

/**
 * The server's error body, read also where the request had asked for a file or for plain text; an empty record when
 * there is nothing in it to show a user.
 */
async function errorBodyOf({ error, headers }: HttpErrorResponse): Promise<unknown> {
  // Without a readable answer there is only what the browser says about it.
  if (!error || error instanceof Error || error instanceof Event) return {};
  if (isPage(headers)) return {};
  let body: unknown = error;
  if (body instanceof Blob) body = await body.text();
  if (body instanceof ArrayBuffer) body = new TextDecoder().decode(body);
  if (typeof body !== 'string') return body;
  try {
    return JSON.parse(body);
  } catch {
    return body;
  }
}

/** The transport also fails for a success whose body is not what was asked for. */
const isSuccess = ({ status, headers }: HttpErrorResponse) => status >= 200 && status < 300 && !isPage(headers);

async function toFailedResponse(failure: HttpErrorResponse): Promise<ApiResponse<unknown>> {
  return new ApiResponse(failure.status, await errorBodyOf(failure));
}

/** Builds the requests to the service, sends them, and turns what comes back into `ApiResponse` records. */
@Service()
export class ApiService {
  private readonly config = inject(API_CONFIG);
  private readonly http = inject(HttpClient);

  async request<T>(request: ApiRequest): Promise<ApiResponse<T>> {
    const response = await this.send(request, request.responseType, !request.autoContentType);
    const { status, headers } = response;
    const data = (status === HttpStatusCode.noContent ? undefined : payloadOf(response.body)) as T;
    return new ApiResponse(status, data, headers, mapLinkHeader(headers.get('Link')));
  }

  async requestFile(request: ApiRequest): Promise<FileResponse> {
    const response = await this.send(request, 'blob', true);
    const { filename, fileExtension } = fileDataOf(response.headers.get('Content-Disposition'));
    return new FileResponse(response.body as Blob, filename, fileExtension);
  }

  /**
   * The query parameters of a record: members that are none are left out, dates are written in local time. A list is
   * one parameter joined by commas, or one parameter an element when `expand` is set.
   */
  convertToParams(params: object, expand = false): HttpParams {
    let result = new HttpParams();
    for (const [key, value] of Object.entries(params) as [string, unknown][]) {
      if (value === null || value === undefined) continue;
      if (value instanceof Date) result = result.append(key, lightFormat(value, this.config.requestDateFormat));
      else if (expand && Array.isArray(value)) for (const item of value) result = result.append(key, String(item));
      else result = result.append(key, String(value));
    }
    return result;
  }

  createGetRequest(url: string, params?: object, expand?: boolean): ApiRequest {
    return this.createRequest('GET', url, null, params, expand);
  }

  createDeleteRequest(url: string, params?: object, body?: unknown, expand?: boolean): ApiRequest {
    return this.createRequest('DELETE', url, body, params, expand);
  }

  createPutRequest(url: string, body?: unknown, params?: object, expand?: boolean): ApiRequest {
    return this.createRequest('PUT', url, body, params, expand);
  }

  createPatchRequest(url: string, body?: unknown, params?: object, expand?: boolean): ApiRequest {
    return this.createRequest('PATCH', url, body, params, expand);
  }

  createPostRequest(url: string, body?: unknown, params?: object, expand?: boolean): ApiRequest {
    return this.createRequest('POST', url, body, params, expand);
  }

  getRoot(): string {
    return this.config.url;
  }

  getWSRoot(): string {
    return this.config.urlWS;
  }

  getAPIRoot(): string {
    return `${this.getRoot()}/api/${this.config.version}`;
  }

  getBackofficeRoot(): string {
    return this.config.urlBackoffice;
  }

  getContactsMassActionRoot(): string {
    return this.config.urlContactsMassAction;
  }

  getContactsExportRoot(): string {
    return this.config.urlContactsExport;
  }

  getUploadCampaignRoot(): string {
    return this.config.urlUploadCampaignAF;
  }

  getP2pSendRoot(): string {
    return this.config.urlP2PSend;
  }

  getOnboardingRoot(): string {
    return this.config.urlOnboardingRoot;
  }

  private createRequest(method: string, url: string, body: unknown, params?: object, expand?: boolean): ApiRequest {
    const options = params ? { params: this.convertToParams(params, expand) } : {};
    return new ApiRequest(new HttpRequest<unknown>(method, url, body ?? null, options));
  }

  private async send(
    request: ApiRequest,
    responseType: ApiRequest['responseType'],
    setContentType: boolean,
  ): Promise<HttpResponse<unknown>> {
    let { httpRequest } = request;
    if (setContentType && !httpRequest.headers.has('Content-Type')) {
      httpRequest = httpRequest.clone({ setHeaders: { 'Content-Type': 'application/json' } });
    }
    if (responseType) httpRequest = httpRequest.clone({ responseType });
    try {
      // With a single request the last event is its response.
      return (await lastValueFrom(this.http.request(httpRequest))) as HttpResponse<unknown>;
    } catch (error) {
      const failure = error as HttpErrorResponse;
      // What has been changed stays changed, in whatever words the server says so; only a question needs an answer.
      if (isSuccess(failure) && httpRequest.method !== 'GET') {
        return new HttpResponse<unknown>({ status: failure.status, headers: failure.headers });
      }
      throw await toFailedResponse(failure);
    }
  }
}
