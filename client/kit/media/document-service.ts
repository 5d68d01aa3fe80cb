import { inject, Service } from '@angular/core';
import type { UploadedMedia } from '../../business/media/media-item';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { PlatformService } from '../../core/platform/platform-service';
import { bytesOf } from './file-reading';

/** Opens PDF documents: stored ones and those that were only picked. */
@Service()
export class DocumentService {
  private readonly platformService = inject(PlatformService);
  private readonly vlmMediaService = inject(VlmMediaService);
  /** They stay valid, since a reader may still want to save its document. */
  private readonly objectUrls = new WeakMap<UploadedMedia, string>();

  isDocument(item: UploadedMedia): boolean {
    return this.vlmMediaService.isDoc(item.url);
  }

  /** Where the document can be opened; nothing for addresses that a page must not open. */
  addressOf(item: UploadedMedia): string | undefined {
    const { url = '' } = item;
    if (/^(https?|blob):/i.test(url)) return url;
    if (!/^data:application\/pdf;base64,/i.test(url)) return undefined;
    const known = this.objectUrls.get(item);
    if (known) return known;
    // Browsers open no data addresses. The type is set here, so that no other kind of file can come in by that way.
    const address = URL.createObjectURL(new Blob([bytesOf(url)], { type: 'application/pdf' }));
    this.objectUrls.set(item, address);
    return address;
  }

  /** The desktop program hands new windows to the system's browser, which knows nothing of the client's own files. */
  isShownInside(item: UploadedMedia): boolean {
    return this.platformService.device === 'electron' && !!this.addressOf(item)?.startsWith('blob:');
  }

  async open(item: UploadedMedia): Promise<void> {
    const address = this.addressOf(item);
    if (address) await this.platformService.openUrlInBrowser(address);
  }
}
