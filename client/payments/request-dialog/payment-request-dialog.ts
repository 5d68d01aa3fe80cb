/*
 * Lets a user ask one contact for a payment, and reports the request to the lists through
 * MessagingEventsService. The constructor puts the number or id from the dialog's data into
 * Recipient, and each chosen dashboard then starts a lookup of the full contact; the settings load
 * beside it and feed the fee note and the event. The fields are signals that `request` gathers,
 * and send() validates them and creates the request under one fixed id. Doubt left by a failed try
 * is kept in isInDoubt, which decides how mayClose() lets the user go.
 */
import type { ElementRef } from '@angular/core';
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule, NgForm } from '@angular/forms';
import { ContactApiService } from '../../business/contacts/contact-api-service';
import type { ContactLookup } from '../../business/contacts/contact-lookup';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { PaymentDialogOptions } from '../../composer/payments/payment-requester';
import { Recipient } from '../../composer/recipient/recipient';
import { RecipientField } from '../../composer/recipient/recipient-field';
import { ComposeSchedule } from '../../composer/schedule/compose-schedule';
import { ScheduleNote } from '../../composer/schedule/schedule-note';
import { ScheduleSlot } from '../../composer/schedule/schedule-slot';
import type { ApiResponse } from '../../core/api/api-messages';
import { isRefusal } from '../../core/api/api-messages';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmMdCurrencyInput } from '../../kit/inputs/masked/vlm-md-currency-input';
import { VlmMdAreaInput } from '../../kit/inputs/text/vlm-md-area-input';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmExternal } from '../../kit/inputs/validators/vlm-external';
import { leavingInDoubt, sendOnce } from '../../kit/requests/send-once';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import type { Location } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { PaymentsApiService } from '../api/payments-api-service';
import { dollars } from '../dollars';
import type { NewPaymentRequest, PaymentSettings } from '../payment-records';
import { feeFor } from './fee-for';

/** Asks one contact for money, now or later. */
@Component({
  selector: 'vlm-payment-request-dialog',
  imports: [
    FormsModule,
    RecipientField,
    ScheduleNote,
    ScheduleSlot,
    VlmExternal,
    VlmMdAreaInput,
    VlmMdCurrencyInput,
    VlmMdInput,
    dialogParts,
  ],
  templateUrl: './payment-request-dialog.html',
  styleUrl: './payment-request-dialog.scss',
  providers: [ComposeSchedule, Recipient],
})
export class PaymentRequestDialogComponent extends DialogBase<PaymentDialogOptions, true> {
  /**
   * Both are provided by this component, so each opened dialog has its own recipient and its own
   * schedule.
   */
  protected readonly recipient = inject(Recipient);
  protected readonly schedule = inject(ComposeSchedule);
  private readonly permissionsService = inject(PermissionsService);
  protected readonly location = signal<Location | undefined>(undefined);
  /**
   * Only a plain false counts. While there are no permissions the value is undefined, and the
   * dialog does not pass for training mode.
   */
  protected readonly isTrainingMode = computed(() => this.permissionsService.permissions?.authViaIsLiveMode === false);

  protected readonly amount = signal<number | null>(null);
  protected readonly description = signal('');
  protected readonly reference = signal('');
  protected readonly message = signal('');
  protected readonly isScheduleOpen = signal(false);
  protected readonly scheduleRoom = {
    close: () => {
      this.isScheduleOpen.set(false);
      this.scheduleButton().nativeElement.focus();
    },
  };
  protected readonly isSubmitted = signal(false);
  protected readonly creatingRequest = signal(false);
  private readonly settings = signal<PaymentSettings | undefined>(undefined);
  /**
   * An empty amount counts as 0. Where feeFor finds no fee, its falsy result is handed on as it
   * is, so there is a text only for a real fee.
   */
  protected readonly fee = computed(() => {
    const fee = feeFor(this.amount() ?? 0, this.settings());
    return fee && `Your contact pays a fee of ${dollars(fee)} in addition.`;
  });
  /**
   * An empty field is not a wrong amount: null gives no error, 0 and -5 give tooSmall, and 0.01 is
   * accepted.
   */
  protected readonly checkAmount = (amount: number | null): ValidationErrors | null =>
    amount !== null && amount <= 0 ? { tooSmall: 'The amount must be more than $0.' } : null;

  private readonly request = computed<NewPaymentRequest>(() => ({
    customerPhone: this.recipient.phoneNumber(),
    amount: this.amount() ?? 0,
    description: this.description(),
    reference: this.reference(),
    message: this.message(),
    scheduleFor: this.schedule.scheduledDateTime(),
  }));
  /** Each try has it, also one with corrections: the contact is asked for money once. */
  private readonly requestUid = crypto.randomUUID();
  /**
   * Whether an earlier try may have reached the server without a clear answer. sendOnce gets the
   * signal itself, send() clears it after a refusal that settles the matter, and mayClose() asks
   * before leaving while it is set.
   */
  private readonly isInDoubt = signal(false);

