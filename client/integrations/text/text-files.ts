import { inject, Service } from '@angular/core';
import { AttachmentsApiService } from '../../business/media/attachments-api-service';
import type { MediaItem } from '../../business/media/media-item';
import type { AttachmentChanges } from '../../kit/media/attachment-records';
import { allEnded } from '../../kit/requests/all-ended';

/** Stores the files of a text that is being saved, each once, however often the save is tried. A dialog has its own. */
@Service({ autoProvided: false })
export class TextFiles {
  private readonly attachmentsApiService = inject(AttachmentsApiService);
  private readonly stored = new Map<Blob, MediaItem>();
  private readonly removed = new Set<string>();

  /** The files as the server has them then: the new ones first come, and only then the others go. */
  async store(medias: readonly MediaItem[], { added, deleted }: AttachmentChanges): Promise<MediaItem[]> {
    await allEnded(added.map(({ blob }) => this.upload(blob)));
    const gone = deleted.map(({ url = '' }) => url);
    for (const url of gone) {
      if (this.removed.has(url)) continue;
      await this.attachmentsApiService.removeMms(url);
      this.removed.add(url);
    }
    return [
      ...medias.filter(({ url = '' }) => !gone.includes(url)),
      ...added.map(({ blob }) => this.stored.get(blob)!),
    ];
  }

  private async upload(blob: File): Promise<void> {
    if (this.stored.has(blob)) return;
    const { name: filename, size } = blob;
    this.stored.set(blob, await this.attachmentsApiService.attachMms({ file: blob, filename, size }));
  }
}
