import { HttpHeaders, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { API_CONFIG, AppConfig } from '../config/app-config';
import type { ApiRequest } from './api-messages';
import { ApiResponse } from './api-messages';
import { ApiService } from './api-service';

describe('ApiService', () => {
  let api: ApiService;
  let http: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: API_CONFIG, useValue: AppConfig.api.apiConfig },
      ],
    });
    api = TestBed.inject(ApiService);
    http = TestBed.inject(HttpTestingController);
  });

  function answer(
    request: ApiRequest,
    body: object | string | null,
    headers: Record<string, string> = {},
    status = 200,
  ) {
    const result = api.request(request);
    http.expectOne(() => true).flush(body, { headers, status, statusText: 'any' });
    return result;
  }

  it('takes the data member of a body that has one, else the whole body, and none of an empty answer', async () => {
    const request = api.createGetRequest('/x');
    expect((await answer(request, { data: null, message: 'kept out' })).data).toBeNull();
    expect((await answer(request, [1, 2])).data).toEqual([1, 2]);
    expect((await answer(request, { name: 'Dana' })).data).toEqual({ name: 'Dana' });
    expect((await answer(request, null, {}, 204)).data).toBeUndefined();
  });

  it('reads the paging, also from addresses whose parameters hold commas', async () => {
    const Link =
      '</queue?tags=1,2&page=3>; rel="next",</queue?tags=1,2&page=9>; rel="last",</queue>; rel="self",250;total';
    const { linkHeader } = await answer(api.createGetRequest('/x'), [], { Link });
    expect(linkHeader).toEqual({ nextPage: 3, lastPage: 9, firstPage: 0, prevPage: 0, currentPage: 0, total: 250 });
    await expect(answer(api.createGetRequest('/x'), [], { Link: 'nonsense' })).rejects.toThrow(
      "section could not be split on ';'",
    );
  });

  it('writes parameters: no empty members, local dates, lists joined or repeated', () => {
    const record = { from: new Date(2024, 2, 5), none: null, missing: undefined, text: '', ids: [1, 2], on: false };
    expect(api.convertToParams(record).toString()).toBe('from=03-05-2024&text=&ids=1,2&on=false');
    expect(api.convertToParams(record, true).toString()).toBe('from=03-05-2024&text=&ids=1&ids=2&on=false');
  });

  it('sends JSON unless the transport is to choose the type', () => {
    void api.request(api.createGetRequest('/x'));
    expect(http.expectOne('/x').request.headers.get('Content-Type')).toBe('application/json');
    const upload = api.createPostRequest('/x', new FormData());
    upload.autoContentType = true;
    void api.request(upload);
    expect(http.expectOne('/x').request.headers.has('Content-Type')).toBe(false);
  });

  it('rejects with the status and the message of the server, also for a file or a text', async () => {
    await expect(answer(api.createGetRequest('/x'), { message: 'No' }, {}, 409)).rejects.toMatchObject({
      status: 409,
      data: { message: 'No' },
    });
    for (const responseType of ['blob', 'arraybuffer', 'text'] as const) {
      const request = api.createGetRequest('/file');
      request.responseType = responseType;
      const result = api.request(request);
      const text = '{"message":"No file"}';
      const bytes = Uint8Array.from(text, (c) => c.charCodeAt(0)).buffer;
      const body = { blob: new Blob([text]), arraybuffer: bytes, text }[responseType];
      http.expectOne('/file').flush(body, { status: 500, statusText: 'any' });
      await expect(result).rejects.toMatchObject({ status: 500, data: { message: 'No file' } });
    }
  });

  it('leaves the message to the caller when the service itself has sent none', async () => {
    const result = api.request(api.createGetRequest('/x'));
    http.expectOne('/x').error(new TypeError('Failed to fetch') as unknown as ProgressEvent);
    await expect(result).rejects.toEqual(expect.objectContaining({ status: 0, data: {} }));

    const page = api.createGetRequest('/x');
    page.responseType = 'text';
    await expect(answer(page, '<html>Bad gateway</html>', { 'Content-Type': 'text/html' }, 502)).rejects.toEqual(
      expect.objectContaining({ status: 502, data: {} }),
    );
    await expect(answer(api.createGetRequest('/x'), null, {}, 500)).rejects.toEqual(
      expect.objectContaining({ status: 500, data: {} }),
    );
  });

  it('takes a change for made in whatever form the server says so, but needs an answer to a question', async () => {
    TestBed.resetTestingModule().configureTestingModule({
      providers: [provideHttpClient(), { provide: API_CONFIG, useValue: AppConfig.api.apiConfig }],
    });
    api = TestBed.inject(ApiService);
    const text = vi.spyOn(globalThis, 'fetch');
    for (const [body, status] of [['OK'], [''], ['{"WasSuccessful":true}'], [null, 204]] as [
      string | null,
      number?,
    ][]) {
      text.mockImplementation(async () => new Response(body, { status }));
      await expect(api.request(api.createPostRequest('/x'))).resolves.toMatchObject({ status: status ?? 200 });
    }
    text.mockImplementation(async () => new Response('OK'));
    await expect(api.request(api.createGetRequest('/x'))).rejects.toBeInstanceOf(ApiResponse);
    const headers = { 'Content-Type': 'text/html' };
    text.mockImplementation(async () => new Response('<h1>Log in to the network</h1>', { headers }));
    await expect(api.request(api.createPostRequest('/x'))).rejects.toBeInstanceOf(ApiResponse);
    text.mockImplementation(async () => new Response('Not now', { status: 409 }));
    await expect(api.request(api.createPutRequest('/x'))).rejects.toMatchObject({ status: 409, data: 'Not now' });
    text.mockRestore();
  });

  it('names a downloaded file after its header, where that is a plain name', async () => {
    const cases: [header: string, file: string][] = [
      ['attachment; filename="Usage report.csv"', 'Usage report.csv'],
      ['attachment; filename=contacts.xlsx; size=12', 'contacts.xlsx'],
      ['attachment; filename="report v1.2.csv"', 'unknown'],
      ['attachment; filename="report (1).csv"', 'unknown'],
      ['attachment; filename="report.csv (1)"', 'unknown'],
      ['inline', 'unknown'],
    ];
    for (const [header, file] of cases) {
      const result = api.requestFile(api.createGetRequest('/file'));
      http.expectOne('/file').flush(new Blob(['x']), { headers: new HttpHeaders({ 'Content-Disposition': header }) });
      expect((await result).file).toBe(file);
    }
  });
});
