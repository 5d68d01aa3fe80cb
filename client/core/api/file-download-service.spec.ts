import { HttpHeaders, HttpParams, HttpRequest } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { PlatformService } from '../platform/platform-service';
import { ApiRequest } from './api-messages';
import { ApiService } from './api-service';
import { AuthApiService } from './auth-api-service';
import { FileDownloadService } from './file-download-service';

describe('FileDownloadService', () => {
  const request = vi.fn();
  const platform = { device: 'web', isNativeDevice: () => false, sendMessage: vi.fn() };
  let downloads: FileDownloadService;

  beforeEach(() => {
    vi.useFakeTimers();
    platform.device = 'web';
    const createGetRequest = (url: string) => new ApiRequest(new HttpRequest('GET', url, { params: new HttpParams() }));
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiService, useValue: { createGetRequest } },
        { provide: AuthApiService, useValue: { request } },
        { provide: PlatformService, useValue: platform },
      ],
    });
    downloads = TestBed.inject(FileDownloadService);
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it("saves what the server sends under the server's name", async () => {
    const saved: { name: string; blob: Blob }[] = [];
    const blobs = new Map<string, Blob>();
    URL.createObjectURL = (blob: Blob) => {
      const url = `blob:${blobs.size}`;
      blobs.set(url, blob);
      return url;
    };
    URL.revokeObjectURL = (url: string) => void blobs.delete(url);
    vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
      saved.push({ name: this.download, blob: blobs.get(this.href)! });
    });
    const cases = [
      { header: 'usage.csv', suffix: '_March', name: 'usage_March.csv' },
      { header: 'usage.v2.csv', suffix: '_March', name: 'usage.v2.csv' },
      { header: 'usage.csv', suffix: undefined, name: 'usage.csv' },
    ];
    for (const { header, suffix, name } of cases) {
      const headers = new HttpHeaders({ 'x-filename': header, 'content-type': 'text/csv' });
      request.mockResolvedValue({ status: 200, headers, data: new TextEncoder().encode('a,b').buffer });
      await downloads.createRequest('/usage', suffix);
      expect(saved.at(-1)).toMatchObject({ name, blob: { size: 3, type: 'text/csv' } });
    }
    vi.runAllTimers();
    expect(blobs.size).toBe(0);
  });

  it('opens the window within the click, before the address is known', async () => {
    const page = { opener: window as Window | null, location: { href: '' }, close: vi.fn() };
    const open = vi.spyOn(window, 'open').mockReturnValue(page as unknown as Window);
    const opened = downloads.openUrl('/invoice?id=1', async () => '&token=abc');
    expect(open).toHaveBeenCalledOnce();
    await opened;
    expect(page).toMatchObject({ opener: null, location: { href: '/invoice?id=1&token=abc' } });

    await expect(downloads.openUrl('/invoice', () => Promise.reject(new Error('No token')))).rejects.toThrow();
    expect(page.close).toHaveBeenCalledOnce();
  });

  it('lets the desktop shell open the address', async () => {
    platform.device = 'electron';
    await downloads.openUrl('/invoice?id=1', async () => '&token=abc');
    expect(platform.sendMessage).toHaveBeenCalledWith('openBrowser', '/invoice?id=1&token=abc');
  });
});
