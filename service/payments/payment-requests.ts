/*
 * Keeps the life of a payment request, from asking by text to its being paid, cancelled or
 * overdue. Sending stores the request, notes an event and texts the link; each later step changes
 * the request and adds an event. A scheduled payment waits in its own map until a timer turns it
 * into a request by the same send. No timer watches for overdue requests: checkTerms finds out
 * when somebody looks. The methods that remind, cancel or settle do not check the status, so
 * callers must ask isOpen first.
 */
import { randomUUID } from 'node:crypto';
import { dashboardFor } from '../business/access.ts';
import type { Business } from '../business/business.ts';
import type { AccountPayments, Contact, PaymentRequest, ScheduledPayment, User } from '../business/records.ts';
import { HttpError } from '../http/router.ts';
import { at } from '../later.ts';
import { isEligible } from '../lookups.ts';
import type { Texts } from '../messaging/texts.ts';

const day = 86_400_000;

/**
 * The names follow the order of the numbers on the right. Status 5, a failed payment, is left out
 * because nothing in this class sets it.
 */
const [sent, paid, cancelled, pastDue, markedAsPaid] = [2, 3, 4, 6, 7] as const;

/**
 * Picked from ScheduledPayment so that a stored one can itself be handed to send when its time
 * comes.
 */
export type PaymentContent = Pick<ScheduledPayment, 'amount' | 'description' | 'reference' | 'message'>;

/** As people read an amount of money. */
export const dollars = (amount: number) => amount.toLocaleString('en-US', { style: 'currency', currency: 'USD' });

/** Asks contacts for money by text, and keeps what becomes of it. */
export class PaymentRequests {
  private readonly business: Business;
  private readonly texts: Texts;
  private readonly address: string;

  constructor(business: Business, texts: Texts, address: string) {
    this.business = business;
    this.texts = texts;
    this.address = address;
  }

  /** The request that an address names, for users who may open its dashboard. */
  find(user: User, conversationId: string): PaymentRequest {
    const found = this.business.payments.find((request) => request.conversationId === conversationId);
    if (!found) throw new HttpError(404, 'There is no such payment request.');
    dashboardFor(this.business, user, found.locationId);
    return found;
  }

  send(contact: Contact, user: User | undefined, content: PaymentContent): PaymentRequest {
    const { amount, description, reference, message } = content;
    // The recipient's name is copied, so the history still shows whom was asked after the contact
    // is renamed or deleted.
    const request: PaymentRequest = {
      conversationId: randomUUID(),
      locationId: contact.locationId,
      contactId: contact.id,
      recipient: contact.displayName || contact.phoneNumber,
      ...{ amount, description, reference },
      status: sent,
      timeUTC: new Date().toISOString(),
      isReminded: false,
      events: [],
    };
    // Stored before the text goes out, so that the link in it already leads to a request.
    this.business.payments.push(request);
    this.happened(request, 'Request sent');
    // An empty message falls back to the standard sentence, which names the merchant and an amount
    // such as $85.50.
    this.tell(request, user, message || `${this.merchantOf(request)} asks you for ${dollars(amount)}.`);
    return request;
  }

  schedule(contact: Contact, user: User, content: PaymentContent, timeUTC: string): void {
    const scheduled: ScheduledPayment = {
      ...content,
      id: this.business.newId(),
      locationId: contact.locationId,
      contactId: contact.id,
      userId: user.id,
      createdUTC: new Date().toISOString(),
      timeUTC,
    };
    // The entry in this map decides whether the payment goes out. Deleting it cancels the payment,
    // although the timer still fires.
    this.business.scheduledPayments.set(scheduled.id, scheduled);
    at(timeUTC, () => this.sendScheduled(scheduled));
  }

  remind(request: PaymentRequest, user: User): void {
    const { amount, description } = request;
    // Callers refuse a second reminder by this mark.
    request.isReminded = true;
    this.happened(request, 'Reminder sent');
    const purpose = description ? ` for "${description}"` : '';
    this.tell(request, user, `A reminder: ${dollars(amount)}${purpose} is still to be paid.`);
  }

  cancel(request: PaymentRequest): void {
    request.status = cancelled;
    this.happened(request, 'Request cancelled');
  }

  markPaid(request: PaymentRequest): void {
    request.status = markedAsPaid;
    this.happened(request, 'Marked as paid');
  }

  pay(request: PaymentRequest, fee: number): void {
    request.status = paid;
    // The fee is kept in the event's text alone, and the request's amount stays as asked: 85.5
    // with a fee of 2 reads "Paid by card: $87.50, fee included".
    this.happened(request, `Paid by card${fee ? `: ${dollars(request.amount + fee)}, fee included` : ''}`);
  }

  /** Whether money can still come in for it. */
  isOpen(request: PaymentRequest): boolean {
    // Must come first, or a request whose term has just run out would be judged by its old status.
    // Past due still counts as open.
    this.checkTerms(request);
    return request.status === sent || request.status === pastDue;
  }

  /** Who has waited longer than the account's terms allow is past due from then on. */
  checkTerms(request: PaymentRequest): void {
    const { daysUntilDelinquent } = this.agreementOf(request).settings;
    // Null means that the account sets no term, so its requests stay sent however old they are.
    if (request.status !== sent || daysUntilDelinquent === null) return;
    // Days count as 24 hours from sending: with a term of 30, a request sent on 1 May at 09:00 UTC
    // is past due from 31 May at 09:00 UTC.
    const due = Date.parse(request.timeUTC) + daysUntilDelinquent * day;
    if (due > Date.now()) return;
    request.status = pastDue;
    // The event carries the time at which the term ran out, not the later moment when this was
    // noticed.
    this.happened(request, 'Past due', due);
  }

  agreementOf({ locationId }: Pick<PaymentRequest, 'locationId'>): AccountPayments {
    // The dashboard must still exist, or this throws; the payment pages check for that before they
    // get here.
    const { accountId } = this.business.dashboards.find(({ id }) => id === locationId)!;
    return this.business.accounts.find(({ id }) => id === accountId)!.payments;
  }

  merchantOf(request: Pick<PaymentRequest, 'locationId'>): string {
    const dashboard = this.business.dashboards.find(({ id }) => id === request.locationId)!;
    return this.agreementOf(request).settings.merchantName || dashboard.description;
  }

  private happened({ events }: PaymentRequest, text: string, time = Date.now()): void {
    events.push({ timeUTC: new Date(time).toISOString(), text });
  }

  private tell({ contactId, conversationId }: PaymentRequest, user: User | undefined, message: string): void {
    const text = `${message} ${this.address}/webservices/pay/${conversationId}`;
    const draft = { text, media: [], signatureId: 0, isLocationRequest: false };
    this.texts.send(this.business.contacts.get(contactId)!, user, draft);
  }

  /**
   * Deleting tells whether the entry was still there, so one step both checks for a cancellation
   * and makes sure that the payment goes out once at most.
   */
  private sendScheduled(scheduled: ScheduledPayment): void {
    // It may have been cancelled.
    if (!this.business.scheduledPayments.delete(scheduled.id)) return;
    const contact = this.business.contacts.get(scheduled.contactId)!;
    const dashboard = this.business.dashboards.find(({ id }) => id === scheduled.locationId);
    // Nobody is asked for money who wants no texts any more, nor where payments have been switched off.
    if (!dashboard?.authViaEnabled || !isEligible(contact)) return;
    this.send(
      contact,
      this.business.users.find(({ id }) => id === scheduled.userId),
      scheduled,
    );
  }
}
