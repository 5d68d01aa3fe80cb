import { Component, computed, inject, input } from '@angular/core';
import type { MediaItem } from '../../business/media/media-item';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { VlmAttachment } from './vlm-attachment';
import { VlmAttachmentImg } from './vlm-attachment-img';
import { VlmShowMedia } from './vlm-show-media';

/**
 * The attachments of a row, each of which opens the media viewer over all of them. The class `vlm-large` gives them the
 * size that messages have.
 */
@Component({
  selector: 'vlm-thumbnails',
  imports: [VlmAttachment, VlmAttachmentImg, VlmShowMedia],
  template: `
    @let whose = name() ? ' of ' + name() : '';
    @for (media of shown(); track media.url) {
      <button
        type="button"
        [attr.aria-label]="'View attachment ' + ($index + 1) + whose"
        [vlmShowMedia]="sorted()"
        [mediaIndex]="$index"
        [mediaName]="name()"
        [mediaDate]="date() ?? undefined"
        [phoneNumberId]="locationId()"
      >
        @if (media.isVideo) {
          <video preload="metadata" [muted]="true" [src]="media.url"></video>
        } @else {
          <img alt="" loading="lazy" vlmAttachmentImg [vlmAttachment]="media.url ?? ''" />
        }
      </button>
    }
    @if (sorted().length - shown().length; as rest) {
      <button
        type="button"
        [attr.aria-label]="'+' + rest + ' more attachments' + whose"
        [vlmShowMedia]="sorted()"
        [mediaIndex]="shown().length"
        [mediaName]="name()"
        [mediaDate]="date() ?? undefined"
        [phoneNumberId]="locationId()"
      >
        +{{ rest }}
      </button>
    }
  `,
  styleUrl: './vlm-thumbnails.scss',
})
export class VlmThumbnails {
  readonly medias = input.required<readonly MediaItem[]>();
  /** So many are shown at most. */
  readonly limit = input(Infinity);
  /** Stands over the viewer, as does the date. */
  readonly name = input<string>();
  readonly date = input<Date | null>();
  /** The dashboard that the media belong to. */
  readonly locationId = input(0);

  private readonly vlmMediaService = inject(VlmMediaService);
  protected readonly sorted = computed(() => this.vlmMediaService.sortAttachements(this.medias()));
  protected readonly shown = computed(() => this.sorted().slice(0, this.limit()));
}
