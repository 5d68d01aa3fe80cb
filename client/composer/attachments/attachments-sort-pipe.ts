import type { PipeTransform } from '@angular/core';
import { inject, Pipe } from '@angular/core';
import type { MediaItem } from '../../business/media/media-item';
import { VlmMediaService } from '../../business/media/vlm-media-service';

/** Documents first, as the media viewer has them. Asked at every check, since composers change their list in place. */
@Pipe({ name: 'vlmAttachmentsSort', pure: false })
export class AttachmentsSortPipe implements PipeTransform {
  private readonly vlmMediaService = inject(VlmMediaService);

  transform<T extends MediaItem>(attachments: readonly T[]): T[] {
    return this.vlmMediaService.sortAttachements(attachments);
  }
}
