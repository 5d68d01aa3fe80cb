import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { ContactApiService } from '../../business/contacts/contact-api-service';
import { AppConfig } from '../../core/config/app-config';
import { runLater } from '../../core/lifecycle/run-later';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmTagifyService } from '../../kit/inputs/tagify/vlm-tagify-service';
import type { Location } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { PhoneSelection } from '../../session/pickers/vlm-phone-selector';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import type {
  ComposeSendRequest,
  ComposeValidationRequest,
  ComposeValidationResult,
} from '../../composer/bus/compose-records';
import type { ComposeConfig } from '../../composer/compose-config';
import { contactMessageConfig } from '../../composer/compose-config';
import { ThreadComposeComponent } from '../../composer/box/thread-compose';
import { composerProviders } from '../../composer/composer-providers';
import { ComposeLockNotice } from '../../composer/messages/compose-lock-notice';
import { DraftMessageService } from '../../composer/drafts/draft-message-service';
import { ConversationLock } from '../../composer/sending/conversation-lock';
import { focusOnceOpen } from '../focus-once-open';
import { MessageSender } from '../../composer/sending/message-sender';
import type { ComposeMessageRequest, UnsuppressAnswer } from '../message-requests';
import { Recipient } from '../../composer/recipient/recipient';
import { RecipientField } from '../../composer/recipient/recipient-field';

const config: ComposeConfig = {
  ...contactMessageConfig,
  useExpandableOptionsPanel: true,
  schedule: {
    startDatePickerBottom: true,
    scheduleDesktopPopupPlacement: 'left-start',
    scheduleDesktopPopupPosition: 'absolute',
    scheduleDesktopPopupOptions: [
      { name: 'preventOverflow', options: { mainAxis: true, altAxis: true, rootBoundary: 'viewport' } },
      { name: 'flip', enabled: false },
      { name: 'offset', options: { offset: [-40, -40] } },
    ],
  },
};

/** Writes one message to anybody, or puts it in the place of a scheduled one. */
@Component({
  selector: 'vlm-compose-message-dialog',
  imports: [ComposeLockNotice, RecipientField, ThreadComposeComponent, dialogParts],
  templateUrl: './compose-message-dialog.html',
  styleUrl: './compose-message-dialog.scss',
  providers: [composerProviders, ConversationLock, Recipient],
})
export class ComposeMessageDialogComponent extends DialogBase<ComposeMessageRequest, UnsuppressAnswer> {
  /** One scheduled message takes the place of another one whole. */
  protected readonly config = { ...config, sendsInParts: !this.data.editScheduledMessageMode };
  protected readonly recipient = inject(Recipient);
  protected readonly lock = inject(ConversationLock);
  protected readonly composer = viewChild.required(ThreadComposeComponent);
  protected readonly currentLocation = signal<Location | undefined>(undefined);
  /** The dashboard, while it cannot text yet. Our support can be written to all the same. */
  protected readonly lockedLocation = computed(() => {
    const location = this.currentLocation();
    const isLocked = location?.isHostingCompleted === false && this.data.phoneNumber !== AppConfig.velmoraPhone;
    return isLocked ? location : undefined;
  });
  /** A check of the composer has missed the recipient before anything was sent. */
  private readonly showRecipientErrorWithoutSubmitted = signal(false);
  protected readonly isRecipientChecked = computed(
    () => this.composer().isSubmitted || this.showRecipientErrorWithoutSubmitted(),
  );

