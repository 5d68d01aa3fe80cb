/*
 * Lists the payment requests of one contact, page by page, and saves the same list as a file. The
 * contact and the past-due choice are signals that feed the paged list, whose loader asks
 * PaymentsApiService for one page at a time. The download takes the same filter and the list's
 * current query, so the file follows what is on show. A payment sent elsewhere in the client
 * reloads the list through the messaging events.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmCreatePaymentDisabled } from '../../composer/payments/vlm-create-payment-disabled';
import { VlmPaymentDialog } from '../../composer/payments/vlm-payment-dialog';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { pagedList } from '../../kit/lists/paged-list';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { VlmPopper } from '../../kit/popups/vlm-popper';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { PaymentsApiService } from '../api/payments-api-service';
import { VlmPaymentsTrainingModeBanner } from '../header/payments-training-mode-banner';
import { downloadPayments } from '../lists/download-payments';
import { VlmPaymentFigures } from '../lists/payment-figures';
import { VlmPaymentsHistoryList } from '../lists/payments-history-list';
import type { PaymentFigures, PaymentRequestItem, PaymentsHistoryFilter } from '../payment-records';

/** The payment requests made to one contact. */
@Component({
  selector: 'vlm-contact-payments-page',
  imports: [
    FormsModule,
    VlmButton2,
    VlmCheckbox,
    VlmCreatePaymentDisabled,
    VlmListFrame,
    VlmPaymentDialog,
    VlmPaymentFigures,
    VlmPaymentsHistoryList,
    VlmPaymentsTrainingModeBanner,
    VlmPopper,
  ],
  templateUrl: './contact-payments-page.html',
  styles: `
    vlm-payments-training-mode-banner:not(:empty) {
      display: block;
      margin-bottom: var(--space-4);
    }
  `,
})
export class ContactPaymentsPageComponent {
  readonly contactId = input.required<ContactId>();

  private readonly api = inject(PaymentsApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly subscriptions = unsubscribeAll();
  private readonly download = downloadPayments();

  /**
   * Depends on the current location, not on the contact; false as well while no location is known.
   */
  protected readonly isEnabled = computed(() => !!this.permissionsService.currentLocation?.authViaEnabled);
  protected readonly showOnlyPastDueRequests = signal(false);
  /**
   * Only the past-due choice can vary. The range stays 'all' without dates, so the history is
   * asked for with filter number 0 and no start or end.
   */
  private readonly filter = computed<PaymentsHistoryFilter>(() => ({
    rangeMode: 'all',
    showOnlyPastDueRequests: this.showOnlyPastDueRequests(),
  }));
  /**
   * The owner and the filter are handed over as signals, not as their present values, which lets
   * the list follow them.
   */
  protected readonly list = pagedList<PaymentRequestItem, ContactId, PaymentsHistoryFilter, PaymentFigures>({
    owner: this.contactId,
    filter: this.filter,
    // Uses the contact and filter it is given rather than reading the signals again, so one
    // request cannot mix old and new values. The page goes on unchanged and therefore counts from
    // 0.
    load: (contactId, { page, pageSize, field, sort }, filter) =>
      this.api.getPaymentsHistory(filter, { contactId }, page, pageSize, field, sort),
    start: { field: 'requestDate', sort: 'desc', pageSize: 50 },
    failure: 'There was error loading payments history.',
  });
  protected readonly saving = this.download.saving;

  constructor() {
    // The service is injected here because inject works only while the component is being built,
    // not later in a callback.
    this.subscriptions['payments'] = inject(MessagingEventsService).subscribePaymentSent(() => this.list.reload());
  }

  protected save(): void {
    // Everything is read at the moment of the call, so a later change of filter or order does not
    // affect a download under way.
    void this.download.save({ contactId: this.contactId() }, this.filter(), this.list.query());
  }
}
