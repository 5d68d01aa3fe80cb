import { inject, Service } from '@angular/core';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import { AttachmentsMapService } from './attachments-map-service';
import type { AttachMmsResultDto } from './media-dto';
import type { MediaItem } from './media-item';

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
    const request = this.authApiService.createPostRequest(this.url('attachMms'), form);
    request.autoContentType = true;
    const { data } = await this.authApiService.request<AttachMmsResultDto>(request);
    return this.attachmentsMapService.mapAttachment(data.MMSMedia);
  }

  async removeMms(url: string): Promise<unknown> {
    const request = this.authApiService.createDeleteRequest(this.url('removeMms'), { url });
    return (await this.authApiService.request(request)).data;
  }

  /** The fresh addresses, in the order of the items. */
  async renewAttachmentUrls(items: readonly MediaItem[], dashboardId: number): Promise<string[]> {
    const body = this.attachmentsMapService.mapRenewRequest(items, dashboardId);
    const request = this.authApiService.createPostRequest(this.url('renewUrls'), body);
    return (await this.authApiService.request<string[]>(request)).data;
  }

  private url(path: keyof typeof apiPaths.attachments): string {
    return `${this.authApiService.getWSRoot()}/${apiPaths.attachments[path]}`;
  }
}
