import type { Answered } from './answered';
import type { ApiRequest, ApiResponse } from './api-messages';
import type { ApiService } from './api-service';

/**
 * Where a request goes: a path as `apiPaths` has it, or that and further parts, each of which stays one part of the
 * address whatever it holds, as ids and texts of users need it.
 */
export type RequestPath = string | readonly [path: string, ...parts: (string | number)[]];

function toAddressPart(part: string | number): string {
  const text = String(part);
  // An address without such a part, or with the one before it gone, would be another request.
  if (['', '.', '..'].includes(text)) throw new Error(`"${text}" can not be a part of an address`);
  return encodeURIComponent(text);
}

/** Some texts come as they are, others as JSON. */
function unquoted(text = ''): string {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'string' ? value : text;
  } catch {
    return text;
  }
}

export interface AnsweredPage<T> {
  data: Answered<T>;
  totalCount?: number;
}

/** The requests below one root of the service. They answer with the data alone. */
export class ServiceRoot {
  constructor(
    private readonly root: string,
    private readonly apiService: ApiService,
    private readonly send: <T>(request: ApiRequest) => Promise<ApiResponse<T>>,
  ) {}

  url(path: RequestPath): string {
    const [first, ...parts] = typeof path === 'string' ? [path] : path;
    return [this.root, ...[...first.split('/'), ...parts].map(toAddressPart)].join('/');
  }

  async get<T>(path: RequestPath, query?: object, expand?: boolean): Promise<Answered<T>> {
    return this.dataOf(this.apiService.createGetRequest(this.url(path), query, expand));
  }

  /** A page of a list whose length the server tells in the Link header, unless there is no more than came. */
  async getPage<T>(path: RequestPath, query?: object, expand?: boolean): Promise<AnsweredPage<T>> {
    const request = this.apiService.createGetRequest(this.url(path), query, expand);
    const { data, linkHeader } = await this.send<Answered<T>>(request);
    return { data, totalCount: linkHeader?.total };
  }

  async post<T>(path: RequestPath, body?: unknown, query?: object): Promise<Answered<T>> {
    return this.dataOf(this.apiService.createPostRequest(this.url(path), body, query));
  }

  /** For the few requests that answer with a text alone. */
  async getForText(path: RequestPath, query?: object): Promise<string> {
    return this.textOf(this.apiService.createGetRequest(this.url(path), query));
  }

  async postForText(path: RequestPath, body?: unknown, query?: object): Promise<string> {
    return this.textOf(this.apiService.createPostRequest(this.url(path), body, query));
  }

  async put<T>(path: RequestPath, body?: unknown, query?: object): Promise<Answered<T>> {
    return this.dataOf(this.apiService.createPutRequest(this.url(path), body, query));
  }

  async delete<T>(path: RequestPath, query?: object, body?: unknown): Promise<Answered<T>> {
    return this.dataOf(this.apiService.createDeleteRequest(this.url(path), query, body));
  }

  private async textOf(request: ApiRequest): Promise<string> {
    request.responseType = 'text';
    return unquoted(await this.dataOf<string>(request));
  }

  private async dataOf<T>(request: ApiRequest): Promise<Answered<T>> {
    // Only the transport knows the boundary that the content type of a form names.
    request.autoContentType = request.httpRequest.body instanceof FormData;
    return (await this.send<Answered<T>>(request)).data;
  }
}