  private readonly api = inject(PaymentsApiService);
  private readonly contactApiService = inject(ContactApiService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly messagingEventsService = inject(MessagingEventsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly subscriptions = unsubscribeAll();
  private readonly recipientField = viewChild.required(RecipientField);
  private readonly form = viewChild.required(NgForm);
  private readonly scheduleButton = viewChild.required<ElementRef<HTMLElement>>('scheduleButton');

  constructor() {
    super();
    const { phoneNumber = '', contactId } = this.getData();
    // Comes before the subscription, because loadContact starts from the selected contact. Until a
    // lookup answers, the recipient has just the number and the id that were given.
    this.recipient.choose({ phoneNumber, contact: { phoneNumber, contactId }, isError: false });
    this.subscriptions['location'] = this.permissionsService.subscribeLocationChosen((location) => {
      this.location.set(location);
      void this.loadContact(location.id);
    });
    void this.loadSettings();
  }

  protected async send(): Promise<void> {
    // Waits for the recipient field to settle, as a request read earlier could still hold the
    // number from before.
    await this.recipientField().whenChosen();
    // Checked after the wait, when the dialog may have been closed or a second click may have got
    // here too. No other await stands between this check and creatingRequest.set(true), so of two
    // clicks on a valid form one alone goes on.
    if (this.isClosing || this.creatingRequest()) return;
    this.isSubmitted.set(true);
    // One snapshot serves the call, the catch block and the success path, so the lists hear of
    // what was sent even if a field changes meanwhile.
    const [locationId, request] = [this.location()?.id, this.request()];
    const isReady = this.schedule.validate() && !this.schedule.isUnset();
    if (!locationId || !isReady || !this.canReceive || this.form().invalid) return;
    this.creatingRequest.set(true);
    try {
      const creating = this.api.createPaymentRequest(locationId, request, this.requestUid);
      await sendOnce(creating, this.isInDoubt, 'We had a problem creating your payment request.');
    } catch (error) {
      this.vlmNotificationService.showFailure('Error Create Payment Request', error);
      // Before it refuses anything but access, the server has looked for the earlier tries. One may be in the lists.
      if (this.isInDoubt() && isRefusal(error) && (error as ApiResponse).status !== HttpStatusCode.forbidden) {
        this.isInDoubt.set(false);
        this.tellLists(request);
      }
      return;
    } finally {
      // Reset after a failure as well, or the user could neither try again nor close the dialog.
      this.creatingRequest.set(false);
    }
    this.vlmNotificationService.showSuccess('Your payment request was successfully created');
    this.tellLists(request);
    this.answer(true);
  }

  override mayClose(isMeant: boolean): boolean | Promise<boolean> {
    // Whoever left while it is being created would not hear what became of it.
    if (this.creatingRequest()) return false;
    if (!this.isInDoubt()) return super.mayClose(isMeant);
    // It may stand there by now.
    this.tellLists(this.request());
    return this.standardDialogService.showDestructiveDialog(
      leavingInDoubt(
        'If it has, your request is in the list of payments, and you can cancel it there. ' +
          'Please look before you ask again.',
      ),
    );
  }

  /**
   * Adds the fixed fee from the settings. A fee of null, or settings that were not loaded, become
   * undefined.
   */
  private tellLists(request: NewPaymentRequest): void {
    this.messagingEventsService.paymentSent({
      ...request,
      convenienceFee: this.settings()?.convenienceFee ?? undefined,
    });
  }

  private get canReceive(): boolean {
    return !this.recipient.phonenumbererror() && !this.recipient.isInactiveContact();
  }

  /** Finds out who is behind the number or the id that the dialog was opened with. */
  private async loadContact(locationId: LocationId): Promise<void> {
    // Kept for the comparison after the lookup, which goes by object identity. If dashboard 1 is
    // left for 2 while its lookup runs, the answer for 1 is dropped, and the lookup for 2 may fill
    // in the contact.
    const before = this.recipient.selectedContact();
    try {
      const contact = await this.findContact(locationId, before);
      // Meanwhile the user may have chosen somebody else, or another dashboard.
      const isWanted = this.recipient.selectedContact() === before && this.location()?.id === locationId;
      if (contact && isWanted) {
        this.recipient.choose({ phoneNumber: contact.phoneNumber, contact, isError: false });
      }
    } catch (error) {
      console.warn('The recipient stays without a contact.', error);
    }
  }

  /**
   * The number goes before the id. The lookup may bring several contacts, and only one with
   * exactly the same number string is taken; without one the result is undefined, even if an id is
   * known.
   */
  private async findContact(locationId: LocationId, known?: ContactLookup): Promise<ContactLookup | undefined> {
    if (known?.phoneNumber) {
      const found = await this.lookupApiService.getContactsLookup(locationId, known.phoneNumber);
      return found.find(({ phoneNumber }) => phoneNumber === known.phoneNumber);
    }
    return known?.contactId ? this.contactApiService.getContactShortDetail(locationId, known.contactId) : undefined;
  }

  /** Without them the request can still be sent. */
  private async loadSettings(): Promise<void> {
    try {
      this.settings.set(await this.api.getSettings());
    } catch (error) {
      console.warn('The fee for payments is not known.', error);
    }
  }
}
