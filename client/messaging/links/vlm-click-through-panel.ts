/*
 * Loads the click figures of one message and holds them in signals for the template. The owner
 * calls load() with an id, and may call it again before the former request has ended. The id asked
 * for last decides which answer is taken.
 */
import { Component, inject, signal } from '@angular/core';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import type { MessageClickThrough, MessageClickThroughUrl } from '../../business/messages/messaging-records';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmSpinner } from '../../kit/dialogs/spinners/vlm-spinner';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { VlmClickThroughTooltip } from './vlm-click-through-tooltip';

/** How often the links of a message have been followed. */
@Component({
  selector: 'vlm-click-through-panel',
  imports: [NumberPipe, LocalDatePipe, VlmClickThroughTooltip, VlmLoadFailed, VlmSpinner],
  templateUrl: './vlm-click-through-panel.html',
  styleUrl: './vlm-click-through-panel.scss',
})
export class VlmClickThroughPanel {
  protected readonly messageId = signal<number | undefined>(undefined);
  /**
   * Keeps its former value while a new request runs and after one that failed.
   */
  protected readonly data = signal<MessageClickThrough | undefined>(undefined);
  protected readonly isLoading = signal(false);
  /** The link whose whole address shows. */
  protected readonly unfolded = signal<MessageClickThroughUrl | undefined>(undefined);
  private readonly messagingApiService = inject(MessagingApiService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  async load(messageId: number): Promise<void> {
    this.messageId.set(messageId);
    this.isLoading.set(true);
    try {
      const data = await this.messagingApiService.getMessageClickThrough(messageId);
      // An overtaken answer is dropped. After load(1) and load(2), messageId() is 2, so the answer
      // for 1 changes nothing, whenever it comes.
      if (messageId === this.messageId()) this.data.set(data);
    } catch (error) {
      this.vlmNotificationService.showFailure('There was error loading message stats', error);
    } finally {
      // Just the latest request ends the loading state; otherwise the answer for 1 would end it
      // while 2 is still under way.
      if (messageId === this.messageId()) this.isLoading.set(false);
    }
  }
}
