import type { Type } from '@angular/core';
import { inject, Injector, Service } from '@angular/core';
import { format } from 'date-fns';
import { CONTACT_SERVICE } from '../business/contacts/contact-editor';
import type { DialogBase } from '../kit/dialogs/dialog-base';
import type { DialogOptions } from '../kit/dialogs/dialog-records';
import { DialogService } from '../kit/dialogs/dialog-service';
import type { MessageComposer } from '../session/navigation/message-composer';
import type {
  ComposeMessageRequest,
  ForwardMessageData,
  RedactMessageData,
  ReplyMessageData,
  UnsuppressAnswer,
} from './message-requests';

/** A click beside a dialog with a composer closes it only while no panel of the composer is open: it listens itself. */
const writing: Partial<DialogOptions> = {
  customClass: 'vlm-middle650-dialog-theme vlm-dialog-mobile-btt',
  dismissable: false,
};

/** Opens the dialogs around messages, each loaded when it is first wanted; settles when the dialog has closed. */
@Service()
export class MessagingService implements MessageComposer {
  private readonly dialogService = inject(DialogService);
  private readonly injector = inject(Injector);

  async composeMessage(request: ComposeMessageRequest = {}, options?: Partial<DialogOptions>): Promise<void> {
    const { ComposeMessageDialogComponent } = await import('./compose-dialog/compose-message-dialog');
    const data = { ...request };
    const { modalIdentifier } = ComposeMessageDialogComponent;
    const isEdited = await this.write(ComposeMessageDialogComponent, modalIdentifier, data, { ...writing, ...options });
    // The contact's form took the place of a message that had been begun.
    if (isEdited && data.message) await this.composeMessage(data, options);
  }

  async replyMessage(data: ReplyMessageData): Promise<void> {
    const { ReplyMessageDialogComponent } = await import('./reply-dialog/reply-message-dialog');
    await this.write(ReplyMessageDialogComponent, ReplyMessageDialogComponent.modalIdentifier, data, writing);
  }

  async forwardMessage(data: ForwardMessageData): Promise<void> {
    const { ForwardMessageDialogComponent } = await import('./forward-dialog/forward-message-dialog');
    await this.write(ForwardMessageDialogComponent, ForwardMessageDialogComponent.modalIdentifier, data);
  }

  /** True once the message's text is gone. */
  async redactMessage(data: RedactMessageData): Promise<boolean> {
    const { RedactMessageDialogComponent } = await import('./redact-dialog/redact-message-dialog');
    const { result } = await this.dialogService.showDialog<RedactMessageData, true>(
      RedactMessageDialogComponent,
      RedactMessageDialogComponent.modalIdentifier,
      data,
    );
    return result ?? false;
  }

  /** What stands in the place of a redacted message. */
  createRedactionMessage(userName: string, date: Date | null): string {
    return `This message was redacted by ${userName}${date ? ` on ${format(date, 'MMM d, yyyy')}` : ''}.`;
  }

  async navigateToThreadByPhoneNumber(phoneNumber: string, locationId: number): Promise<void> {
    // Not a field: the navigation itself opens new messages through this service.
    const { PhoneNumberNavigationService } = await import('../session/navigation/phone-number-navigation-service');
    return this.injector.get(PhoneNumberNavigationService).changeScreenByPhoneNumber(phoneNumber, locationId);
  }

  /** True when the contact's form was opened instead of sending anything. */
  private async write<D>(
    dialog: Type<DialogBase>,
    id: string,
    data: D,
    options?: Partial<DialogOptions>,
  ): Promise<boolean> {
    const { result } = await this.dialogService.showDialog<D, UnsuppressAnswer>(dialog, id, data, options);
    if (result) await this.injector.get(CONTACT_SERVICE).editContact(result);
    return !!result;
  }
}
