/*
 * Shows when a scheduled message is due and lets the user call it off. Cancelling runs in a fixed
 * order: ask, mark the message as being cancelled, send the request, then remove the message. The
 * mark and the removal go through the conversation, not through state of this component, and the
 * button follows the mark by way of the message input. If the request fails, the mark is taken
 * back and the message stays.
 */
import { Component, inject, input } from '@angular/core';
import { format } from 'date-fns';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import type { ThreadMessage } from '../messages/thread-message';
import { ConversationService } from './conversation-service';

/** When a scheduled message goes out, and the button that calls it off. */
@Component({
  selector: 'vlm-thread-message-schedule',
  imports: [VlmPopperTooltip],
  template: `
    <i class="far fa-clock" aria-hidden="true"></i>
    Scheduled for {{ time('EEE, h:mm a') }}
    <ng-content />
    @if (message().isRecurring) {
      <i class="fas fa-rotate" role="img" aria-label="Repeats" vlmPopperTooltip="Repeats"></i>
    }
    <button
      type="button"
      vlmPopperTooltip="Cancel Schedule"
      [disabled]="message().isCancelling"
      (click)="cancelScheduledMessage()"
    >
      Cancel
    </button>
  `,
  styles: `
    :host {
      display: inline-flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 var(--space-1);
    }

    button {
      padding: var(--space-1);
      border: 0;
      border-radius: var(--radius-sm);
      background: none;
      color: var(--danger);
      font-weight: 700;

      &:hover:enabled {
        background: var(--danger-soft);
      }

      &:disabled {
        opacity: 0.5;
        cursor: default;
      }
    }
  `,
})
export class ThreadMessageSchedule {
  readonly message = input.required<ThreadMessage>();

  private readonly conversationService = inject(ConversationService);
  private readonly messagingApiService = inject(MessagingApiService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  /**
   * Without a timestamp the text is empty, since format throws on an invalid date. It writes the
   * browser's local time, whatever the field's name says: a Tuesday at 15:05 there becomes "Tue,
   * 3:05 PM" with the template's pattern.
   */
  protected time(pattern: string): string {
    const { messageTimestampUTC } = this.message();
    return messageTimestampUTC ? format(messageTimestampUTC, pattern) : '';
  }

  async cancelScheduledMessage(): Promise<void> {
    // Read before the dialog opens, so the answer applies to the message that was shown then, even
    // if the input changes while the user decides.
    const { messageUniqueIdentifier } = this.message();
    const { conversation, customerDetails } = this.conversationService;
    // The contact's name goes through escapeMarkup before it becomes part of the dialog's text. An
    // empty name falls back to the phone number as well, because || is used and not ??.
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Cancel Scheduled Message?',
      preText: 'This  will stop the message from being sent and delete it.',
      boldText: `Contact: ${escapeMarkup(customerDetails()?.displayName || customerDetails()?.displayPhoneNumber)}`,
      postText: `Scheduled for: ${this.time('MMM dd, y hh:mm a')}`,
      cancelText: 'Keep scheduled',
      destructiveText: 'Cancel Message',
    });
    if (!isConfirmed) return;
    // Set only after the user has agreed, and before the request starts, so that the disabled
    // button cannot start a second one meanwhile.
    conversation.patch(messageUniqueIdentifier, { isCancelling: true });
    try {
      await this.messagingApiService.cancelScheduledMessage(messageUniqueIdentifier);
      // The message leaves the list only once the request has succeeded; until then it has to stay
      // in sight, as it may still go out.
      conversation.remove(messageUniqueIdentifier);
      this.vlmNotificationService.showSuccess('The message has been cancelled and will not be sent.');
    } catch (error) {
      // Enables the button again, so that the user can try once more.
      conversation.patch(messageUniqueIdentifier, { isCancelling: false });
      this.vlmNotificationService.showError2('The message could not be cancelled', error);
    }
  }
}
