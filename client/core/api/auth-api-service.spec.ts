import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { API_CONFIG, AppConfig } from '../config/app-config';
import { AUTH_NAVIGATION } from '../navigation/auth-navigation';
import { AccessTokenSource } from './access-token-source';
import { AuthApiService } from './auth-api-service';

describe('AuthApiService', () => {
  const session = { resolveAccessToken: vi.fn(), renewToken: vi.fn(), refuseToken: vi.fn() };
  const checkHttpCode = vi.fn();
  let api: AuthApiService;
  let http: HttpTestingController;

  beforeEach(() => {
    vi.clearAllMocks();
    session.resolveAccessToken.mockResolvedValue({ accessToken: 'abc' });
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: API_CONFIG, useValue: AppConfig.api.apiConfig },
        { provide: AccessTokenSource, useValue: session },
        { provide: AUTH_NAVIGATION, useValue: { checkHttpCode } },
      ],
    });
    api = TestBed.inject(AuthApiService);
    http = TestBed.inject(HttpTestingController);
  });

  it('sends the access token, and nothing without one', async () => {
    const upload = api.createPostRequest('/x', new FormData());
    upload.autoContentType = true;
    const result = api.request(upload);
    const sent = await vi.waitFor(() => http.expectOne('/x'));
    expect(sent.request.headers.get('Authorization')).toBe('Bearer abc');
    expect(sent.request.headers.has('Content-Type')).toBe(false);
    sent.flush([1]);
    expect(await result).toMatchObject({ status: 200, data: [1] });
    expect(session.refuseToken).not.toHaveBeenCalled();

    session.resolveAccessToken.mockResolvedValue(undefined);
    await expect(api.request(api.createGetRequest('/x'))).rejects.toThrow('Can not get actual access token');
    http.verify();
  });

  const refuse = async () => {
    const sent = await vi.waitFor(() => http.expectOne('/x'));
    sent.flush({ message: 'Expired' }, { status: 401, statusText: 'any' });
  };

  it('sends a request again with another token when its own has ended early', async () => {
    const result = api.request(api.createPostRequest('/x', { name: 'Ann' }));
    session.renewToken.mockImplementationOnce(async () => {
      session.resolveAccessToken.mockResolvedValue({ accessToken: 'def' });
      return true;
    });
    await refuse();
    const { request } = await vi.waitFor(() => {
      const again = http.expectOne('/x');
      again.flush({ data: 'saved' });
      return again;
    });
    expect([request.headers.get('Authorization'), request.body]).toEqual(['Bearer def', { name: 'Ann' }]);
    expect((await result).data).toBe('saved');
    expect(session.refuseToken).not.toHaveBeenCalled();
  });

  it.each([true, false])('ends a session that the server refuses, and still fails (renewed: %s)', async (isRenewed) => {
    session.renewToken.mockResolvedValueOnce(isRenewed);
    const result = api.request(api.createGetRequest('/x'));
    const failed = expect(result).rejects.toMatchObject({ status: 401, data: { message: 'Expired' } });
    await refuse();
    if (isRenewed) await refuse();
    await failed;
    expect(session.renewToken).toHaveBeenCalledExactlyOnceWith('abc');
    expect(session.refuseToken).toHaveBeenCalledExactlyOnceWith('abc');
    expect(checkHttpCode).toHaveBeenCalledWith(401);
  });

  it('keeps ids and texts inside their part of the address', async () => {
    const result = api.get<string>(['lookup/tags', 101, 'a/b?c#d'], { page: 2, search: null });
    const { url } = AppConfig.api.apiConfig;
    const sent = await vi.waitFor(() => http.expectOne(`${url}/webservices/lookup/tags/101/a%2Fb%3Fc%23d?page=2`));
    sent.flush({ data: 'found' });
    expect(await result).toBe('found');

    // These would delete what lies above.
    for (const id of ['..', '.', '']) await expect(api.delete(['tags', id])).rejects.toThrow('part of an address');
  });

  it('sends files as a form, and reads a text that comes as it is or as JSON', async () => {
    const { urlOnboardingRoot } = AppConfig.api.apiConfig;
    for (const answer of ['https://sign.example', '"https://sign.example"']) {
      const result = api.onboarding.postForText('letters', new FormData());
      const sent = await vi.waitFor(() => http.expectOne(`${urlOnboardingRoot}/letters`));
      expect(sent.request.headers.has('Content-Type')).toBe(false);
      sent.flush(answer);
      expect(await result).toBe('https://sign.example');
    }
  });
});
