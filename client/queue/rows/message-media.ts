/*
 * Draws a button for each of the first attachments, a play icon for a video and an image
 * otherwise, then one with the number left over. Each button gives the viewer the whole of
 * mmsAttachments and a place in it. That works because the shown ones are cut from the start of
 * that list, so their indexes agree.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { VlmAttachment } from '../../kit/media/vlm-attachment';
import { VlmAttachmentImg } from '../../kit/media/vlm-attachment-img';
import { VlmShowMedia } from '../../kit/media/vlm-show-media';
import type { QueueMessage } from '../queue-message';
import { QueueRowActions } from './queue-row-actions';

/** The first media of a message, and how many there are besides; a click opens the viewer over all of them. */
@Component({
  selector: 'vlm-message-media',
  imports: [VlmAttachment, VlmAttachmentImg, VlmShowMedia],
  template: `
    @for (media of shown(); track $index) {
      <button
        type="button"
        [title]="media.isVideo ? 'Play the video' : 'Open the attachment'"
        [vlmShowMedia]="message().mmsAttachments"
        [mediaIndex]="$index"
        [phoneNumberId]="actions.currentLocation()?.id ?? 0"
        [mediaName]="name()"
        [mediaDate]="message().messageTimestampUTC ?? undefined"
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
        [vlmShowMedia]="message().mmsAttachments"
        [mediaIndex]="shown().length"
        [phoneNumberId]="actions.currentLocation()?.id ?? 0"
        [mediaName]="name()"
        [mediaDate]="message().messageTimestampUTC ?? undefined"
      >
        +{{ rest() }}
      </button>
    }
  `,
  styleUrl: './message-media.scss',
})
export class MessageMediaComponent {
  readonly message = input.required<QueueMessage>();
  /** So many are shown at most. */
  readonly limit = input(4);

  protected readonly actions = inject(QueueRowActions);
  private readonly telPipe = inject(TelPipe);
  /**
   * A limit above four shows no more, as recalcAttachments puts at most four into
   * firstAttachments.
   */
  protected readonly shown = computed(() => this.message().firstAttachments.slice(0, this.limit()));
  /**
   * Counted anew because remainedAttachmentsNum ignores the limit: of six attachments with a limit
   * of 2 it says 2, but 4 are not shown.
   */
  protected readonly rest = computed(() => this.message().mmsAttachments.length - this.shown().length);
  /**
   * An empty displayName also falls back to the phone number.
   */
  protected readonly name = computed(
    () => this.message().displayName || this.telPipe.transform(this.message().phoneNumber),
  );
}
