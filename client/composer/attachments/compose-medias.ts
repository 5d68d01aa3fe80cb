import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import type { UploadedMedia } from '../../business/media/media-item';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { DOCUMENT_ICON } from '../../kit/media/vlm-attachment';
import { VlmAttachmentImg } from '../../kit/media/vlm-attachment-img';
import { VlmShowMedia } from '../../kit/media/vlm-show-media';

/** The files of a message, small, under its text. */
@Component({
  selector: 'vlm-compose-medias',
  imports: [VlmAttachmentImg, VlmShowMedia],
  templateUrl: './compose-medias.html',
  styleUrl: './compose-medias.scss',
})
export class ComposeMedias {
  readonly medias = input.required<UploadedMedia[]>();
  readonly locationId = input(0);
  readonly isUploading = input(false);
  /** The message is only shown: the files have their names in place of the way out. */
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly onRemove = output<UploadedMedia>();

  private readonly vlmMediaService = inject(VlmMediaService);
  protected readonly documentIcon = DOCUMENT_ICON;
  protected readonly viewed = computed(() => this.medias().filter(({ url }) => url));
  /** As the viewer shows them, and then those that are missing. */
  protected readonly items = computed(() =>
    [...this.vlmMediaService.sortAttachements(this.viewed()), ...this.medias().filter(({ url }) => !url)].map(
      (media, index) => ({
        media,
        name: media.filename || `attachment ${index + 1}`,
        isVideo: this.vlmMediaService.isVideo(media),
        isDocument: this.vlmMediaService.isDoc(media.url),
      }),
    ),
  );
}
