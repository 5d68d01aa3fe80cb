import type { HttpHeaders, HttpRequest } from '@angular/common/http';
import { HttpStatusCode } from './http-status-code';

/** One request on its way. */
export class ApiRequest {
  /** Replaces the response type of `httpRequest`, for endpoints that answer plain text or a file. */
  responseType?: 'arraybuffer' | 'blob' | 'json' | 'text';
  /** Leaves the Content-Type to the transport, as a multipart upload needs it. */
  autoContentType?: boolean;

  constructor(public httpRequest: HttpRequest<unknown>) {}
}

/** The answer to a request; a failed request rejects with one, its `data` being the server's error body. */
// The body's type is the caller's knowledge; most callers name it.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export class ApiResponse<T = any> {
  constructor(
    readonly status = 0,
    readonly data = undefined as T,
    readonly headers?: HttpHeaders,
    readonly linkHeader?: Pagination | null,
  ) {}
}

/** The server has said no. After any other failure it may have done what was asked all the same. */
export function isRefusal(error: unknown): boolean {
  const { status = 0 } = error as Partial<ApiResponse>;
  return status >= 400 && status < 500;
}

/** A request that was never sent, since nobody is signed in any more; the login page is open by then. */
export class NoSessionError extends Error {
  readonly status = HttpStatusCode.unauthorized;
}

/** Paging as the Link header tells it; 0 where it does not. */
export class Pagination {
  nextPage = 0;
  lastPage = 0;
  firstPage = 0;
  prevPage = 0;
  currentPage = 0;
  total = 0;
}

/** One page of a list, and how many records the whole list has. */
export interface PagedData<T> {
  data: T[];
  totalCount: number;
}

export class FileResponse {
  constructor(
    readonly blob: Blob,
    readonly filename: string,
    readonly fileExtension: string,
  ) {}

  get file(): string {
    return this.fileExtension ? `${this.filename}.${this.fileExtension}` : this.filename;
  }
}
