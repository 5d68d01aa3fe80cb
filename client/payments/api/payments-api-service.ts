/*
 * Turns the client's calls about payments into requests to the web services. Queries and bodies
 * are put together here, while PaymentsMapService translates codes, dates and records in both
 * directions. Readers of settings and lists wait for the answer and map it; the writing methods
 * hand back the promise of the post or put as it is. The class keeps no state, so a write changes
 * nothing that is already on show.
 */
import { inject, Service } from '@angular/core';
import type { PaymentsHistoryDto } from '../../business/payments/payment-dto';
import type { PagedData } from '../../core/api/api-messages';
import { AuthApiService } from '../../core/api/auth-api-service';
import type {
  NewPaymentRequest,
  PaymentSettings,
  PaymentsHistory,
  PaymentsHistoryFilter,
  ScheduledPaymentItem,
} from '../payment-records';
import { paymentsPaths } from '../payments-paths';
import type { PaymentSettingsDto, ScheduledPaymentsDto } from './payments-dto';
import { PaymentsMapService } from './payments-map-service';

/** Whose requests are wanted: a dashboard's, or a contact's. */
export type PaymentsOwner = { dashboardId: LocationId } | { contactId: ContactId };

/**
 * Goes into the query as it stands, without a number in its place.
 */
type Direction = 'asc' | 'desc';

/** Asks contacts for money and reads what became of it. The provider is reached only through the web services. */
@Service()
export class PaymentsApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(PaymentsMapService);

  /** Whatever comes under one identifier a second time is the same request. */
  createPaymentRequest(dashboardId: LocationId, request: NewPaymentRequest, requestUid: string): Promise<unknown> {
    // The caller makes the identifier and has to pass the same one when it repeats an attempt, or
    // the repeat counts as another request.
    const body = { ...this.mapService.mapPaymentReq(dashboardId, request), requestUid };
    return this.authApiService.post(paymentsPaths.payments, body);
  }

  async getSettings(): Promise<PaymentSettings> {
    return this.mapService.mapPaymentSettings(
      await this.authApiService.get<PaymentSettingsDto>(paymentsPaths.settings),
    );
  }

  /** Pages count from 0. */
  async getPaymentsHistory(
    filter: PaymentsHistoryFilter,
    owner: PaymentsOwner,
    pageNumber: number,
    pageSize: number,
    sortField: string,
    sort: Direction,
  ): Promise<PaymentsHistory> {
    // Spreading the owner sends either dashboardId or contactId. Dates go out as UTC instants: for
    // a browser five hours behind UTC, a range whose last day is the 3rd ends at 04:59:59.999Z on
    // the 4th. The offset is in minutes and positive west of UTC, 300 in that example, and is the
    // one in force now, not on the chosen days.
    const query = {
      ...owner,
      filterId: this.mapService.mapFilterId(filter.rangeMode),
      startDate: filter.customRangeStart?.toISOString(),
      endDate: this.mapService.mapRangeEnd(filter)?.toISOString(),
      browserUTCOffset: new Date().getTimezoneOffset(),
      showPastDueOnly: Boolean(filter.showOnlyPastDueRequests),
      pageNumber,
      pageSize,
      sortField: this.mapService.mapSortField(sortField),
      sort,
    };
    return this.mapService.mapPaymentsHistory(
      await this.authApiService.get<PaymentsHistoryDto>(paymentsPaths.payments, query),
    );
  }

  /** Pages count from 0. */
  async getScheduledPaymentsHistory(
    dashboardId: LocationId,
    pageNumber: number,
    pageSize: number,
    sortField: string,
    sort: Direction,
  ): Promise<PagedData<ScheduledPaymentItem>> {
    // Unlike in the payments history, the sort field is sent by its name and not as a number.
    const query = { dashboardId, pageNumber, pageSize, sortField, sort };
    return this.mapService.mapScheduledPayments(
      await this.authApiService.get<ScheduledPaymentsDto>(paymentsPaths.scheduledPayments, query),
    );
  }

  /**
   * The path is joined from the payments path, the conversation's id and the action; there is no
   * body.
   */
  markAsPaid(authviaConversationId: string): Promise<unknown> {
    return this.authApiService.post([paymentsPaths.payments, authviaConversationId, paymentsPaths.markPaid]);
  }

  sendReminder(authviaConversationId: string): Promise<unknown> {
    return this.authApiService.post([paymentsPaths.payments, authviaConversationId, paymentsPaths.requestReminder]);
  }

  /**
   * For requests known by a conversation id; a scheduled one has a number instead and goes through
   * cancelScheduledPayment.
   */
  cancelPayment(authviaConversationId: string): Promise<unknown> {
    return this.authApiService.post([paymentsPaths.payments, authviaConversationId, paymentsPaths.markCancel]);
  }

  cancelScheduledPayment(id: number): Promise<unknown> {
    return this.authApiService.post([paymentsPaths.scheduledPayments, id, paymentsPaths.markCancel]);
  }

  saveSettings(settings: PaymentSettings): Promise<unknown> {
    // Fields are picked by name so that nothing else in the settings is sent. The color is left
    // out, as setColor saves it separately.
    const { merchantName, daysUntilDelinquent, convenienceFee, convenienceFeePerc, convenienceFeeBehavior } = settings;
    const body = { merchantName, daysUntilDelinquent, convenienceFee, convenienceFeePerc, convenienceFeeBehavior };
    return this.authApiService.put(paymentsPaths.settings, body);
  }

  /** Without the "#" in front; empty for none. */
  setColor(brandColor: string): Promise<unknown> {
    // Settings read through getSettings carry the "#", so a color taken from there has to lose it
    // first.
    return this.authApiService.put(paymentsPaths.brandColor, { brandColor });
  }

  updateDashboard(dashboardId: LocationId, isEnabled: boolean): Promise<unknown> {
    // Sends the wanted state, not a request to flip the present one.
    return this.authApiService.put(paymentsPaths.dashboard, { dashboardId, isEnabled });
  }

  /** The address at which the account opens its merchant account. */
  async getMerchantSetUp(): Promise<string> {
    return (await this.authApiService.get<{ url: string }>(paymentsPaths.merchantSetUp)).url;
  }

  switchToLiveMode(): Promise<unknown> {
    return this.authApiService.post(paymentsPaths.liveMode);
  }
}