  private readonly bus = inject(ComposeMessageService);
  private readonly contactApiService = inject(ContactApiService);
  private readonly draftMessageService = inject(DraftMessageService);
  private readonly messageSender = inject(MessageSender);
  private readonly messagingApiService = inject(MessagingApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vlmMediaService = inject(VlmMediaService);
  private readonly vlmTagifyService = inject(VlmTagifyService);
  private readonly subscriptions = unsubscribeAll();
  private readonly recipientField = viewChild.required(RecipientField);
  /** With its tokens, once its user has changed the message. */
  private text?: string | null;

  constructor() {
    super();
    const { draftKey } = this.data;
    const draft = draftKey ? this.draftMessageService.setNewMessage(draftKey) : undefined;
    // Whoever was to be texted from one dashboard is not from another one, which may be shown since the first is lost.
    const locationId = this.permissionsService.currentLocationId;
    const isHere = [undefined, locationId].includes(draft?.recipient?.locationId);
    const { phoneNumber = '', customerId, contactId } = (isHere && draft?.recipient) || this.data;
    this.recipient.choose({ phoneNumber, contact: { phoneNumber, customerId, contactId }, isError: false });
    this.lock.setCustomerId(customerId);
    // The values of merge fields can be given for a number, too.
    if (phoneNumber) this.bus.selectedContactChanged({ phoneNumber });
    if (draft) this.text = draft.message;
    else {
      if (phoneNumber) this.draftMessageService.setRecipient({ locationId, phoneNumber, customerId, contactId });
      // By then the composer is there.
      runLater(() => this.setInitialMessage());
    }
    this.bus.registerValidator({ validate: (req) => this.checkRecipient(req) });
    this.subscriptions['location'] = this.permissionsService.subscribeLocationChosen((location) => {
      // A scheduled message stays with the dashboard that it was written for.
      if (this.data.editScheduledMessageMode && this.currentLocation()) return;
      this.currentLocation.set(location);
      void this.loadContact(location.id);
    });
    this.subscriptions['checks'] = this.bus.subscribeMessageCheckValidation(({ isValid, req }) => {
      if (req.source === 'mergeFields') this.showRecipientErrorWithoutSubmitted.set(!isValid);
    });
    this.subscriptions['panels'] = this.bus.subscribePreventDialogFromClose((isOpen) => (this.preventClose = isOpen));
    this.subscriptions['cancel'] = this.dialogLocalService?.subscribeClose(() => {
      // A message that fails only now is still to be sent.
      if (!this.composer().isOnItsWay) this.draftMessageService.clearDraftMessage();
    });
    this.subscriptions['changes'] = this.bus.subscribeMessageChanged(({ message }) => (this.text = message));
    this.subscribeCloseOutside();
    focusOnceOpen(() => this.focusFirst());
  }

  protected get isSendDisabled(): boolean {
    const { invalidWithouSubmitCheck, isValidWithouComposeCheck } = this.composer();
    if (invalidWithouSubmitCheck || this.recipient.isInactiveContact() || this.lockedLocation()) return true;
    return this.composer().isSubmitted && (this.recipient.phonenumbererror() || !isValidWithouComposeCheck);
  }

  protected selectPhone(choice: PhoneSelection): void {
    this.recipient.choose(choice);
    const { customerId, contactId } = choice.contact ?? {};
    this.lock.setCustomerId(customerId);
    const locationId = this.currentLocation()?.id;
    this.draftMessageService.setRecipient({ locationId, phoneNumber: choice.phoneNumber, customerId, contactId });
    // Merge fields take this contact's values, or none.
    this.bus.selectedContactChanged(choice.contact ?? { phoneNumber: choice.phoneNumber });
  }

  protected async deliver(request: ComposeSendRequest): Promise<void> {
    const { data, messagingApiService } = this;
    const locationId = this.currentLocation()?.id;
    // Read together with the text, which may hold this contact's data.
    const phoneNumber = this.recipient.phoneNumber();
    // Whoever cancelled the message while it was checked does not want it sent.
    if (this.isClosing) return;
    const isSent =
      this.canReceive &&
      locationId !== undefined &&
      (await this.messageSender.send(request, async (text, ...options) => {
        if (!data.editScheduledMessageMode || !data.uniqueIdentifier) {
          return messagingApiService.sendSingleComposedMessage(locationId, text, phoneNumber, ...options);
        }
        const { autosignatureId: signatureId, mmsMedias: media, scheduledTime: time, schedule } = request;
        const recurrence = schedule?.isRecurring ? schedule.recurrence : null;
        const recipients = [{ key: phoneNumber, name: phoneNumber }];
        const written = { locationId, text, signatureId, media, recipients, time, recurrence };
        const id = (await data.checkScheduled?.(written)) ?? data.uniqueIdentifier;
        return messagingApiService.editScheduledMessage(id, locationId, text, phoneNumber, ...options);
      }));
    if (!this.isClosing) this.composer().onSentCallback(isSent);
  }

  protected unsuppress(): void {
    const { contactId, customerId, phoneNumber } = this.recipient.selectedContact() ?? {};
    const locationId = this.currentLocation()?.id;
    if (!contactId || !locationId) return;
    // It goes on when the contact can be written to: from its draft, or from here without one.
    Object.assign(this.data, { contactId, customerId, phoneNumber });
    if (this.data.editScheduledMessageMode) {
      const { mmsMedias: mmsAttachments, schedule, selectedAutoSignature } = this.composer();
      const { scheduledDateTime, isRecurring, recurrence } = schedule ?? {};
      const message = this.text ?? this.data.message;
      const signatureId = selectedAutoSignature?.id ?? 0;
      const changes = { message, mmsAttachments, signatureId, scheduledDateTime, isRecurring, recurrence };
      Object.assign(this.data, changes);
    }
    this.answer({ contactId, locationId });
  }

  /** It may still be unknown whose number was typed, and the message may hold that contact's values. */
  private async checkRecipient(req: ComposeValidationRequest): Promise<ComposeValidationResult> {
    if (req.source !== 'submit') return { isValid: true, req };
    await this.recipientField().whenChosen();
    return { isValid: this.canReceive, req };
  }

  private get canReceive(): boolean {
    return !this.recipient.phonenumbererror() && !this.recipient.isInactiveContact();
  }

  protected override holdsWork(): boolean {
    return this.text !== undefined && !this.composer().isMessageAndAttachmentEmpty;
  }

  /** Finds out who is behind the ids that the dialog was opened with, or chosen since. */
  private async loadContact(locationId: LocationId): Promise<void> {
    const before = this.recipient.selectedContact();
    const { customerId, contactId } = before ?? {};
    try {
      const id = contactId ?? (customerId && (await this.contactApiService.getContactId(customerId)));
      if (!id) return;
      const contact = await this.contactApiService.getContactShortDetail(locationId, id);
      // Meanwhile the user may have chosen somebody else, or another dashboard.
      const isWanted = this.recipient.selectedContact() === before && this.currentLocation()?.id === locationId;
      if (isWanted) this.selectPhone({ phoneNumber: contact.phoneNumber, contact, isError: false });
    } catch (error) {
      console.warn('The recipient stays without a contact.', error);
    }
  }

  private setInitialMessage(): void {
    const { editScheduledMessageMode, message = '', mmsAttachments = [], ...rest } = this.data;
    if (!editScheduledMessageMode) {
      if (message || mmsAttachments.length) this.bus.setInitialMessage({ message, mmsAttachments });
      return;
    }
    const { scheduledDateTime, isRecurring, recurrence, signatureId } = rest;
    this.bus.setInitialMessage({
      message,
      scheduledDateTime,
      isRecurring,
      recurrence,
      signatureId,
      mmsAttachments: mmsAttachments.map(({ url, mimeType, shouldBeCopied }) => ({
        ...this.vlmMediaService.mapMediaUploaded({ url, mimeType }),
        shouldBeCopied,
      })),
    });
  }

  private focusFirst(): void {
    if (this.data.phoneNumber) this.vlmTagifyService.focus(true);
    // Not by its id alone, since the page behind may have a phone selector, too.
    else this.getModalElement()?.querySelector<HTMLElement>('#phoneSelectorInput')?.focus();
  }
}
