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
  private readonly removed = new Set<string | undefined>();

  /** Changes those that a text has by now: the new ones first come, and only then the others go. */
  async store({ MMSMedias }: TextWithFiles, { added, deleted }: AttachmentChanges): Promise<TextWithFiles> {
    const latest = (MMSMedias ?? []).map((media) => this.attachmentsMapService.mapAttachmentToMedia(media));
    await allEnded(added.map(({ blob }) => this.upload(blob)));
    const gone = new Set(deleted.map(pathOf));
    for (const media of latest) {
      const path = pathOf(media);
      if (!gone.has(path) || this.removed.has(path)) continue;
      await this.attachmentsApiService.removeMms(media.url ?? '');
      this.removed.add(path);
    }
    const stored = added.map(({ blob }) => this.stored.get(blob)!);
    return { MMSMedias: this.attachmentsMapService.mapAttachmentsToDto(mergeRows(deleted, stored, latest, pathOf)) };
  }

  private async upload(blob: File): Promise<void> {
    if (this.stored.has(blob)) return;
    const { name: filename, size } = blob;
    this.stored.set(blob, await this.attachmentsApiService.attachMms({ file: blob, filename, size }));
  }
}
