import { inject, Service } from '@angular/core';
import { DraftStore } from '../composer/drafts/draft-store';
import { injectLate } from '../core/lifecycle/inject-late';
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
  size: 'l',
  dismissable: false,
};

/** Opens the dialogs around messages, each loaded when it is first wanted; settles when the dialog has closed. */
@Service()
export class MessagingService implements MessageComposer {
  private readonly dialogService = inject(DialogService);
  private readonly draftStore = inject(DraftStore);
  /** Loaded when it is first needed, since this service is there from the sign-in page on. */
  private readonly contactService = injectLate(async () => (await import('../contacts')).ContactService);
  /** Late also since the navigation itself opens new messages through this service. */
  private readonly phoneNumberNavigationService = injectLate(
    async () => (await import('../session/navigation/phone-number-navigation-service')).PhoneNumberNavigationService,
  );

  async composeMessage(request: ComposeMessageRequest = {}, options?: Partial<DialogOptions>): Promise<void> {
    const load = async () => (await import('./compose-dialog/compose-message-dialog')).ComposeMessageDialogComponent;
    const isBegun = ({ message, mmsAttachments }: ComposeMessageRequest) => !!message || !!mmsAttachments?.length;
    const write = async (draftKey?: string) => {
      let data: ComposeMessageRequest = { ...request, draftKey };
      while (await this.editContact(await this.dialogService.ask(load, data, { ...writing, ...options }))) {
        // The contact's form took the place of a message that had been begun. Its draft knows whom it is for.
        if (draftKey && this.draftStore.get(draftKey)) data = { draftKey };
        else if (!isBegun(data)) return;
      }
    };
    // With a text of its own it takes up no draft. What is left of it is found like any new message's.
    const place = isBegun(request) ? '' : (request.phoneNumber ?? '');
    if (request.editScheduledMessageMode) await write();
    else await this.draftStore.hold(place, isBegun(request), write);
  }

  async replyMessage(data: ReplyMessageData): Promise<void> {
    const load = async () => (await import('./reply-dialog/reply-message-dialog')).ReplyMessageDialogComponent;
    await this.editContact(await this.dialogService.ask(load, data, writing));
  }

  async forwardMessage(data: ForwardMessageData): Promise<void> {
    const load = async () => (await import('./forward-dialog/forward-message-dialog')).ForwardMessageDialogComponent;
    await this.editContact(await this.dialogService.ask(load, data));
  }

  /** True once the message's text is gone. */
  async redactMessage(data: RedactMessageData): Promise<boolean> {
    const load = async () => (await import('./redact-dialog/redact-message-dialog')).RedactMessageDialogComponent;
    return (await this.dialogService.ask(load, data)) ?? false;
  }

  /** What stands in the place of a redacted message. */
  createRedactionMessage(userName: string, date: Date | null): string {
    // By the browser: the sign-in page loads this service, and would load the names of the months with it.
    const day = date?.toLocaleDateString('en-US', { dateStyle: 'medium' });
    return `This message was redacted by ${userName}${day ? ` on ${day}` : ''}.`;
  }

  async navigateToThreadByPhoneNumber(phoneNumber: string, locationId: LocationId): Promise<void> {
    return (await this.phoneNumberNavigationService()).changeScreenByPhoneNumber(phoneNumber, locationId);
  }

  /** What a dialog answers when the contact can be written to only after a change. False without such an answer. */
  private async editContact(answer: UnsuppressAnswer | undefined): Promise<boolean> {
    if (answer) await (await this.contactService()).editContact(answer);
    return !!answer;
  }
}
