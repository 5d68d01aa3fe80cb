import { Component, computed, inject, input } from '@angular/core';
import type { MediaItem } from '../../business/media/media-item';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { VlmAttachment } from './vlm-attachment';
import { VlmAttachmentImg } from './vlm-attachment-img';
import { VlmShowMedia } from './vlm-show-media';

/** The attachments of a row, each of which opens the media viewer. */
@Component({
  selector: 'vlm-thumbnails',
  imports: [VlmAttachment, VlmAttachmentImg, VlmShowMedia],
  template: `
    @for (media of sorted(); track media) {
      <button
        type="button"
        [attr.aria-label]="'View attachment ' + ($index + 1)"
        [vlmShowMedia]="sorted()"
        [mediaIndex]="$index"
        [mediaName]="name()"
        [phoneNumberId]="locationId()"
      >
        @if (media.isVideo) {
          <video preload="metadata" [muted]="true" [src]="media.url"></video>
        } @else {
          <img alt="" loading="lazy" vlmAttachmentImg [vlmAttachment]="media.url ?? ''" />
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1);
    }

    button {
      width: 44px;
      height: 32px;
      padding: 0;
      border: 0;
    }

    video {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
})
export class VlmThumbnails {
  readonly medias = input.required<readonly MediaItem[]>();
  /** Stands over the viewer. */
  readonly name = input<string>();
  /** The dashboard that the media belong to. */
  readonly locationId = input(0);

  private readonly vlmMediaService = inject(VlmMediaService);
  protected readonly sorted = computed(() => this.vlmMediaService.sortAttachements(this.medias()));
}
