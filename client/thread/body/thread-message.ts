/*
 * Prepares one message for display: its author, its day, its delivery mark and the note under the
 * newest one. These are computed from the row that the list passes in, so they follow the message
 * without further calls. The class also measures its own element, and the list uses those measures
 * to keep its scroll position and to reserve room for rows that are not drawn.
 */
import { Component, computed, ElementRef, inject, input } from '@angular/core';
import { VlmGeolocationOpen } from '../../core/platform/directives/vlm-geolocation-open';
import { HideReviewRequestPipe } from '../../core/text/pipes/hide-review-request-pipe';
import { LocalTimePipe } from '../../core/text/pipes/local-time-pipe';
import { SanitizePipe } from '../../core/text/pipes/sanitize-pipe';
import { VlmAttachment } from '../../kit/media/vlm-attachment';
import { VlmPhoto } from '../../kit/media/vlm-photo';
import { VlmShowMedia } from '../../kit/media/vlm-show-media';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import type { ThreadRow } from '../messages/conversation';
import { dayText } from '../messages/day-text';
import { lastMessageText } from '../messages/last-message-text';
import { ConversationService } from './conversation-service';
import { ThreadMessageMenu } from './thread-message-menu';
import { ThreadMessageSchedule } from './thread-message-schedule';

/**
 * What the mark beside a message looks like and says.
 */
interface DeliveryMark {
  /** Its style classes. */
  icon: string;
  text: string;
}

/** One message of the conversation, with what stands above and below it. */
@Component({
  selector: 'vlm-thread-message',
  imports: [
    HideReviewRequestPipe,
    LocalTimePipe,
    SanitizePipe,
    ThreadMessageMenu,
    ThreadMessageSchedule,
    VlmAttachment,
    VlmGeolocationOpen,
    VlmPhoto,
    VlmPopperTooltip,
    VlmShowMedia,
  ],
  templateUrl: './thread-message.html',
  styleUrl: './thread-message.scss',
})
export class ThreadMessageComponent {
  readonly row = input.required<ThreadRow>();
  /**
   * The first call reads which row was passed in, the second the message that this row holds now.
   * The list keeps heights by row, so the row stays the key while its message may change.
   */
  protected readonly message = computed(() => this.row()());

  private readonly conversationService = inject(ConversationService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Read once when the component is made; a later change of location does not reach it. Without a
   * location it is 0.
   */
  protected readonly locationId = this.conversationService.locationId() ?? 0;
  protected readonly contactName = this.conversationService.contactName;
  protected readonly author = computed(() => this.conversationService.authorOf(this.message()));
  /** Stands under the newest message. */
  protected readonly lastMessageAgoText = computed(() => {
    // The value is not used. Reading it makes the text be worked out again when the hour changes;
    // otherwise the cached text would stay until the message itself changed.
    this.conversationService.hour();
    const { isLastMessage, messageTimestampUTC } = this.message();
    return isLastMessage ? lastMessageText(messageTimestampUTC) : undefined;
  });
  /**
   * Depends on the hour for the same reason as the text above, and is empty for a message without
   * a timestamp.
   */
  protected readonly day = computed(() => {
    this.conversationService.hour();
    const date = this.message().messageTimestampUTC;
    return date ? dayText(date) : '';
  });
  protected readonly mark = computed<DeliveryMark>(() => {
    const { deliveryStatus, deliveryError } = this.message();
    if (deliveryStatus === 'delivered') return { icon: 'vlm-delivered fas fa-check-double', text: 'Delivered' };
    // A status that is neither a success nor a failure, a missing one included, is shown as sent.
    if (deliveryStatus !== 'undelivered' && deliveryStatus !== 'error') return { icon: 'fas fa-check', text: 'Sent' };
    // An error of 5 adds " (error 5)" to the text; without an error nothing is added.
    const reason = deliveryError ? ` (error ${deliveryError})` : '';
    return { icon: 'vlm-failed fas fa-circle-exclamation', text: `This message was not delivered${reason}` };
  });

  /** Its place in the list, however that is scrolled. */
  get top(): number {
    // Measured in whole pixels from the nearest positioned ancestor, not from the window. The list
    // subtracts an earlier reading from a later one, so a move from 300 to 374 counts as a shift
    // of 74.
    return this.element.offsetTop;
  }

  /**
   * Keeps fractions of a pixel, which offsetHeight would round away. The list adds up many of
   * these heights, and the rounding errors would add up with them.
   */
  get height(): number {
    return this.element.getBoundingClientRect().height;
  }
}
