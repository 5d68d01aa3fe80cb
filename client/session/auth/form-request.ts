import { ApiRequest } from '../../core/api/api-messages';

/** The request with its fields as a form, the only body that the token endpoint takes. */
export function formRequest({ httpRequest }: ApiRequest, fields: Record<string, string>): ApiRequest {
  return new ApiRequest(
    httpRequest.clone({
      body: new URLSearchParams(fields).toString(),
      setHeaders: { 'Content-Type': 'application/x-www-form-urlencoded' },
    }),
  );
}
