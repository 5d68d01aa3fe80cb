import { inject, Service } from '@angular/core';
import { AttachmentsApiService } from '../../business/media/attachments-api-service';
import { AttachmentsMapService } from '../../business/media/attachments-map-service';
import type { AttachmentDto } from '../../business/media/media-dto';
import type { MediaItem } from '../../business/media/media-item';
import type { AttachmentChanges } from '../../kit/media/attachment-records';
import { allEnded } from '../../kit/requests/all-ended';
import { mergeRows } from '../../kit/requests/latest';

export interface TextWithFiles {
  MMSMedias?: AttachmentDto[] | null;
}

/** The rest of the address is signed anew each hour. */
const pathOf = ({ url = '' }: MediaItem) => url.split('?')[0];

/** Stores the files of a text that is being saved, each once, however often the save is tried. A dialog has its own. */
@Service({ autoProvided: false })
export class TextFiles {
  private readonly attachmentsApiService = inject(AttachmentsApiService);
  private readonly attachmentsMapService = inject(AttachmentsMapService);
  private readonly stored = new Map<Blob, MediaItem>();

  mediasOf({ MMSMedias }: TextWithFiles): MediaItem[] {
    return (MMSMedias ?? []).map((media) => this.attachmentsMapService.mapAttachmentToMedia(media));
  }

  /** Saves a text with those that it has now. What it has lost is deleted only then, since a save can fail. */
  async save(
    latest: TextWithFiles,
    { added, deleted }: AttachmentChanges,
    save: (files: TextWithFiles) => Promise<unknown>,
  ): Promise<void> {
    await allEnded(added.map(({ blob }) => this.upload(blob)));
    const stored = added.map(({ blob }) => this.stored.get(blob)!);
    const files = mergeRows(deleted, stored, this.mediasOf(latest), pathOf);
    await save({ MMSMedias: this.attachmentsMapService.mapAttachmentsToDto(files) });
    // Nobody sees one that stays behind.
    void Promise.allSettled(deleted.map(({ url = '' }) => this.attachmentsApiService.removeMms(url)));
  }

  private async upload(blob: File): Promise<void> {
    if (this.stored.has(blob)) return;
    const { name: filename, size } = blob;
    this.stored.set(blob, await this.attachmentsApiService.attachMms({ file: blob, filename, size }));
  }
}
