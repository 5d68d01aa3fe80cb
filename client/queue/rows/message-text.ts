import { Component, computed, input } from '@angular/core';
import { deliveryMarks } from '../../business/messages/delivery-marks';
import { HideReviewRequestPipe } from '../../core/text/pipes/hide-review-request-pipe';
import { SanitizePipe } from '../../core/text/pipes/sanitize-pipe';
import type { QueueMessage } from '../queue-message';

/** A conversation's latest text: of one that went out also how far it came and who sent it. */
@Component({
  selector: 'vlm-message-text',
  imports: [HideReviewRequestPipe, SanitizePipe],
  template: `
    @if (mark(); as mark) {
      <i role="img" [class]="mark.icon" [title]="mark.label" [attr.aria-label]="mark.label"></i>&ngsp;
    }
    @if (message().sender; as sender) {
      <b [title]="sender.firstName + ' ' + sender.lastName">{{ sender.firstName || sender.lastName }}:</b>&ngsp;
    }
    @if (message().mmsAttachments.length && !hasMedia()) {
      <i role="img" class="fas fa-paperclip" title="With attachments"></i>&ngsp;
    }
    @if (message().isGeolocationRequest) {
      <i class="fas fa-location-dot" aria-hidden="true"></i> Location request&ngsp;
    }
    <span [innerHTML]="message().message | vlmHideReviewRequest | vlmSanitize: (isLine() ? 'singleLine' : '')"></span>
  `,
  styles: `
    :host {
      overflow-wrap: anywhere;
    }

    :host(.vlm-message-text--failed) > i {
      color: var(--danger);
    }

    b {
      font-weight: inherit;
      color: var(--text-muted);
    }
  `,
  host: { '[class.vlm-message-text--failed]': 'isFailed()' },
})
export class MessageTextComponent {
  readonly message = input.required<QueueMessage>();
  /** The attachments show beside the text. */
  readonly hasMedia = input(false);
  /** There is room for a single line only. */
  readonly isLine = input(false);

  /** What came in has arrived. */
  protected readonly mark = computed(() =>
    this.message().messageDirection === 'S' ? deliveryMarks[this.message().deliveryStatus] : undefined,
  );
  protected readonly isFailed = computed(() => this.mark()?.isFailure);
}
