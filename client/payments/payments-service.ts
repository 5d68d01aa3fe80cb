/*
 * Carries out what users do with payment requests, from the question to the message at the end. An
 * action that needs consent asks first, then runs its API call through an attempt that holds the
 * failure text, and answers with a boolean by which the calling list changes its own rows. Calls
 * for sent requests go through act under their conversation id, those for scheduled ones under
 * their numeric id.
 */
import { inject, Service, signal } from '@angular/core';
import { escapeMarkup } from '../kit/dialogs/escape-markup';
import { StandardDialogService } from '../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '../kit/requests/attempt';
import { PermissionsService } from '../session/permissions/permissions-service';
import { PaymentsApiService } from './api/payments-api-service';
import { dollars } from './dollars';
import type { PaymentRequestItem, PaymentsHistoryFilter, ScheduledPaymentItem } from './payment-records';

/** What users do with payment requests. Each action answers whether it was carried out; it asks and tells by itself. */
@Service()
export class PaymentsService {
  private readonly api = inject(PaymentsApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  /** Of the history of requests, for its list and for the panel that changes it. */
  readonly historyFilter = signal<PaymentsHistoryFilter>({ rangeMode: 'all' });
  /**
   * Shared by all actions on rows. Each run is given the id of its request, so a list can ask
   * whether that one row is busy.
   */
  readonly acting = attempt();
  /**
   * Apart from acting, so that entering the live mode has a state of its own.
   */
  readonly switching = attempt('Admin');

  async markAsPaid(item: PaymentRequestItem): Promise<boolean> {
    const isConfirmed = await this.ask(item, item.recipient, {
      header: 'Mark as Paid?',
      preText: 'The contact can no longer pay this request by its link:',
      destructiveText: 'Mark as Paid',
    });
    // A declined question stops here: no request goes out and the answer is false.
    return (
      isConfirmed && this.act(item, 'There was error marking the request as paid.', (id) => this.api.markAsPaid(id))
    );
  }

  /**
   * The one action on a row that does not ask first.
   */
  async sendReminder(item: PaymentRequestItem): Promise<boolean> {
    const isSent = await this.act(item, 'There was error sending the reminder.', (id) => this.api.sendReminder(id));
    if (isSent) this.vlmNotificationService.showSuccess('The reminder was sent.');
    return isSent;
  }

  async cancelPayment(item: PaymentRequestItem): Promise<boolean> {
    const isConfirmed = await this.ask(item, item.recipient, {
      header: 'Cancel Payment Request?',
      preText: 'The contact can no longer pay this request:',
      destructiveText: 'Cancel Request',
    });
    return isConfirmed && this.act(item, 'There was error cancelling the request.', (id) => this.api.cancelPayment(id));
  }

  async cancelScheduledPayment(item: ScheduledPaymentItem): Promise<boolean> {
    const isConfirmed = await this.ask(item, item.contactName, {
      header: 'Cancel Payment Request?',
      preText: 'This request will not be sent:',
      destructiveText: 'Cancel Request',
    });
    if (!isConfirmed) return false;
    const failure = 'There was error cancelling the request.';
    // Does what act does for sent requests. A scheduled item has no conversation id, so its own id
    // serves for the call and as the key of the run.
    const isCancelled = await this.acting.run(failure, () => this.api.cancelScheduledPayment(item.id), item.id);
    if (isCancelled) this.vlmNotificationService.showSuccess('The request was cancelled.');
    return Boolean(isCancelled);
  }

  /** From then on contacts pay with real money. */
  async switchToLiveMode(): Promise<void> {
    const isConfirmed = await this.standardDialogService.confirmAction(
      'Enter Live Mode?',
      'From now on your contacts pay with real money, on all dashboards. This cannot be undone here.',
      '',
      'Enter Live Mode',
      'Stay in Training Mode',
      '',
    );
    if (!isConfirmed) return;
    const isLive = await this.switching.run('There was error entering the live mode.', () =>
      this.api.switchToLiveMode(),
    );
    if (!isLive) return;
    this.vlmNotificationService.showSuccess('Payments are live.');
    // The message does not wait for this, but the caller does: the promise settles only after the
    // permissions were loaded again.
    await this.permissionsService.reloadPermissions();
  }

  /**
   * The id is used twice, as the argument of the request and as the key under which acting runs
   * it.
   */
  private async act(
    { authviaConversationId: id }: PaymentRequestItem,
    failure: string,
    request: (id: string) => Promise<unknown>,
  ): Promise<boolean> {
    return Boolean(await this.acting.run(failure, () => request(id), id));
  }

  private ask(
    { amountRequested, description }: PaymentRequestItem | ScheduledPaymentItem,
    contact: string,
    question: { header: string; preText: string; destructiveText: string },
  ): Promise<boolean> {
    // Empty parts drop out, so a request without a description shows amount and contact with a
    // single dot between them. Names and descriptions are free text, so the joined line is escaped
    // before the dialog gets it.
    const boldText = escapeMarkup([dollars(amountRequested), contact, description].filter(Boolean).join(' · '));
    return this.standardDialogService.showDestructiveDialog({ ...question, boldText, cancelText: 'Keep Request' });
  }
}
