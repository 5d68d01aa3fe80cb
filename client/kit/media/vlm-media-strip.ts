import { Component, computed, inject, input } from '@angular/core';
import type { MediaItem } from '../../business/media/media-item';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { VlmAttachment } from './vlm-attachment';
import { VlmAttachmentImg } from './vlm-attachment-img';
import { VlmShowMedia } from './vlm-show-media';

/** The first media of a message, and how many there are besides; a click opens the viewer over all of them. */
@Component({
  selector: 'vlm-media-strip',
  imports: [VlmAttachment, VlmAttachmentImg, VlmShowMedia],
  template: `
    @for (media of shown(); track $index) {
      <button
        type="button"
        [title]="media.isVideo ? 'Play the video' : 'Open the attachment'"
        [vlmShowMedia]="items()"
        [mediaIndex]="$index"
        [phoneNumberId]="locationId()"
        [mediaName]="name()"
        [mediaDate]="date() ?? undefined"
      >
        @if (media.isVideo) {
          <i class="fas fa-play"></i>
        } @else {
          <img vlmAttachmentImg alt="" [vlmAttachment]="media.url" />
        }
      </button>
    }
    @if (rest()) {
      <button
        type="button"
        title="Open the other attachments"
        [vlmShowMedia]="items()"
        [mediaIndex]="shown().length"
        [phoneNumberId]="locationId()"
        [mediaName]="name()"
        [mediaDate]="date() ?? undefined"
      >
        +{{ rest() }}
      </button>
    }
  `,
  styleUrl: './vlm-media-strip.scss',
})
export class VlmMediaStrip {
  readonly items = input.required<MediaItem[]>();
  /** The dashboard that they belong to. */
  readonly locationId = input(0);
  /** So many are shown at most. */
  readonly limit = input(4);
  /** Whose message it is, and of when, for the viewer. */
  readonly name = input<string>();
  readonly date = input<Date | null>();

  private readonly vlmMediaService = inject(VlmMediaService);
  // In the order of the viewer, which is opened by their position.
  protected readonly shown = computed(() => this.vlmMediaService.sortAttachements(this.items()).slice(0, this.limit()));
  protected readonly rest = computed(() => this.items().length - this.shown().length);
}
