/*
 * Sends an existing message on to a number that the user picks. The choice made in the field lands
 * in this component's own recipient state, which forward() reads once the field has settled. A
 * successful send ends the dialog with an empty answer, while a failed one shows a notice and
 * leaves it open for another try. The other way out is unsuppress(), which answers with the ids of
 * the contact instead.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { identifiers } from '../../core/api/identifiers';
import { AppConfig } from '../../core/config/app-config';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { ForwardMessageData, UnsuppressAnswer } from '../message-requests';
import { Recipient } from '../../composer/recipient/recipient';
import { RecipientField } from '../../composer/recipient/recipient-field';

const failure =
  'There was a problem forward message. Please try again. ' +
  `If this problem persists, text us at ${AppConfig.velmoraPhone}.`;

/** Sends a copy of a message to somebody else. */
@Component({
  selector: 'vlm-forward-message-dialog',
  imports: [RecipientField, dialogParts],
  template: `
    <vlm-dialog3-header header="Forward Message" />
    <vlm-dialog3-body>
      <p>Please enter the name or number you’d like to forward this message to:</p>
      <vlm-recipient-field
        [locationId]="permissionsService.currentLocationId"
        [isChecked]="isSubmitted()"
        [isSending]="sendingMessage()"
        (selectPhone)="recipient.choose($event)"
        (unsuppress)="unsuppress()"
      />
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      primaryText="Forward Message"
      [primaryDisabled]="recipient.isInactiveContact() || (isSubmitted() && recipient.phonenumbererror())"
      [primaryLoading]="sendingMessage()"
      (onSumbit)="forward()"
    />
  `,
  styles: `
    p {
      margin-bottom: var(--space-3);
    }
  `,
  providers: [Recipient],
})
export class ForwardMessageDialogComponent extends DialogBase<ForwardMessageData, UnsuppressAnswer> {
  protected readonly recipient = inject(Recipient);
  protected readonly permissionsService = inject(PermissionsService);
  /**
   * Stays true after the first press. From then on a number with an error disables the button,
   * whereas before it the button can still be pressed and brings the error to light.
   */
  protected readonly isSubmitted = signal(false);
  protected readonly sendingMessage = signal(false);
  private readonly identifierOf = identifiers();
  private readonly recipientField = viewChild.required(RecipientField);
  private readonly messagingApiService = inject(MessagingApiService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  protected async forward(): Promise<void> {
    await this.recipientField().whenChosen();
    // The dialog may have been closed during the wait, and then nothing must be sent.
    if (this.isClosing) return;
    this.isSubmitted.set(true);
    const { recipient } = this;
    // Checked after the wait, since the choice may have changed by then. Of two quick presses that
    // both waited, the second finds sendingMessage already set and stops here, outside the try, so
    // it does not reset the first one's flag.
    if (this.sendingMessage() || recipient.phonenumbererror() || recipient.isInactiveContact()) return;
    this.sendingMessage.set(true);
    try {
      // Read once, so that the identifier and the request are about the same number even if the
      // choice changes.
      const phoneNumber = recipient.phoneNumber();
      const identifier = this.identifierOf({ phoneNumber });
      await this.messagingApiService.forwardMessage(this.getData().messageId, phoneNumber, identifier);
      this.answer();
      this.vlmNotificationService.showSuccess('The message was forwarded successfully.');
    } catch (error) {
      this.vlmNotificationService.showError2(failure, error);
    } finally {
      // Runs after a failure as well, which makes the button usable again.
      this.sendingMessage.set(false);
    }
  }

  protected unsuppress(): void {
    const contactId = this.recipient.selectedContact()?.contactId;
    const locationId = this.permissionsService.currentLocationId;
    // Without a known contact or a current location there is nothing to answer with, and the
    // dialog stays as it is.
    if (contactId && locationId) this.answer({ contactId, locationId });
  }
}
