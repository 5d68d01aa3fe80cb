/*
 * Keeps the two lists of the payments page, sent requests and scheduled ones, each loaded by
 * dashboard, filter, page and sort order. The filter of the history lives in PaymentsService,
 * where the panel that changes it and this page share one signal. Both lists are reloaded when a
 * payment is announced as sent, and both are polled. Where the dashboard has payments off, the
 * loaders give empty results without calling the API.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { VlmFoldHeading } from '../../kit/lists/collapse/vlm-fold-heading';
import { pagedList } from '../../kit/lists/paged-list';
import type { SortOption } from '../../kit/lists/sort/sort-option';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { poll } from '../../kit/requests/poll';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { PaymentsApiService } from '../api/payments-api-service';
import { VlmPaymentsDisabledBanner } from '../header/payments-disabled-banner';
import { VlmPaymentsHeader } from '../header/payments-header';
import { VlmPaymentsTrainingModeBanner } from '../header/payments-training-mode-banner';
import { downloadPayments } from '../lists/download-payments';
import { VlmPaymentFigures } from '../lists/payment-figures';
import { VlmPaymentsHistoryList } from '../lists/payments-history-list';
import { VlmPaymentsScheduledList } from '../lists/payments-scheduled-list';
import type {
  PaymentFigures,
  PaymentRequestItem,
  PaymentsHistoryFilter,
  ScheduledPaymentItem,
} from '../payment-records';
import { isFiltered } from '../payment-records';
import { PaymentsService } from '../payments-service';

const pollingIntervalTime = 60_000;
/**
 * The history while payments are off. The rate is null and not 0, because without requests there
 * is no rate to tell.
 */
const noPayments = { data: [], totalCount: 0, numRequestsMade: 0, pastDueRequestsCount: 0, conversionRate: null };

/** What the current dashboard has asked its contacts to pay, and will ask them. */
@Component({
  selector: 'vlm-payments-page',
  imports: [
    VlmFoldHeading,
    VlmListFrame,
    VlmPaymentFigures,
    VlmPaymentsDisabledBanner,
    VlmPaymentsHeader,
    VlmPaymentsHistoryList,
    VlmPaymentsScheduledList,
    VlmPaymentsTrainingModeBanner,
  ],
  templateUrl: './payments-page.html',
  styleUrl: './payments-page.scss',
})
export class PaymentsPage {
  private readonly api = inject(PaymentsApiService);
  private readonly paymentsService = inject(PaymentsService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly subscriptions = unsubscribeAll();
  private readonly download = downloadPayments();

  protected readonly historySorts: SortOption[] = [
    { id: 'requestDate', description: 'Sent', sort: 'desc', reverseIcon: true },
    { id: 'recipient', description: 'Contact' },
    { id: 'description', description: 'Description' },
    { id: 'amountRequested', description: 'Amount' },
    { id: 'paymentStatus', description: 'Status' },
  ];
  /**
   * The ids are the same names that the headers of the scheduled table give to vlmSortBy, so a
   * change has to be made in both places.
   */
  protected readonly scheduledSorts: SortOption[] = [
    { id: 'creationDateUtc', description: 'Created', sort: 'desc', reverseIcon: true },
    { id: 'contactName', description: 'Contact' },
    { id: 'description', description: 'Description' },
    { id: 'amountRequested', description: 'Amount' },
    { id: 'scheduledDateUtc', description: 'Scheduled for' },
  ];
  protected readonly isPaymentsExpanded = signal(true);
  protected readonly isScheduledExpanded = signal(true);
  /**
   * Without a current location this is false as well, so payments then count as off.
   */
  protected readonly isEnabled = computed(() => !!this.permissionsService.currentLocation?.authViaEnabled);
  protected readonly isFiltered = computed(() => isFiltered(this.paymentsService.historyFilter()));
  /**
   * A function, so that the lists and save() read the dashboard current at that moment and not the
   * one at creation.
   */
  private readonly owner = () => this.permissionsService.currentLocationId;

  protected readonly history = pagedList<
    PaymentRequestItem,
    LocationId,
    { filter: PaymentsHistoryFilter; isEnabled: boolean },
    PaymentFigures
  >({
    owner: this.owner,
    // isEnabled travels with the filter because load decides by it whether to call the API.
    filter: () => ({ filter: this.paymentsService.historyFilter(), isEnabled: this.isEnabled() }),
    // Being async, it gives a promise on both branches, for the server's page as well as for the
    // constant.
    load: async (dashboardId, { page, pageSize, field, sort }, { filter, isEnabled }) =>
      isEnabled ? this.api.getPaymentsHistory(filter, { dashboardId }, page, pageSize, field, sort) : noPayments,
    start: { field: 'requestDate', sort: 'desc', pageSize: 25 },
    failure: 'There was error loading payments history.',
  });
  /**
   * Scheduled requests have no filter of their own, so the bare flag stands in its place and
   * reaches load as the third argument.
   */
  protected readonly scheduled = pagedList<ScheduledPaymentItem, LocationId, boolean>({
    owner: this.owner,
    filter: this.isEnabled,
    load: async (dashboardId, { page, pageSize, field, sort }, isEnabled) =>
      isEnabled
        ? this.api.getScheduledPaymentsHistory(dashboardId, page, pageSize, field, sort)
        : { data: [], totalCount: 0 },
    start: { field: 'scheduledDateUtc', sort: 'desc', pageSize: 25 },
    failure: 'There was error loading payments scheduled history.',
  });

  /**
   * The filter is kept in the service and not in the page, so without the reset a range chosen
   * earlier would still narrow the list.
   */
  constructor() {
    // Every visit starts with all requests.
    this.paymentsService.historyFilter.set({ rangeMode: 'all' });
    // The callback takes no details of the payment, so it reloads both lists and not just the one
    // concerned.
    this.subscriptions['payments'] = inject(MessagingEventsService).subscribePaymentSent(() => {
      this.history.reload();
      this.scheduled.reload();
    });
    // Nobody tells when a contact pays, or when the time of a scheduled request has come.
    poll(pollingIntervalTime, this.history, this.scheduled);
  }

  /**
   * Passed on for the template, which cannot read the private download.
   */
  protected readonly saving = this.download.saving;

  protected save(): void {
    const dashboardId = this.owner();
    // Without a dashboard there is nothing to save, and the call ends quietly.
    if (dashboardId === undefined) return;
    // Takes the filter and query that the history has now, so later changes on the page do not
    // reach this download through these arguments.
    void this.download.save({ dashboardId }, this.paymentsService.historyFilter(), this.history.query());
  }
}
