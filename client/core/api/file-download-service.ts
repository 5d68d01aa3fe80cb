import { inject, Service } from '@angular/core';
import { PlatformService } from '../platform/platform-service';
import { ApiService } from './api-service';
import { AuthApiService } from './auth-api-service';

/** Puts a suffix between the name and the extension of a file with a single dot; other names stay. */
function withSuffix(file: string, suffix: string | undefined): string {
  const [name, extension, ...rest] = file.split('.');
  return suffix && extension !== undefined && !rest.length ? `${name}${suffix}.${extension}` : file;
}

/** Saves files from the server on the user's machine, and opens the server's addresses outside the client. */
@Service()
export class FileDownloadService {
  private readonly apiService = inject(ApiService);
  private readonly authApiService = inject(AuthApiService);
  private readonly platformService = inject(PlatformService);

  /** Sends a POST when there is a body, else a GET with the parameters; the server names the file. */
  async createRequest(url: string, suffix?: string, body?: unknown, params?: object, expand?: boolean): Promise<void> {
    const request = body
      ? this.apiService.createPostRequest(url, body)
      : this.apiService.createGetRequest(url, params, expand);
    request.responseType = 'arraybuffer';
    const { data, headers } = await this.authApiService.request<ArrayBuffer | null>(request);
    const type = headers?.get('content-type') ?? '';
    this.save(new Blob(data ? [data] : [], { type }), withSuffix(headers?.get('x-filename') || 'download', suffix));
  }

  /**
   * Opens the root followed by the suffix. The suffix is made at the moment of opening, since it may carry an access
   * token.
   */
  async openUrl(root: string, suffix: () => Promise<string>): Promise<void> {
    if (this.platformService.isNativeDevice()) {
      return this.platformService.openUrlInBrowser(await this.resolveUrl(root, suffix));
    }
    if (this.platformService.device === 'electron') {
      return this.platformService.sendMessage('openBrowser', await this.resolveUrl(root, suffix));
    }
    // Browsers only let a click open a window at once, so it opens before its address is known.
    const page = window.open('', '_blank');
    if (!page) throw new Error('The browser did not open a new window');
    page.opener = null;
    try {
      page.location.href = await this.resolveUrl(root, suffix);
    } catch (error) {
      page.close();
      throw error;
    }
  }

  async resolveUrl(root: string, suffix: () => Promise<string>): Promise<string> {
    return root + (await suffix());
  }

  private save(blob: Blob, name: string): void {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(blob);
    link.download = name;
    link.click();
    // Some browsers read the blob only after the click has been handled.
    setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
  }
}
