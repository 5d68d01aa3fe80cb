import { inject, Service } from '@angular/core';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { AttachmentsMapService } from './attachments-map-service';
import type { AttachMmsResultDto } from './media-dto';
import type { MediaItem } from './media-item';

const { attachMms, removeMms, renewUrls } = apiPaths.attachments;

/** What a file store answers for a file that it has not. Some don't tell that from one that may not be seen. */
const gone: number[] = [HttpStatusCode.forbidden, HttpStatusCode.notFound];

export interface AttachMmsRequest {
  file: Blob;
  filename: string;
  size?: number;
}

/** Stores files for messages, deletes them, and renews their addresses, which expire. */
@Service()
export class AttachmentsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly attachmentsMapService = inject(AttachmentsMapService);

  /** Resolves with the stored form, whose size may differ from the file's. */
  async attachMms({ file, filename }: AttachMmsRequest): Promise<MediaItem> {
    const form = new FormData();
    form.append('file', file, filename);
    const { MMSMedia } = await this.authApiService.post<AttachMmsResultDto>(attachMms, form);
    return this.attachmentsMapService.mapAttachment(MMSMedia);
  }

  removeMms(url: string): Promise<unknown> {
    return this.authApiService.delete(removeMms, { url });
  }

  /** The fresh addresses, in the order of the items. */
  async renewAttachmentUrls(items: readonly MediaItem[], dashboardId: LocationId): Promise<string[]> {
    const request = this.attachmentsMapService.mapRenewRequest(items, dashboardId);
    return (await this.authApiService.post<string[]>(renewUrls, request)) ?? [];
  }

  /** Whether the store has a file no longer. Without a connection nobody knows. */
  async isGone(url: string): Promise<boolean> {
    try {
      const { status, body } = await fetch(url, { cache: 'no-cache' });
      void body?.cancel();
      return gone.includes(status);
    } catch {
      return false;
    }
  }
}
