/*
 * Lets the user confirm the redaction of one message, sends it, and tells the rest of the client
 * about it. The request runs through an attempt that also drives the spinner and decides whether
 * the steps after it happen. A message that is already redacted gets another text and no
 * destructive button text.
 */
import { Component, inject } from '@angular/core';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '../../kit/requests/attempt';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import type { RedactMessageData } from '../message-requests';

/** Asks before a message's content is taken away for good. */
@Component({
  selector: 'vlm-redact-message-dialog',
  imports: [VlmContentSpinner, dialogParts],
  template: `
    <vlm-dialog3-header header="Redact Message" />
    <vlm-dialog3-body>
      @if (data.isRedacted) {
        <p>This message has been redacted already.</p>
      } @else {
        <p>
          This removes the message’s text and attachments for everybody in your account. It cannot be undone, and the
          contact keeps their copy.
        </p>
      }
      <vlm-content-spinner local [show]="redacting.busy()" />
    </vlm-dialog3-body>
    <vlm-dialog3-destructive-footer
      [dismissiveText]="data.isRedacted ? 'Close' : 'Cancel'"
      [destructiveText]="data.isRedacted ? null : 'Redact Message'"
      (onSumbit)="redact()"
    />
  `,
})
export class RedactMessageDialogComponent extends DialogBase<RedactMessageData, true> {
  /**
   * Checks for the administrator's right when run is called, not when the dialog is built, so a
   * right gained while the dialog is open counts.
   */
  protected readonly redacting = attempt('Admin');
  private readonly messagingApiService = inject(MessagingApiService);
  private readonly messagingEventsService = inject(MessagingEventsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  protected async redact(): Promise<void> {
    const { messageId } = this.data;
    // Handed over as a function and not called here, because run must be able to hold the request
    // back.
    const redact = () => this.messagingApiService.redactMessage(messageId);
    // Without success the dialog gives no answer, so it stays open and no event or success toast
    // goes out.
    if (!(await this.redacting.run('Error during redacting message', redact))) return;
    // The event goes out before the answer below, and carries just the id, such as 7.
    this.messagingEventsService.messageRedacted({ messageId });
    this.vlmNotificationService.showSuccess('Your message was successfully redacted');
    this.answer(true);
  }
}
